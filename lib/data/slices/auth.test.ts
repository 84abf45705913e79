/*
 * Drives the session slice through whole stores, against a fake service and storage that is
 * emptied before each test. The tests log in, restart, switch users or log out, then compare the
 * state, the current token and what is stored. Tokens reach the storage some time after the
 * dispatch, so a test waits with `settle` before it relies on them there. A second store stands
 * for the app after a restart.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import { makeStore } from '../../shell/initializeStore';
import type { AppStore } from '../context';
import * as otherTabs from '../protocol/otherTabs';
import { secureStorage } from '../protocol/secureStorage';
import { unsafeGetToken } from '../protocol/tokens';
import { BASE_URL, fakeService, Refusal } from '../testing/fakeService';
import { makeToken } from '../testing/makeToken';
import { shop } from '../testing/shop';
import {
  authenticate,
  followSessions,
  getAuthenticated,
  logout,
  restartSession,
  setAuthToken,
} from './auth';
import { fetch, updateObject } from './data';
import { getItemById } from './dataSelectors';
import { changeValue, getSavedInputs, getValue } from './formInputs';
import { getNotification, showNotification } from './notificationBanner';
import { getCurrentToast } from './toasts';

const token = makeToken(7);
const datasources = { shop };
/**
 * Resolves on a timer, so promise callbacks that are already queued, and those they queue in turn,
 * run first.
 */
const settle = () => new Promise((resolve) => setTimeout(resolve));

beforeEach(async () => {
  await AsyncStorage.clear();
  for (const key of await secureStorage.getKeys()) await secureStorage.remove(key);
});

test('a log-in lasts over a restart, until the log-out', async () => {
  fakeService({ 'POST /databases/shop/sessions': () => ({ token, temporary: true }) });
  const store = makeStore();
  await store.dispatch(authenticate(BASE_URL, 'shop', { email: 'a@b.co', password: 'x' }));
  expect(unsafeGetToken('', { datasources })).toBe(token);
  expect(store.getState().auth.userUsedTemporaryLogin).toBe(true);
  // The next store can only find the token once it has been written.
  await settle();

  const restarted = makeStore();
  // `restartComplete` is still false here, so the answer is null and not false.
  expect(getAuthenticated(restarted.getState(), datasources)).toBeNull();
  await restarted.dispatch(restartSession());
  expect(getAuthenticated(restarted.getState(), datasources)).toBe(true);
  // `LOAD_COMPLETE` brings back tokens alone, so the mark of a temporary password ends with the
  // run.
  expect(restarted.getState().auth.userUsedTemporaryLogin).toBe(false);

  restarted.dispatch(logout(['shop']));
  expect(getAuthenticated(restarted.getState(), datasources)).toBe(false);
  expect(unsafeGetToken('shop')).toBeUndefined();
  await settle();
  expect(await secureStorage.getKeys()).toEqual([]);
});

test('a request right after the log-in already carries the session', async () => {
  const service = fakeService({ 'GET /databases/shop/tables/products': () => [] });
  const store = makeStore();
  // Like a component that fetches as soon as it hears of the session.
  const unsubscribe = store.subscribe(() => {
    // Comes first, because the fetch changes the store too and would call this listener again.
    unsubscribe();
    void store.dispatch(fetch(BASE_URL, { datasourceId: 'shop', tableId: 'products' }));
  });
  store.dispatch(setAuthToken('shop', token));
  await settle();
  // This holds only if the token for requests is in place before the store tells its subscribers
  // about the session.
  expect(service.requests[0]?.token).toBe(token);
});

test('a log-in to no datasource fails, and leaves no session', async () => {
  // A blank id leaves nothing between the slashes of `loginUrl`. The service accepts the log-in,
  // and it is `addToken` in the reducer that throws.
  fakeService({ 'POST /databases//sessions': () => ({ token }) });
  const store = makeStore();
  const done = store.dispatch(authenticate(BASE_URL, '', {}));
  await expect(done).rejects.toThrow('datasourceId cannot be blank');
  expect(store.getState().auth.tokens).toEqual({});
});

const leave = (store: AppStore) => store.dispatch(logout(['shop']));
const enter = (store: AppStore) => store.dispatch(setAuthToken('shop', token));

