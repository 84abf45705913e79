import { validate as isEmail } from 'email-validator';
import { Refusal } from '../refusal';
import { getSeenConditions, isWriter, requireSession, type Context } from './rights';
import { isRelation } from './schema';
import { all, name, sql } from './sql';
import type { Values } from './values';

/** Refuses records that do not exist, or that the writer does not get to see. */
export async function requireRecords(
  tableId: string,
  ids: readonly number[],
  context: Context,
): Promise<void> {
  const unique = [...new Set(ids)];
  const seen = getSeenConditions(tableId, context);
  const found = await context.queries.query(
    sql`select from ${name(tableId)} record where ${all([sql`id = any(${unique}::int[])`, ...seen])}`,
  );
  if (found.length < unique.length) throw new Refusal('gone', 'This is no longer there');
}

/** Whether none of these records is there any more. */
export async function areGone(
  tableId: string,
  ids: readonly number[],
  { queries }: Context,
): Promise<boolean> {
  const found = await queries.query(
    sql`select from ${name(tableId)} where id = any(${ids}::int[]) limit 1`,
  );
  return found.length === 0;
}

/** The domain "invalid" is that of the stand-ins for other people's addresses. */
const isAddress = (text: string) => isEmail(text) && !/\.invalid$/i.test(text);

const normalize = (value: unknown) => sql`lower(${value ?? null}::text)`;

/** What is wrong with the names and the password of a user, by field id. */
export async function getAccountErrors(
  { columns }: Values,
  id: number | undefined,
  { queries, schema }: Context,
): Promise<Record<string, string>> {
  const errors: Record<string, string> = {};
  const isSet = (fieldId: string) => id === undefined || fieldId in columns;
  const [email, username] = [normalize(columns.email), normalize(columns.username)];
  const others = await queries.query<{ email: boolean; username: boolean }>(
    sql`select lower(email) = ${email} as email, lower(username) = ${username} as username
      from ${name(schema.usersTable)}
      where (lower(email) = ${email} or lower(username) = ${username}) and id <> ${id ?? 0}`,
  );
  if (isSet('email') && !isAddress(String(columns.email ?? ''))) {
    errors.email = 'Please enter a valid email address.';
  }
  if (isSet('password') && !columns.password) errors.password = 'Please choose a password.';
  if (others.some((other) => other.email))
    errors.email =
      'This email already has an account. Log in with it, or have a new password sent to you.';
  if (others.some((other) => other.username)) errors.username = 'This name is taken.';
  return errors;
}

/** Who has written these records. */
export async function getAuthors(
  tableId: string,
  ids: readonly unknown[],
  { queries, rights }: Context,
): Promise<unknown[]> {
  const author = name(rights.tables[tableId]?.author ?? 'id');
  const rows = await queries.query<{ author: unknown }>(
    sql`select distinct ${author} as author from ${name(tableId)} where id = any(${ids}::int[])`,
  );
  return rows.map((row) => row.author);
}

/** Whether the writer may change all of these records. */
export async function mayChange(
  tableId: string,
  ids: number[],
  context: Context,
): Promise<boolean> {
  const session = requireSession(context.session);
  const { changedBy } = context.rights.tables[tableId] ?? {};
  const authors = await getAuthors(tableId, ids, context);
  return authors.every((author) => isWriter(changedBy, author, session));
}

export function forbid(): never {
  throw new Refusal('forbidden', 'You cannot change this');
}

/** Refuses links to records that the writer does not see. */
export async function requireLinked(
  tableId: string,
  { columns, lists }: Values,
  context: Context,
): Promise<void> {
  for (const [fieldId, type] of context.schema.tables.get(tableId) ?? []) {
    if (!isRelation(type)) continue;
    const ids = [lists[fieldId] ?? columns[fieldId] ?? []].flat();
    if (ids.length > 0) await requireRecords(type.tableId, ids as number[], context);
  }
}
