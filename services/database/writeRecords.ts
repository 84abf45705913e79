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
import { readRecords, type DatabaseRecord } from './readRecords';
import { requireSession, type Context } from './rights';
import { getLinks } from './schema';
import { list, name, sql } from './sql';
import { parseValues, type Values } from './values';

type Body = Record<string, unknown>;

/**
 * Checks the values of a new record, or of the one with this id, and gives them as they are stored.
 * Refuses them with texts by field id.
 */
export async function checkValues(
  tableId: string,
  id: number | undefined,
  body: Body,
  context: Context,
): Promise<Values> {
  const { schema, rights } = context;
  const { values, errors } = parseValues(schema, tableId, body);
  if (tableId === schema.usersTable) {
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

/** Creates a record. Creating a user is signing up: that takes no session. */
export async function createRecord(
  tableId: string,
  values: Values,
  context: Context,
): Promise<DatabaseRecord> {
  const isSignUp = tableId === context.schema.usersTable;
  if (!isSignUp) addOwner(tableId, values, context);
  await requireLinked(tableId, values, context);
  const asOwner = (userId: number): Context =>
    isSignUp ? { ...context, session: { userId, isModerator: false } } : context;
  const id = await guarded(tableId, [], context, async () => {
    const inserted = await insert(tableId, values, context);
    await setLists(tableId, inserted, values.lists, asOwner(inserted));
    return inserted;
  });
  return readRecord(tableId, id, asOwner(id));
}

/** Changes a record. Without any field it only counts as changed now, which everybody may do. */
export async function updateRecord(
  tableId: string,
  id: number,
  { columns, lists }: Values,
  context: Context,
): Promise<DatabaseRecord> {
  const { queries, rights, session } = context;
  requireSession(session);
  await requireRecords(tableId, [id], context);
  const { author = '', hiddenBy = '', free = [] } = rights.tables[tableId] ?? {};
  if (Object.keys({ ...columns, ...lists }).some((fieldId) => !free.includes(fieldId))) {
    if (!(await mayChange(tableId, [id], context))) forbid();
    const [writtenBy] = await getAuthors(tableId, [id], context);
    if (author in columns && columns[author] !== writtenBy) forbid();
    if (!session?.isModerator && hiddenBy in columns) forbid();
  }
  await requireLinked(tableId, { columns, lists }, context);
  const changes = Object.entries(columns).map(
    ([fieldId, value]) => sql`${name(fieldId)} = ${value}`,
  );
  await guarded(tableId, [id], context, async () => {
    await queries.query(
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
  const files = tableId === context.schema.usersTable ? await deleteBelongings(id, context) : [];
  const write = async () =>
    void (await context.queries.query(sql`delete from ${name(tableId)} where id = ${id}`));
  await guarded(tableId, [id], context, write, true);
  return files;
}
