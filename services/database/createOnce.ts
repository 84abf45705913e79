import type { Queries } from './connect';
import type { Context } from './rights';
import type { DatabaseRecord } from './schema';
import { name, sql } from './sql';
import { readRecord } from './writeRecords';

/** Notes a new record under its key, inside the transaction that creates it. */
type Note = (record: DatabaseRecord, queries: Queries) => Promise<unknown>;

/**
 * Creates one record for each key, so that creations are idempotent. A phone that has lost the answer
 * sends the same key again, and gets the record of the first time, also from a service that has been
 * restarted since.
 */
export async function createOnce(
  tableId: string,
  givenKey: string | undefined,
  context: Context,
  create: (note?: Note) => Promise<DatabaseRecord>,
): Promise<DatabaseRecord> {
  if (!givenKey) return create();
  const key = [context.session?.userId, tableId, givenKey].join(' ');
  // A record that has been deleted since leaves its key to the next one.
  const isThere = sql`exists (select from ${name(tableId)} where id = creations.record_id)`;
  try {
    return await create(async ({ id }, queries) => {
      await queries.query(sql`delete from creations where key = ${key} and not ${isThere}`);
      await queries.query(sql`insert into creations (key, record_id) values (${key}, ${id})`);
    });
  } catch (error) {
    // A repetition fails, on its key at the latest, and has changed nothing.
    const [first] = await context.queries.query<{ id: number }>(
      sql`select record_id as id from creations where key = ${key} and ${isThere}`,
    );
    if (!first) throw error;
    return readRecord(tableId, first.id, context);
  }
}
