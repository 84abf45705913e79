/*
 * Checks who may read, write and link what, by sending the same requests as a guest, as anna, as
 * ben and as a moderator. All tests use one shop and the same three accounts, so each has to lift
 * the blocks it sets, or later lists would lack records. The status tells how a request was
 * refused: 401 without an account, 403 for a record that can be seen but not changed so, 404 for
 * one that is hidden from the sender.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { tables } from '../app/definition/tables';
import type { FieldHandle, TableHandle } from '../app/definition/tables/defineTable';
import { encodeFilter } from './testing/encodeFilter';
import { openShop, type Person } from './testing/shop';

const { boardPosts, boardTopics, comments, conversationMessages, conversations } = tables;
const { order, orderItems, post, product, users } = tables;

let shop: Awaited<ReturnType<typeof openShop>>;
let anna: Person;
let ben: Person;
let moderator: Person;

before(async () => {
  shop = await openShop();
  [anna, ben, moderator] = [
    await shop.signUp('anna'),
    await shop.signUp('ben'),
    await shop.signUp('mo'),
  ];
  await shop.makeModerator(moderator);
});
after(() => shop.close());

/**
 * Creates a record with one field and returns its id. The status is not checked, so it is meant
 * for what the person may create.
 */
const add = async (table: TableHandle, field: FieldHandle, value: unknown, { token }: Person) =>
  (await shop.create(table, [[field, value]], token)).body.id;

const getIds = async (table: TableHandle, { token }: Person) =>
  (await shop.list(table, {}, token)).body.map(({ id }) => id);

test('guests read, but do not write', async () => {
  const id = await add(post, post.caption, 'Hello', anna);
  assert.equal((await shop.read(post, id)).status, 200);
  // The update has no fields, yet a guest is turned away all the same: being signed in comes
  // before what is changed.
  const answers = [
    await shop.create(post, [[post.caption, 'Hi']]),
    await shop.update(post, id, []),
    await shop.link(post.likedBy, id, anna.id),
    await shop.remove(post, id),
  ];
  for (const { status, body } of answers) {
    assert.deepEqual([status, body], [401, 'Log in or create an account to take part']);
  }
});

test('a record belongs to who creates it, and only its author changes it', async () => {
  // Creating in somebody else's name is refused outright, not corrected to the sender. Without a
  // named author the record becomes the sender's, as the next lines show.
  const inBensName = await shop.create(post, [[post.author, ben.id]], anna.token);
  assert.equal(inBensName.status, 403);
  const id = await add(post, post.caption, 'Mine', anna);
  assert.equal((await shop.read(post, id)).body[post.author.fieldId], anna.id);

  // Authorship can be reached from both sides, from the post and from the list of posts on a user,
  // by linking and by updating. Ben fails on all of them, and anna cannot hand her post over to
  // ben either.
  const attempts = [
    await shop.update(post, id, [[post.caption, 'Not mine']], ben.token),
    await shop.remove(post, id, ben.token),
    await shop.link(post.author, id, ben.id, ben.token),
    await shop.link(users.posts, ben.id, id, ben.token),
    await shop.update(users, ben.id, [[users.posts, [id]]], ben.token),
    await shop.update(post, id, [[post.author, ben.id]], anna.token),
  ];
  assert.deepEqual(
    attempts.map(({ status }) => status),
    attempts.map(() => 403),
  );
  assert.equal((await shop.read(post, id)).body[post.caption.fieldId], 'Mine');

  assert.equal((await shop.link(post.likedBy, id, ben.id, ben.token)).status, 200);
  // Liking the post is open to ben, and an update without fields changes nothing, so it is not
  // refused to him either.
  assert.equal((await shop.update(post, id, [], ben.token)).status, 200);
});

test('people change only their own record, others may follow them', async () => {
  const rename = (who: Person) => shop.update(users, anna.id, [[users.bio, 'New']], who.token);
  assert.equal((await rename(ben)).status, 403);
  assert.equal((await rename(anna)).status, 200);
  // Ben links himself, which is why he may do so on anna's record.
  assert.equal((await shop.link(users.followers, anna.id, ben.id, ben.token)).status, 200);
  await shop.update(users, anna.id, [[users.phoneNumber, '555']], anna.token);
  await shop.update(users, ben.id, [[users.phoneNumber, '444']], ben.token);
  const getPhone = async (who: Person) =>
    (await shop.read(users, anna.id, {}, who.token)).body[users.phoneNumber.fieldId];
  // For ben the field is missing altogether, not null, so he cannot tell whether a number is set.
  assert.deepEqual([await getPhone(anna), await getPhone(ben)], ['555', undefined]);
  const search = [[{ field: users.phoneNumber.fieldId, type: '==', value: '555' }]];
  const query = { column_filter: encodeFilter(search) };
  // Hiding the value is not enough: a search for '555' that found anna would confirm it.
  assert.deepEqual((await shop.list(users, query, ben.token)).body, []);
  const sorted = await shop.list(users, { sort: users.phoneNumber.fieldId }, ben.token);
  // By number ben with 444 would stand before anna with 555. Anna in front shows that the hidden
  // field does not decide the order.
  assert.equal(sorted.body[0]?.id, anna.id);
});

