import type { FieldType } from '../../lib/types';
import { tooMuch } from '../refusal';
import { getSeenConditions, getSeenIds, getSeenLinks, getSeenValue, type Context } from './rights';
import { getLinks, isRelation } from './schema';
import { all, list, name, sql, type Sql } from './sql';

export interface DatabaseRecord {
  id: number;
  [fieldId: string]: unknown;
}

/**
 * Relation fields whose records come along, each with those that come along with them: "id" where
 * their ids will do, "" where they come whole.
 */
export type Includes = Map<string, Includes>;

/** Whether nobody wants more of the related records than their ids. */
const asksForIds = (includes: Includes): boolean => includes.size === 1 && includes.has('id');

const MOST_RECORDS = 50_000;
/** In letters, roughly. */
const LARGEST_ANSWER = 16_000_000;

/** Whether a field's value stands in the record's own row. */
const isColumn = (type: FieldType): boolean => !isRelation(type) || type.type === 'belongsTo';

function getColumns(context: Context, tableId: string): Sql {
  const fields = [...(context.schema.tables.get(tableId) ?? [])];
  const shown = fields.filter(([, type]) => isColumn(type) && type !== 'password');
  return list(
    shown.map(
      ([fieldId]) => sql`${getSeenValue(tableId, fieldId, 'record', context)} as ${name(fieldId)}`,
    ),
  );
}

/** Leaves out what people get to see of nobody but themselves. */
function hidePrivateFields(tableId: string, records: DatabaseRecord[], context: Context): void {
  const { schema, rights, session } = context;
  if (tableId !== schema.usersTable) return;
  for (const record of records.filter(({ id }) => id !== session?.userId)) {
    for (const fieldId of rights.users.private) delete record[fieldId];
  }
}

/** How long a record's text is with all that it holds: a few relations can lead to millions. */
const sizes = new WeakMap<DatabaseRecord, number>();

const getSize = (records: DatabaseRecord[]): number =>
  records.reduce((size, record) => size + (sizes.get(record) ?? 0), 0);

function requireSmall(records: DatabaseRecord[]): void {
  if (getSize(records) > LARGEST_ANSWER) throw tooMuch();
}

/** Embeds related records under the field's id and "_value"; a list's ids go under the field's own. */
async function addRelated(
  tableId: string,
  records: DatabaseRecord[],
  fieldId: string,
  includes: Includes,
  context: Context,
): Promise<void> {
  const { queries, schema } = context;
  const links = getLinks(schema, tableId, fieldId);
  if (!links) return;
  const [from, to] = [name(links.from), name(links.to)];
  const pairs = await queries.query<{ id: number; related: number }>(
    sql`select ${from} as id, ${to} as related from ${getSeenLinks(links, context)}
      where ${from} = any(${records.map(({ id }) => id)}::int[]) and ${to} is not null
      order by ${to} limit ${MOST_RECORDS + 1}`,
  );
  if (pairs.length > MOST_RECORDS) throw tooMuch();
  const ids = [...new Set(pairs.map(({ related }) => related))];
  const conditions = [
    sql`record.id = any(${ids}::int[])`,
    ...getSeenConditions(links.target, context),
  ];
  const related = await readRecords(links.target, conditions, context, { includes });
  const relatedById = new Map(related.map((record) => [record.id, record]));

  const lists = new Map(records.map(({ id }) => [id, [] as DatabaseRecord[]]));
  for (const pair of pairs) {
    const record = relatedById.get(pair.related);
    if (record) lists.get(pair.id)?.push(record);
  }
  for (const record of records) {
    const linked = lists.get(record.id) ?? [];
    if (links.isList) record[fieldId] = linked.map(({ id }) => id);
    record[`${fieldId}_value`] = links.isList ? linked : (linked[0] ?? null);
    sizes.set(record, getSize([record, ...linked]));
  }
  requireSmall(records);
}

/** Tells the ids of the records that a relation leads to, or only how many they are. */
async function addLinks(
  tableId: string,
  records: DatabaseRecord[],
  fieldId: string,
  kind: 'ids' | 'count',
  context: Context,
): Promise<void> {
  const links = getLinks(context.schema, tableId, fieldId);
  if (!links) return;
  const [from, to] = [sql`link.${name(links.from)}`, sql`link.${name(links.to)}`];
  const linked = kind === 'ids' ? sql`array_agg(${to} order by ${to})` : sql`count(*)::int`;
  const rows = await context.queries.query<{ id: number; linked: number | number[] }>(
    sql`select ${from} as id, ${linked} as linked from ${getSeenLinks(links, context)}
      where ${from} = any(${records.map(({ id }) => id)}::int[])
        and ${to} in (${getSeenIds(links.target, to, context)}) group by ${from}`,
  );
  const linkedById = new Map(rows.map((row) => [row.id, row.linked]));
  for (const record of records) {
    const held = linkedById.get(record.id) ?? (kind === 'ids' ? [] : 0);
    record[`${fieldId}_count`] = Array.isArray(held) ? held.length : held;
    if (Array.isArray(held) && links.isList) record[fieldId] = held;
  }
}

interface ReadOptions {
  /** Order, limit and offset. */
  page?: Sql;
  includes?: Includes;
  counts?: string[];
}

/** The records of a table, here called "record", that pass all conditions. */
export async function readRecords(
  tableId: string,
  conditions: Sql[],
  context: Context,
  { page = sql`order by record.id`, includes = new Map(), counts = [] }: ReadOptions = {},
): Promise<DatabaseRecord[]> {
  const records = await context.queries.query<DatabaseRecord>(
    sql`select ${getColumns(context, tableId)} from ${name(tableId)} record
      where ${all(conditions)} ${page}`,
  );
  hidePrivateFields(tableId, records, context);
  if (records.length === 0) return records;
  for (const record of records) sizes.set(record, JSON.stringify(record).length);
  requireSmall(records);
  for (const [fieldId, further] of includes) {
    if (asksForIds(further)) await addLinks(tableId, records, fieldId, 'ids', context);
    else await addRelated(tableId, records, fieldId, further, context);
  }
  for (const fieldId of counts) await addLinks(tableId, records, fieldId, 'count', context);
  return records;
}
