import type { Queries } from './connect';
import type { Change, Context } from './rights';
import type { DatabaseRecord } from './schema';
import { name, sql } from './sql';

/** What a field holds now in the records in which it has changed. */
export const getWritten = (changes: Change[], fieldId: string): unknown[] =>
  changes.flatMap(({ after, fieldIds }) =>
    fieldIds.includes(fieldId) ? (after?.[fieldId] ?? []) : [],
  );

/** The records that are about to go. */
export const getDeleted = (changes: Change[]): number[] =>
  changes.flatMap(({ before, after }) => (before && !after ? before.id : []));

/** Records as they are stored, whoever may see them, by their ids. */
export async function readRows(
  tableId: string,
  ids: unknown[],
  { queries }: Context,
): Promise<ReadonlyMap<unknown, DatabaseRecord>> {
  const rows = await queries.query<DatabaseRecord>(
    sql`select * from ${name(tableId)} where id = any(${ids}::int[])`,
  );
  return new Map(rows.map((row) => [row.id, row]));
}

/** One person's guarded writes take turns, by a mutex: each guard sees what the write before has done. */
export const lockWrites = (userId: number, queries: Queries): Promise<unknown> =>
  queries.query(sql`select pg_advisory_xact_lock(${userId}::int)`);

function compare(before?: DatabaseRecord, after?: DatabaseRecord): Change {
  const differs = (fieldId: string) =>
    JSON.stringify(before?.[fieldId] ?? null) !== JSON.stringify(after?.[fieldId] ?? null);
  const fieldIds = Object.keys(after ?? before ?? {}).filter(
    (id) => id !== 'updated_at' && differs(id),
  );
  return { before, after, fieldIds };
}

/**
 * Runs a write of these records, or of the new one whose id it gives, past the guard of their table.
 * It sees their own fields: relations of many to many have link guards. A deletion is shown to it
 * first, while the record still has its links.
 */
export async function guarded<Created extends number | void>(
  tableId: string,
  ids: number[],
  context: Context,
  write: () => Promise<Created>,
  isDeletion = false,
): Promise<Created> {
  const { guard } = context.rights.tables[tableId] ?? {};
  if (!guard) return write();
  await lockWrites(context.session?.userId ?? 0, context.queries);
  const before = await readRows(tableId, ids, context);
  if (isDeletion) {
    await guard(
      [...before.values()].map((record) => compare(record)),
      context,
    );
    return write();
  }
  const created = await write();
  const written = created ? [created] : ids;
  const after = await readRows(tableId, written, context);
  await guard(
    written.map((id) => compare(before.get(id), after.get(id))),
    context,
  );
  return created;
}