test('links to people are made by themselves', async () => {
  const id = await add(post, post.caption, 'Hello', anna);
  const comment = await add(comments, comments.content, 'Hi', anna);
  const own = await add(post, post.caption, 'Hello too', ben);
  const ownComment = await add(comments, comments.content, 'Hi too', ben);
  // Ben may link neither himself nor a third person as followed by anna, since that would speak
  // for her, nor like in the moderator's name. Under his own post he may not place anna's comment,
  // not even in a list together with one of his own.
  const attempts = [
    await shop.link(users.following, anna.id, ben.id, ben.token),
    await shop.link(users.following, anna.id, moderator.id, ben.token),
    await shop.link(post.likedBy, id, moderator.id, ben.token),
    await shop.link(post.comments, own, comment, ben.token),
    await shop.update(post, own, [[post.comments, [comment]]], ben.token),
    await shop.update(post, own, [[post.comments, [ownComment, comment]]], ben.token),
  ];
  assert.deepEqual(
    attempts.map(({ status }) => status),
    attempts.map(() => 403),
  );
  await shop.link(users.blocked, anna.id, ben.id, anna.token);
  // A block would be of no use if the blocked person could lift it.
  assert.equal((await shop.unlink(users.blocked, anna.id, ben.id, ben.token)).status, 403);
  await shop.unlink(users.blocked, anna.id, ben.id, anna.token);
});

test('nobody makes himself a moderator', async () => {
  await shop.update(users, ben.id, [[users.isAdmin, true]], ben.token);
  // Signs up with a plain request, to send the field along at creation. This second way must not
  // set it either.
  const { body } = await shop.send<{ id: number }>('POST', `${shop.base}/tables/users`, {
    body: { email: 'eve@example.com', password: 'x', [users.isAdmin.fieldId]: true },
  });
  for (const id of [ben.id, body.id]) {
    // The answers above are not checked; what counts is that the field is still unset.
    assert.equal((await shop.read(users, id)).body[users.isAdmin.fieldId], null);
  }
});

test('moderators keep the board and the shop in order', async () => {
  assert.equal((await shop.create(boardTopics, [], anna.token)).status, 403);
  assert.equal((await shop.create(product, [], anna.token)).status, 403);
  await add(boardTopics, boardTopics.name, 'News', moderator);
  const id = await add(boardPosts, boardPosts.text, 'Spam', ben);
  // Both send the same kind of change to ben's post. The moderator may set the field although the
  // post is not his, and ben may not clear it although the post is his.
  const hide = (who: Person, isHidden: unknown) =>
    shop.update(boardPosts, id, [[boardPosts.isHidden, isHidden]], who.token);
  assert.equal((await hide(moderator, true)).status, 200);
  assert.equal((await hide(ben, null)).status, 403);
});

test('a block hides its author and what he wrote, but no more than lists', async () => {
  const id = await add(post, post.caption, 'Not for Ben', anna);
  const comment = await add(comments, comments.content, 'Nor this', anna);
  await shop.link(users.blocked, anna.id, ben.id, anna.token);
  assert.ok(!(await getIds(post, ben)).includes(id));
  assert.ok(!(await getIds(comments, ben)).includes(comment));
  assert.ok(!(await getIds(users, ben)).includes(anna.id));
  // Asks for the author through the post. This way round the list of users must not bring anna
  // back.
  const filter = [post.tableId, id, post.author.fieldId].join('.');
  assert.deepEqual((await shop.list(users, { filter }, ben.token)).body, []);
  // With the id at hand ben can still open the post: a block thins out lists but does not refuse a
  // single read.
  assert.equal((await shop.read(post, id, {}, ben.token)).status, 200);
  // The block concerns ben's view alone. Anna and the moderator list the post as before, and after
  // the unlinking ben does too.
  for (const who of [anna, moderator]) assert.ok((await getIds(post, who)).includes(id));
  await shop.unlink(users.blocked, anna.id, ben.id, anna.token);
  assert.ok((await getIds(post, ben)).includes(id));
});

