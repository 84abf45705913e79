/*
 * Drives the offline queue through whole stores and a fake service that can go offline, refuse or
 * hang. A test usually makes writes that fail and so are queued, brings the service back, and then
 * sets off a send, by a later request or by moving the fake clock. It checks which writes reached
 * the service and in what order, and often also what the store shows, the toast or the list on the
 * device. Stores made in one test share that list, so a second store can stand for a restart or
 * another tab.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import { makeStore } from '../../shell/initializeStore';
import type { AppStore } from '../context';
import { logout, setAuthToken } from '../slices/auth';
import { createObject, deleteObject, fetch, updateObject } from '../slices/data';
import { getItemById } from '../slices/dataSelectors';
import { getCurrentToast } from '../slices/toasts';
import { BASE_URL, fakeService, Refusal, type FakeRequest } from '../testing/fakeService';
import { makeToken } from '../testing/makeToken';
import { shop } from '../testing/shop';

const TABLE = '/databases/shop/tables/products';

const signedIn = (userId: number) => ({
  auth: {
    tokens: { shop: makeToken(userId) },
    restartComplete: true,
    userUsedTemporaryLogin: false,
  },
});

const target = { datasourceId: 'shop', datasource: shop, tableId: 'products' };

const rename = (store: AppStore, objectId: number, name: string, tableId = 'products') =>
  store.dispatch(updateObject(BASE_URL, { ...target, tableId, objectId, object: { name } }));

/** Only the service can judge it. */
const placeOrder = () =>
  updateObject(BASE_URL, {
    ...target,
    tableId: 'orders',
    objectId: 5,
    object: { completed: true, name: 'Hers' },
  });

/** Every request tries the writes that wait. */
const reconnect = (store: AppStore) =>
  store.dispatch(fetch(BASE_URL, { ...target, bindingId: ['list'] }));

/**
 * The queue stores its changes without making the failed write wait for that, so this gives them
 * time to finish. At 20 ms it is far shorter than the queue's pause of 10 seconds between tries.
 */
const settle = () => jest.advanceTimersByTimeAsync(20);

const echo = ({ route, body }: FakeRequest) => ({
  id: Number(route.split('/').pop()),
  ...(body as object),
});

function setup() {
  const service = fakeService({
    [`GET ${TABLE}`]: () => [],
    [`PUT ${TABLE}/1`]: echo,
    [`PUT ${TABLE}/2`]: echo,
    [`DELETE ${TABLE}/3`]: () => ({}),
  });
  // Tests start offline until they set this to false. Tries made in this state don't show up in
  // `service.requests`: the first test makes three and later expects just three sends.
  service.offline = true;
  return {
    service,
    getWrites: () => service.requests.filter(({ route }) => !route.startsWith('GET')),
  };
}

beforeEach(async () => {
  jest.useFakeTimers();
  await AsyncStorage.clear();
});

test('writes without a network stay in sight and go out in their order', async () => {
  const { service, getWrites } = setup();
  const store = makeStore(signedIn(7));
  await expect(rename(store, 1, 'First')).rejects.toThrow();
  await expect(
    store.dispatch(deleteObject(BASE_URL, { ...target, objectId: 3 })),
  ).rejects.toThrow();
  await expect(rename(store, 1, 'Second')).rejects.toThrow();
  expect(getItemById(store.getState(), 'products', 1)).toMatchObject({ name: 'Second' });
  expect(getItemById(store.getState(), 'products', 3)).toBeNull();
  expect(getCurrentToast(store.getState())?.body).toContain('saved later');

  service.offline = false;
  await reconnect(store);
  await settle();
  // Arrays must match in length too, so this also proves that nothing went out twice and that the
  // two renames of record 1 are not merged.
  expect(getWrites()).toMatchObject([
    { route: `PUT ${TABLE}/1`, body: { name: 'First' }, token: makeToken(7) },
    { route: `DELETE ${TABLE}/3` },
    { route: `PUT ${TABLE}/1`, body: { name: 'Second' } },
  ]);
});

