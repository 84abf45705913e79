import { Refusal } from '../refusal';
import type { Queries } from './connect';
import { getLinks, type DatabaseRecord, type Links, type Schema } from './schema';
import { all, any, name, sql, type Sql } from './sql';

/** Who is signed in; null for a guest. */
export type Session = {
  userId: number;
  isModerator: boolean;
  /** Tells one log-in from the account's others. */
  id?: string;
  /** The user's password when it began. */
  passwordId?: string;
  /** The temporary password that it began with. */
  temporaryId?: number | null;
} | null;

/** A record as it was and as it is now; one of the two is missing for a new or a deleted one. */
export interface Change {
  before?: DatabaseRecord;
  after?: DatabaseRecord;
  /** The fields whose values differ. */
  fieldIds: string[];
}

/**
 * Looks at all that a write does to a table, inside its transaction: refuses what must not be, and
 * writes what goes with it.
 */
export type Guard = (changes: Change[], context: Context) => Promise<void> | void;

/** One row of a relation that has a table of its own. */
export interface Pair {
  source: number;
  target: number;
}

/** The same for the pairs of such a relation, before they are linked or unlinked. */
export type LinkGuard = (pairs: Pair[], isAdded: boolean, context: Context) => Promise<void> | void;

export type Writer = 'author' | 'author or moderator' | 'moderator' | 'any member';

/** What the service watches over in a table. */
export interface TableRights {
  /** The field that names who wrote a record. */
  author?: string;
  /** Who changes and deletes records, of those who see them. */
  changedBy: Writer;
  /** The field by which moderators hide a record from all but themselves and its author. */
  hiddenBy?: string;
  /** Fields that everybody sets who sees the record. */
  free?: string[];
  /** Lists leave out what was written by people who have blocked the reader. */
  hiddenByBlock?: boolean;
  /** Fields that are kept without the spaces at their ends. */
  names?: string[];
  /** The relations that lead from a record to the only people who may see it. */
  seenBy?: string[];
  /** Everybody hands records in, but only moderators see them. */
  isConfidential?: boolean;
  /** Guests hand records in too, which then have no author. */
  takesGuests?: boolean;
  /** Which records, here called "record", stay when their author's account is deleted. */
  outlastsAuthor?: Sql;
  guard?: Guard;
}

export interface Rights {
  tables: Readonly<Record<string, TableRights>>;
  /** By the field ids of relations. */
  linkGuards: Readonly<Record<string, LinkGuard | undefined>>;
  users: {
    /** The field with the people whom somebody has blocked. */
    blocked: string;
    /** Relations to other people that people make only for themselves. */
    choices: string[];
    /** Relations into which people may link others; into all else they link only themselves. */
    invitations: string[];
    /** The field that makes a moderator; no request can set it. */
    isModerator: string;
    /** Fields that nobody else gets to see. */
    private: string[];
    /** Relations of many whose links only the people at their ends get to see. */
    privateLinks: string[];
  };
}

/** What every read and write needs to know. */
export interface Context {
  queries: Queries;
  schema: Schema;
  rights: Rights;
  session: Session;
}

/** Whether relations lead from a record to a user. */
function leadsTo(schema: Schema, tableId: string, path: string[], id: Sql, userId: number): Sql {
  const [fieldId = '', ...rest] = path;
  const links = getLinks(schema, tableId, fieldId);
  if (!links) return sql`${id} = ${userId}::int`;
  const step = name(`step${rest.length}`);
  const next = leadsTo(schema, links.target, rest, sql`${step}.${name(links.to)}`, userId);
  return sql`exists (select from ${name(links.table)} ${step}
    where ${step}.${name(links.from)} = ${id} and ${next})`;
}

/** The conditions under which somebody may see a record, here called "record". */
export function getSeenConditions(tableId: string, { schema, rights, session }: Context): Sql[] {
  const { seenBy, isConfidential, hiddenBy, author = 'id' } = rights.tables[tableId] ?? {};
  const conditions: Sql[] = [];
  if (isConfidential && !session?.isModerator) conditions.push(sql`false`);
  if (hiddenBy && !session?.isModerator) {
    const isOwn = sql`record.${name(author)} = ${session?.userId ?? 0}::int`;
    conditions.push(sql`(record.${name(hiddenBy)} is not true or ${isOwn})`);
  }
  if (seenBy) {
    conditions.push(
      session ? leadsTo(schema, tableId, seenBy, sql`record.id`, session.userId) : sql`false`,
    );
  }
  return conditions;
}

