/*
 * Opens one shop for all tests and sends it requests as its buyers would, to see which orders are
 * placed, which are refused, and what placing does to coupons, cart, lines and addresses. The
 * first hook fills the shop with products that the tests share and leave unchanged. Each test
 * signs up its own buyer, so that carts and used coupons do not mix. Most of them call checkOut
 * for an open order and then its place function, which completes it.
 */
import assert from 'node:assert/strict';
import { existsSync } from 'node:fs';
import { join } from 'node:path';
import { after, before, test } from 'node:test';
import sharp from 'sharp';
import { tables } from '../../app/definition/tables';
import type { TableHandle } from '../../app/definition/tables/defineTable';
import { name, sql } from '../database/sql';
import { openShop, type Fields, type Person } from '../testing/shop';

const { coupon, order, orderInformation, orderItems, post, product, review, sizes, users } = tables;

let shop: Awaited<ReturnType<typeof openShop>>;
/**
 * These ids are known once the hook below has run. Whatever uses them in test data must therefore
 * be a function, called within a test.
 */
let dress: number;
let hat: number;
let tenOff: number;
let small: number;
let large: number;
let gift: number;
/**
 * Counts up so that no two buyers sign up under the same name.
 */
let buyers = 0;

before(async () => {
  shop = await openShop();
  const moderator = await shop.signUp('mo');
  await shop.makeModerator(moderator);
  const add = async (table: TableHandle, fields: Fields) =>
    (await shop.create(table, fields, moderator.token)).body.id;
  // Sizes come first, because the dress refers to one by its id. No product is linked to the large
  // one, which makes it a real size that the dress does not have.
  small = await add(sizes, [[sizes.size, 'S']]);
  large = await add(sizes, [[sizes.size, 'L']]);
  dress = await add(product, [
    [product.name, 'Linen Dress'],
    [product.image, 'dress.png'],
    [product.price, 24.9],
    [product.hasSize, true],
    [product.sizes, [small]],
  ]);
  // Has no sizes, so its lines pass with nothing picked.
  hat = await add(product, [
    [product.name, 'Hat'],
    [product.image, 'hat.png'],
    [product.price, 10],
  ]);
  // Has no price on purpose: no line may take it.
  gift = await add(product, [[product.name, 'Mystery Box']]);
  // Leaves 90% of a price, so a dress of 24.9 comes to 22.41.
  tenOff = await add(coupon, [[coupon.factor, 0.9]]);
});
after(() => shop.close());

/**
 * Sets both amounts alike, since a line is refused if either differs from price × quantity ×
 * factor.
 */
const costs = (amount: number): Fields => [
  [orderItems.amount, amount],
  [orderItems.itemAmount, amount],
];
const reduced = (): Fields => [[orderItems.coupon, tenOff], ...costs(22.41)];
/**
 * Takes the link and its words apart, so that a test can let them contradict each other.
 */
const pick = (id: number | null, text: string | null): Fields => [
  [orderItems.size, id],
  [orderItems.sizeName, text],
];
/**
 * Replaces every field of the honest dress line except its quantity, which stays 1.
 */
const ofHat = (): Fields => [
  [orderItems.product, hat],
  [orderItems.name, 'Hat'],
  [orderItems.image, 'hat.png'],
  [orderItems.price, 10],
  ...pick(null, null),
  ...costs(10),
];
/**
 * Holds just the fields that an order cannot be placed without.
 */
const wholeAddress: Fields = [
  [orderInformation.lastName, 'Laurent'],
  [orderInformation.addressLine1, '12 Rue des Teinturiers'],
  [orderInformation.city, 'Lyon'],
  [orderInformation.postcode, '69002'],
  [orderInformation.countryName, 'France'],
];
const newBuyer = () => shop.signUp(`buyer${++buyers}`);

