/*
 * Checks the rules between people by sending requests to one shop that stays open for the whole
 * run: who may join, write, follow, block, like and see what. Three members are signed up
 * beforehand and shared by the tests, so blocks between them are lifted before a test ends; one
 * left behind would make later requests fail. Tests that need a moderator or untouched lists of
 * blocked people sign up their own. Several expect a list to hold nothing but their own records,
 * so a new test that adds to the same table can break them.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { tables } from '../../app/definition/tables';
import type { FieldHandle, TableHandle } from '../../app/definition/tables/defineTable';
import { encodeFilter } from '../testing/encodeFilter';
import { openShop, type Fields, type Person } from '../testing/shop';

const { boardPosts, boardReplies, channelMessages, channels, comments } = tables;
const { conversationMessages, conversations, forumPost, post, supportMessages, users } = tables;

let shop: Awaited<ReturnType<typeof openShop>>;
let anna: Person;
let ben: Person;
let cara: Person;

before(async () => {
  shop = await openShop();
  [anna, ben, cara] = [
    await shop.signUp('anna'),
    await shop.signUp('ben'),
    await shop.signUp('cara'),
  ];
});
after(() => shop.close());

/**
 * Does not look at the status, so a creation that was refused shows only later, through its
 * missing id.
 */
const add = async (table: TableHandle, fields: Fields, { token }: Person) =>
  (await shop.create(table, fields, token)).body.id;

/**
 * Compares all the statuses at once, so a failure shows which of the requests differed.
 */
const assertAll = (answers: { status: number }[], wanted: number) =>
  assert.deepEqual(
    answers.map(({ status }) => status),
    answers.map(() => wanted),
  );

const { participants } = conversations;
const write = (id: number, { token }: Person) =>
  shop.create(conversationMessages, [[conversationMessages.conversation, id]], token);

test('a conversation stays with those who began it', async () => {
  const id = await add(conversations, [], anna);
  // The order matters: ben can be added only while the conversation has no messages, and his own
  // message then closes it to others.
  assertAll([await shop.link(participants, id, ben.id, anna.token), await write(id, ben)], 200);
  // Tries to add cara from both ends of the relation, to put ben out by unlinking and by rewriting
  // the list, and to delete what he still belongs to.
  assertAll(
    [
      await shop.link(participants, id, cara.id, anna.token),
      await shop.link(users.conversations, cara.id, id, anna.token),
      await shop.unlink(participants, id, ben.id, anna.token),
      await shop.update(conversations, id, [[participants, [anna.id]]], anna.token),
      await shop.remove(conversations, id, anna.token),
    ],
    403,
  );
  // Once anna has left, ben is the only one in the conversation and may delete it. The other way
  // round he would be refused.
  assertAll(
    [
      await shop.unlink(participants, id, anna.id, anna.token),
      await shop.remove(conversations, id, ben.token),
    ],
    200,
  );
});

test('a new account begins alone, whoever signs it up', async () => {
  const id = await add(conversations, [[participants, [ben.id]]], anna);
  await write(id, ben);
  const signUp = (token?: string) =>
    shop.send('POST', shop.getPath(users), {
      body: { email: 'eve@example.com', password: 'x', [users.conversations.fieldId]: [id] },
      token,
    });
  // One address serves both tries, because neither is meant to leave an account behind.
  assertAll([await signUp(), await signUp(anna.token)], 404);
});

test('nobody reaches the other across a block, in either direction', async () => {
  const id = await add(conversations, [[participants, [cara.id]]], anna);
  const posts = new Map([
    [anna, await add(post, [], anna)],
    [cara, await add(post, [], cara)],
  ]);
  // Five ways to reach somebody: a message, a new conversation, following as written from either
  // end, and a comment on their post.
  const reach = async (from: Person, to: Person) => [
    await write(id, from),
    await shop.create(conversations, [[participants, [to.id]]], from.token),
    await shop.link(users.following, from.id, to.id, from.token),
    await shop.link(users.followers, to.id, from.id, from.token),
    await shop.create(comments, [[comments.post, posts.get(to)]], from.token),
  ];
  // Only anna blocks, yet both directions must fail, since the guard looks for a block with either
  // of the two as its source.
  await shop.link(users.blocked, anna.id, cara.id, anna.token);
  assertAll([...(await reach(anna, cara)), ...(await reach(cara, anna))], 403);
  // The conversation can still be read, and tells whose it is.
  const include = participants.fieldId;
  const { body } = await shop.read(conversations, id, { include }, cara.token);
  assert.deepEqual(body[include], [anna.id, cara.id]);
  await shop.unlink(users.blocked, anna.id, cara.id, anna.token);
  // The same requests succeed once the block is gone, which shows that it was the block that had
  // them refused.
  assertAll(await reach(cara, anna), 200);
});

