/*
 * Sends requests to one shop that these tests share, and checks which reviews the rules let
 * through and what rating a product is left with. Three people sign up first and keep their places
 * in the list, so people[0] is the same buyer throughout. Records stay from one test to the next.
 * The last test deletes the third account, so whatever needs all three people has to run before
 * that.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { tables } from '../../app/definition/tables';
import type { TableHandle } from '../../app/definition/tables/defineTable';
import { openShop, type Fields, type Person } from '../testing/shop';

const { order, orderItems, product, review, users } = tables;

let shop: Awaited<ReturnType<typeof openShop>>;
let people: Person[];
before(async () => {
  shop = await openShop();
  // Promise.all keeps the order of the names, whichever account is ready first.
  people = await Promise.all(['anna', 'ben', 'cara'].map(shop.signUp));
});
after(() => shop.close());

test('a rating has one to five stars, or none', async () => {
  // The guard counts a missing rating as 1, so null passes, while 0 stays 0 and is refused.
  const answers = [-1e9, null, 0, 1, 5, 6].map((stars) =>
    shop.create(review, [[review.rating, stars]], people[0]?.token),
  );
  assert.deepEqual(
    (await Promise.all(answers)).map(({ status }) => status),
    [400, 200, 400, 200, 200, 400],
  );
});

test('what has been ordered is reviewed once, whatever is written', async () => {
  const { id: buyer, token } = people[0] as Person;
  await shop.makeModerator({ id: buyer, token });
  const add = async (table: TableHandle, fields: Fields) =>
    (await shop.create(table, fields, token)).body.id;
  const [dress, hat] = [
    await add(product, [[product.price, 20]]),
    await add(product, [[product.price, 10]]),
  ];
  const line = await add(orderItems, [[orderItems.product, dress]]);
  const open = await add(order, [[order.lines, [line]]]);
  const write = (about: number | null, stars: number | null, writer = token) =>
    shop.create(
      review,
      [
        [review.line, line],
        [review.product, about],
        [review.rating, stars],
      ],
      writer,
    );
  // This has to be answered before the update below completes the order.
  const tooEarly = await write(dress, 4);
  await shop.database.execute(
    `update "${order.tableId}" set "${order.completed.fieldId}" = true where id = ${open}`,
  );
  // One after another, as each answer depends on those before. The sixth passes only because the
  // five refusals have left the line unmarked; the seventh then finds it marked.
  const answers = [
    tooEarly,
    await write(dress, 4, people[1]?.token),
    await write(hat, 4),
    await write(null, 4),
    await write(dress, 0),
    await write(dress, null),
    await write(dress, 5),
  ];
  assert.deepEqual(
    answers.map(({ status }) => status),
    [400, 404, 400, 400, 400, 200, 400],
  );
  assert.equal(answers[0]?.body, 'You can review what you have ordered.');
  assert.equal(answers[6]?.body, 'You have reviewed this already.');
  const { body } = await shop.read(orderItems, line, {}, token);
  assert.equal(body[orderItems.reviewedBy.fieldId], buyer);
  // The app says so too, to show it at once.
  const mark = await shop.update(orderItems, line, [[orderItems.reviewedBy, buyer]], token);
  assert.equal(mark.status, 200);

  const id = Number(answers[5]?.body.id);
  assert.equal((await shop.update(review, id, [[review.product, hat]], token)).status, 400);
  // The review still names its line, which is marked. This passes only if an update that leaves
  // the line alone does not mark it again.
  assert.equal((await shop.update(review, id, [[review.rating, 3]], token)).status, 200);
});

test('a product has the rating that its reviews come to', async () => {
  const [anna, ben, cara] = people as [Person, Person, Person];
  await shop.makeModerator(anna);
  const [scarf, hat] = [
    (await shop.create(product, [], anna.token)).body.id,
    (await shop.create(product, [], anna.token)).body.id,
  ];
  // Relies on the list ending with the two products made last.
  const getRatings = async () =>
    (await shop.list(product)).body
      .slice(-2)
      .map((sold) => [sold[product.rating.fieldId], sold[product.ratingCount.fieldId]]);
  const given = await Promise.all(
    people.map(({ token }, index) =>
      shop.create(
        review,
        [
          [review.product, scarf],
          [review.rating, [5, 4, 4][index]],
        ],
        token,
      ),
    ),
  );
  // A review without stars changes nothing: avg and count both skip null. So 5, 4 and 4 make 13 /
  // 3, rounded to 4.3, from 3 ratings.
  await shop.create(review, [[review.product, scarf]], anna.token);
  const [ofAnna = 0, ofBen = 0] = given.map(({ body }) => body.id);
  assert.deepEqual(await getRatings(), [
    [4.3, 3],
    [null, null],
  ]);
  await shop.update(review, ofAnna, [[review.rating, 1]], anna.token);
  assert.deepEqual((await getRatings())[0], [3, 3]);
  // Both products are counted anew, the one left and the one reached: 1 and 4 make 2.5 for the
  // scarf, and the hat gets the 4.
  await shop.update(review, ofBen, [[review.product, hat]], ben.token);
  assert.deepEqual(await getRatings(), [
    [2.5, 2],
    [4, 1],
  ]);
  await shop.remove(users, cara.id, cara.token);
  assert.deepEqual((await getRatings())[0], [1, 1]);
  await shop.remove(review, ofAnna, anna.token);
  // Only the review without stars is left on the scarf, hence a count of 0, where a product never
  // reviewed has null.
  assert.deepEqual(await getRatings(), [
    [null, 0],
    [4, 1],
  ]);
});
