import { randomInt } from 'node:crypto';
import type { Queries } from '../database/connect';
import type { Rights, Session } from '../database/rights';
import type { Schema } from '../database/schema';
import { name, sql } from '../database/sql';
import { Refusal } from '../refusal';
import { hashPassword, isPassword } from './passwords';
import { createToken, readToken } from './tokens';

interface Context {
  queries: Queries;
  schema: Schema;
  /** Signs the session tokens. */
  key: Buffer;
}

/**
 * Who sends a request, told by its token; null for a guest, who has none. A token that no longer holds
 * is refused: a user who is taken for a guest would find the cart empty.
 */
export async function getSession(
  authorization: string | undefined,
  { users }: Rights,
  { queries, schema, key }: Context,
): Promise<Session> {
  if (!authorization) return null;
  const userId = readToken(authorization.replace('Bearer ', ''), key) ?? 0;
  const [user] = await queries.query<{ isModerator: boolean | null }>(
    sql`select ${name(users.isModerator)} as "isModerator" from ${name(schema.usersTable)}
      where id = ${userId}`,
  );
  if (!user) throw new Refusal('signed out', 'Your session has ended');
  return { userId, isModerator: user.isModerator === true };
}

interface Account {
  id: number;
  password: string | null;
  temporary: string | null;
}

/** Signs somebody in by e-mail address or user name. */
export async function logIn(
  { email, username, password }: Record<string, unknown>,
  { queries, schema, key }: Context,
): Promise<{ token: string; temporary: boolean }> {
  const [field, given] = email ? ['email', email] : ['username', username];
  const [account] = await queries.query<Account>(
    sql`select id, users.password, temporary.password as temporary from ${name(schema.usersTable)} users
      left join temporary_passwords temporary on user_id = id and expires_at > now()
      where lower(${name(String(field))}) = lower(${String(given ?? '')})`,
  );
  const matches = (stored: string | null | undefined) =>
    typeof password === 'string' && !!stored && isPassword(password, stored);
  const isPermanent = await matches(account?.password);
  if (!account || !(isPermanent || (await matches(account.temporary)))) {
    throw new Refusal('signed out', 'Wrong email or password. Please try again.');
  }
  return { token: createToken(account.id, key), temporary: !isPermanent };
}

const LETTERS = 'abcdefghjkmnpqrstuvwxyz23456789';

/** Gives a user a password for one day; nothing where nobody has the address. */
export async function createTemporaryPassword(
  email: string,
  { queries, schema }: Context,
): Promise<string | undefined> {
  const password = Array.from({ length: 10 }, () => LETTERS[randomInt(LETTERS.length)]).join('');
  const given = await queries.query(
    sql`insert into temporary_passwords (user_id, password, expires_at)
      select id, ${await hashPassword(password)}, now() + interval '1 day'
        from ${name(schema.usersTable)} where lower(email) = lower(${email})
      on conflict (user_id) do update
        set password = excluded.password, expires_at = excluded.expires_at
      returning user_id`,
  );
  return given.length > 0 ? password : undefined;
}

/** Gives the user a new password in place of a temporary one, which ends with it. */
export async function resetPassword(
  password: unknown,
  session: Session,
  { queries, schema }: Context,
): Promise<void> {
  if (typeof password !== 'string' || !password) {
    throw new Refusal('invalid', 'Passwords can not be empty');
  }
  const changed = await queries.query(
    sql`with ended as (
        delete from temporary_passwords where user_id = ${session?.userId ?? 0} returning user_id
      )
      update ${name(schema.usersTable)} set password = ${await hashPassword(password)}
      where id in (select user_id from ended) returning id`,
  );
  if (changed.length === 0)
    throw new Refusal('forbidden', 'Log in with a temporary password first');
}
