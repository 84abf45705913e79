/*
 * Sends requests to the record service through one shop and checks their answers: what lists hold,
 * how links behave from both ends, what a write refuses and what it leaves behind. The tests share
 * anna and two product ids, and run in the order in which they stand. Later ones therefore meet
 * what earlier ones left: the lists expect exactly three products, and the coat is deleted midway.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { tables } from '../../app/definition/tables';
import { encodeFilter } from '../testing/encodeFilter';
import { openShop, type Person } from '../testing/shop';

const { order, orderItems, post, product, productTags, users } = tables;

let shop: Awaited<ReturnType<typeof openShop>>;
let anna: Person;
let scarf: number;
let coat: number;

async function addProduct(name: string, price: number | null): Promise<number> {
  const fields: Parameters<typeof shop.create>[1] = [
    [product.name, name],
    [product.price, price],
  ];
  return (await shop.create(product, fields, anna.token)).body.id;
}

// The products are added one after another, so that their ids rise in this order: a list without a
// sort is expected as scarf, Coat, Belt.
before(async () => {
  shop = await openShop();
  anna = await shop.signUp('anna');
  await shop.makeModerator(anna);
  scarf = await addProduct('scarf', 19.9);
  coat = await addProduct('Coat', 120);
  await addProduct('Belt', null);
});
after(() => shop.close());

const getNames = (records: Record<string, unknown>[]) =>
  records.map((record) => record[product.name.fieldId]);

/**
 * Belt has no price and stays last in both directions, whereas PostgreSQL by itself puts nulls
 * first when it sorts downwards. In a filter, all conditions of a group must hold, and one group
 * is enough: Coat passes the first with its C and 120 > 100, scarf fails it at 19.9, and Belt
 * passes the second because an empty value matches a missing price. An unknown field gives an
 * empty list, even with '!='.
 */
const lists: [what: string, query: Record<string, string>, names: string[]][] = [
  ['all of them, by id', {}, ['scarf', 'Coat', 'Belt']],
  ['texts without regard to case', { sort: product.name.fieldId }, ['Belt', 'Coat', 'scarf']],
  ['nothing last, upwards', { sort: product.price.fieldId }, ['scarf', 'Coat', 'Belt']],
  ['nothing last, downwards', { sort: `-${product.price.fieldId}` }, ['Coat', 'scarf', 'Belt']],
  ['a page', { limit: '1', offset: '1' }, ['Coat']],
  [
    'records that pass one group',
    {
      column_filter: encodeFilter([
        [
          { field: product.name.fieldId, type: 'contains', value: 'C' },
          { field: product.price.fieldId, type: '>', value: '100' },
        ],
        [{ field: product.price.fieldId, type: '==', value: '' }],
      ]),
    },
    ['Coat', 'Belt'],
  ],
  [
    'nothing for a field that is not there',
    { column_filter: encodeFilter([[{ field: 'c_none', type: '!=', value: '' }]]) },
    [],
  ],
];

for (const [what, query, names] of lists) {
  test(`a list gives ${what}`, async () => {
    assert.deepEqual(getNames((await shop.list(product, query)).body), names);
  });
}

test('both ends of a link agree, and linking twice is as good as once', async () => {
  await shop.link(users.likedProducts, anna.id, coat, anna.token);
  // The same pair from its other end, so the two ids change places. It must not be stored twice,
  // which the count of 1 below checks.
  assert.equal((await shop.link(product.likedBy, coat, anna.id, anna.token)).status, 200);
  const { fieldId } = product.likedBy;
  // A path to `id` alone brings the bare ids; naming the field itself as well adds the whole
  // records under `_value`.
  for (const [include, isWhole] of [
    [`${fieldId}.id`, false],
    [`${fieldId},${fieldId}.id`, true],
  ] as const) {
    const [, liked] = (await shop.list(product, { include, counts: fieldId })).body;
    assert.deepEqual(liked?.[fieldId], [anna.id]);
    assert.equal(liked?.[`${fieldId}_count`], 1);
    assert.equal(`${fieldId}_value` in liked, isWhole);
  }

  const filter = [users.tableId, anna.id, users.likedProducts.fieldId].join('.');
  assert.deepEqual(getNames((await shop.list(product, { filter })).body), ['Coat']);
  await shop.unlink(users.likedProducts, anna.id, coat, anna.token);
  assert.equal((await shop.unlink(product.likedBy, coat, anna.id, anna.token)).status, 200);
  assert.deepEqual((await shop.list(product, { filter })).body, []);
});

test('what somebody has looked at comes with the latest first, also when it is seen again', async () => {
  // The second look at the coat must move it to the front without listing it twice: coat, scarf,
  // coat gives Coat, scarf.
  for (const seen of [coat, scarf, coat])
    await shop.link(users.seenProducts, anna.id, seen, anna.token);
  const filter = [users.tableId, anna.id, users.seenProducts.fieldId].join('.');
  const getSeen = async (query = {}) =>
    getNames((await shop.list(product, { filter, ...query }, anna.token)).body);
  assert.deepEqual(await getSeen(), ['Coat', 'scarf']);
  assert.deepEqual(await getSeen({ sort: `-${product.name.fieldId}` }), ['scarf', 'Coat']);
});