// Each row gives the session at the start, the service's answer, and the change made while that
// answer is under way. For a guest, the log-out at the start ends no session.
test.each([
  ['what a user was shown', enter, { id: 1 }, leave],
  ['what a user was refused', enter, new Refusal(404), leave],
  ['what a guest was refused', leave, new Refusal(404), enter],
])('%s is forgotten when the session has changed', async (_, start, answer, change) => {
  fakeService({ 'GET /databases/shop/tables/products/1': () => answer });
  const store = makeStore();
  start(store);
  const request = { datasourceId: 'shop', tableId: 'products', id: 1 };
  const done = store.dispatch(fetch(BASE_URL, request));
  // Has to stand before the await: the request went out under the old session, and its answer
  // arrives under the new one.
  change(store);
  await expect(done).rejects.toThrow('The session has changed');
  expect(getItemById(store.getState(), 'products', 1)).toBeUndefined();
});

test('sessions that lie in the open are moved to the secrets; other keys are left alone', async () => {
  await AsyncStorage.setItem('SESSION_TOKEN-shop', token);
  // This key and the next begin like that of a session but must stay where they are, so the prefix
  // alone cannot decide what is moved.
  await AsyncStorage.setItem('SESSION_TOKEN-', 'a');
  await AsyncStorage.setItem('SESSION_TOKEN-a-b', 'b');
  const store = makeStore();
  await store.dispatch(restartSession());
  expect(store.getState().auth.tokens).toEqual({ shop: token });
  await settle();
  expect(await secureStorage.get('SESSION_TOKEN-shop')).toBe(token);
  expect(await AsyncStorage.getAllKeys()).toEqual(['SESSION_TOKEN-', 'SESSION_TOKEN-a-b']);
});

test('the app starts signed out when the storage fails', async () => {
  const warn = jest.spyOn(console, 'warn').mockImplementation(() => undefined);
  jest.spyOn(secureStorage, 'getKeys').mockRejectedValueOnce(new Error('locked'));
  const store = makeStore();
  await store.dispatch(restartSession());
  // False, not null: `restartSession` must complete with no tokens even though reading them
  // failed, or the app would wait for an answer forever.
  expect(getAuthenticated(store.getState(), datasources)).toBe(false);
  expect(warn).toHaveBeenCalled();
});

/** A store in the hands of user 7, who has typed something. */
function startWriting() {
  const store = makeStore();
  store.dispatch(setAuthToken('shop', token));
  store.dispatch(changeValue('note', 'A secret'));
  return store;
}

const logInAs = (store: AppStore, userId: number) => {
  fakeService({ 'POST /databases/shop/sessions': () => ({ token: makeToken(userId) }) });
  return store.dispatch(authenticate(BASE_URL, 'shop', {}));
};

test('who logs in as somebody else finds nothing that the first user left', async () => {
  fakeService({ 'GET /databases/shop/tables/products/1': () => ({ id: 1 }) });
  const store = startWriting();
  store.dispatch(showNotification({ title: 'A secret' }, () => undefined));
  await store.dispatch(fetch(BASE_URL, { datasourceId: 'shop', tableId: 'products', id: 1 }));
  // No log-out comes in between, so the change of user alone has to clear the records, the inputs
  // and the notification.
  await logInAs(store, 8);
  const state = store.getState();
  expect(unsafeGetToken('shop')).toBe(makeToken(8));
  expect(getItemById(state, 'products', 1)).toBeUndefined();
  expect(getValue(state, 'note')).toBeUndefined();
  expect(getNotification(state)).toBeNull();
});

test('a log-in that is answered after a later one changes nothing', async () => {
  const store = makeStore();
  // Holds the resolver of each request, so that the test can choose the order of the answers.
  const answers: ((body: object) => void)[] = [];
  fakeService({
    'POST /databases/shop/sessions': () => new Promise((resolve) => answers.push(resolve)),
  });
  // Each log-in takes its number when it is created, so the order of this list is the order in
  // which they count.
  const logIns = [1, 2].map(() => store.dispatch(authenticate(BASE_URL, 'shop', {})));
  await settle();
  answers[1]?.({ token: makeToken(8), temporary: true });
  await logIns[1];
  const { auth } = store.getState();
  // If the two log-ins have the numbers 5 and 6, the answer to 6 has set `signIns.answered` to 6.
  // Now 5 < 6, so `signIn` empties the data of this answer, and the reducer, finding no token,
  // returns the state unchanged.
  answers[0]?.({ token });
  await logIns[0];
  expect(auth).toMatchObject({ tokens: { shop: makeToken(8) }, userUsedTemporaryLogin: true });
  expect(store.getState().auth).toEqual(auth);
});