/** Of the records with these ids, those that meet the conditions. */
const selectIds = (tableId: string, ids: Sql, conditions: Sql[]): Sql =>
  conditions.length > 0
    ? sql`select id from ${name(tableId)} record where ${all([sql`id in (${ids})`, ...conditions])}`
    : ids;

/** Of the records with these ids, those that somebody may see. */
export const getSeenIds = (tableId: string, ids: Sql, context: Context): Sql =>
  selectIds(tableId, ids, getSeenConditions(tableId, context));

/** The rows of a relation that somebody may see, here called "link". */
export function getSeenLinks(links: Links, { schema, rights, session }: Context): Sql {
  const table = name(links.table);
  if (!rights.users.privateLinks.includes(links.table)) return sql`${table} link`;
  const ends = [
    [links.origin, links.from],
    [links.target, links.to],
  ] as const;
  const people = ends.filter(([tableId]) => tableId === schema.usersTable);
  const isSeen = people.map(([, end]) => sql`${name(end)} = ${session?.userId ?? 0}::int`);
  return sql`(select * from ${table} where ${any(isSeen)}) link`;
}

/** Keeps people, and what they have written, from the lists of those whom they have blocked. */
export function getBlockConditions(
  tableId: string,
  { schema, rights: { tables, users }, session }: Context,
): Sql[] {
  const { hiddenByBlock, author = 'id' } = tables[tableId] ?? {};
  const isUsers = tableId === schema.usersTable;
  if (!session || session.isModerator || !(hiddenByBlock || isUsers)) return [];
  return [
    sql`not exists (select from ${name(users.blocked)}
      where source = record.${name(isUsers ? 'id' : author)} and target = ${session.userId}::int)`,
  ];
}

/**
 * The conditions under which a record tells of those that a relation leads to. Lists leave out what a
 * block hides, but people still see with whom they share a conversation, and whom they have blocked.
 */
export function getLinkedConditions(links: Links, context: Context): Sql[] {
  const { tables, users } = context.rights;
  const isKnown = tables[links.origin]?.seenBy || links.table === users.blocked;
  const seen = getSeenConditions(links.target, context);
  return links.isList && !isKnown ? [...seen, ...getBlockConditions(links.target, context)] : seen;
}

/** Of the records with these ids, to which a relation leads, those that it tells of. */
export const getLinkedIds = (links: Links, ids: Sql, context: Context): Sql =>
  selectIds(links.target, ids, getLinkedConditions(links, context));

/**
 * A field of a record as the reader gets it. Other people's addresses have a stand-in that is the same
 * each time: screens can compare them, and nobody can collect them.
 */
export function getSeenValue(
  tableId: string,
  fieldId: string,
  alias: string,
  { schema, session }: Context,
): Sql {
  const [value, id] = [sql`${name(alias)}.${name(fieldId)}`, sql`${name(alias)}.id`];
  if (tableId !== schema.usersTable || fieldId !== 'email') return value;
  return sql`(case when ${id} = ${session?.userId ?? 0}::int then ${value} else ${id} || '@users.invalid' end)`;
}

/** The fields that lists can be filtered and sorted by: the order would tell what is private. */
export function getPublicSchema(schema: Schema, { users }: Rights): Schema {
  const { tables, usersTable } = schema;
  const fields = [...(tables.get(usersTable) ?? [])];
  const shown = fields.filter(([fieldId]) => !users.private.includes(fieldId));
  return { ...schema, tables: new Map([...tables, [usersTable, new Map(shown)]]) };
}

/** The user who writes. Guests are told what to do. */
export function requireSession(session: Session): NonNullable<Session> {
  if (!session) throw new Refusal('signed out', 'Log in or create an account to take part');
  return session;
}

/** Whether somebody may change or delete a record of this author. */
export function isWriter(
  changedBy: Writer | undefined,
  author: unknown,
  { userId, isModerator }: NonNullable<Session>,
): boolean {
  const isAuthor = author === userId;
  const allowed: Record<Writer, boolean> = {
    author: isAuthor,
    'author or moderator': isAuthor || isModerator,
    moderator: isModerator,
    'any member': true,
  };
  return changedBy !== undefined && allowed[changedBy];
}
