/*
 * Checks that private data cannot be learned by any of the ways of asking tried here: lists,
 * single reads, filters, counts, included links, sorting and the status of refused writes. Most
 * tests send requests to one shop, with anna, ben and a moderator signed up beforehand, and
 * compare what each is told. The shop is shared, so records of one test are still there in the
 * next. The last test adds a row to each table and thereby settles which tables are private.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { createApp } from '../app/definition/app';
import { tables } from '../app/definition/tables';
import type { FieldHandle, TableHandle } from '../app/definition/tables/defineTable';
import { readRecords } from './database/readRecords';
import { getSeenConditions, type Context } from './database/rights';
import { getSchema } from './database/schema';
import { name, sql } from './database/sql';
import { rights } from './rights';
import { encodeFilter } from './testing/encodeFilter';
import { openShop, type Person } from './testing/shop';

const { feedPosts, post, postReports, product, userNotifications, users } = tables;

let shop: Awaited<ReturnType<typeof openShop>>;
let anna: Person;
let ben: Person;
let moderator: Person;

before(async () => {
  shop = await openShop();
  anna = await shop.signUp('anna');
  ben = await shop.signUp('ben');
  moderator = await shop.signUp('mo');
  await shop.makeModerator(moderator);
});
after(() => shop.close());

test('a private record stays private where moderators may hide it', async () => {
  const { tableId, completed } = tables.order;
  // The real rules of the table with two replaced: the author changes a record and a field hides
  // it. Moderators could get a view of hidden records from such a pair, which must not open
  // private ones.
  const order = {
    ...rights.tables[tableId],
    changedBy: 'author',
    hiddenBy: completed.fieldId,
  } as const;
  const { id } = (await shop.create(tables.order, [], anna.token)).body;
  for (const [person, isModerator, seen] of [
    [anna, false, [id]],
    [ben, false, []],
    [moderator, true, []],
  ] as const) {
    // Asks the database layer directly, since the changed rules exist in this context alone. The
    // spreads copy, so the imported rights stay as they are for the other tests.
    const context: Context = {
      queries: shop.database,
      schema: getSchema(createApp({})),
      rights: { ...rights, tables: { ...rights.tables, [tableId]: order } },
      session: { userId: person.id, isModerator },
    };
    const found = await readRecords(tableId, getSeenConditions(tableId, context), context);
    assert.deepEqual(
      found.map((record) => record.id),
      seen,
    );
  }
});

test('only moderators see reports, and the reported cannot get rid of them', async () => {
  const { id } = (await shop.create(postReports, [[postReports.user, ben.id]], anna.token)).body;
  // Not even anna, who wrote the report, finds it in a list.
  for (const token of [undefined, anna.token, ben.token]) {
    assert.deepEqual((await shop.list(postReports, {}, token)).body, []);
  }
  // Ben tries three ways: deleting the report, unlinking it from his own record, and emptying the
  // list there. Only the result counts, so the answers are not looked at.
  await shop.remove(postReports, id, ben.token);
  await shop.unlink(users.postReports, ben.id, id, ben.token);
  await shop.update(users, ben.id, [[users.postReports, null]], ben.token);
  const { body } = await shop.read(postReports, id, {}, moderator.token);
  assert.equal(body[postReports.user.fieldId], ben.id);
});

test('recipients mark a notice as read, but neither write nor delete one', async () => {
  const { recipients, read, title } = userNotifications;
  const send = ({ token }: Person) =>
    shop.create(userNotifications, [[recipients, [anna.id]]], token);
  const { id } = (await send(moderator)).body;
  // The requests run in this order. Ben is no recipient, so for him the notice does not exist and
  // he gets 404; anna can see it, so her attempts to rewrite or delete it get 403.
  const answers = [
    await shop.update(userNotifications, id, [[read, true]], anna.token),
    await shop.update(userNotifications, id, [[read, true]], ben.token),
    await shop.update(userNotifications, id, [[title, 'Send me your password']], anna.token),
    await shop.remove(userNotifications, id, anna.token),
    await send(ben),
  ];
  assert.deepEqual(
    answers.map(({ status }) => status),
    [200, 404, 403, 403, 403],
  );
});

/**
 * The authors are functions because this list is built before `before` has signed anybody up. A
 * product needs the moderator, as others may not create one.
 */
const kept: [what: string, table: TableHandle, field: FieldHandle, getAuthor: () => Person][] = [
  ['is in the cart of', product, product.inCartOf, () => moderator],
  ['has been saved by', post, post.savedBy, () => anna],
  ['has been bookmarked by', feedPosts, feedPosts.bookmarkedBy, () => anna],
];