test('a deleted channel takes its messages along', async () => {
  const say = (channel: number) => add(channelMessages, [[channelMessages.channel, channel]], ben);
  const open = await add(channels, [], anna);
  const kept = await say(open);
  // Repeated because the outcome of such a race depends on timing, and a single round could pass
  // by luck.
  for (let i = 0; i < 10; i += 1) {
    const closed = await add(channels, [], anna);
    await say(closed);
    // Some are on their way while the channel goes.
    const written = [say(closed), say(closed)];
    const removed = shop.remove(channels, closed, anna.token);
    written.push(say(closed), say(closed));
    // Only the removal has a fixed status. A message may be stored and then deleted with its
    // channel, or come too late and be refused.
    assertAll([await removed], 200);
    await Promise.all(written);
  }
  // The message in the open channel must survive, so this also fails if a removal takes more than
  // its own channel's messages.
  const left = (await shop.list(channelMessages)).body.map(({ id }) => id);
  assert.deepEqual(left, [kept]);
});

test('nobody follows or blocks themselves', async () => {
  const toPeople = [
    users.following,
    users.followers,
    users.feedFollowing,
    users.feedFollowers,
    users.blocked,
  ];
  for (const field of toPeople) {
    const { status, body } = await shop.link(field, anna.id, anna.id, anna.token);
    assert.equal(status, 400);
    assert.match(String(body), /yourself/);
  }
  // A block can also be created as a record of its own table, where a separate guard compares the
  // two names.
  const { blockedUser, blockingUser } = tables.block;
  const names: Fields = [
    [blockedUser, anna.id],
    [blockingUser, anna.id],
  ];
  assertAll([await shop.create(tables.block, names, anna.token)], 400);
});

test('nobody renames or moves up a conversation across a block', async () => {
  const id = await add(conversations, [[participants, [ben.id]]], anna);
  const rename = () => shop.update(conversations, id, [[conversations.name, 'Hi!']], ben.token);
  // An update without any fields is what moves a conversation up, and it is guarded like a change
  // of name.
  const moveUp = () => shop.update(conversations, id, [], ben.token);
  assertAll([await rename(), await moveUp()], 200);
  await shop.link(users.blocked, anna.id, ben.id, anna.token);
  assertAll([await rename(), await moveUp()], 403);
  // Leaving still works across the block, because the guard of members lets people remove
  // themselves before it looks for blocks.
  assertAll([await shop.unlink(participants, id, ben.id, ben.token)], 200);
  await shop.unlink(users.blocked, anna.id, ben.id, anna.token);
});

test('people learn of the blocks between them and others, and of no more', async () => {
  await shop.link(users.blocked, anna.id, ben.id, anna.token);
  await shop.link(users.blocked, anna.id, cara.id, anna.token);
  await shop.link(users.blocked, cara.id, anna.id, cara.token);
  const { fieldId } = users.blocked;
  const getBlocked = async (token?: string) =>
    (await shop.read(users, anna.id, { include: fieldId }, token)).body[fieldId];
  // A guest learns of no block, ben only of the one that concerns him, and anna of all that she
  // has set. Promise.all keeps the answers in the order of the tokens.
  assert.deepEqual(await Promise.all([undefined, ben.token, anna.token].map(getBlocked)), [
    [],
    [ben.id],
    [ben.id, cara.id],
  ]);
  // The filter names a table, a person and a field, and so asks for the people whom anna has
  // blocked. A guest must not get the answer by this way either.
  const filter = [users.tableId, anna.id, fieldId].join('.');
  assert.deepEqual((await shop.list(users, { filter })).body, []);
  for (const { id } of [ben, cara]) await shop.unlink(users.blocked, anna.id, id, anna.token);
  await shop.unlink(users.blocked, cara.id, anna.id, cara.token);
});

test('people find whom they have blocked, also those who have blocked them, and unblock them', async () => {
  await shop.link(users.blocked, anna.id, ben.id, anna.token);
  await shop.link(users.blocked, ben.id, anna.id, ben.token);
  const find = async (query: Record<string, string>) =>
    (await shop.list(users, query, anna.token)).body.map(({ id }) => id);
  const filter = [users.tableId, anna.id, users.blocked.fieldId].join('.');
  assert.deepEqual(await find({ filter }), [ben.id]);
  // Without the filter ben is missing from anna's list of people, so the filter is her way to find
  // and unblock him.
  assert.ok(!(await find({})).includes(ben.id));
  assertAll([await shop.unlink(users.blocked, anna.id, ben.id, anna.token)], 200);
  assert.deepEqual(await find({ filter }), []);
  await shop.unlink(users.blocked, ben.id, anna.id, ben.token);
});

