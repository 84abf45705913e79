import type { FieldType } from '../../lib/types';
import type { Queries } from './connect';
import { getSeenConditions, type Rights, type Session } from './rights';
import { getLinks, isRelation, type Schema } from './schema';
import { all, list, name, sql, type Sql } from './sql';

/** What every read and write needs to know. */
export interface Context {
  queries: Queries;
  schema: Schema;
  rights: Rights;
  session: Session;
}

export interface DatabaseRecord {
  id: number;
  [fieldId: string]: unknown;
}

/** Relation fields whose records come along, and theirs. */
export interface Includes {
  [fieldId: string]: Includes;
}

/** Whether a field's value stands in the record's own row. */
const isColumn = (type: FieldType): boolean => !isRelation(type) || type.type === 'belongsTo';

function getColumns({ tables }: Schema, tableId: string): Sql {
  const fields = Object.entries(tables[tableId] ?? {});
  const shown = fields.filter(([, type]) => isColumn(type) && type !== 'password');
  return list(shown.map(([fieldId]) => sql`record.${name(fieldId)}`));
}

/** Leaves out what people get to see of nobody but themselves. */
function hidePrivateFields(tableId: string, records: DatabaseRecord[], context: Context): void {
  const { schema, rights, session } = context;
  if (tableId !== schema.usersTable) return;
  for (const record of records.filter(({ id }) => id !== session?.userId)) {
    for (const fieldId of rights.users.private) delete record[fieldId];
  }
}

/** Embeds related records under the field's id and "_value"; a list's ids go under the field's own. */
async function addRelated(
  tableId: string,
  records: DatabaseRecord[],
  fieldId: string,
  includes: Includes,
  context: Context,
): Promise<void> {
  const { queries, schema, rights, session } = context;
  const links = getLinks(schema, tableId, fieldId);
  if (!links) return;
  const [from, to] = [name(links.from), name(links.to)];
  const pairs = await queries.query<{ id: number; related: number }>(
    sql`select ${from} as id, ${to} as related from ${name(links.table)}
      where ${from} = any(${records.map(({ id }) => id)}::int[]) and ${to} is not null order by ${to}`,
  );
  const ids = [...new Set(pairs.map(({ related }) => related))];
  const seen = getSeenConditions(schema, rights, links.target, session);
  const conditions = [sql`record.id = any(${ids}::int[])`, ...seen];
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
  }
}

/** Adds how many records a relation leads to, under the field's id and "_count". */
async function addCount(
  tableId: string,
  records: DatabaseRecord[],
  fieldId: string,
  { queries, schema }: Context,
): Promise<void> {
  const links = getLinks(schema, tableId, fieldId);
  if (!links) return;
  const from = name(links.from);
  const counts = await queries.query<{ id: number; count: number }>(
    sql`select ${from} as id, count(${name(links.to)})::int as count from ${name(links.table)}
      where ${from} = any(${records.map(({ id }) => id)}::int[]) group by ${from}`,
  );
  const countById = new Map(counts.map(({ id, count }) => [id, count]));
  for (const record of records) record[`${fieldId}_count`] = countById.get(record.id) ?? 0;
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
  { page = sql`order by record.id`, includes = {}, counts = [] }: ReadOptions = {},
): Promise<DatabaseRecord[]> {
  const records = await context.queries.query<DatabaseRecord>(
    sql`select ${getColumns(context.schema, tableId)} from ${name(tableId)} record
      where ${all(conditions)} ${page}`,
  );
  hidePrivateFields(tableId, records, context);
  if (records.length === 0) return records;
  for (const [fieldId, further] of Object.entries(includes)) {
    await addRelated(tableId, records, fieldId, further, context);
  }
  for (const fieldId of counts) await addCount(tableId, records, fieldId, context);
  return records;
}