test('the service is tried again and again while nobody asks for anything', async () => {
  const { service, getWrites } = setup();
  const store = makeStore(signedIn(7));
  await expect(rename(store, 1, 'Late')).rejects.toThrow();
  // Every failed try sets the next timer, so the queue is still trying after a minute; the 10
  // seconds below are one more pause.
  await jest.advanceTimersByTimeAsync(60_000);
  service.offline = false;
  await jest.advanceTimersByTimeAsync(10_000);
  expect(getWrites()).toMatchObject([{ body: { name: 'Late' } }]);
});

test('a new write never overtakes one that waits', async () => {
  const { service, getWrites } = setup();
  const store = makeStore(signedIn(7));
  await expect(rename(store, 1, 'Old')).rejects.toThrow();
  service.offline = false;
  await rename(store, 1, 'New');
  expect(getWrites()).toMatchObject([{ body: { name: 'Old' } }, { body: { name: 'New' } }]);
  expect(getItemById(store.getState(), 'products', 1)).toMatchObject({ name: 'New' });
});

test('a write that times out is not sent again over a newer one', async () => {
  const { service, getWrites } = setup();
  const store = makeStore(signedIn(7));
  service.offline = false;
  // The first request hangs for 20 seconds and fails, and those after it are answered at once.
  // `New` must wait for that end: had it gone out right away, `Old` would be queued at the
  // time-out and sent again after it, and the service would be left with `Old`.
  service.routes[`PUT ${TABLE}/1`] = () => {
    service.routes[`PUT ${TABLE}/1`] = echo;
    return new Promise((_, reject) => setTimeout(reject, 20_000, new Error('timeout')));
  };
  const writes = Promise.allSettled([rename(store, 1, 'Old'), rename(store, 1, 'New')]);
  await jest.advanceTimersByTimeAsync(60_000);
  await writes;
  expect(getWrites().at(-1)?.body).toEqual({ name: 'New' });
  expect(getItemById(store.getState(), 'products', 1)).toMatchObject({ name: 'New' });
});

test('a list is fetched after the writes that wait, so that it holds them', async () => {
  const { service } = setup();
  const store = makeStore(signedIn(7));
  await expect(rename(store, 1, 'Old')).rejects.toThrow();
  service.offline = false;
  await reconnect(store);
  expect(service.requests.map(({ route }) => route)).toEqual([`PUT ${TABLE}/1`, `GET ${TABLE}`]);
});

test.each([
  ['a user is sent after the next log-in', signedIn(7), 2],
  ['a guest is dropped', {}, 1],
])('a waiting write that needs a session: that of %s', async (_, state, tries) => {
  const { service, getWrites } = setup();
  const store = makeStore(state);
  await expect(rename(store, 1, 'Late')).rejects.toThrow();
  service.routes[`PUT ${TABLE}/1`] = () => new Refusal(401, 'Log in to take part');
  service.offline = false;
  // For the user, the 401 ends the session, and without its token the write no longer passes
  // `isMine`, so the rest of the minute adds no tries; the second comes after the log-in. For the
  // guest, the 401 counts as a refusal, and the write is gone after one try.
  await jest.advanceTimersByTimeAsync(60_000);
  expect(getCurrentToast(store.getState())?.body).toMatch(/log in/i);
  service.routes[`PUT ${TABLE}/1`] = echo;
  store.dispatch(setAuthToken('shop', makeToken(7)));
  await reconnect(store);
  expect(getWrites()).toHaveLength(tries);
});

