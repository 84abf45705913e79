import { Refusal } from '../refusal';
import { areGone, forbid, mayChange, requireRecords } from './checkWrite';
import { guarded } from './guards';
import { getLinkedIds, getSeenLinks, requireSession, type Context, type Pair } from './rights';
import { getLinks, hasOwnTable, type Links } from './schema';
import { name, sql, type Sql } from './sql';

/** A record, the relation that links it with others, and these. */
export interface Link {
  tableId: string;
  id: number;
  fieldId: string;
  relatedIds: number[];
}

function getRelation({ tableId, fieldId }: Link, { schema }: Context): Links {
  const links = getLinks(schema, tableId, fieldId);
  if (!links) throw new Refusal('invalid', `There is no relation ${fieldId}`);
  return links;
}

/** The pairs of a relation with a table of its own, as they stand in it. */
const getPairs = ({ id, relatedIds }: Link, { from }: Links): Pair[] =>
  relatedIds.map((related) =>
    from === 'source' ? { source: id, target: related } : { source: related, target: id },
  );

/** The people whom a link puts into a relation: those who like, save, follow or take part. */
function getLinkedPeople(link: Link, links: Links, { schema, rights }: Context): number[] {
  const [isFromUser, isToUser] = [link.tableId, links.target].map((id) => id === schema.usersTable);
  if (isFromUser && isToUser) {
    const isChoice = rights.users.choices.includes(link.fieldId);
    return getPairs(link, links).map(({ source, target }) => (isChoice ? source : target));
  }
  return isFromUser ? [link.id] : isToUser ? link.relatedIds : [];
}

/**
 * Refuses links that are not the writer's to make or to undo. People link themselves, as likes and
 * follows do, and what they may change. Authors stay, and nobody is linked by another uninvited.
 */
async function requireLinker(link: Link, links: Links, context: Context): Promise<void> {
  const { schema, rights } = context;
  const { userId } = requireSession(context.session);
  const isAuthorship = Object.values(rights.tables).some((table) => table?.author === link.fieldId);
  const isOwnToMake = hasOwnTable(links) && !rights.users.invitations.includes(link.fieldId);
  const linksOthers = getLinkedPeople(link, links, context).some((id) => id !== userId);
  if (isAuthorship || (isOwnToMake && linksOthers)) forbid();

  // A link without a table of its own is a field of the record at one of its ends.
  const ends: [tableId: string, ids: number[], isWritten: boolean][] = [
    [link.tableId, [link.id], links.to !== 'id'],
    [links.target, link.relatedIds, links.from !== 'id'],
  ];
  for (const [tableId, ids, isWritten] of ends) {
    const isWriter = tableId === schema.usersTable && ids.every((id) => id === userId);
    if (isWriter || (isWritten && (await mayChange(tableId, ids, context)))) return;
  }
  forbid();
}

function getAdding({ id, relatedIds }: Link, links: Links): Sql {
  const [table, from, to] = [name(links.table), name(links.from), name(links.to)];
  if (hasOwnTable(links)) {
    return sql`insert into ${table} (${from}, ${to}) select ${id}::int, unnest(${relatedIds}::int[])
      on conflict (source, target) do update set linked_at = now()`;
  }
  if (links.from === 'id')
    return sql`update ${table} set ${to} = ${relatedIds[0]} where id = ${id}`;
  // Two writes that lock the same records in different orders would wait for each other.
  return sql`update ${table} set ${from} = ${id} where id in
    (select id from ${table} where id = any(${relatedIds}::int[]) order by id for no key update)`;
}

function getRemoving({ id, relatedIds }: Link, links: Links): Sql {
  const [table, from, to] = [name(links.table), name(links.from), name(links.to)];
  const linked = sql`where ${from} = ${id} and ${to} = any(${relatedIds}::int[])`;
  return hasOwnTable(links)
    ? sql`delete from ${table} ${linked}`
    : sql`update ${table} set ${links.from === 'id' ? to : from} = null ${linked}`;
}

async function changeLinks(link: Link, links: Links, isAdded: boolean, context: Context) {
  await requireLinker(link, links, context);
  const write = async () =>
    void (await context.queries.query((isAdded ? getAdding : getRemoving)(link, links)));
  if (!hasOwnTable(links)) {
    return guarded(links.table, links.from === 'id' ? [link.id] : link.relatedIds, context, write);
  }
  await context.rights.linkGuards[link.fieldId]?.(getPairs(link, links), isAdded, context);
  return write();
}

/** Makes these records the only ones that a relation leads to, of those that the writer sees. */
export async function setLinks(link: Link, context: Context): Promise<void> {
  const links = getRelation(link, context);
  const to = sql`link.${name(links.to)}`;
  const rows = await context.queries.query<{ id: number }>(
    sql`select ${to} as id from ${getSeenLinks(links, context)}
      where ${name(links.from)} = ${link.id} and ${to} in (${getLinkedIds(links, to, context)})`,
  );
  const linked = new Set(rows.map(({ id }) => id));
  const wanted = new Set(link.relatedIds);
  const gone = [...linked].filter((id) => !wanted.has(id));
  const added = [...wanted].filter((id) => !linked.has(id));
  if (gone.length > 0) await changeLinks({ ...link, relatedIds: gone }, links, false, context);
  if (added.length > 0) await changeLinks({ ...link, relatedIds: added }, links, true, context);
}

/** Links records. A link that exists counts as done. */
export async function linkRecords(link: Link, context: Context): Promise<void> {
  requireSession(context.session);
  const links = getRelation(link, context);
  await requireRecords(link.tableId, [link.id], context);
  await requireRecords(links.target, link.relatedIds, context);
  await changeLinks(link, links, true, context);
}

/** Unlinks records. A link that is gone counts as done. */
export async function unlinkRecords(link: Link, context: Context): Promise<void> {
  requireSession(context.session);
  const links = getRelation(link, context);
  for (const [tableId, ids] of [
    [link.tableId, [link.id]],
    [links.target, link.relatedIds],
  ] as const) {
    if (await areGone(tableId, ids, context)) return;
    await requireRecords(tableId, ids, context);
  }
  await changeLinks(link, links, false, context);
}
