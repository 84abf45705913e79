/*
 * Checks through requests to a running shop that spaces around user and channel names are dropped
 * before names are compared, on creating, renaming and logging in. The tests share one shop and
 * its database, so the records of earlier tests are still there in later ones. The last test
 * writes to the database directly, to get names that requests would have trimmed.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { createApp } from '../../app/definition/app';
import { tables } from '../../app/definition/tables';
import { openShop } from '../testing/shop';
import { createTables } from './createTables';
import { getSchema } from './schema';
import { name, sql } from './sql';

const { channels, users } = tables;

let shop: Awaited<ReturnType<typeof openShop>>;

before(async () => {
  shop = await openShop();
});
after(() => shop.close());

const password = 'secret';
const signUp = (username: string, email: string) =>
  shop.send('POST', shop.getPath(users), { body: { username, email, password } });
const logIn = async (account: { username: string } | { email: string }) =>
  (await shop.send('POST', `${shop.base}/sessions`, { body: { ...account, password } })).status;

test('spaces at its ends do not make another user name', async () => {
  const mia = await signUp('Mia ', ' mia@example.com ');
  assert.deepEqual([mia.body.username, mia.body.email], ['Mia', 'mia@example.com']);
  // The name also differs from "Mia" in case, which does not make it another one either.
  assert.deepEqual((await signUp(' mia', 'eve@example.com')).body, {
    username: 'This name is taken.',
  });
  const ben = await shop.signUp('ben');
  const rename = (username: string) =>
    shop.update(users, ben.id, [[users.username, username]], ben.token);
  // "mia " is taken by somebody else, while "Ben " differs from this user's own name only in case
  // and a space, so it passes.
  assert.equal((await rename('mia ')).status, 400);
  assert.equal((await rename('Ben ')).body.username, 'Ben');
  assert.deepEqual(
    [await logIn({ username: 'mia ' }), await logIn({ email: 'mia@example.com ' })],
    [200, 200],
  );
});

test('a channel is added once, whoever has typed a space behind its name', async () => {
  const { token } = await shop.signUp('cara');
  const add = (text: string, by = token) => shop.create(channels, [[channels.name, text]], by);
  const { id } = (await add(' Knitting ')).body;
  assert.equal((await shop.read(channels, id)).body[channels.name.fieldId], 'Knitting');
  assert.equal((await add('Knitting')).status, 400);
  const other = (await add('Sewing')).body.id;
  const rename = (text: string) => shop.update(channels, other, [[channels.name, text]], token);
  // In turn: the name of the other channel, this channel's own name, and a free one.
  const renamed = [await rename('Knitting '), await rename(' Sewing'), await rename('Patchwork')];
  assert.deepEqual(
    renamed.map(({ status }) => status),
    [400, 200, 200],
  );
  const people = await Promise.all(['dan', 'eva', 'finn', 'gus'].map(shop.signUp));
  for (const text of ['Chess ', 'Jazz', 'Maps', 'Tea']) {
    // All four send the same name at once, so a mere look before writing could let several
    // through. Exactly one may win, and as it can be any of them, the statuses are sorted.
    const answers = await Promise.all(people.map((person) => add(text, person.token)));
    assert.deepEqual(answers.map(({ status }) => status).sort(), [200, 400, 400, 400]);
  }
});

test('names that were stored with spaces lose them, unless somebody else has the same', async () => {
  for (const [index, username] of ['dora ', 'emil', 'emil '].entries()) {
    const { id } = (await signUp('', `old${index}@example.com`)).body;
    // A direct update gets round the trimming at sign-up, so the space is really stored.
    const stored = sql`update ${name(users.tableId)} set username = ${username} where id = ${id}`;
    await shop.database.query(stored);
  }
  // Setting up the tables again, on a database that already has them, is what cleans the stored
  // names.
  await createTables(shop.database, getSchema(createApp({})));
  // The newest three come first: "emil " keeps its space because "emil" exists, and "dora " has
  // become "dora".
  assert.deepEqual(
    (await shop.list(users, { sort: '-id', limit: '3' })).body.map(({ username }) => username),
    ['emil ', 'emil', 'dora'],
  );
  assert.equal(await logIn({ username: 'dora ' }), 200);
});
