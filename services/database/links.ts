import { Refusal } from '../refusal';
import { forbid, isGone, mayChange, requireRecords } from './checkWrite';
import { requireSession, type Context } from './rights';
import { getLinks, hasOwnTable, type Links } from './schema';
import { name, sql, type Sql } from './sql';

/** Two records and the relation of the first one that links them. */
export interface Link {
  tableId: string;
  id: number;
  fieldId: string;
  relatedId: number;
}

function getRelation({ tableId, fieldId }: Omit<Link, 'relatedId'>, { schema }: Context): Links {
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

  // A link without a table of its own is a field of one of the two records.
  const ends: [tableId: string, id: number, isWritten: boolean][] = [
    [link.tableId, link.id, links.to !== 'id'],
    [links.target, link.relatedId, links.from !== 'id'],
  ];
  if (ends.some(([tableId, id]) => tableId === schema.usersTable && id === userId)) return;
  for (const [tableId, id, isWritten] of ends) {
    if (isWritten && (await mayChange(tableId, id, context))) return;
  }
  forbid();
}

async function addLink(link: Link, links: Links, context: Context): Promise<void> {
  await requireLinker(link, links, context);
  const [table, from, to] = [name(links.table), name(links.from), name(links.to)];
  const { id, relatedId } = link;
  let statement: Sql;
  if (hasOwnTable(links)) {
    statement = sql`insert into ${table} (${from}, ${to}) values (${id}, ${relatedId})
      on conflict do nothing`;
  } else if (links.from === 'id') {
    statement = sql`update ${table} set ${to} = ${relatedId} where id = ${id}`;
  } else {
    statement = sql`update ${table} set ${from} = ${id} where id = ${relatedId}`;
  }
  await context.queries.query(statement);
}

async function removeLink(link: Link, links: Links, context: Context): Promise<void> {
  await requireLinker(link, links, context);
  const [table, from, to] = [name(links.table), name(links.from), name(links.to)];
  const pair = sql`where ${from} = ${link.id} and ${to} = ${link.relatedId}`;
  const column = links.from === 'id' ? to : from;
  await context.queries.query(
    hasOwnTable(links)
      ? sql`delete from ${table} ${pair}`
      : sql`update ${table} set ${column} = null ${pair}`,
  );
}

/** Makes these records the only ones that a relation leads to. */
export async function setLinks(
  record: Omit<Link, 'relatedId'>,
  relatedIds: number[],
  context: Context,
): Promise<void> {
  const links = getRelation(record, context);
  const rows = await context.queries.query<{ id: number }>(
    sql`select ${name(links.to)} as id from ${name(links.table)}
      where ${name(links.from)} = ${record.id}`,
  );
  const linked = new Set(rows.map(({ id }) => id));
  const wanted = new Set(relatedIds);
  for (const relatedId of linked) {
    if (!wanted.has(relatedId)) await removeLink({ ...record, relatedId }, links, context);
  }
  for (const relatedId of wanted) {
    if (!linked.has(relatedId)) await addLink({ ...record, relatedId }, links, context);
  }
}

/** Links two records. A link that exists counts as done. */
export async function linkRecords(link: Link, context: Context): Promise<void> {
  requireSession(context.session);
  const links = getRelation(link, context);
  await requireRecords(link.tableId, [link.id], context);
  await requireRecords(links.target, [link.relatedId], context);
  await addLink(link, links, context);
}

/** Unlinks two records. A link that is gone counts as done. */
export async function unlinkRecords(link: Link, context: Context): Promise<void> {
  requireSession(context.session);
  const links = getRelation(link, context);
  for (const [tableId, id] of [
    [link.tableId, link.id],
    [links.target, link.relatedId],
  ] as const) {
    if (await isGone(tableId, id, context)) return;
    await requireRecords(tableId, [id], context);
  }
  await removeLink(link, links, context);
}