test('a post tells as many comments and likes as its page shows, also across a block', async () => {
  const id = await add(post, post.caption, 'For all', ben);
  const cara = await shop.signUp('cara');
  // Anna and cara each leave a comment and a like, so the post truly has two of both.
  for (const { id: userId, token } of [anna, cara]) {
    await shop.create(comments, [[comments.post, id]], token);
    await shop.link(post.likedBy, id, userId, token);
  }
  const topic = await add(boardTopics, boardTopics.name, 'Rules', moderator);
  // Anna's block leaves one comment and one like, those of cara, in what ben sees. The moderator's
  // block is there for the topic checked at the end.
  for (const who of [anna, moderator]) await shop.link(users.blocked, who.id, ben.id, who.token);

  for (const [{ fieldId }, table] of [
    [post.comments, comments],
    [post.likedBy, users],
  ] as const) {
    const filter = [post.tableId, id, fieldId].join('.');
    const onPage = (await shop.list(table, { filter }, ben.token)).body;
    assert.equal(onPage.length, 1);
    // Both forms of asking for the links, the field alone and its ids, must leave out the blocked
    // person and give the count 1, not 2. Otherwise a post would announce more than its page
    // shows.
    for (const include of [fieldId, `${fieldId}.id`]) {
      const { body } = await shop.list(post, { include, counts: fieldId }, ben.token);
      const told = body.find((found) => found.id === id);
      assert.deepEqual(told?.[fieldId], [onPage[0]?.id]);
      assert.equal(told?.[`${fieldId}_count`], 1);
    }
  }
  // The moderator has blocked ben, yet ben still sees the topic: a block does not take away the
  // structure of the board.
  assert.ok((await getIds(boardTopics, ben)).includes(topic));
  for (const who of [anna, moderator]) await shop.unlink(users.blocked, who.id, ben.id, who.token);
});

test('nobody reads the orders and conversations of others', async () => {
  const line = await add(orderItems, orderItems.amount, 10, anna);
  await add(order, order.lines, [line], anna);
  const chat = await add(conversations, conversations.name, 'Anna and Mo', anna);
  // Anna lets the moderator in. Being linked as a participant is what ben lacks below.
  await shop.link(conversations.participants, chat, moderator.id, anna.token);
  const message = await shop.create(
    conversationMessages,
    [
      [conversationMessages.text, 'Psst'],
      [conversationMessages.conversation, chat],
    ],
    anna.token,
  );
  assert.deepEqual(await getIds(conversationMessages, moderator), [message.body.id]);

  for (const table of [order, orderItems, conversations, conversationMessages]) {
    assert.deepEqual(await getIds(table, ben), []);
  }
  // A detour through anna's own record, which ben may read. He gets empty lists there instead of a
  // refusal.
  const include = `${users.lines.fieldId},${users.conversations.fieldId}`;
  const { body } = await shop.read(users, anna.id, { include }, ben.token);
  assert.deepEqual(body[users.lines.fieldId], []);
  assert.deepEqual(body[users.conversations.fieldId], []);
  // Conditions on hidden links: one on the amount of an order line, without a value, and one on a
  // conversation's id. A hit would tell ben that anna has ordered or takes part in the chat.
  const hints: [column: unknown, value?: unknown][] = [
    [{ mainFieldId: users.lines.fieldId, id: orderItems.amount.fieldId }],
    [users.conversations.fieldId, chat],
  ];
  for (const [field, value] of hints) {
    const condition = { field, type: value ? 'listContains' : '>', value };
    const query = { column_filter: encodeFilter([[condition]]), counts: users.lines.fieldId };
    assert.deepEqual((await shop.list(users, query, ben.token)).body, []);
    // The same questions work for anna, so ben's empty lists come from the rights. The chat finds
    // two people, her and the moderator; the order line finds only her.
    assert.equal((await shop.list(users, query, anna.token)).body.length, value ? 2 : 1);
  }
  // Asks for the participants by the conversation's id, which ben might have guessed.
  const filter = [conversations.tableId, chat, conversations.participants.fieldId].join('.');
  assert.deepEqual((await shop.list(users, { filter }, ben.token)).body, []);
  // All four get 404, also the writes, so ben cannot tell a hidden record from one that does not
  // exist. Linking anna's order line to an order of his own or writing into her chat would
  // otherwise be ways in.
  const attempts = [
    await shop.read(order, 1, {}, ben.token),
    await shop.link(conversations.participants, chat, ben.id, ben.token),
    await shop.create(order, [[order.lines, [line]]], ben.token),
    await shop.create(conversationMessages, [[conversationMessages.conversation, chat]], ben.token),
  ];
  assert.deepEqual(
    attempts.map(({ status }) => status),
    [404, 404, 404, 404],
  );
});
