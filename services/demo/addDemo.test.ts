/*
 * Checks that the demo holds what the app's pages and its recorded journeys rely on. One test
 * database is opened, given its tables and filled once before the tests; they only read from it,
 * so their order does not matter. Nearly all of them go through one counting helper and compare
 * numbers of rows.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { app } from '../../app/index';
import { tables } from '../../app/definition/tables';
import type { FieldHandle } from '../../app/definition/tables/defineTable';
import { tableIds } from '../../app/definition/tables/tableIds';
import type { Database } from '../database/connect';
import { createTables } from '../database/createTables';
import { getSchema } from '../database/schema';
import { name, sql } from '../database/sql';
import { openTestDatabase } from '../testing/openTestDatabase';
import { addDemo } from './addDemo';

const schema = getSchema(app);
let database: Database;
before(async () => {
  database = await openTestDatabase();
  await createTables(database, schema);
  await addDemo(database, schema, 'secret');
});
after(() => database.close());

/**
 * Takes all that follows "from", so a caller can pass a table, a join, a subquery with an alias or
 * a table with its conditions. In Postgres count(*) is a bigint, which drivers commonly return as
 * a string; the cast to int makes comparisons such as === 0 work.
 */
const count = async (from: ReturnType<typeof sql>): Promise<number> =>
  (await database.query<{ count: number }>(sql`select count(*)::int as count from ${from}`))[0]
    ?.count ?? 0;

test('every table that pages read has records', async () => {
  const empty: string[] = [];
  for (const { id, name: table } of Object.values(tableIds)) {
    if ((await count(sql`${name(id)}`)) === 0) empty.push(table);
  }
  // No page reads these, except for reports, which only people write.
  assert.deepEqual(empty, [
    'Order Received',
    'Post Images',
    'Comments Replies',
    'Post Reports',
    'Forum Post Images',
    'User Entries',
  ]);
});

test('there is a lot to buy, with several pictures each', async () => {
  const { product, productImages } = tables;
  // Postgres allows an empty select list: the subquery gives one row without columns per product
  // that has three or more pictures, and counting those rows counts the products.
  const pictured = sql`(select from ${name(productImages.tableId)}
    group by ${name(productImages.product.fieldId)} having count(*) >= 3) pictured`;
  assert.ok((await count(pictured)) >= 200);
  const field = (handle: FieldHandle) => name(handle.fieldId);
  const collections = sql`${name(product.tableId)} where ${field(product.specialCollectionId)} = 5001
    or ${field(product.description)} ilike '%spring 2024 dress%'
    or ${field(product.description)} ilike '%spring 2024 tops%'`;
  assert.ok((await count(collections)) >= 20);
});

test('it holds what pages look for and no page creates', async () => {
  const { coupon, sliderImages, homeChips, users } = tables;
  const wanted: [FieldHandle, unknown][] = [
    [coupon.code, 36150486613],
    [coupon.code, 730047713004],
    [sliderImages.code, '1133'],
    [sliderImages.code, '2211'],
    [homeChips.title, 'Dresses'],
    [users.isAdmin, true],
  ];
  // Any count above zero passes. The value serves as the message, so a failure names the record
  // that is absent.
  for (const [{ tableId, fieldId }, value] of wanted) {
    assert.ok(await count(sql`${name(tableId)} where ${name(fieldId)} = ${value}`), String(value));
  }
});

test('everybody has posted', async () => {
  const { tableId, author } = tables.post;
  const authors = sql`(select distinct ${name(author.fieldId)} from ${name(tableId)}) authors`;
  assert.equal(await count(authors), await count(sql`${name(schema.usersTable)}`));
});

test('following and being followed agree', async () => {
  const { following, followers } = tables.users;
  // If 3 follows 7, following holds the row (3, 7) and followers must hold (7, 3). When the
  // matched pairs are as many as the rows on either side, neither side has a link that the other
  // lacks.
  const pairs = sql`${name(following.fieldId)} a
    join ${name(followers.fieldId)} b on a.source = b.target and a.target = b.source`;
  const all = await count(sql`${name(following.fieldId)}`);
  // Without this, two empty link tables would agree as well.
  assert.ok(all > 100);
  assert.deepEqual([await count(pairs), await count(sql`${name(followers.fieldId)}`)], [all, all]);
});

test('ids rise with time, as those of real records do', async () => {
  for (const { id, name: table } of Object.values(tableIds)) {
    // Comparing direct neighbours is enough as long as ids have no gaps, and equal times pass. The
    // order is not a given, because posts, for example, are added with ages drawn at random.
    const earlier = sql`${name(id)} a join ${name(id)} b on b.id = a.id + 1 and b.created_at < a.created_at`;
    assert.equal(await count(earlier), 0, table);
  }
});

test('journeys find the cart that they know', async () => {
  const { tableId, name: title, order } = tables.orderItems;
  const lines = await database.query<{ title: string }>(
    sql`select ${name(title.fieldId)} as title from ${name(tableId)}
      where ${name(order.fieldId)} is null order by id`,
  );
  assert.deepEqual(
    lines.map((line) => line.title),
    ['Flamingo Bikini', 'Saffron House Robe'],
    'One more choice changes all that follow. Give it a chooser of its own: createChooser(…).',
  );
});