test('a creation that is sent again, since its answer was lost, is carried out once', async () => {
  const create = async (key: string) => {
    const headers = { Authorization: `Bearer ${anna.token}`, 'Idempotency-Key': key };
    const answer = await shop.fetch(shop.getPath(post), {
      method: 'POST',
      headers,
      body: '{}',
    });
    return ((await answer.json()) as { id: number }).id;
  };
  // A repetition may come while the first request is being carried out.
  const ids = await Promise.all([...'aaabbbcccddd'].map(create));
  // Twelve requests with four keys leave four posts. All posts are counted, so no test above may
  // create one.
  assert.equal((await shop.list(post)).body.length, 4);
  // A set keeps the order of insertion, and `ids` that of the keys, so `first` is the post of key
  // 'a'.
  const [first = 0, ...others] = new Set(ids);
  assert.equal(others.length, 3);

  // Once its post is deleted, a key no longer answers with the old id: it creates a new post, and
  // a repetition gives that one.
  await shop.remove(post, first, anna.token);
  const anew = await create('a');
  assert.notEqual(anew, first);
  assert.equal(await create('a'), anew);
});

test('an order takes its lines from the cart, whole or not at all', async () => {
  const addLine = async (amount: number) =>
    (await shop.create(orderItems, [[orderItems.amount, amount]], anna.token)).body.id;
  const lineIds = [await addLine(10), await addLine(20)];
  // Follows a line to its order and asks whether that is not completed. Lines without an order
  // must pass too, as both do at first.
  const inCart = encodeFilter([
    [
      {
        field: {
          targetTable: order.tableId,
          mainFieldId: orderItems.order.fieldId,
          id: order.completed.fieldId,
          dataType: 'boolean',
        },
        type: 'false',
        value: 'false',
      },
    ],
  ]);
  const countCart = async () =>
    (await shop.list(orderItems, { column_filter: inCart }, anna.token)).body.length;
  assert.equal(await countCart(), 2);

  // No line has the id 999. The two sound lines must not leave an order behind, so the list stays
  // empty.
  const broken = await shop.create(order, [[order.lines, [...lineIds, 999]]], anna.token);
  assert.equal(broken.status, 404);
  assert.deepEqual((await shop.list(order, {}, anna.token)).body, []);

  const { body } = await shop.create(order, [[order.lines, lineIds]], anna.token);
  assert.equal(await countCart(), 2);
  // Goes past the service, so its rules for updates take no part. Without a condition it sets
  // every order, which is this one alone.
  await shop.database.execute(`update "${order.tableId}" set "${order.completed.fieldId}" = true`);
  assert.equal(await countCart(), 0);

  const include = `${order.lines.fieldId}.${orderItems.user.fieldId}`;
  const read = await shop.read(order, body.id, { include }, anna.token);
  const lines = read.body[`${order.lines.fieldId}_value`] as Record<string, unknown>[];
  assert.deepEqual(
    lines.map(({ id }) => id),
    lineIds,
  );
  assert.equal((lines[0]?.[`${orderItems.user.fieldId}_value`] as { id: number }).id, anna.id);
});

test('null empties a list, and deleting a record takes its links along', async () => {
  const fields: Parameters<typeof shop.create>[1] = [
    [productTags.tag, 'Wool'],
    [productTags.products, [scarf, coat]],
  ];
  const { id } = (await shop.create(productTags, fields, anna.token)).body;
  const include = productTags.products.fieldId;
  const getProducts = async () =>
    (await shop.read(productTags, id, { include })).body[productTags.products.fieldId];
  assert.deepEqual(await getProducts(), [scarf, coat]);
  await shop.remove(product, coat, anna.token);
  assert.deepEqual(await getProducts(), [scarf]);
  // For a relation to many, `parseValues` reads null as an empty list, which then replaces the
  // links.
  await shop.update(productTags, id, [[productTags.products, null]], anna.token);
  assert.deepEqual(await getProducts(), []);
});

const refused: [what: string, value: [unknown, unknown]][] = [
  ['a word for a number', [product.price, 'cheap']],
  ['a file that lies elsewhere', [product.image, { url: '../session.key' }]],
  ['a field that is not there', [{ ...product.name, fieldId: 'c_none' }, 'x']],
];

for (const [what, [field, value]] of refused) {
  test(`${what} is refused by field, and nothing changes`, async () => {
    const handle = field as typeof product.name;
    const before = await shop.read(product, scarf);
    // The new name is sound and stands first: if the write were carried out in part, the last
    // comparison would show 'Changed'.
    const answer = await shop.update(
      product,
      scarf,
      [
        [product.name, 'Changed'],
        [handle, value],
      ],
      anna.token,
    );
    assert.equal(answer.status, 400);
    assert.deepEqual(Object.keys(answer.body), [handle.fieldId]);
    assert.deepEqual(await shop.read(product, scarf), before);
  });
}

test('a date of any year comes back as it was, and none beyond them is taken', async () => {
  const write = async (time: string) => {
    const { status, body } = await shop.create(post, [[post.time, time]], anna.token);
    const read = await shop.read(post, body.id);
    return status === 200 ? read.body[post.time.fieldId] : status;
  };
  // `Date.UTC` takes years 0 to 99 for 1900 to 1999, so 0013 and 0099 would reveal such a shift;
  // 0001 and 9999 are the outermost years that must be taken.
  for (const year of ['0001', '0013', '0099', '1850', '2026', '9999']) {
    assert.equal(await write(`${year}-05-01T12:00:00.000Z`), `${year}-05-01T12:00:00.000Z`);
  }
  // Both are well-formed ISO dates with a signed six-digit year, so it is their range that rules
  // them out.
  assert.equal(await write('-000001-05-01T12:00:00.000Z'), 400);
  assert.equal(await write('+010000-05-01T12:00:00.000Z'), 400);
});

test('a change without fields moves a record up', async () => {
  const { body } = await shop.create(post, [[post.caption, 'Hello']], anna.token);
  const updated = await shop.update(post, body.id, [], anna.token);
  assert.ok(String(updated.body.updated_at) > String((body as Record<string, unknown>).updated_at));
});