test('authors forge no likes, saves or followers', async () => {
  const id = await add(post, [], anna);
  // Each request carries anna's token but puts ben's name into a list, by linking, updating or
  // creating.
  assertAll(
    [
      await shop.link(post.likedBy, id, ben.id, anna.token),
      await shop.update(post, id, [[post.savedBy, [ben.id]]], anna.token),
      await shop.create(post, [[post.likedBy, [anna.id, ben.id]]], anna.token),
      await shop.link(users.followers, anna.id, ben.id, anna.token),
      await shop.create(forumPost, [[forumPost.likedBy, ben.id]], anna.token),
    ],
    403,
  );
  // Ben may add the same like himself, so it is the name that was refused above and not the field.
  assertAll([await shop.link(post.likedBy, id, ben.id, ben.token)], 200);
});

test('what a moderator has hidden is answered to moderators and its author alone', async () => {
  const moderator = await shop.signUp('mo');
  await shop.makeModerator(moderator);
  const id = await add(boardPosts, [], anna);
  // The reply is ben's and stays readable to everybody, which leaves its included post as the only
  // thing that can be missing. Having replied does not let ben see the post.
  const reply = await add(boardReplies, [[boardReplies.post, id]], ben);
  await shop.update(boardPosts, id, [[boardPosts.isHidden, true]], moderator.token);
  const include = boardReplies.post.fieldId;
  for (const [token, sees] of [
    [undefined, false],
    [ben.token, false],
    [anna.token, true],
    [moderator.token, true],
  ] as const) {
    // The post could come out in three ways: in the list, by its id, and inside a reply. The first
    // check relies on no other test adding board posts.
    const found = [
      (await shop.list(boardPosts, {}, token)).body.length > 0,
      (await shop.read(boardPosts, id, {}, token)).status === 200,
      (await shop.read(boardReplies, reply, { include }, token)).body[`${include}_value`] !== null,
    ];
    assert.deepEqual(found, [sees, sees, sees]);
  }
});

test('a guest writes to support, but in nobody’s name, and reads nothing there', async () => {
  assertAll([await shop.create(supportMessages, [[supportMessages.message, 'Help']])], 200);
  assertAll([await shop.create(supportMessages, [[supportMessages.user, anna.id]])], 401);
  // The message from the guest has been stored by now, so the empty list shows that it is
  // withheld.
  assert.deepEqual((await shop.list(supportMessages)).body, []);
});

test('a page of posts is full without those that the reader has hidden, or by people blocked', async () => {
  const [dora, emil] = [await shop.signUp('dora'), await shop.signUp('emil')];
  const [first, second, hidden] = [
    await add(post, [[post.author, dora.id]], dora),
    await add(post, [[post.author, dora.id]], dora),
    await add(post, [[post.author, dora.id]], dora),
  ];
  // Added last, so the two newest posts are the blocked and the hidden one. If they were dropped
  // only after a page of two had been cut, nothing would be left; dropped before, they make room
  // for the second and the first.
  const blocked = await add(post, [[post.author, emil.id]], emil);
  await shop.link(users.hiddenPosts, dora.id, hidden, dora.token);
  await shop.link(users.blocked, dora.id, emil.id, dora.token);

  async function getNewest(readerId: number, type: string, token?: string) {
    const among = ({ fieldId }: FieldHandle) => [users.tableId, readerId, fieldId].join('.');
    const conditions = [
      { field: post.author.fieldId, type, among: among(users.blocked) },
      { field: 'id', type: 'false', among: among(users.hiddenPosts) },
    ];
    const query = { column_filter: encodeFilter([conditions]), sort: '-id', limit: '2' };
    return (await shop.list(post, query, token)).body.map(({ id }) => id);
  }
  assert.deepEqual(await getNewest(dora.id, 'false', dora.token), [second, first]);
  // With the type "true" the condition is turned round and finds only posts by people whom dora
  // has blocked.
  assert.deepEqual(await getNewest(dora.id, 'true', dora.token), [blocked]);
  // A guest has hidden nothing, and cannot find out what somebody else has.
  assert.deepEqual(await getNewest(0, 'false'), [blocked, hidden]);
  assert.deepEqual(await getNewest(dora.id, 'false'), [blocked, hidden]);
});
