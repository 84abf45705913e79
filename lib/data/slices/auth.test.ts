import AsyncStorage from '@react-native-async-storage/async-storage';
import { encodeURI as encode } from 'js-base64';
import { makeStore } from '../../shell/initializeStore';
import { secureStorage } from '../protocol/secureStorage';
import { unsafeGetToken } from '../protocol/tokens';
import { BASE_URL, fakeService, Refusal } from '../testing/fakeService';
import { shop } from '../testing/shop';
import { authenticate, getAuthenticated, logout, restartSession, setAuthToken } from './auth';
import { fetch } from './data';
import { getItemById } from './dataSelectors';
import { getCurrentToast } from './toasts';

const token = `head.${encode('{"userId":7}')}.signature`;
const datasources = { shop };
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
  await settle();

  const restarted = makeStore();
  expect(getAuthenticated(restarted.getState(), datasources)).toBeNull();
  await restarted.dispatch(restartSession());
  expect(getAuthenticated(restarted.getState(), datasources)).toBe(true);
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
    unsubscribe();
    void store.dispatch(fetch(BASE_URL, { datasourceId: 'shop', tableId: 'products' }));
  });
  store.dispatch(setAuthToken('shop', token));
  await settle();
  expect(service.requests[0]?.token).toBe(token);
});

test('a log-in to no datasource fails, and leaves no session', async () => {
  fakeService({ 'POST /databases//sessions': () => ({ token }) });
  const store = makeStore();
  const done = store.dispatch(authenticate(BASE_URL, '', {}));
  await expect(done).rejects.toThrow('datasourceId cannot be blank');
  expect(store.getState().auth.tokens).toEqual({});
});

test('an answer that comes after the log-out is forgotten', async () => {
  fakeService({ 'GET /databases/shop/tables/products/1': () => ({ id: 1 }) });
  const store = makeStore();
  store.dispatch(setAuthToken('shop', token));
  const request = { datasourceId: 'shop', tableId: 'products', id: 1 };
  const done = store.dispatch(fetch(BASE_URL, request));
  store.dispatch(logout(['shop']));
  await expect(done).rejects.toThrow('The session has ended');
  expect(getItemById(store.getState(), 'products', 1)).toBeUndefined();
});

test('sessions that lie in the open are moved to the secrets; other keys are left alone', async () => {
  await AsyncStorage.setItem('SESSION_TOKEN-shop', token);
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
  expect(getAuthenticated(store.getState(), datasources)).toBe(false);
  expect(warn).toHaveBeenCalled();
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
  expect(toast?.body).toBe('Your session has ended. Please log in again.');

  // A guest is refused without another word about a session.
  await expect(store.dispatch(request)).rejects.toThrow();
  expect(getCurrentToast(store.getState())).toBe(toast);
});
