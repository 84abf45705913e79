import { LONGEST_LIST } from '../../lib/platformConstants';
import { tooMuch } from '../refusal';
import { getDistance } from './conditions';
import { getFilterCondition } from './columnFilter';
import { getRelated } from './getRelated';
import type { Includes } from './readRecords';
import {
  getBlockConditions,
  getLinkedConditions,
  getSeenConditions,
  getSeenValue,
  type Context,
} from './rights';
import { getLinks, hasOwnTable, isRelation, type Schema } from './schema';
import { name, sql, type Sql } from './sql';
import { parseId } from './values';

/** The query of a list request, as the runtime writes it. */
export type ListQuery = Readonly<Record<string, string>>;

const DEEPEST_INCLUDE = 5;
/** Relations of many on one path: each multiplies the records that come along. */
const MOST_LISTS = 2;
const MOST_NAMES = 40;

export function split(text = ''): string[] {
  const names = [...new Set(text.split(','))].filter(Boolean);
  if (names.length > MOST_NAMES) throw tooMuch();
  return names;
}

/** Paths such as "order.lines,user,likes.id" as a tree. */
export function getIncludes(schema: Schema, tableId: string, { include }: ListQuery): Includes {
  const includes: Includes = new Map();
  for (const path of split(include)) {
    let level = includes;
    let table = tableId;
    let lists = 0;
    for (const fieldId of path.split('.').slice(0, DEEPEST_INCLUDE)) {
      const next = level.get(fieldId) ?? new Map();
      level.set(fieldId, next);
      level = next;
      const links = getLinks(schema, table, fieldId);
      table = links?.target ?? '';
      if (links?.isList) lists += 1;
    }
    if (lists > MOST_LISTS) throw tooMuch();
    if (!path.endsWith('.id')) level.set('', new Map());
  }
  return includes;
}

/**
 * Ends a statement that takes longer than everybody can wait: the built-in database has no time-out. A
 * look at the clock costs more than a row, so that not every row takes one.
 */
const inTime = sql`(record.id & 31 <> 0 or is_in_time())`;

/** What a list request asks of the records, and the reader's rights. */
export function getListConditions(context: Context, tableId: string, query: ListQuery): Sql[] {
  const { filter, column_filter: columnFilter } = query;
  const related = filter ? getRelated(context, tableId, filter) : undefined;
  return [
    inTime,
    ...(related ? [sql`record.id in (${related.ids})`] : []),
    ...(columnFilter ? [getFilterCondition(context, tableId, columnFilter)] : []),
    // A list is one also where each of its records comes by itself, as the authors of posts do.
    ...(related?.last
      ? getLinkedConditions({ ...related.last, isList: true }, context)
      : [...getSeenConditions(tableId, context), ...getBlockConditions(tableId, context)]),
  ];
}

/** What somebody has seen or liked comes with the latest first, unless a list asks for another order. */
function getUnsortedOrder({ schema }: Context, { filter = '' }: ListQuery): Sql {
  const [tableId = '', id, fieldId = '', ...further] = filter.split('.');
  const links = getLinks(schema, tableId, fieldId);
  if (tableId !== schema.usersTable || !links || !hasOwnTable(links) || further.length > 0) {
    return sql`record.id`;
  }
  const [table, from, to] = [name(links.table), name(links.from), name(links.to)];
  return sql`(select linked_at from ${table} where ${from} = ${parseId(id) ?? 0}::int
    and ${to} = record.id) desc nulls last, record.id`;
}

/** Texts without regard to case, places by distance; records without a value come last. */
function getOrder(context: Context, tableId: string, query: ListQuery): Sql {
  const { sort = '', sortReference } = query;
  const isDescending = sort.startsWith('-');
  const fieldId = isDescending ? sort.slice(1) : sort;
  const type = context.schema.tables.get(tableId)?.get(fieldId);
  if (!type || isRelation(type) || type === 'password') return getUnsortedOrder(context, query);

  const [latitude, longitude] = (sortReference ?? '').split(',').map(Number);
  const column = getSeenValue(tableId, fieldId, 'record', context);
  const direction = isDescending ? sql`desc` : sql`asc`;
  if (fieldId === 'id') return sql`${column} ${direction}`;
  let key = column;
  if (type === 'text') key = sql`nullif(lower(left(${column}, 100)), '') collate "C"`;
  if (type === 'location') {
    if (latitude === undefined || longitude === undefined) return sql`record.id`;
    key = sql`coalesce(${getDistance(column, { latitude, longitude })}, -1)`;
  }
  return sql`${key} ${direction} nulls last, record.id`;
}

function getCount(text: string | undefined, otherwise: number): number {
  const count = Number.parseInt(text ?? '');
  return count >= 0 ? count : otherwise;
}

/** How many records a list request gets at the most. */
export const getLimit = ({ limit }: ListQuery): number =>
  Math.min(getCount(limit, LONGEST_LIST), LONGEST_LIST);

/** The order of a list, and the page of it that is asked for. */
export function getPage(context: Context, tableId: string, query: ListQuery): Sql {
  const [limit, offset] = [getLimit(query), getCount(query.offset, 0)];
  return sql`order by ${getOrder(context, tableId, query)} limit ${limit} offset ${offset}`;
}
