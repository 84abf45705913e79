import type { FieldType } from '../../lib/types';
import { noteSize, requireSmall, shortenLists, shortenTexts, type Occurrence } from './answerSize';
import {
  getLinkedConditions,
  getLinkedIds,
  getSeenLinks,
  getSeenValue,
  type Context,
} from './rights';
import { getLinks, isRelation, type DatabaseRecord, type Links } from './schema';
import { all, list, name, sql, type Sql } from './sql';

/**
 * Relation fields whose records come along, each with those that come along with them: "id" where
 * their ids will do, "" where they come whole.
 */
export type Includes = Map<string, Includes>;

/** Whether nobody wants more of the related records than their ids. */
const asksForIds = (includes: Includes): boolean => includes.size === 1 && includes.has('id');

/** That come along with others for one relation. */
const MOST_RELATED = 10_000;

/** Whether a field's value stands in the record's own row. */
const isColumn = (type: FieldType): boolean => !isRelation(type) || type.type === 'belongsTo';

/** Selects records of a table, here called "record". */
function getSelection(
  context: Context,
  tableId: string,
  conditions: Sql[],
  page: Sql,
  occurrence: Occurrence,
): Sql {
  const fields = [...(context.schema.tables.get(tableId) ?? [])];
  const shown = fields.filter(([, type]) => isColumn(type) && type !== 'password');
  const texts = shown.flatMap(([fieldId, type]) => (type === 'text' ? fieldId : []));
  const shorten = shortenTexts(texts, occurrence);
  const columns = shown.map(([fieldId, type]) => {
    const value = getSeenValue(tableId, fieldId, 'record', context);
    return sql`${type === 'text' && shorten ? shorten(value) : value} as ${name(fieldId)}`;
  });
  const rows = sql`${name(tableId)} record where ${all(conditions)} ${page}`;
  return shorten
    ? sql`select ${list(columns)} from (select * from ${rows}) record`
    : sql`select ${list(columns)} from ${rows}`;
}

/** Leaves out what people get to see of nobody but themselves. */
function hidePrivateFields(tableId: string, records: DatabaseRecord[], context: Context): void {
  const { schema, rights, session } = context;
  if (tableId !== schema.usersTable) return;
  for (const record of records.filter(({ id }) => id !== session?.userId)) {
    for (const fieldId of rights.users.private) delete record[fieldId];
  }
}

interface Pair {
  id: number;
  related: number;
}

/** Which records a relation leads to from these, by their ids; of too many, only the newest of each. */
async function readPairs(links: Links, ids: number[], context: Context) {
  const [from, to] = [name(links.from), name(links.to)];
  const found = sql`select ${from} as id, ${to} as related
    from ${getSeenLinks(links, context)}
    where ${from} = any(${ids}::int[]) and ${to} is not null`;
  const pairs = await context.queries.query<Pair>(
    sql`${found} order by related limit ${MOST_RELATED + 1}`,
  );
  if (pairs.length <= MOST_RELATED) return { pairs, isWhole: true };
  const newest = await context.queries.query<Pair>(
    sql`select id, related from
      (select *, row_number() over (partition by id order by related desc) as place from (${found}) pair) pair
      where place <= ${Math.ceil(MOST_RELATED / ids.length)}::int order by related`,
  );
  return { pairs: newest, isWhole: false };
}

/** Embeds related records under the field's id and "_value"; a list's ids go under the field's own. */
async function addRelated(
  tableId: string,
  records: DatabaseRecord[],
  fieldId: string,
  includes: Includes,
  context: Context,
): Promise<void> {
  const links = getLinks(context.schema, tableId, fieldId);
  if (!links) return;
  const recordIds = records.map(({ id }) => id);
  const { pairs, isWhole } = await readPairs(links, recordIds, context);
  const ids = [...new Set(pairs.map(({ related }) => related))];
  const conditions = [sql`record.id = any(${ids}::int[])`, ...getLinkedConditions(links, context)];
  const occurrence = { rows: pairs.length, isRepeated: true };
  const related = await readRecords(links.target, conditions, context, { includes, occurrence });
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
    noteSize(record, linked);
  }
  if (!isWhole) await addLinks(tableId, records, fieldId, 'count', context);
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
        and ${to} in (${getLinkedIds(links, to, context)}) group by ${from}`,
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
  occurrence?: Occurrence;
}

/** The records of a table, here called "record", that pass all conditions. */
export async function readRecords(
  tableId: string,
  conditions: Sql[],
  context: Context,
  {
    page = sql`order by record.id`,
    includes = new Map(),
    counts = [],
    occurrence = { rows: 1, isRepeated: false },
  }: ReadOptions = {},
): Promise<DatabaseRecord[]> {
  const records = await context.queries.query<DatabaseRecord>(
    getSelection(context, tableId, conditions, page, occurrence),
  );
  hidePrivateFields(tableId, records, context);
  if (records.length === 0) return records;
  for (const record of records) noteSize(record);
  for (const [fieldId, further] of includes) {
    if (asksForIds(further)) await addLinks(tableId, records, fieldId, 'ids', context);
    else await addRelated(tableId, records, fieldId, further, context);
  }
  const lists = [...includes.keys()].filter((fieldId) =>
    Array.isArray(records[0]?.[`${fieldId}_value`]),
  );
  for (const fieldId of new Set([...counts, ...shortenLists(records, lists)])) {
    await addLinks(tableId, records, fieldId, 'count', context);
  }
  if (!occurrence.isRepeated) requireSmall(records);
  return records;
}
