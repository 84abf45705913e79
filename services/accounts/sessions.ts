import { randomInt } from 'node:crypto';
import type { Database, Queries } from '../database/connect';
import { lockWrites } from '../database/guards';
import type { Guard, Rights, Session } from '../database/rights';
import type { Schema } from '../database/schema';
import { name, sql } from '../database/sql';
import { Refusal } from '../refusal';
import { countAttempt, forgetAttempts } from './attempts';
import { hashPassword, isPassword } from './passwords';
import { createToken, readToken, sign } from './tokens';

interface Context {
  queries: Queries;
  schema: Schema;
  /** Signs the session tokens. */
  key: Buffer;
}

/**
 * Tells one stored password from the next, also where both are the same word. It says nothing about
 * it: each is stored with a salt of its own.
 */
const storedPasswordId = sql`md5(coalesce(password, ''))`;

const hasEnded = () => new Refusal('signed out', 'Your session has ended');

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
  if (!claims) throw hasEnded();
  const { userId, id, passwordId, temporaryId } = claims;
  const [user] = await queries.query<{ isModerator: boolean | null; isHeld: boolean | null }>(
    sql`select ${name(users.isModerator)} as "isModerator",
        ${storedPasswordId} = ${passwordId} or session = ${id} as "isHeld"
      from ${name(schema.usersTable)} left join kept_sessions on user_id = id where id = ${userId}`,
  );
  if (!user) throw new Refusal('no account', 'This account has been deleted');
  if (!user.isHeld) throw hasEnded();
  return { userId, id, passwordId, temporaryId, isModerator: user.isModerator === true };
}

interface Account {
  userId: number;
  password: string | null;
  passwordId: string;
  /** The temporary password that was typed, if it was one. */
  temporaryId: number | null;
}

/** As it is stored. Nobody guesses one, so it needs no slow check. */
const hashTemporary = (password: string, key: Buffer) => sign(password, key).toString('hex');

/**
 * Signs somebody in by e-mail address or user name. Neither the answer nor its time tells who has an
 * account. A temporary password never has to wait: it is the owner's way past those who guess.
 */
export async function logIn(
  { email, username, password }: Record<string, unknown>,
  network: string,
  { queries, schema, key }: Context,
): Promise<{ token: string; temporary: boolean }> {
  const field = email ? 'email' : 'username';
  const attempt = { field, given: String(email || (username ?? '')).trim(), network } as const;
  const typed = typeof password === 'string' ? password : '';
  const [account] = await queries.query<Account>(
    sql`select id as "userId", password, ${storedPasswordId} as "passwordId",
        (select temporary.id from temporary_logins temporary where user_id = account.id
          and expires_at > now() and password = ${hashTemporary(typed, key)}) as "temporaryId"
      from ${name(schema.usersTable)} account where lower(${name(field)}) = lower(${attempt.given})`,
  );
  const temporary = typeof account?.temporaryId === 'number';
  if (!temporary) {
    await countAttempt(attempt, queries);
    const isRight = await isPassword(typed, account?.password ?? undefined);
    if (!account || !isRight) {
      throw new Refusal('signed out', 'Wrong email or password. Please try again.');
    }
    await forgetAttempts(attempt, queries);
  }
  const { userId, passwordId, temporaryId } = account;
  return { token: createToken({ userId, passwordId, temporaryId }, key), temporary };
}

const LETTERS = 'abcdefghjkmnpqrstuvwxyz23456789';
const temporaryOf = (userId: number) =>
  sql`temporary_logins where user_id = ${userId} and expires_at > now()`;

/** More requests send no further mail: those that were sent hold, whoever has asked for them. */
const MOST_TEMPORARY = 5;

/** Gives a user a password for one day, with the address to send it to: the stored one. */
export async function createTemporaryPassword(
  email: string,
  { queries, schema, key }: Context,
): Promise<{ to: string; password: string } | undefined> {
  const password = Array.from({ length: 12 }, () => LETTERS[randomInt(LETTERS.length)]).join('');
  const [user] = await queries.query<{ id: number; email: string }>(
    sql`select id, email from ${name(schema.usersTable)} where lower(email) = lower(${email})`,
  );
  if (!user) return undefined;
  const given = await queries.query(
    sql`insert into temporary_logins (user_id, password, expires_at)
      select ${user.id}::int, ${hashTemporary(password, key)}, now() + interval '1 day'
        where (select count(*) from ${temporaryOf(user.id)}) < ${MOST_TEMPORARY}
      returning id`,
  );
  return given.length > 0 ? { to: user.email, password } : undefined;
}

const endTemporaryPasswords = (userId: number, queries: Queries) =>
  queries.query(sql`delete from temporary_logins where user_id = ${userId}`);

const isKept = ({ userId, id }: NonNullable<Session>) =>
  sql`exists (select from kept_sessions where user_id = ${userId} and session = ${id})`;

/** Whoever knew the old password is out: only the session that has changed it goes on. */
async function endOtherSessions({ userId, id }: NonNullable<Session>, queries: Queries) {
  await endTemporaryPasswords(userId, queries);
  await queries.query(sql`insert into kept_sessions values (${userId}, ${id})
    on conflict (user_id) do update set session = excluded.session`);
}

/**
 * Gives the user a new password in place of the temporary one that the session began with. The session
 * may do so again, also with another password: the first answer may have been lost.
 */
export async function resetPassword(
  password: unknown,
  session: Session,
  database: Database,
  schema: Schema,
): Promise<void> {
  const needsTemporary = () => new Refusal('forbidden', 'Log in with a temporary password first');
  if (!session?.temporaryId) throw needsTemporary();
  if (typeof password !== 'string' || !password) {
    throw new Refusal('invalid', 'Passwords can not be empty');
  }
  const { userId, temporaryId } = session;
  const stored = await hashPassword(password);
  await database.transaction(async (queries) => {
    await lockWrites(userId, queries);
    const allowed = await queries.query(
      sql`select where ${isKept(session)}
        or exists (select from ${temporaryOf(userId)} and id = ${temporaryId})`,
    );
    if (allowed.length === 0) throw needsTemporary();
    await queries.query(
      sql`update ${name(schema.usersTable)} set password = ${stored} where id = ${userId}`,
    );
    await endOtherSessions(session, queries);
  });
}

/** A request may have waited so long that somebody else has changed the password. */
async function requireHeld(session: NonNullable<Session>, password: unknown, queries: Queries) {
  const held = await queries.query(
    sql`select where md5(coalesce(${password}, '')) = ${session.passwordId} or ${isKept(session)}`,
  );
  if (held.length === 0) throw hasEnded();
}

/** What went to the old address opens nothing any more, and neither does the old password. */
export const guardAccount: Guard = async (changes, { queries, session }) => {
  for (const { before, after, fieldIds } of changes) {
    if (!before || !after || !session) continue;
    if (fieldIds.includes('email')) await endTemporaryPasswords(after.id, queries);
    if (fieldIds.includes('password')) {
      await requireHeld(session, before.password, queries);
      await endOtherSessions(session, queries);
    }
  }
};