/** An open order of dresses; what is given takes the place of what an honest shopper writes. */
async function checkOut({ token }: Person, lineFields: Fields[], orderFields: Fields = []) {
  const add = async (table: TableHandle, fields: Fields) =>
    (await shop.create(table, fields, token)).body.id;
  // These values pass every check of a line, so a refusal comes from what the test has changed.
  const honest: Fields = [
    [orderItems.product, dress],
    [orderItems.name, 'Linen Dress'],
    [orderItems.image, 'dress.png'],
    [orderItems.size, small],
    [orderItems.sizeName, 'S'],
    [orderItems.price, 24.9],
    [orderItems.quantity, 1],
    ...costs(24.9),
  ];
  // The lines are created at the same time, but Promise.all keeps their order: lines[0] belongs to
  // lineFields[0], whichever is stored first.
  const lines = await Promise.all(
    lineFields.map((fields) => add(orderItems, [...honest, ...fields])),
  );
  const address = await add(orderInformation, wholeAddress);
  // The total suits a single dress at full price. Orders that come to anything else must bring
  // their own.
  const id = await add(order, [
    [order.lines, lines],
    [order.information, address],
    [order.total, 24.9],
    ...orderFields,
  ]);
  return {
    id,
    lines,
    address,
    place: () => shop.update(order, id, [[order.completed, true]], token),
  };
}

/**
 * Without a pattern, the order must be placed. Totals follow from the lines: 22.41 + 24.9 is
 * 47.31, and two dresses with a coupon on the order are 49.8 × 0.9 = 44.82. Most false lines come
 * with a total that agrees with them, so that the check of the line refuses them and not that of
 * the total. Likewise 20.17 is 22.41 × 0.9, rounded: only the combination of coupons is wrong
 * there.
 */
const placings: [what: string, get: () => [lines: Fields[], order?: Fields], told?: RegExp][] = [
  ['one dress', () => [[[]]]],
  ['a coupon on a line', () => [[reduced(), []], [[order.total, 47.31]]]],
  [
    'a coupon on the order',
    () => [
      [[], []],
      [
        [order.coupon, tenOff],
        [order.total, 44.82],
      ],
    ],
  ],
  ['no line', () => [[]], /empty/],
  ['no address', () => [[[]], [[order.information, null]]], /address/],
  [
    'a price of its own',
    () => [[[[orderItems.price, 0.01], ...costs(0.01)]], [[order.total, 0.01]]],
    /price/,
  ],
  ['another name', () => [[[[orderItems.name, 'Porcelain Coat']]]], /changed Porcelain Coat/],
  ['another picture', () => [[[[orderItems.image, 'coat.png']]]], /has changed/],
  ['no size', () => [[pick(null, null)]], /size/],
  ['a size that the dress does not have', () => [[pick(large, 'L')]], /size/],
  ['another size in words', () => [[pick(small, 'L')]], /size/],
  ['a color that the dress does not have', () => [[[[orderItems.colorName, 'Red']]]], /color/],
  ['something that is gone', () => [[[[orderItems.product, null]]]], /no longer sells/],
  ['an amount of its own', () => [[costs(1)], [[order.total, 1]]], /price/],
  [
    'half a dress',
    () => [[[[orderItems.quantity, 0.5], ...costs(12.45)]], [[order.total, 12.45]]],
    /price/,
  ],
  ['a cent too little', () => [[[]], [[order.total, 24.89]]], /cart has changed/],
  ['no total', () => [[[]], [[order.total, null]]], /cart has changed/],
  [
    'two kinds of coupon',
    () => [
      [reduced()],
      [
        [order.coupon, tenOff],
        [order.total, 20.17],
      ],
    ],
    /combined/,
  ],
];

for (const [what, get, told] of placings) {
  test(`an order with ${what} is ${told ? 'refused' : 'placed'}`, async () => {
    const buyer = await newBuyer();
    const { id, place } = await checkOut(buyer, ...get());
    const { status, body } = await place();
    assert.equal(status, told ? 400 : 200);
    if (told) assert.match(String(body), told);
    // Reads the order again, because a refusal must also leave it open in the database, not just
    // answer with 400.
    const stored = await shop.read(order, id, {}, buyer.token);
    assert.equal(stored.body[order.completed.fieldId], told ? null : true);
  });
}

