/*
 * Measures what writes cost the database: how many statements they send, and how many transactions
 * are open at once. Once its records are in place, `before` wraps the shop's `transaction`, and
 * the wrapper keeps both figures in variables that the tests share. A test therefore sets its
 * figure back before it measures, and the tests must not overlap.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { tables } from '../../app/definition/tables';
import type { TableHandle } from '../../app/definition/tables/defineTable';
import { openShop, type Fields, type Person } from '../testing/shop';

const { conversations, order, orderInformation, orderItems, product, users } = tables;

const [FEW, MANY] = [2, 12];

let shop: Awaited<ReturnType<typeof openShop>>;
let anna: Person;
let address: number;
let people: number[];
let lines: number[];
let statements = 0;
let [open, mostOpen] = [0, 0];

const add = async (table: TableHandle, fields: Fields) =>
  (await shop.create(table, fields, anna.token)).body.id;

before(async () => {
  shop = await openShop();
  anna = await shop.signUp('anna');
  await shop.makeModerator(anna);
  people = await Promise.all(
    Array.from({ length: MANY }, async (_, index) => (await shop.signUp(`guest${index}`)).id),
  );
  address = await add(orderInformation, [
    [orderInformation.lastName, 'Laurent'],
    [orderInformation.addressLine1, '12 Rue des Teinturiers'],
    [orderInformation.city, 'Lyon'],
    [orderInformation.postcode, '69002'],
    [orderInformation.countryName, 'France'],
  ]);
  const scarf = await add(product, [
    [product.name, 'Scarf'],
    [product.price, 10],
  ]);
  const line: Fields = [
    [orderItems.product, scarf],
    [orderItems.name, 'Scarf'],
    [orderItems.price, 10],
    [orderItems.quantity, 1],
    [orderItems.amount, 10],
    [orderItems.itemAmount, 10],
  ];
  // Enough for one order of 2 and one of 12, since each order takes its lines out of this array.
  lines = await Promise.all(Array.from({ length: FEW + MANY }, () => add(orderItems, line)));

  const { transaction } = shop.database;
  shop.database.transaction = async (run) => {
    // Counted when a transaction is asked for, not when it starts, so a limit must take hold
    // before this call for `mostOpen` to stay low.
    open += 1;
    mostOpen = Math.max(mostOpen, open);
    const count: typeof run = (queries) =>
      run({
        query(statement) {
          statements += 1;
          return queries.query(statement);
        },
      });
    // Goes down after a failure too, or later peaks would come out too high.
    return transaction(count).finally(() => (open -= 1));
  };
});
after(() => shop.close());

const requests: Record<string, (count: number) => Promise<{ status: number }>> = {
  'people are followed': (count) =>
    shop.update(users, anna.id, [[users.following, people.slice(0, count)]], anna.token),
  'people talk': (count) =>
    shop.create(conversations, [[conversations.participants, people.slice(0, count)]], anna.token),
  async 'lines are ordered'(count) {
    const id = await add(order, [
      [order.lines, lines.splice(0, count)],
      [order.information, address],
      [order.total, 10 * count],
    ]);
    return shop.update(order, id, [[order.completed, true]], anna.token);
  },
};

for (const [what, send] of Object.entries(requests)) {
  test(`however many ${what}, the database gets as many statements`, async () => {
    const counts: number[] = [];
    for (const count of [FEW, MANY]) {
      statements = 0;
      assert.equal((await send(count)).status, 200);
      counts.push(statements);
    }
    // Equal counts for 2 and 12 show that no statement is sent per item.
    assert.equal(counts[0], counts[1]);
  });
}

test('nobody asks for more links at once than anybody needs', async () => {
  const follow = (count: number) =>
    shop.update(users, anna.id, [[users.following, Array(count).fill(people[0])]], anna.token);
  // One person a thousand times over: repetitions count towards the limit, so 1,001 are refused
  // although they name a single person.
  assert.equal((await follow(1000)).status, 200);
  const { status, body } = await follow(1001);
  assert.deepEqual([status, body], [400, 'Please choose no more than 1,000 at once.']);
});

test('writes leave half of the connections to those who read', async () => {
  mostOpen = 0;
  const answers = await Promise.all([
    ...people.map((id) => shop.link(users.following, anna.id, id, anna.token)),
    shop.link(users.following, anna.id, anna.id, anna.token),
    ...people.map((id) => shop.unlink(users.following, anna.id, id, anna.token)),
  ]);
  // Of the 25 requests, the one expected to fail is anna's link to herself. The peak must be
  // exactly 5, so writes that ran one by one would fail the test too.
  assert.deepEqual([answers.filter(({ status }) => status !== 200).length, mostOpen], [1, 5]);
});
