import type { Queries } from './connect';
import type { DatabaseRecord } from './readRecords';
import type { Context } from './rights';
import { name, sql } from './sql';

/** A record as it was and as it is now; one of the two is missing for a new or a deleted one. */
export interface Change {
  before?: DatabaseRecord;
  after?: DatabaseRecord;
  /** The fields whose values differ. */
  fieldIds: string[];
}

/** Looks at what a write does, inside its transaction, and refuses what must not be. */
export type Guard = (change: Change, context: Context) => Promise<void> | void;

/** The same for pairs of a relation that has a table of its own, before they are linked or unlinked. */
export type LinkGuard = (
  change: { source: number; target: number; isAdded: boolean },
  context: Context,
) => Promise<void> | void;

/** Records as they are stored, whoever may see them. */
export const readRows = (tableId: string, ids: unknown[], { queries }: Context) =>
  queries.query<DatabaseRecord>(sql`select * from ${name(tableId)} where id = any(${ids}::int[])`);

/** One person's guarded writes take turns: each guard sees what the write before has done. */
export const takeTurn = (userId: number, queries: Queries): Promise<unknown> =>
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
 * A deletion is shown to the guard first, while the record still has its links.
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
  await takeTurn(context.session?.userId ?? 0, context.queries);
  const before = await readRows(tableId, ids, context);
  if (isDeletion) {
    for (const record of before) await guard(compare(record), context);
    return write();
  }
  const created = await write();
  const written = created ? [created] : ids;
  const after = await readRows(tableId, written, context);
  for (const id of written) {
    const [was, is] = [before, after].map((rows) => rows.find((row) => row.id === id));
    await guard(compare(was, is), context);
  }
  return created;
}