test.each([
  ['is too slow', 408, 200],
  ['is busy', 429, 200],
  ['fails at everything', 500, 500],
  ['only reads', 500, 200],
])(
  'a waiting write outlasts half an hour in which the service %s',
  async (_, status, statusOfReads) => {
    const { service, getWrites } = setup();
    const store = makeStore(signedIn(7));
    await expect(rename(store, 1, 'Late')).rejects.toThrow();
    service.offline = false;
    service.routes[`PUT ${TABLE}/1`] = () => new Refusal(status);
    service.routes[`GET ${TABLE}`] = () => (statusOfReads === 200 ? [] : new Refusal(500));
    // Thirty fetches are far more than the five successes that would prove the write at fault. In
    // the last case they are all answered, and the write must still be kept, since reads don't
    // count as proof.
    for (let minute = 0; minute < 30; minute += 1) {
      await reconnect(store).catch(() => undefined);
      await jest.advanceTimersByTimeAsync(60_000);
    }
    expect(getItemById(store.getState(), 'products', 1)).toMatchObject({ name: 'Late' });

    service.routes[`PUT ${TABLE}/1`] = echo;
    await reconnect(store).catch(() => undefined);
    const tries = getWrites().length;
    await reconnect(store).catch(() => undefined);
    expect(getWrites()).toHaveLength(tries);
  },
);

test('a write at which the service fails holds up only what it would undo, and is given up when it alone is at fault', async () => {
  const { service } = setup();
  const store = makeStore(signedIn(7));
  await expect(rename(store, 1, 'Odd')).rejects.toThrow();
  await expect(rename(store, 2, 'Fine')).rejects.toThrow();
  await expect(rename(store, 5, 'Odd', 'orders')).rejects.toThrow();
  service.offline = false;
  const saved: unknown[] = [];
  const save = (request: FakeRequest) => {
    if (JSON.stringify(request.body).includes('Odd')) return new Refusal(500, 'Out of order');
    saved.push(request.body);
    return echo(request);
  };
  service.routes[`PUT ${TABLE}/1`] = service.routes[`PUT ${TABLE}/2`] = save;
  service.routes['PUT /databases/shop/tables/orders/5'] = service.routes[`POST ${TABLE}`] = save;

  const getToast = () => getCurrentToast(store.getState())?.body;
  // The queue first tries what waits: `Odd` for product 1 fails and becomes the write that
  // successes are counted against, `Fine` is saved, and `Odd` for order 5 fails. The order then
  // passes although it shares `name` with the waiting write to the same record, as it isn't shown
  // ahead.
  await store.dispatch(placeOrder());
  await store.dispatch(updateObject(BASE_URL, { ...target, objectId: 1, object: { price: 5 } }));
  // Product 1 still has a waiting `name`. The price above shares no field with it and passes, but
  // this rename does and must wait.
  await expect(rename(store, 1, 'Better')).rejects.toThrow();
  expect(saved).toMatchObject([{ name: 'Fine' }, { completed: true }, { price: 5 }]);

  // `others` follows the queue's own count. The order was the first success after the failure, so
  // it starts at 1, and four creations bring it to 5, the `PROOF`. The drop comes with the next
  // try, in the fetch below, which frees `Better` to go out.
  for (let others = 1; others < 5; others += 1) {
    expect(getToast()).not.toBe('Out of order');
    await store.dispatch(createObject(BASE_URL, { ...target, object: { name: 'New' } }));
  }
  await reconnect(store);
  expect(getToast()).toBe('Out of order');
  expect(saved.at(-1)).toEqual({ name: 'Better' });
});

test('an account can be deleted while a change waits at which the service fails, and that goes too', async () => {
  const { service, getWrites } = setup();
  const store = makeStore(signedIn(7));
  await expect(rename(store, 1, 'Odd')).rejects.toThrow();
  service.offline = false;
  service.routes[`PUT ${TABLE}/1`] = () => new Refusal(500);
  service.routes['DELETE /databases/shop/tables/users/7'] = () => ({});
  // The waiting rename is tried first and fails with 500, which does not hold up the deletion.
  // Once that succeeds, the queue drops what the user has left, so the stored list ends up empty.
  await store.dispatch(deleteObject(BASE_URL, { ...target, tableId: 'users', objectId: 7 }));
  expect(getWrites().at(-1)).toMatchObject({ route: 'DELETE /databases/shop/tables/users/7' });
  expect(await AsyncStorage.getItem('OFFLINE_WRITES')).toBe('[]');
});