test.each([
  [7, 'A secret'],
  [8, undefined],
])('after a session has run out, user %i finds %s', async (userId, found) => {
  fakeService({ 'GET /databases/shop/tables/products': () => new Refusal(401) });
  const store = startWriting();
  const request = fetch(BASE_URL, { datasourceId: 'shop', tableId: 'products' });
  await expect(store.dispatch(request)).rejects.toThrow();
  // The refusal has ended the session, but the text stays, since it may be the same user who logs
  // in next.
  expect(getValue(store.getState(), 'note')).toBe('A secret');

  // Only the saved inputs pass into the new store; whether the text is found again depends on who
  // logs in.
  const restarted = makeStore({ formInputs: getSavedInputs(store.getState().formInputs) });
  await logInAs(restarted, userId);
  expect(getValue(restarted.getState(), 'note')).toBe(found);
});

test('what another tab does to the session holds here too', async () => {
  // Becomes the handler that `followSessions` registers through `watchTabs`; calling it plays a
  // change in another tab.
  let tell: (key: string) => void = () => undefined;
  jest.spyOn(otherTabs, 'watchTabs').mockImplementation((onChange) => {
    tell = onChange;
    return () => undefined;
  });
  const store = startWriting();
  store.dispatch(followSessions());
  const change = async (userId?: number) => {
    const key = 'SESSION_TOKEN-shop';
    // The storage changes first, because `tell` passes on just the key and not the token.
    await (userId ? secureStorage.set(key, makeToken(userId)) : secureStorage.remove(key));
    tell(key);
    await settle();
    return [unsafeGetToken('shop'), getValue(store.getState(), 'note')];
  };
  // Lets this store's own token be written before the other tab changes the same key.
  await settle();
  // The token equals the one held, so `followSessions` dispatches nothing and the text stays.
  expect(await change(7)).toEqual([token, 'A secret']);
  expect(await change(8)).toEqual([makeToken(8), undefined]);
  // The key is gone, so the session is logged out without an `expiredUser`, and nothing is kept
  // for user 7, who comes back in the next step.
  expect(await change()).toEqual([undefined, undefined]);
  expect(await change(7)).toEqual([token, undefined]);
});

test('what is refused to the session before says nothing about the next one', async () => {
  const warn = jest.spyOn(console, 'warn').mockImplementation(() => undefined);
  const store = startWriting();
  fakeService({ 'PUT /databases/shop/tables/products/1': () => new Refusal(401) });
  const write = { datasourceId: 'shop', tableId: 'products', objectId: 1, object: {} };
  const late = store.dispatch(updateObject(BASE_URL, write));
  // The write went out for user 7, and user 8 takes over before its refusal is handled.
  store.dispatch(setAuthToken('shop', makeToken(8)));
  await expect(late).rejects.toThrow();
  // Ending the session on any 401 would log out user 8 for a request that was not theirs.
  expect(unsafeGetToken('shop')).toBe(makeToken(8));
  warn.mockRestore();
});

test('a session that the service no longer accepts ends, in words', async () => {
  fakeService({ 'GET /databases/shop/tables/products': () => new Refusal(401, 'jwt expired') });
  const store = makeStore();
  await store.dispatch(restartSession());
  store.dispatch(setAuthToken('shop', token));
  const request = fetch(BASE_URL, { datasourceId: 'shop', tableId: 'products' });
  await expect(store.dispatch(request)).rejects.toThrow();
  expect(getAuthenticated(store.getState(), datasources)).toBe(false);
  const toast = getCurrentToast(store.getState());
  // The user reads this sentence instead of the service's own `jwt expired`.
  expect(toast?.body).toBe('Your session has ended. Please log in again.');

  // A guest is refused without another word about a session.
  await expect(store.dispatch(request)).rejects.toThrow();
  // `toBe` compares identity, so even a new toast with the same words would fail.
  expect(getCurrentToast(store.getState())).toBe(toast);
});
