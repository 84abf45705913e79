import { randomInt } from 'node:crypto';
import type { Queries } from '../database/connect';
import type { Guard } from '../database/guards';
import type { Rights, Session } from '../database/rights';
import type { Schema } from '../database/schema';
import { name, sql } from '../database/sql';
import { Refusal } from '../refusal';
import { countAttempt, forgetAttempts } from './attempts';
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
  const claims = readToken(authorization.replace('Bearer ', ''), key);
  const { userId = 0, id, startedAt = 0, temporaryId } = claims ?? {};
  const [user] = await queries.query<{ isModerator: boolean | null }>(
    sql`select ${name(users.isModerator)} as "isModerator" from ${name(schema.usersTable)}
      left join password_changes on user_id = id
      where id = ${userId} and (coalesce(changed_at, -1) < ${startedAt} or by_session = ${id ?? ''})`,
  );
  if (!user) throw new Refusal('signed out', 'Your session has ended');
  return { userId, id, temporaryId, isModerator: user.isModerator === true };
}

interface Stored {
  id: number;
  password: string | null;
}

const temporaryOf = (userId: number) =>
  sql`temporary_logins where user_id = ${userId} and expires_at > now()`;

/** Signs somebody in by e-mail address or user name. */
export async function logIn(
  { email, username, password }: Record<string, unknown>,
  { queries, schema, key }: Context,
): Promise<{ token: string; temporary: boolean }> {
  const [field, given] = email ? ['email', String(email)] : ['username', String(username ?? '')];
  const [account] = await queries.query<Stored>(
    sql`select id, password from ${name(schema.usersTable)} where lower(${name(field)}) = lower(${given})`,
  );
  // Unknown names are slowed down too: the answer must not tell who has an account.
  const guessed = account ? `#${account.id}` : `?${given.toLowerCase()}`;
  await countAttempt(guessed, queries);
  if (account && typeof password === 'string') {
    const temporary = await queries.query<Stored>(
      sql`select id, password from ${temporaryOf(account.id)}`,
    );
    for (const stored of [account, ...temporary]) {
      if (!stored.password || !(await isPassword(password, stored.password))) continue;
      await forgetAttempts(guessed, queries);
      const temporaryId = stored === account ? undefined : stored.id;
      return {
        token: createToken({ userId: account.id, temporaryId }, key),
        temporary: stored !== account,
      };
    }
  }
  throw new Refusal('signed out', 'Wrong email or password. Please try again.');
}

const LETTERS = 'abcdefghjkmnpqrstuvwxyz23456789';
/** More requests send no further mail: those that were sent hold, whoever has asked for them. */
const MOST_TEMPORARY = 5;

/** Gives a user a password for one day, with the address to send it to: the stored one. */
export async function createTemporaryPassword(
  email: string,
  { queries, schema }: Context,
): Promise<{ to: string; password: string } | undefined> {
  const password = Array.from({ length: 10 }, () => LETTERS[randomInt(LETTERS.length)]).join('');
  const hash = await hashPassword(password);
  const [user] = await queries.query<{ id: number; email: string }>(
    sql`select id, email from ${name(schema.usersTable)} where lower(email) = lower(${email})`,
  );
  if (!user) return undefined;
  const given = await queries.query(
    sql`insert into temporary_logins (user_id, password, expires_at)
      select ${user.id}::int, ${hash}, now() + interval '1 day'
        where (select count(*) from ${temporaryOf(user.id)}) < ${MOST_TEMPORARY}
      returning id`,
  );
  return given.length > 0 ? { to: user.email, password } : undefined;
}

const endTemporaryPasswords = (userId: number, queries: Queries) =>
  queries.query(sql`delete from temporary_logins where user_id = ${userId}`);

/** Whoever knew the old password is out: only the session that has changed it goes on. */
async function endOtherSessions({ userId, id }: NonNullable<Session>, queries: Queries) {
  await endTemporaryPasswords(userId, queries);
  await queries.query(sql`insert into password_changes values (${userId}, ${Date.now()}, ${id})
    on conflict (user_id) do update set changed_at = excluded.changed_at, by_session = excluded.by_session`);
}

/** Gives the user a new password in place of the temporary one that the session began with. */
export async function resetPassword(
  password: unknown,
  session: Session,
  { queries, schema }: Context,
): Promise<void> {
  if (typeof password !== 'string' || !password) {
    throw new Refusal('invalid', 'Passwords can not be empty');
  }
  const used = await queries.query(
    sql`delete from ${temporaryOf(session?.userId ?? 0)} and id = ${session?.temporaryId ?? 0} returning id`,
  );
  if (!session || used.length === 0) {
    throw new Refusal('forbidden', 'Log in with a temporary password first');
  }
  await queries.query(
    sql`update ${name(schema.usersTable)} set password = ${await hashPassword(password)} where id = ${session.userId}`,
  );
  await endOtherSessions(session, queries);
}

/** What went to the old address opens nothing any more, and neither does the old password. */
export const guardAccount: Guard = async ({ before, after, fieldIds }, { queries, session }) => {
  if (!before || !after || !session) return;
  if (fieldIds.includes('email')) await endTemporaryPasswords(after.id, queries);
  if (fieldIds.includes('password')) await endOtherSessions(session, queries);
};
