/*
 * Checks that the page of posts still brings one member's post, comment and author when another
 * member writes in masses. Anna has long texts in her profile, one post of her own and one comment
 * on Ben's post. The first test adds more of hers in steps and reads the same page after each, so
 * its counts build on one another.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { tables } from '../app/definition/tables';
import { name, sql } from './database/sql';
import { openShop, type Person } from './testing/shop';

const { comments, post, users } = tables;
const LONG = 'a'.repeat(20_000);

let shop: Awaited<ReturnType<typeof openShop>>;
let ben: Person;
let anna: Person;
let hers: number;

before(async () => {
  shop = await openShop();
  [anna, ben] = [await shop.signUp('anna'), await shop.signUp('ben')];

  const about = [users.fullName, users.bio, users.firstName, users.lastName];
  await shop.update(
    users,
    anna.id,
    about.map((field) => [field, LONG]),
    anna.token,
  );
  // Her post must be made before his: readPage takes the first post of the page as hers and the
  // second as his.
  hers = (await shop.create(post, [[post.caption, 'Mine']], anna.token)).body.id;
  const his = (await shop.create(post, [[post.caption, 'Hello']], ben.token)).body.id;
  await shop.create(
    comments,
    [
      [comments.content, 'Nice!'],
      [comments.post, his],
    ],
    anna.token,
  );
});
after(() => shop.close());

/** Has her write more than anybody reads. */
async function write(table: typeof comments | typeof post, text: string, count: number) {
  const [content, author] =
    table === comments ? [comments.content, comments.author] : [post.caption, post.author];
  const link = table === comments ? sql`, ${name(comments.post.fieldId)}` : sql``;
  // Inserts all rows in one statement, without a request for each. Comments need a third column,
  // the post they belong to, which must be added to the column list and the select alike.
  await shop.database.query(sql`
    insert into ${name(table.tableId)} (${name(content.fieldId)}, ${name(author.fieldId)}${link})
    select ${text}, ${anna.id}::int ${table === comments ? sql`, ${hers}::int` : sql``}
    from generate_series(1, ${count}::int)`);
}

const include = [post.author.fieldId, `${post.comments.fieldId}.${comments.author.fieldId}`].join();

/** His post as the page of everybody's posts brings it, and how many comments hers has. */
async function readPage() {
  const { status, body } = await shop.list(post, { include });
  assert.equal(status, 200, JSON.stringify(body));
  const [first, second] = body;
  const [comment] = second?.[`${post.comments.fieldId}_value`] as Record<string, unknown>[];
  const author = second?.[`${post.author.fieldId}_value`] as Record<string, unknown>;
  const held = first?.[post.comments.fieldId] as number[];
  return {
    his: [second?.[post.caption.fieldId], comment?.[comments.content.fieldId], author.full_name],
    count: first?.[`${post.comments.fieldId}_count`] ?? held.length,
    newest: held.at(-1),
  };
}

test('what one member writes takes no page from the others', async () => {
  const his = ['Hello', 'Nice!', 'ben'];
  await write(comments, LONG, 170);
  // The comment on his post took id 1, so 170 more on hers end at 171, and 25,000 further ones at
  // 25,171.
  assert.deepEqual(await readPage(), { his, count: 170, newest: 171 });
  await write(comments, 'a', 25_000);
  assert.deepEqual(await readPage(), { his, count: 25_170, newest: 25_171 });
  // Twenty million characters in posts that are newer than the two being read.
  await write(post, LONG, 1000);
  assert.deepEqual(await readPage(), { his, count: 25_170, newest: 25_171 });
});

test('a long text of her own comes whole where the others leave room', async () => {
  const { body } = await shop.list(users, {});
  // Three other fields of the same record are as long, and still the bio must have all its 20,000
  // characters.
  assert.equal(body[0]?.[users.bio.fieldId], LONG);
});
