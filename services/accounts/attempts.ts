import type { Queries } from '../database/connect';
import { list, sql, type Sql } from '../database/sql';
import { Refusal } from '../refusal';

/** A rate limit: so many log-ins may follow each other at once, and each again after so many seconds. */
interface Limit {
  burst: number;
  seconds: number;
}

const FROM_ONE_ADDRESS: Limit = { burst: 5, seconds: 30 };
/** More than a few addresses can use up: a stranger at one of them must not lock the owner out. */
const FROM_ALL_TOGETHER: Limit = { burst: 100, seconds: 6 };

/** Somebody who tries to log in: the field that names them, what they have typed, where they are. */
export interface Attempt {
  field: 'email' | 'username';
  given: string;
  network: string;
}

/**
 * The typed name is what counts, not whose it is: a wait would tell that a user name and an address
 * belong to the same person. The database makes it lower case, as it does to find the account.
 */
const getKeys = ({ field, given, network }: Attempt) => {
  const getKey = (...parts: string[]) => sql`md5(lower(${parts.join(' ')}))`;
  return { here: getKey(network, field, given), everywhere: getKey(field, given) };
};

async function count(key: Sql, { burst, seconds }: Limit, queries: Queries): Promise<void> {
  const pause = sql`interval '1 second' * ${seconds}::int`;
  const counted = await queries.query(sql`
    insert into guesses as old (key, forgotten_at) values (${key}, now() + ${pause})
    on conflict (key) do update set forgotten_at = greatest(old.forgotten_at, now()) + ${pause}
      where old.forgotten_at <= now() + ${pause} * ${burst - 1}::int
    returning key`);
  if (counted.length === 0) {
    throw new Refusal('too often', 'Too many attempts. Please wait a moment and try again.');
  }
}

/** Counts a log-in before its password is checked, so that guesses sent at once are all counted. */
export async function countAttempt(attempt: Attempt, queries: Queries): Promise<void> {
  await queries.query(sql`delete from guesses where key in
    (select key from guesses where forgotten_at < now() for update skip locked)`);
  const { here, everywhere } = getKeys(attempt);
  await count(here, FROM_ONE_ADDRESS, queries);
  await count(everywhere, FROM_ALL_TOGETHER, queries);
}

export const forgetAttempts = (attempt: Attempt, queries: Queries): Promise<unknown> =>
  queries.query(sql`delete from guesses where key in (${list(Object.values(getKeys(attempt)))})`);