for (const [what, table, { fieldId }, getAuthor] of kept) {
  test(`no way of asking tells what ${what} somebody else`, async () => {
    const { id } = (await shop.create(table, [], getAuthor().token)).body;
    // The link has the same field id on the side of the users, so a handle of that table with this
    // id lets anna make it from her own record.
    await shop.link({ ...users.id, fieldId }, anna.id, id, anna.token);
    // Three ways to ask for records linked to anna: by the relation of her record, by a list that
    // contains her id, and by a comparison with the linked person's id. The last has no value and
    // still finds the record for anna.
    const filters: Record<string, string>[] = [
      { filter: [users.tableId, anna.id, fieldId].join('.') },
      { column_filter: encodeFilter([[{ field: fieldId, type: 'listContains', value: anna.id }]]) },
      { column_filter: encodeFilter([[{ field: { mainFieldId: fieldId, id: 'id' }, type: '>' }]]) },
    ];
    for (const [{ token }, told] of [
      [anna, 1],
      [ben, 0],
    ] as const) {
      for (const query of filters) {
        assert.equal((await shop.list(table, query, token)).body.length, told);
      }
      // Counts and included links are further ways to the same fact, so ben must get 0 and an
      // empty list, not just fewer records.
      const [counted] = (await shop.list(table, { counts: fieldId }, token)).body;
      assert.equal(counted?.[`${fieldId}_count`], told);
      const { body } = await shop.read(users, anna.id, { include: fieldId }, token);
      assert.equal((body[fieldId] as number[]).length, told);
    }
  });
}

test('nobody learns the address of somebody else', async () => {
  // What others see instead of the address. It is made from the id, which they know anyway.
  const standIn = `${anna.id}@users.invalid`;
  const { id } = (await shop.create(tables.post, [], anna.token)).body;
  const author = tables.post.author.fieldId;
  // Searches for the beginning of anna's real address. A match would confirm it even if the answer
  // itself showed something else, so the search is tried on the users and through the author of a
  // post.
  const where = (field: unknown) => ({
    column_filter: encodeFilter([[{ field, type: 'contains', value: 'anna@' }]]),
  });
  for (const token of [undefined, ben.token, moderator.token]) {
    assert.equal((await shop.read(users, anna.id, {}, token)).body.email, standIn);
    const { body } = await shop.read(tables.post, id, { include: author }, token);
    assert.equal((body[`${author}_value`] as { email: string }).email, standIn);
    assert.deepEqual((await shop.list(users, where('email'), token)).body, []);
    assert.deepEqual(
      (await shop.list(tables.post, where({ mainFieldId: author, id: 'email' }), token)).body,
      [],
    );
  }
  const first = await shop.signUp('aaron');
  // By real address aaron would stand before anna. The last place shows that a guest's sorting
  // does not go by it.
  assert.equal((await shop.list(users, { sort: 'email' })).body.at(-1)?.id, first.id);
  // Anna still finds herself by her own address and sees it, so the search works and is only
  // closed to others.
  assert.equal(
    (await shop.list(users, where('email'), anna.token)).body[0]?.email,
    'anna@example.com',
  );
});

test('who may not write is told so, whatever is written: no answer tells whose an address is', async () => {
  const { id } = (await shop.create(tables.post, [], anna.token)).body;
  const requests: [method: string, table: string, id?: number][] = [
    ['PUT', 'users', anna.id],
    ['PUT', 'users', moderator.id],
    ['PUT', tables.post.tableId, id],
    ['POST', product.tableId],
  ];
  // An address that is taken, one that is malformed, and a name with an unknown field. If the
  // content were checked before the rights, these would get different answers, and the first would
  // tell that the address has an account.
  const bodies = [{ email: 'anna@example.com' }, { email: 'x' }, { username: 'free', c_none: 1 }];
  for (const [token, status] of [
    [undefined, 401],
    [ben.token, 403],
  ] as const) {
    for (const [method, ...path] of requests) {
      for (const body of bodies) {
        // Validation alone must be refused alike. With two senders, four requests and three bodies
        // this makes 48 answers.
        for (const query of [undefined, { validateMode: 'true' }]) {
          const address = [shop.base, 'tables', ...path].join('/');
          const answer = await shop.send(method, address, { body, query, token });
          assert.equal(answer.status, status, `${method} ${address} ${JSON.stringify(body)}`);
        }
      }
    }
  }
});

/**
 * In alphabetical order, as the found keys are sorted before they are compared. A new table that
 * guests or strangers cannot list has to be added here.
 */
const privateTables: (keyof typeof tables)[] = [
  'block',
  'chatroomMessages',
  'chatrooms',
  'checkouts',
  'conversationMessages',
  'conversations',
  'notificationCards',
  'order',
  'orderInformation',
  'orderItems',
  'postReports',
  'storeOrderItems',
  'storeOrders',
  'supportMessages',
  'userEntries',
  'userNotifications',
  'wishlists',
];

test('guests and strangers read all tables but the private ones', async () => {
  const hidden = new Map<string | undefined, string[]>([
    [undefined, []],
    [ben.token, []],
  ]);
  for (const [key, table] of Object.entries(tables)) {
    // Each table gets a row, so that an empty list means hidden and not merely empty. The rows are
    // written past the API and stay, so a test placed after this one would find them too.
    await shop.database.query(sql`insert into ${name(table.tableId)} default values`);
    for (const [token, keys] of hidden) {
      if ((await shop.list(table, {}, token)).body.length === 0) keys.push(key);
    }
  }
  // Guests and a signed-in stranger must be kept out of exactly the same tables.
  for (const keys of hidden.values()) assert.deepEqual(keys.sort(), privateTables);
});
