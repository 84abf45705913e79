import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { tables } from '../../app/definition/tables';
import { openShop, type Person } from '../testing/shop';

const { orderItems, product, review, users } = tables;

let shop: Awaited<ReturnType<typeof openShop>>;
let people: Person[];
before(async () => {
  shop = await openShop();
  people = await Promise.all(['anna', 'ben', 'cara'].map(shop.signUp));
});
after(() => shop.close());

test('a rating has one to five stars', async () => {
  const answers = [-1e9, null, 0, 1, 5, 6].map((stars) =>
    shop.create(review, [[review.rating, stars]], people[0]?.token),
  );
  assert.deepEqual(
    (await Promise.all(answers)).map(({ status }) => status),
    [400, 400, 400, 200, 200, 400],
  );
});

test('what has been bought is reviewed once, whatever is written', async () => {
  const { id: buyer, token } = people[0] as Person;
  const line = (await shop.create(orderItems, [], token)).body.id;
  const write = (stars: number, writer = token) =>
    shop.create(
      review,
      [
        [review.line, line],
        [review.rating, stars],
      ],
      writer,
    );
  const answers = [
    await write(4, people[1]?.token),
    await write(0),
    await write(4),
    await write(5),
  ];
  assert.deepEqual(
    answers.map(({ status }) => status),
    [404, 400, 200, 400],
  );
  assert.equal(answers[3]?.body, 'You have reviewed this already.');
  const { body } = await shop.read(orderItems, line, {}, token);
  assert.equal(body[orderItems.reviewedBy.fieldId], buyer);
});

test('a product has the rating that its reviews come to', async () => {
  const [anna, ben, cara] = people as [Person, Person, Person];
  await shop.makeModerator(anna);
  const [scarf, hat] = [
    (await shop.create(product, [], anna.token)).body.id,
    (await shop.create(product, [], anna.token)).body.id,
  ];
  const getRatings = async () =>
    (await shop.list(product)).body.map((sold) => [
      sold[product.rating.fieldId],
      sold[product.ratingCount.fieldId],
    ]);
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
  const [ofAnna = 0, ofBen = 0] = given.map(({ body }) => body.id);
  assert.deepEqual(await getRatings(), [
    [4.3, 3],
    [null, null],
  ]);
  await shop.update(review, ofAnna, [[review.rating, 1]], anna.token);
  assert.deepEqual((await getRatings())[0], [3, 3]);
  await shop.update(review, ofBen, [[review.product, hat]], ben.token);
  assert.deepEqual(await getRatings(), [
    [2.5, 2],
    [4, 1],
  ]);
  await shop.remove(users, cara.id, cara.token);
  assert.deepEqual((await getRatings())[0], [1, 1]);
  await shop.remove(review, ofAnna, anna.token);
  assert.deepEqual(await getRatings(), [
    [null, 0],
    [4, 1],
  ]);
});
