import { forbid, isGone, requireRecords } from './checkWrite';
import type { Context } from './readRecords';
import { requireSession, type Rights } from './rights';
import { Refusal } from '../refusal';
import { getLinks, hasOwnTable, type Links } from './schema';
import { name, sql } from './sql';

/** Two records and the relation of the first one that links them. */
export interface Link {
  tableId: string;
  id: number;
  fieldId: string;
  relatedId: number;
}

/** The table and the column that a link is kept in, when it has no table of its own. */
const getColumn = ({ table, from, to }: Links, id: number, relatedId: number) =>
  from === 'id'
    ? { table, column: to, id, value: relatedId }
    : { table, column: from, id: relatedId, value: id };

export async function addLink(links: Links, id: number, relatedId: number, { queries }: Context) {
  if (hasOwnTable(links)) {
    await queries.query(
      sql`insert into ${name(links.table)} (${name(links.from)}, ${name(links.to)})
        values (${id}, ${relatedId}) on conflict do nothing`,
    );
    return;
  }
  const { table, column, value, ...row } = getColumn(links, id, relatedId);
  await queries.query(
    sql`update ${name(table)} set ${name(column)} = ${value} where id = ${row.id}`,
  );
}

/** Makes these records the only ones that a relation leads to. */
export async function setLinks(
  links: Links,
  id: number,
  relatedIds: number[],
  context: Context,
): Promise<void> {
  const [table, from, to] = [name(links.table), name(links.from), name(links.to)];
  const others = sql`where ${from} = ${id} and ${to} <> all(${relatedIds}::int[])`;
  await context.queries.query(
    hasOwnTable(links)
      ? sql`delete from ${table} ${others}`
      : sql`update ${table} set ${from} = null ${others}`,
  );
  for (const relatedId of relatedIds) await addLink(links, id, relatedId, context);
}

/** Relations that make somebody the author of a record. */
const isAuthorship = ({ tables }: Rights, fieldId: string): boolean =>
  Object.values(tables).some((table) => table?.author === fieldId);

/**
 * How a relation is stored that the writer may change: everybody who is signed in links what they
 * like, but authors stay, and the shop arranges its own records.
 */
export function requireLinks(tableId: string, fieldId: string, context: Context): Links {
  const { schema, rights, session } = context;
  const links = getLinks(schema, tableId, fieldId);
  if (!links) throw new Refusal('invalid', `There is no relation ${fieldId}`);
  const isShops = [tableId, links.target].every(
    (table) => rights.tables[table]?.changedBy === 'moderator',
  );
  if ((isShops && !session?.isModerator) || isAuthorship(rights, fieldId)) forbid();
  return links;
}

/** Links two records. A link that exists counts as done. */
export async function linkRecords(link: Link, context: Context): Promise<void> {
  const { tableId, id, fieldId, relatedId } = link;
  requireSession(context.session);
  const links = requireLinks(tableId, fieldId, context);
  await requireRecords(tableId, [id], context);
  await requireRecords(links.target, [relatedId], context);
  await addLink(links, id, relatedId, context);
}

/** Unlinks two records. A link that is gone counts as done. */
export async function unlinkRecords(link: Link, context: Context): Promise<void> {
  requireSession(context.session);
  const links = requireLinks(link.tableId, link.fieldId, context);
  for (const [tableId, id] of [
    [link.tableId, link.id],
    [links.target, link.relatedId],
  ] as const) {
    if (await isGone(tableId, id, context)) return;
    await requireRecords(tableId, [id], context);
  }
  const [table, from, to] = [name(links.table), name(links.from), name(links.to)];
  const pair = sql`where ${from} = ${link.id} and ${to} = ${link.relatedId}`;
  const column = links.from === 'id' ? to : from;
  await context.queries.query(
    hasOwnTable(links)
      ? sql`delete from ${table} ${pair}`
      : sql`update ${table} set ${column} = null ${pair}`,
  );
}
