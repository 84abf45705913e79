import { Refusal } from '../refusal';
import { areGone, forbid, mayChange, requireRecords } from './checkWrite';
import { getSeenIds, getSeenLinks, requireSession, type Context } from './rights';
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

/**
 * Refuses links that are not the writer's to make or to undo. People link themselves, as likes and
 * follows do, and what they may change. Authors stay, and so does whom others follow or block.
 */
async function requireLinker(link: Link, links: Links, context: Context): Promise<void> {
  const { schema, rights } = context;
  const { userId } = requireSession(context.session);
  const isAuthorship = Object.values(rights.tables).some((table) => table?.author === link.fieldId);
  const isOthersChoice = rights.users.choices.includes(link.fieldId) && link.id !== userId;
  if (isAuthorship || isOthersChoice) forbid();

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

async function addLinks(link: Link, links: Links, context: Context): Promise<void> {
  await requireLinker(link, links, context);
  const [table, from, to] = [name(links.table), name(links.from), name(links.to)];
  const { id, relatedIds } = link;
  let statement: Sql;
  if (hasOwnTable(links)) {
    statement = sql`insert into ${table} (${from}, ${to}) select ${id}::int, unnest(${relatedIds}::int[])
      on conflict do nothing`;
  } else if (links.from === 'id') {
    statement = sql`update ${table} set ${to} = ${relatedIds[0]} where id = ${id}`;
  } else {
    // Two writes that lock the same records in different orders would wait for each other.
    statement = sql`update ${table} set ${from} = ${id} where id in
      (select id from ${table} where id = any(${relatedIds}::int[]) order by id for no key update)`;
  }
  await context.queries.query(statement);
}

async function removeLinks(link: Link, links: Links, context: Context): Promise<void> {
  await requireLinker(link, links, context);
  const [table, from, to] = [name(links.table), name(links.from), name(links.to)];
  const linked = sql`where ${from} = ${link.id} and ${to} = any(${link.relatedIds}::int[])`;
  const column = links.from === 'id' ? to : from;
  await context.queries.query(
    hasOwnTable(links)
      ? sql`delete from ${table} ${linked}`
      : sql`update ${table} set ${column} = null ${linked}`,
  );
}

/** Makes these records the only ones that a relation leads to, of those that the writer sees. */
export async function setLinks(link: Link, context: Context): Promise<void> {
  const links = getRelation(link, context);
  const to = sql`link.${name(links.to)}`;
  const rows = await context.queries.query<{ id: number }>(
    sql`select ${to} as id from ${getSeenLinks(links, context)}
      where ${name(links.from)} = ${link.id} and ${to} in (${getSeenIds(links.target, to, context)})`,
  );
  const linked = new Set(rows.map(({ id }) => id));
  const wanted = new Set(link.relatedIds);
  const gone = [...linked].filter((id) => !wanted.has(id));
  const added = [...wanted].filter((id) => !linked.has(id));
  if (gone.length > 0) await removeLinks({ ...link, relatedIds: gone }, links, context);
  if (added.length > 0) await addLinks({ ...link, relatedIds: added }, links, context);
}

/** Links records. A link that exists counts as done. */
export async function linkRecords(link: Link, context: Context): Promise<void> {
  requireSession(context.session);
  const links = getRelation(link, context);
  await requireRecords(link.tableId, [link.id], context);
  await requireRecords(links.target, link.relatedIds, context);
  await addLinks(link, links, context);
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
  await removeLinks(link, links, context);
}
