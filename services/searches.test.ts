/*
 * Checks that searches find the right records, and that heavy ones neither run for long nor keep
 * others waiting. The tests share a shop with a thousand long captions, which make a search slow
 * enough to measure. Posts and accounts stay from test to test, so each one signs up under a new
 * name.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { tables } from '../app/definition/tables';
import { name, sql } from './database/sql';
import { encodeFilter } from './testing/encodeFilter';
import { openShop } from './testing/shop';

const { post, product, users } = tables;

let shop: Awaited<ReturnType<typeof openShop>>;
before(async () => {
  shop = await openShop();
  const { id } = await shop.signUp('anna');
  const [table, caption, author] = [post.tableId, post.caption.fieldId, post.author.fieldId].map(
    name,
  );
  // Written straight to the table, as a thousand requests would take long. Each caption is 20,000
  // times the same letter.
  await shop.database.query(sql`insert into ${table} (${caption}, ${author})
    select repeat('a', 20000), ${id}::int from generate_series(1, 1000)`);
});
after(() => shop.close());

/**
 * Each text becomes a group of its own with one condition. An answer has at most 20 posts.
 */
const search = (...texts: string[]) =>
  shop.list(post, {
    limit: '20',
    sort: '-id',
    column_filter: encodeFilter(
      texts.map((value) => [{ field: post.caption.fieldId, type: 'contains', value }]),
    ),
  });

test('no search holds everybody up for longer than a few seconds', async () => {
  const start = performance.now();
  // The texts are 180 to 193 times "a" and then a "b". They agree with a caption at nearly every
  // position and fail only at their last letter, which is the costliest way to find nothing.
  const almost = Array.from({ length: 14 }, (_, index) => `${'a'.repeat(180 + index)}b`);
  await search(...almost);
  assert.ok(performance.now() - start < 8000);
  assert.equal((await search('a'.repeat(10_000))).status, 400);
  assert.equal((await search(...Array(50).fill('b'))).status, 400);
  // Capitals make no difference, and the limit cuts the thousand matches to 20.
  assert.equal((await search('AAA')).body.length, 20);
});

test('whoever searches a lot holds up nobody else', async () => {
  const { token } = await shop.signUp('dan');
  const include = [users.followers, users.following, users.coupons].map(({ fieldId }) => fieldId);
  let found = 0;
  // Nothing waits for these yet, so the list below is asked for while they are under way. They
  // carry no token and queue by network, whereas the list queues by its user.
  const searches = Array.from({ length: 20 }, () => search('zz').then(() => (found += 1)));
  await shop.list(users, { include: include.join(',') }, token);
  // A server reads several at once.
  assert.ok(found < 9 + shop.database.readers, `${found}`);
  await Promise.all(searches);
});

test('signs in a search stand for themselves', async () => {
  const anna = await shop.signUp('ben');
  const text = String.raw`50% off (*new*) [a\b] {1} ^É$ | a+b? _`;
  await shop.create(post, [[post.caption, text]], anna.token);
  // Spreading the text tries each character alone; the two longer searches also differ from it in
  // capitals.
  for (const sign of [...text, 'é$ | A', '(*NEW*)']) {
    assert.ok(
      (await search(`${sign}`)).body.some((found) => found[post.caption.fieldId] === text),
      sign,
    );
  }
  // As a pattern, with a dot for any character, this would find "50%".
  assert.equal((await search('5.%')).body.length, 0);
});

test('a condition on a relation finds the records that it leads to, and the others', async () => {
  const ben = await shop.signUp('cara');
  await shop.makeModerator(ben);
  const ids: number[] = [];
  for (let index = 0; index < 3; index += 1) {
    ids.push((await shop.create(product, [], ben.token)).body.id);
  }
  await shop.link(product.likedBy, ids[1] ?? 0, ben.id, ben.token);
  const find = async (type: string) => {
    const condition = { field: product.likedBy.fieldId, type, value: ben.id };
    const { body } = await shop.list(product, { column_filter: encodeFilter([[condition]]) });
    return body.map(({ id }) => ids.indexOf(Number(id)));
  };
  assert.deepEqual(await find('listContains'), [1]);
  // Products that nobody likes count as not liked by this person, so they must be found too.
  assert.deepEqual(await find('listNotContains'), [0, 2]);
});