test('an order ships once its address is whole', async () => {
  const buyer = await newBuyer();
  const { address, place } = await checkOut(buyer, [[]]);
  const write = (fields: Fields) => shop.update(orderInformation, address, fields, buyer.token);
  await write([
    [orderInformation.city, null],
    [orderInformation.countryName, null],
  ]);
  // The message names the missing fields in the order of the server's list, so the expected text
  // is fixed.
  const { status, body } = await place();
  const told = 'Please go back and complete your shipping address: City, Country.';
  assert.deepEqual([status, body], [400, told]);
  await write(wholeAddress);
  // The refused attempt has left the order open, so the same one can be placed once the address is
  // complete.
  assert.equal((await place()).status, 200);
});

test('what has no price enters no cart', async () => {
  const { token } = await newBuyer();
  // Starts from a line with a price, as the update and the link below need one to change.
  const line = await shop.create(orderItems, [[orderItems.product, dress]], token);
  // A product can reach a line by creating it, by updating it or by a link, and each way must be
  // refused alike.
  const answers = [
    await shop.create(orderItems, [[orderItems.product, gift]], token),
    await shop.update(orderItems, line.body.id, [[orderItems.product, gift]], token),
    await shop.link(orderItems.product, line.body.id, gift, token),
  ];
  for (const { status, body } of answers) {
    assert.deepEqual([status, body], [400, 'This has no price yet, so it cannot be ordered.']);
  }
});

const { cartProducts, usedCoupons, couponFlag } = users;

/** What the buyer's cart holds, the coupons that count as used, and whether a line got the last one. */
async function readKept({ id, token }: Person) {
  // Both relations must be included by field id, and come back under these ids as lists.
  const [inCart, used] = [cartProducts.fieldId, usedCoupons.fieldId];
  const { body } = await shop.read(users, id, { include: `${inCart},${used}` }, token);
  return [body[inCart], body[used], body[couponFlag.fieldId]];
}

test('a coupon is used by one line at a time, and for good once that is ordered', async () => {
  const buyer = await newBuyer();
  const { token } = buyer;
  const { lines, place } = await checkOut(buyer, [reduced(), []], [[order.total, 47.31]]);
  // The defaults are there for the type checker, to which an element of an array may be undefined.
  const [first = 0, second = 0] = lines;
  const change = async (line: number, ...fields: Fields) =>
    (await shop.update(orderItems, line, fields, token)).status;
  const full: Fields = [[orderItems.coupon, null], ...costs(24.9)];

  // The first line holds the coupon, so a second use is counted and refused, for a line that
  // exists as for a new one.
  assert.equal(await change(second, ...reduced()), 400);
  assert.equal((await shop.create(orderItems, reduced(), token)).status, 400);
  // The answer was lost.
  assert.equal(await change(first, ...reduced()), 200);
  // A coupon comes back with its line, whoever says so first.
  assert.equal((await shop.unlink(usedCoupons, buyer.id, tenOff, token)).status, 200);
  // Uses are counted from lines and placed orders, not from the usedCoupons links. Removing the
  // link has therefore not freed the coupon while the first line still has it.
  assert.equal(await change(second, ...reduced()), 400);
  assert.equal(await change(first, ...full), 200);
  // The cart is empty throughout, since checkOut creates lines but links no cartProducts.
  assert.deepEqual(await readKept(buyer), [[], [], null]);
  // For the same reason, a link made by hand does not stand in the way of the second line.
  assert.equal((await shop.link(usedCoupons, buyer.id, tenOff, token)).status, 200);
  assert.equal(await change(second, ...reduced()), 200);

  // The coupon has moved from one line to the other, so the total of 47.31 still holds.
  assert.equal((await place()).status, 200);
  // Each of these would free the coupon of a placed order: by changing its line, by deleting the
  // line, or by removing the link.
  const attempts = [
    await change(second, ...full),
    (await shop.remove(orderItems, second, token)).status,
    (await shop.unlink(usedCoupons, buyer.id, tenOff, token)).status,
  ];
  assert.deepEqual(attempts, [403, 403, 403]);
  assert.deepEqual(await readKept(buyer), [[], [tenOff], true]);
  // An open order may name a used coupon, because it is checked on placing. That is where this one
  // must fail.
  const next = await checkOut(
    buyer,
    [[]],
    [
      [order.coupon, tenOff],
      [order.total, 22.41],
    ],
  );
  assert.match(String((await next.place()).body), /only once/);
});

