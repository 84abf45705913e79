/*
 * Turns a dotted path into nested SQL without running a query: each relation wraps the selection
 * built so far, and the caller puts the result into a larger statement.
 */
import { Refusal, tooMuch } from '../refusal';
import { getSeenIds, getSeenLinks, type Context } from './rights';
import { getLinks, type Links } from './schema';
import { name, sql, type Sql } from './sql';
import { parseId } from './values';

const LONGEST_PATH = 6;

/**
 * Selects the records of a table that relations lead to from one record: "table.id.field.field". Gives
 * the last of these relations too.
 */
export function getRelated(
  context: Context,
  tableId: string,
  relations: string,
): { ids: Sql; last?: Links } {
  const [rootTable = '', rootId, ...path] = relations.split('.');
  if (path.length > LONGEST_PATH) throw tooMuch();
  let table = rootTable;
  let ids = sql`${parseId(rootId) ?? 0}::int`;
  let last: Links | undefined;
  // For "users.7.posts.likes", the first round selects the posts of user 7, and the second what
  // their likes lead to.
  for (const fieldId of path) {
    const links = getLinks(context.schema, table, fieldId);
    if (!links) throw new Refusal('invalid', `There is no relation ${fieldId}`);
    const [from, to] = [name(links.from), name(links.to)];
    // Each record on the way must be visible to the reader; those at the end are not checked here,
    // so the caller must do it.
    const seen = getSeenIds(table, ids, context);
    ids = sql`select ${to} from ${getSeenLinks(links, context)} where ${from} in (${seen})`;
    table = links.target;
    last = links;
  }
  if (table !== tableId) throw new Refusal('invalid', 'The relation leads to another table');
  return { ids, last };
}
