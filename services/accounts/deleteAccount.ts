import type { Context } from '../database/rights';
import { list, name, sql } from '../database/sql';

/** Of these files, those that the shop's own records show, such as the picture of a product. */
async function getShopFiles(files: string[], { queries, schema, rights }: Context) {
  const shown = new Set<string>();
  for (const [tableId, fields] of schema.tables) {
    const pictures = [...fields].filter(([, type]) => type === 'image' || type === 'file');
    if (rights.tables[tableId]?.changedBy !== 'moderator' || pictures.length === 0) continue;
    const urls = list(pictures.map(([fieldId]) => sql`${name(fieldId)}->>'url'`));
    const rows = await queries.query<{ url: string }>(
      sql`select url from ${name(tableId)}, unnest(array[${urls}]) url where url = any(${files}::text[])`,
    );
    rows.forEach(({ url }) => shown.add(url));
  }
  return shown;
}

/** Deletes what somebody has written, before their account goes. Gives the files that go with it. */
export async function deleteBelongings(userId: number, context: Context): Promise<string[]> {
  const { queries, schema, rights } = context;
  // From here on nothing new can lead to the account: such writes wait, and then find it gone.
  await queries.query(sql`select from ${name(schema.usersTable)} where id = ${userId} for update`);
  for (const [tableId, { author, outlastsAuthor = sql`false` } = {}] of Object.entries(
    rights.tables,
  )) {
    if (!author || tableId === schema.usersTable) continue;
    await queries.query(
      sql`delete from ${name(tableId)} record where ${name(author)} = ${userId} and not (${outlastsAuthor})`,
    );
  }
  const uploads = await queries.query<{ name: string }>(
    sql`select name from uploads where user_id = ${userId}`,
  );
  const files = uploads.map((upload) => upload.name);
  const kept = files.length > 0 ? await getShopFiles(files, context) : new Set();
  return files.filter((file) => !kept.has(file));
}