test('what a deleted account has left waiting goes', async () => {
  const { service } = setup();
  const store = makeStore(signedIn(7));
  await expect(rename(store, 1, 'Old')).rejects.toThrow();
  await expect(rename(store, 2, 'Other')).rejects.toThrow();
  service.offline = false;
  service.routes[`PUT ${TABLE}/1`] = () => new Refusal(410);
  await expect(reconnect(store)).rejects.toThrow();
  // One 410 is enough to drop both writes, as they go by user id and not by record.
  expect(await AsyncStorage.getItem('OFFLINE_WRITES')).toBe('[]');
});

test('a write that the service refuses is dropped with its message, and the next one goes out', async () => {
  const { service, getWrites } = setup();
  const store = makeStore(signedIn(7));
  await expect(rename(store, 1, 'Rude')).rejects.toThrow();
  await expect(rename(store, 2, 'Fine')).rejects.toThrow();
  service.routes[`PUT ${TABLE}/1`] = () => new Refusal(422, 'Not this name');
  service.offline = false;
  await reconnect(store);
  await settle();
  expect(getWrites()).toHaveLength(2);
  expect(getCurrentToast(store.getState())?.body).toBe('Not this name');
  expect(getItemById(store.getState(), 'products', 1)).toBeUndefined();
  await reconnect(store);
  await settle();
  expect(getWrites()).toHaveLength(2);
});

test('waiting writes survive a restart, and go out only for the user who made them', async () => {
  const { service, getWrites } = setup();
  await expect(rename(makeStore(signedIn(7)), 1, 'Mine')).rejects.toThrow();
  service.offline = false;

  // A new store on the same storage acts as a restart. User 8 finds the write of user 7 there but
  // does not send it, and it stays for the third store.
  await reconnect(makeStore(signedIn(8)));
  await settle();
  expect(getWrites()).toEqual([]);

  await reconnect(makeStore(signedIn(7)));
  await settle();
  expect(getWrites()).toMatchObject([{ body: { name: 'Mine' } }]);
});

test('what has been sent after the device was full once does not go out again', async () => {
  const { service, getWrites } = setup();
  const store = makeStore(signedIn(7));
  await expect(rename(store, 1, 'Old')).rejects.toThrow();
  // Lets `Old` be stored before `setItem` is made to fail, so that the one failure hits `New`.
  await settle();
  jest.spyOn(AsyncStorage, 'setItem').mockRejectedValueOnce(new Error('The device is full.'));
  await expect(rename(store, 1, 'New')).rejects.toThrow();
  await settle();

  service.offline = false;
  await reconnect(store);
  await reconnect(makeStore(signedIn(7)));
  // `New` was held only in memory. Removing `Old` saves that change too: `[Old]` plus `New` minus
  // `Old` gives `[New]`, and the next removal leaves `[]`, so the second store finds nothing to
  // send.
  expect(getWrites()).toMatchObject([{ body: { name: 'Old' } }, { body: { name: 'New' } }]);
});

test('several tabs send a waiting write once, and keep those of each other', async () => {
  const { service, getWrites } = setup();
  const [first, second] = [makeStore(signedIn(7)), makeStore(signedIn(7))];
  await expect(rename(first, 1, 'Old')).rejects.toThrow();
  await expect(rename(second, 2, 'Other')).rejects.toThrow();
  await settle();
  const third = makeStore(signedIn(7));
  service.offline = false;
  await reconnect(third);
  expect(getWrites()).toMatchObject([{ body: { name: 'Old' } }, { body: { name: 'Other' } }]);

  // In the meantime it has been changed again.
  service.routes[`GET ${TABLE}`] = () => [{ id: 1, name: 'New' }];
  // Both stores still hold their own write in memory. On their next request they reload the list,
  // see that it has gone and end it without sending; the fetched `New` then shows instead of
  // `Old`.
  await reconnect(first);
  await reconnect(second);
  expect(getWrites()).toHaveLength(2);
  expect(getItemById(first.getState(), 'products', 1)).toMatchObject({ name: 'New' });
});

