import { deleteBelongings } from '../accounts/deleteAccount';
import { hashPassword } from '../accounts/passwords';
import { Refusal } from '../refusal';
import {
  areGone,
  forbid,
  getAccountErrors,
  getAuthors,
  mayChange,
  requireLinked,
  requireRecords,
} from './checkWrite';
import { guarded } from './guards';
import { setLinks } from './links';
import { readRecords } from './readRecords';
import { requireSession, type Context, type Session } from './rights';
import { getLinks, type DatabaseRecord } from './schema';
import { list, name, sql } from './sql';
import { parseValues, type Values } from './values';

type Body = Record<string, unknown>;

/** Makes the session's user the author of a new record, and one of those who see it. */
function addOwner(tableId: string, { columns, lists }: Values, context: Context): void {
  const { schema, rights, session } = context;
  const {
    author,
    changedBy,
    seenBy = [],
    hiddenBy = '',
    takesGuests,
  } = rights.tables[tableId] ?? {};
  if (takesGuests && !session && !columns[author ?? '']) return;
  const { userId, isModerator } = requireSession(session);
  if (author) {
    columns[author] ??= userId;
    if (columns[author] !== userId) forbid();
  }
  if (changedBy === 'moderator' && !isModerator) forbid();
  if (!isModerator && columns[hiddenBy]) forbid();
  const [people = '', ...further] = seenBy;
  if (further.length === 0 && getLinks(schema, tableId, people)?.isList) {
    lists[people] = [...new Set([...(lists[people] ?? []), userId])];
  }
}

/** Refuses changes that are not the writer's to make. Without any field everybody may make one. */
async function requireChanger(
  tableId: string,
  id: number,
  { columns }: Values,
  fieldIds: string[],
  context: Context,
): Promise<void> {
  const session = requireSession(context.session);
  await requireRecords(tableId, [id], context);
  const { author = '', hiddenBy = '', free = [] } = context.rights.tables[tableId] ?? {};
  if (fieldIds.every((fieldId) => free.includes(fieldId))) return;
  if (!(await mayChange(tableId, [id], context))) forbid();
  if (author in columns && !(await getAuthors(tableId, [id], context)).includes(columns[author])) {
    forbid();
  }
  if (!session.isModerator && hiddenBy in columns) forbid();
}

/** A phone's keyboard adds a space after every word that it suggests. */
const trimNames = (body: Body, names: string[] = []): Body =>
  Object.fromEntries(
    Object.entries(body).map(([fieldId, value]) => [
      fieldId,
      typeof value === 'string' && names.includes(fieldId) ? value.trim() : value,
    ]),
  );

/** So many links a request makes at most: nobody else can write meanwhile. */
const MOST_LINKS = 1000;

/**
 * Reads what a request writes into a new record, or into the one with this id. Who may not write it is
 * told so before anything else: what is wrong with a value would tell whose an address is. The rest is
 * refused with texts by field id.
 */
export async function prepareWrite(
  tableId: string,
  id: number | undefined,
  body: Body,
  context: Context,
): Promise<Values> {
  const { schema, rights } = context;
  const isUser = tableId === schema.usersTable;
  const given = trimNames(body, rights.tables[tableId]?.names);
  const { values, errors } = parseValues(schema, tableId, given);
  if (Object.values(values.lists).flat().length > MOST_LINKS) {
    throw new Refusal('invalid', 'Please choose no more than 1,000 at once.');
  }
  if (id !== undefined) {
    const fieldIds = Object.keys({ ...values.columns, ...values.lists, ...errors });
    await requireChanger(tableId, id, values, fieldIds, context);
  } else if (!isUser) {
    addOwner(tableId, values, context);
  }
  if (isUser) {
    Object.assign(errors, await getAccountErrors(values, id, context));
    delete values.columns[rights.users.isModerator];
  }
  if (Object.keys(errors).length > 0) throw new Refusal('invalid', errors);
  const { password } = values.columns;
  if (typeof password === 'string') values.columns.password = await hashPassword(password);
  return values;
}

async function setLists(
  tableId: string,
  id: number,
  lists: Values['lists'],
  context: Context,
): Promise<void> {
  for (const [fieldId, relatedIds] of Object.entries(lists)) {
    await setLinks({ tableId, id, fieldId, relatedIds }, context);
  }
}

export async function readRecord(
  tableId: string,
  id: number,
  context: Context,
): Promise<DatabaseRecord> {
  const [record] = await readRecords(tableId, [sql`record.id = ${id}::int`], context);
  if (!record) throw new Refusal('gone', 'This is no longer there');
  return record;
}

async function insert(tableId: string, values: Values, { queries }: Context): Promise<number> {
  const columns = Object.entries(values.columns);
  const [created] = await queries.query<{ id: number }>(
    columns.length > 0
      ? sql`insert into ${name(tableId)} (${list(columns.map(([fieldId]) => sql`${name(fieldId)}`))})
          values (${list(columns.map(([, value]) => sql`${value}`))}) returning id`
      : sql`insert into ${name(tableId)} default values returning id`,
  );
  return created?.id ?? 0;
}

/** Creates a record. Creating a user is signing up: whoever is signed in has no part in it. */
export async function createRecord(
  tableId: string,
  values: Values,
  context: Context,
): Promise<DatabaseRecord> {
  const isSignUp = tableId === context.schema.usersTable;
  const inSession = (session: Session): Context => (isSignUp ? { ...context, session } : context);
  const asOwner = (userId: number) => inSession({ userId, isModerator: false });
  await requireLinked(tableId, values, inSession(null));
  const id = await guarded(tableId, [], context, async () => {
    const inserted = await insert(tableId, values, context);
    await setLists(tableId, inserted, values.lists, asOwner(inserted));
    return inserted;
  });
  return readRecord(tableId, id, asOwner(id));
}

/** Changes a record. Without any field it only counts as changed now. */
export async function updateRecord(
  tableId: string,
  id: number,
  { columns, lists }: Values,
  context: Context,
): Promise<DatabaseRecord> {
  await requireLinked(tableId, { columns, lists }, context);
  const changes = Object.entries(columns).map(
    ([fieldId, value]) => sql`${name(fieldId)} = ${value}`,
  );
  await guarded(tableId, [id], context, async () => {
    await context.queries.query(
      sql`update ${name(tableId)} set ${list([sql`updated_at = now()`, ...changes])} where id = ${id}`,
    );
    await setLists(tableId, id, lists, context);
  });
  return readRecord(tableId, id, context);
}

/** Deletes a record; one that is gone already counts as done. Gives the files that go with it. */
export async function deleteRecord(
  tableId: string,
  id: number,
  context: Context,
): Promise<string[]> {
  requireSession(context.session);
  if (await areGone(tableId, [id], context)) return [];
  await requireRecords(tableId, [id], context);
  if (!(await mayChange(tableId, [id], context))) forbid();
  let files: string[] = [];
  const write = async () => {
    if (tableId === context.schema.usersTable) files = await deleteBelongings(id, context);
    await context.queries.query(sql`delete from ${name(tableId)} where id = ${id}`);
  };
  await guarded(tableId, [id], context, write, true);
  return files;
}
