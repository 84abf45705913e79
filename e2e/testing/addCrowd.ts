import type { FieldHandle } from '../../app/definition/tables/defineTable';
import { feedPosts, post } from '../../app/definition/tables/social';
import { users } from '../../app/definition/tables/users';
import { openFolder } from '../../services/database/connect';
import { name, sql } from '../../services/database/sql';
import type { Shop } from './demoShop';

/** The ids of the crowd's records begin after this one. */
const BASE = 1000;
/** The id of the demo account. */
export const MIA = 1;

/**
 * Adds people who follow the demo account and are followed by it, and posts of theirs and of hers in
 * both feeds. She has blocked the author of the hundred newest.
 */
export async function addCrowd(shop: Shop, people: number, posts: number): Promise<void> {
  await shop.stop();
  const database = await openFolder(shop.dataDir);
  const column = ({ fieldId }: FieldHandle) => name(fieldId);
  const upTo = (count: number) => sql`generate_series(1, ${count}::int) number`;
  const blocked = BASE + 1;

  await database.query(sql`insert into ${name(users.tableId)} (id, username, full_name)
    select ${BASE}::int + number, 'fan' || number, 'Fan ' || number from ${upTo(people)}`);
  for (const relation of [users.followers, users.following]) {
    await database.query(sql`insert into ${column(relation)} (source, target)
      select ${MIA}::int, ${BASE}::int + number from ${upTo(people)}`);
  }
  await database.query(sql`insert into ${column(users.blocked)} (source, target)
    values (${MIA}::int, ${blocked}::int)`);

  for (const [{ tableId, author, image }, text] of [
    [post, post.caption],
    [feedPosts, feedPosts.text],
  ] as const) {
    await database.query(sql`insert into ${name(tableId)}
        (id, created_at, ${column(text)}, ${column(author)}, ${column(image)})
      select ${BASE}::int + number, now() - number * interval '1 second', 'Look ' || number || '.',
        case when number <= 100 then ${blocked}::int when number % 2 = 0 then ${MIA}::int
          else ${blocked}::int + 1 + number % (${people}::int - 1) end,
        (select ${column(image)} from ${name(tableId)} where ${column(image)} is not null limit 1)
      from ${upTo(posts)}`);
  }
  await database.execute('analyze');
  await database.close();
  await shop.start();
}
