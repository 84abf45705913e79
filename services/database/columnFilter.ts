import type { Comparator } from '../../lib/types';
import { parseJson } from '../parseJson';
import { Refusal, tooMuch } from '../refusal';
import { getCondition, isComparator, type Tested } from './conditions';
import { getRelated } from './getRelated';
import { getSeenIds, getSeenLinks, getSeenValue, type Context } from './rights';
import { getLinks, isRelation } from './schema';
import { all, any, name, sql, type Sql } from './sql';
import { parseId } from './values';

/** One test: of a field of the record, or of the record that a relation leads to. */
interface SentCondition {
  field: string | { mainFieldId: string; id: string };
  type: Comparator;
  value: unknown;
  options?: { radiusKms?: number };
  /** Tests whether the field's record is among those of a relation: "table.id.field". */
  among?: string;
}

/** A column of a table; a field that does not exist never has a value. */
function getColumn(context: Context, tableId: string, fieldId: string, alias: string): Tested {
  const type = context.schema.tables.get(tableId)?.get(fieldId);
  const isColumn = type && type !== 'password' && (!isRelation(type) || type.type === 'belongsTo');
  return isColumn
    ? { value: getSeenValue(tableId, fieldId, alias, context), type }
    : { value: sql`null::text`, type: 'text' };
}

/** What is tested. Records that the reader does not see have no values: they could be guessed. */
function getTested(context: Context, tableId: string, field: SentCondition['field']): Tested {
  const { schema } = context;
  if (typeof field === 'string') return getColumn(context, tableId, field, 'record');
  const links = getLinks(schema, tableId, field.mainFieldId);
  if (!links) return getColumn(context, tableId, field.id, 'record');
  const { value, type } = getColumn(context, links.target, field.id, 'related');
  // Without the sum, the database would walk through the whole table in the order of its ids.
  return {
    type,
    value: sql`(select ${value} from ${getSeenLinks(links, context)}
      join ${name(links.target)} related
        on related.id in (${getSeenIds(links.target, sql`link.${name(links.to)}`, context)})
      where link.${name(links.from)} = record.id order by related.id + 0 limit 1)`,
  };
}

/** Whether a relation leads to the record that the condition names. */
function holdsRecord(context: Context, tableId: string, { field, value }: SentCondition): Sql {
  const links = typeof field === 'string' ? getLinks(context.schema, tableId, field) : undefined;
  if (!links) return sql`null::boolean`;
  const named = getSeenIds(links.target, sql`${parseId(value) ?? 0}::int`, context);
  const from = sql`link.${name(links.from)}`;
  // The records are found once, and not for each row.
  return sql`record.id in (select ${from} from ${getSeenLinks(links, context)}
    where link.${name(links.to)} in (${named}) and ${from} is not null)`;
}

/** Whether the record, or one that it belongs to, is among those of another record's relation. */
function isAmong(context: Context, tableId: string, { field, among }: SentCondition): Tested {
  const { value, type } = getTested(context, tableId, field);
  const { ids } = getRelated(context, isRelation(type) ? type.tableId : tableId, String(among));
  if (field !== 'id' && !isRelation(type)) throw new Refusal('invalid', 'The field is no record');
  return { value: sql`(${value} in (${ids}))`, type: 'boolean' };
}

function getSql(context: Context, tableId: string, condition: SentCondition): Sql {
  const { field, type, value, options } = condition;
  if (type === 'listContains') return holdsRecord(context, tableId, condition);
  if (type === 'listNotContains') return sql`not ${holdsRecord(context, tableId, condition)}`;
  if (!isComparator(type)) throw new Refusal('invalid', `There is no comparator ${String(type)}`);
  const tested = condition.among
    ? isAmong(context, tableId, condition)
    : getTested(context, tableId, field);
  return getCondition(tested, type, value ?? '', options?.radiusKms);
}

function isCondition(value: unknown): value is SentCondition {
  const { field } = (value ?? {}) as Partial<SentCondition>;
  return typeof field === 'string' || (typeof field === 'object' && field !== null);
}

const MOST_CONDITIONS = 30;

function decode(text: string): SentCondition[][] {
  const groups = parseJson(Buffer.from(text, 'base64').toString());
  const isFilter =
    Array.isArray(groups) &&
    groups.every((group) => Array.isArray(group) && group.every(isCondition));
  if (!isFilter) throw new Refusal('invalid', 'The filter cannot be read');
  if (groups.length + groups.flat().length > MOST_CONDITIONS) throw tooMuch();
  return groups as SentCondition[][];
}

/** The condition of an encoded filter: a record passes when it passes all of one group. */
export const getFilterCondition = (context: Context, tableId: string, filter: string): Sql =>
  any(
    decode(filter).map((group) =>
      all(group.map((condition) => getSql(context, tableId, condition))),
    ),
  );