test('a line that leaves the cart takes its product along, and gives its coupon back', async () => {
  const buyer = await newBuyer();
  const { lines } = await checkOut(buyer, [[], reduced()]);
  // The hat is being added: its line comes next.
  for (const sold of [dress, hat]) await shop.link(cartProducts, buyer.id, sold, buyer.token);
  const kept = [];
  // Lines go one at a time, with a look at the cart after each. The dress stays after the first,
  // because the other line still holds it, and goes with the second. The hat has no line at all,
  // yet it stays, since deleting lines takes out only the products of those lines.
  for (const line of lines) {
    await shop.remove(orderItems, line, buyer.token);
    kept.push(await readKept(buyer));
  }
  assert.deepEqual(kept, [
    [[dress, hat], [tenOff], true],
    [[hat], [], null],
  ]);
});

test('after an order, the cart holds the products of its lines alone', async () => {
  const buyer = await newBuyer();
  const { place } = await checkOut(buyer, [ofHat()], [[order.total, 10]]);
  // A second order, left open, keeps a line for the dress. That is why the dress is still in the
  // cart after the hat is ordered.
  await checkOut(buyer, [[]]);
  // The box has no line: a phone lost its connection between the two.
  for (const sold of [dress, hat, gift]) await shop.link(cartProducts, buyer.id, sold, buyer.token);
  assert.equal((await place()).status, 200);
  // The hat's line is now in a placed order and the box never had one, so both have left the cart.
  assert.deepEqual(await readKept(buyer), [[dress], [], null]);

  // The answer was lost, and something has come into the cart since.
  await shop.link(cartProducts, buyer.id, hat, buyer.token);
  // Placing again succeeds without tidying the cart a second time. Otherwise the hat just added,
  // which has no open line, would be lost.
  assert.equal((await place()).status, 200);
  assert.deepEqual(await readKept(buyer), [[dress, hat], [], null]);
});

test('of two orders with one coupon, placed at the same moment, one is refused', async () => {
  const buyer = await newBuyer();
  // One order has the coupon on its line, the other on itself. Both can be open at once, as a
  // coupon on an open order does not count as used yet.
  const orders = [
    await checkOut(buyer, [reduced()], [[order.total, 22.41]]),
    await checkOut(
      buyer,
      [[]],
      [
        [order.coupon, tenOff],
        [order.total, 22.41],
      ],
    ),
  ];
  // Between the check of an order and the end of its transaction there is time for the other.
  await shop.database.execute(`
    create function wait() returns trigger language plpgsql
      as 'begin perform pg_sleep(0.1); return null; end';
    create constraint trigger slow after update on "${order.tableId}" initially deferred
      for each row execute function wait()`);
  // The deferred trigger sleeps for 0.1 seconds at commit, after the checks have run, which keeps
  // both transactions open side by side.
  const answers = await Promise.all(orders.map(({ place }) => place()));
  // The shop is shared, so the trigger would slow down the tests that follow.
  await shop.database.execute(`drop trigger slow on "${order.tableId}"`);
  // Either order may win, so the answers are sorted before they are compared.
  assert.deepEqual(answers.map(({ status }) => status).sort(), [200, 400]);
});

