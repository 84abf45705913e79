/*
 * Sends requests to the routes for places, stored values, reports, push messages and custom
 * actions, and checks mostly their status. All tests share one shop and its user Anna, so what one
 * test stores or grants is still there for the next. Those that need a user without values or rank
 * sign up their own.
 */
import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { openShop, type Person } from '../testing/shop';
import { users } from '../../app/definition/tables/users';

let shop: Awaited<ReturnType<typeof openShop>>;
let anna: Person;
before(async () => {
  shop = await openShop();
  anna = await shop.signUp('anna');
});
after(() => shop.close());

test('a place is found by its first letters, and by a point near it', async () => {
  const query = { search: 'sao' };
  const found = await shop.send<{ id: string }[]>('GET', '/api/proxy-api/google/app', { query });
  const place = await shop.send('GET', '/api/google', {
    query: { placeId: found.body[0]?.id ?? '' },
  });
  assert.equal(place.body.fullAddress, 'São Paulo, Brazil');

  const locate = (latitude: string, longitude: string) =>
    shop.send('GET', '/api/device-location', { query: { latitude, longitude } });
  assert.equal((await locate('48.2', '11.4')).body.name, 'Munich');
  // Neither an empty latitude nor one beyond 90 degrees is a place; both must give a message with
  // the 400.
  for (const { status, body } of [await locate('', ''), await locate('91', '0')]) {
    assert.deepEqual([status, typeof body.message], [400, 'string']);
  }
});

test('the values of libraries are kept for each user, up to a bound', async () => {
  const { token } = anna;
  await shop.send('PUT', '/api/values/@maker/cards/last', { body: { value: 1 }, token });
  await shop.send('PUT', '/api/values/@maker/cards/last', { body: { value: { id: 2 } }, token });
  const read = async (who: Person) => (await shop.send('GET', '/api/values', who)).body;
  assert.deepEqual(await read(anna), { '@maker/cards': { last: { id: 2 } } });
  const ben = await shop.signUp('ben');
  assert.deepEqual(await read(ben), {});

  const keep = async (key: number) => {
    const body = { value: 'a'.repeat(30_000) };
    return (await shop.send('PUT', `/api/values/cards/${key}`, { body, token: ben.token })).status;
  };
  const statuses = [];
  // Three values of 30,000 letters fit, a fourth would make 120,000 and is refused. Writing key 3
  // again passes, because the new value takes the place of the old one instead of adding to it.
  for (const key of [1, 2, 3, 4, 3]) statuses.push(await keep(key));
  assert.deepEqual(statuses, [200, 200, 200, 400, 200]);
});

const device = { deviceId: 'phone', platform: 'android' };
const message = { audience: [1], titleText: 'Hi', bodyText: 'Hello', payload: { route: {} } };

/**
 * The last member tells whether a forged token is refused with 401 or the report is taken all the
 * same.
 */
const reports: [path: string, body: object, needsSession: boolean][] = [
  ['/api/app-actions', { actionType: 'navigate', sourceType: 'screen', date: new Date() }, false],
  ['/analytics/events', { event: 'Link', metadata: {} }, false],
  ['/analytics/users', { userId: 1 }, false],
  ['/notifications/devices', device, true],
  ['/notifications/devices/unregister', device, false],
  ['/notifications/notifications', message, true],
];

for (const [path, members, needsSession] of reports) {
  test(`${path} checks what it is sent`, async () => {
    // Sending push messages takes a moderator; the other paths do not need it. Done in each test,
    // so that each can run alone.
    await shop.makeModerator(anna);
    const send = async (body: object) =>
      (await shop.send('POST', path, { body: { appId: 'app', ...body } })).status;
    assert.equal(await send({ ...members, token: anna.token }), 200);
    assert.equal(await send({ token: anna.token }), 400);
    assert.equal(await send({ ...members, token: 'forged' }), needsSession ? 401 : 200);
  });
}

test('only moderators send push messages', async () => {
  const { id, token } = await shop.signUp('cara');
  const push = () =>
    shop.send('POST', '/notifications/notifications', {
      body: { ...message, appId: 'app', token },
    });
  assert.equal((await push()).status, 403);
  await shop.makeModerator({ id, token });
  // The token outlives its user: the answer must now be 410, although the rank had been granted
  // before.
  await shop.remove(users, id, token);
  assert.equal((await push()).status, 410);
});

test('a custom action gives its output, if the app has it', async () => {
  const run = (id: string) =>
    shop.send('POST', `/api/custom-actions/${id}`, { body: { inputs: { a: 1, b: 2 } } });
  assert.deepEqual((await run('add')).body, { response: { data: { sum: 3 } } });
  // Plain objects inherit a member of this name, so a careless lookup would find a function here
  // that no app has defined.
  assert.equal((await run('constructor')).status, 404);
});