test.each<[string, (store: AppStore) => unknown]>([
  ['signs out', (store) => store.dispatch(logout(['shop']))],
  ['logs in as somebody else', (store) => store.dispatch(setAuthToken('shop', makeToken(8)))],
])('who %s while writes hang leaves none to the next session', async (_, leave) => {
  const { service, getWrites } = setup();
  const store = makeStore(signedIn(7));
  service.offline = false;
  service.routes[`PUT ${TABLE}/1`] = () => {
    service.routes[`PUT ${TABLE}/1`] = echo;
    return new Promise((_resolve, reject) => setTimeout(reject, 20_000, new Error('timeout')));
  };
  const writes = Promise.allSettled([rename(store, 1, 'Old'), rename(store, 1, 'New')]);
  await jest.advanceTimersByTimeAsync(1_000);
  leave(store);
  await jest.advanceTimersByTimeAsync(60_000);
  await writes;
  await reconnect(store);
  // Just the `Old` that hung. `New` was waiting for it to end, and by then the session was over,
  // so both are queued under user 7 and neither goes out with this fetch. After the log-in below,
  // `Old` is repeated and `New` follows.
  expect(getWrites()).toHaveLength(1);

  store.dispatch(setAuthToken('shop', makeToken(7)));
  await reconnect(store);
  expect(getWrites().map(({ body, token }) => [body, token])).toEqual(
    ['Old', 'Old', 'New'].map((name) => [{ name }, makeToken(7)]),
  );
});

test('a creation that waits its turn belongs to the session that made it', async () => {
  const { service, getWrites } = setup();
  const store = makeStore(signedIn(7));
  await expect(rename(store, 1, 'Old')).rejects.toThrow();
  service.offline = false;
  service.routes[`POST ${TABLE}`] = echo;
  // Not awaited: the creation is still behind `Old` when user 8 logs in, and must keep the token
  // it had when it was dispatched.
  const creation = store.dispatch(createObject(BASE_URL, { ...target, object: { name: 'Mine' } }));
  store.dispatch(setAuthToken('shop', makeToken(8)));
  await creation;
  expect(getWrites().at(-1)).toMatchObject({ body: { name: 'Mine' }, token: makeToken(7) });
});

test.each([
  [
    'the deletion of an account',
    () => deleteObject(BASE_URL, { ...target, tableId: 'users', objectId: 7 }),
  ],
  [
    'a password',
    () =>
      updateObject(BASE_URL, {
        ...target,
        tableId: 'users',
        objectId: 7,
        object: { password: 'x' },
      }),
  ],
  ['a field that needs the service', placeOrder],
])('%s never waits', async (_, write) => {
  const { service, getWrites } = setup();
  const user = { id: 7 };
  const store = makeStore({
    ...signedIn(7),
    data: { tables: { users: { 7: user } }, collections: {} },
  });
  const refused = expect(store.dispatch(write())).rejects.toThrow();
  await jest.advanceTimersByTimeAsync(1_000);
  await refused;
  expect(getItemById(store.getState(), 'users', 7)).toBe(user);
  service.offline = false;
  await reconnect(store);
  await settle();
  expect(getWrites()).toEqual([]);
  // `null` rather than `[]`: the queue writes to the device only when it makes a change, so none
  // was made here.
  expect(await AsyncStorage.getItem('OFFLINE_WRITES')).toBeNull();
});