test('a placed order stays as it is, with its lines and its address', async () => {
  const buyer = await newBuyer();
  const { token } = buyer;
  const {
    id,
    lines: [line = 0],
    address,
    place,
  } = await checkOut(buyer, [[]]);
  // Supplies a line and an address of the same buyer, so that the attempts below fail because the
  // other order is placed, not because the records are someone else's.
  const open = await checkOut(buyer, [[]]);
  await place();
  // Tries the ways in from every side: the order itself, its links, its lines, its address, and
  // new records that point to it. The attempts run one after another. A new relation to an order
  // belongs in this list too.
  const attempts = [
    await shop.update(order, id, [[order.completed, false]], token),
    await shop.update(order, id, [[order.information, open.address]], token),
    await shop.update(order, id, [[order.lines, null]], token),
    await shop.link(order.lines, id, open.lines[0] ?? 0, token),
    await shop.link(order.linkedProducts, id, dress, token),
    await shop.link(order.products, id, dress, token),
    await shop.link(order.formerLines, id, open.lines[0] ?? 0, token),
    await shop.create(orderItems, [[orderItems.formerOrder, id]], token),
    await shop.create(tables.checkouts, [[tables.checkouts.order, id]], token),
    await shop.unlink(orderInformation.orders, address, id, token),
    await shop.remove(order, id, token),
    await shop.create(order, [[order.lines, [line]]], token),
    await shop.create(orderItems, [[orderItems.order, id]], token),
    await shop.update(orderItems, line, costs(1), token),
    await shop.update(orderItems, line, [[orderItems.reviewedBy, buyer.id]], token),
    await shop.remove(orderItems, line, token),
    await shop.update(orderInformation, address, [[orderInformation.city, 'Oslo']], token),
    await shop.remove(orderInformation, address, token),
  ];
  // Comparing whole lists shows at which position an attempt got through.
  assert.deepEqual(
    attempts.map(({ status }) => status),
    attempts.map(() => 403),
  );
  // Placing an order again is no change, so it is answered with 200 and not with 403.
  assert.equal((await place()).status, 200);
  const opinion: Fields = [
    [review.line, line],
    [review.product, dress],
    [review.rating, 5],
  ];
  // A review of an ordered line is still welcome, though writing reviewedBy on that line by hand
  // was refused above.
  assert.equal((await shop.create(review, opinion, token)).status, 200);
});

test('with an account go its posts, uploads and addresses; placed orders stay', async () => {
  const buyer = await newBuyer();
  // Each order has its own address, so the placed one can keep its address while the other is
  // deleted.
  const [placed, open] = [await checkOut(buyer, [[]]), await checkOut(buyer, [[]])];
  await placed.place();
  const photo = await sharp({ create: { width: 8, height: 8, channels: 3, background: 'red' } })
    .png()
    .toBuffer();
  const sent = { token: buyer.token, body: { filename: 'me.png', data: photo.toString('base64') } };
  const { url } = (await shop.send<{ url: string }>('POST', '/api/uploads', sent)).body;
  const posted = (await shop.create(post, [[post.image, url]], buyer.token)).body.id;
  // Asks for a smaller picture before the account goes, so that the last assertion has a resized
  // copy to look for.
  assert.equal((await shop.fetch(`/images/${url}?w=4`)).status, 200);

  assert.equal((await shop.remove(users, buyer.id, buyer.token)).status, 200);
  // Asks the database directly, because the buyer whose token could read these records is gone.
  // The query selects no columns, but still gives one empty row per match to count.
  const exists = async ({ tableId }: TableHandle, id?: number) =>
    (await shop.database.query(sql`select from ${name(tableId)} where id = ${id}`)).length > 0;
  // The placed order outlasts its buyer with its line and address, while the open one goes with
  // all three.
  for (const [{ id, lines, address }, stays] of [
    [placed, true],
    [open, false],
  ] as const) {
    const found = [
      exists(order, id),
      exists(orderItems, lines[0]),
      exists(orderInformation, address),
    ];
    assert.deepEqual(await Promise.all(found), [stays, stays, stays]);
  }
  assert.equal(await exists(post, posted), false);
  // The upload must be gone as a file too, not just the post that showed it, and so must the copy
  // made from it.
  assert.equal((await shop.fetch(`/uploads/${url}`)).status, 404);
  assert.equal(existsSync(join(shop.dataDir, 'pictures', `${url}.4x0.webp`)), false);
});
