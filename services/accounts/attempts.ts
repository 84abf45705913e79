import type { Queries } from '../database/connect';
import { sql } from '../database/sql';
import { Refusal } from '../refusal';

const FREE_ATTEMPTS = 5;
/** In seconds. Longer, and a stranger could lock the owner out. */
const LONGEST_WAIT = 30;

/**
 * Counts a log-in before its password is checked, so that guesses sent at once are all counted. After
 * the first few, each has to wait twice as long as the one before.
 */
export async function countAttempt(account: string, queries: Queries): Promise<void> {
  await queries.query(sql`delete from login_attempts where next_at < now() - interval '1 hour'`);
  const counted = await queries.query(sql`
    insert into login_attempts as old (account, count, next_at) values (md5(${account}), 1, now())
    on conflict (account) do update
      set count = old.count + 1, next_at = now() + interval '1 second' *
        case when old.count + 1 < ${FREE_ATTEMPTS} then 0
          else least(${LONGEST_WAIT}, 2 ^ least(old.count + 1 - ${FREE_ATTEMPTS}, 10)) end
      where old.count < ${FREE_ATTEMPTS} or old.next_at <= now()
    returning count`);
  if (counted.length === 0) {
    throw new Refusal('too often', 'Too many attempts. Please wait a moment and try again.');
  }
}

export const forgetAttempts = (account: string, queries: Queries): Promise<unknown> =>
  queries.query(sql`delete from login_attempts where account = md5(${account})`);
