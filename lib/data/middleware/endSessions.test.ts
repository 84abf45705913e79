/*
 * Runs a store from `makeStore` against a fake service to see how sessions end and what outlives
 * them. Each test logs user 7 in by putting a token into the store, lets the service refuse
 * requests, and then looks at what is left: no token and a toast in the first test, an unchanged
 * request key in the second.
 */
import { encodeURI as encode } from 'js-base64';
import { makeStore } from '../../shell/initializeStore';
import type { Action } from '../../types';
import { executeAction } from '../actions/executeAction';
import { setAuthToken } from '../slices/auth';
import { deleteObject, fetch } from '../slices/data';
import { changeValue } from '../slices/formInputs';
import { getCurrentToast } from '../slices/toasts';
import { BASE_URL, fakeService, Refusal } from '../testing/fakeService';
import { makeRuntime } from '../testing/makeRuntime';
import { shop } from '../testing/shop';

const PRODUCTS = 'POST /databases/shop/tables/products';

const create: Action = {
  id: 'create',
  actionType: 'createObject',
  options: {
    datasourceId: 'shop',
    tableId: 'products',
    fields: [{ fieldId: 'name', source: { type: 'input', dataType: 'text', objectId: 'text' } }],
  },
};

test('an account whose deletion is asked for again, or that is gone otherwise, is told to be so', async () => {
  const store = makeStore();
  const target = { datasourceId: 'shop', tableId: 'users' };
  const logIn = () => store.dispatch(setAuthToken('shop', `.${encode('{"userId":7}')}.`));
  fakeService({
    'DELETE /databases/shop/tables/users/7': () => new Refusal(410),
    'GET /databases/shop/tables/users': () => new Refusal(410),
  });
  logIn();
  const write = { ...target, datasource: shop, objectId: 7 };
  await expect(store.dispatch(deleteObject(BASE_URL, write))).resolves.toBeDefined();
  await expect(store.dispatch(fetch(BASE_URL, target))).rejects.toThrow();
  expect(store.getState().auth.tokens).toEqual({});
  expect(getCurrentToast(store.getState())?.body).toBe('This account has been deleted.');
});

test('a record whose answer was lost is the same one after a session that has ended', async () => {
  jest.useFakeTimers();
  jest.spyOn(console, 'warn').mockImplementation(() => undefined);
  const store = makeStore();
  const service = fakeService({});
  // The time as the last part makes a new token of each log-in once the clock has moved on, while
  // the user id stays 7, so `endSessions` sees no change of user.
  const logIn = () =>
    store.dispatch(setAuthToken('shop', `.${encode(JSON.stringify({ userId: 7 }))}.${Date.now()}`));
  const { runtime } = makeRuntime(store);
  logIn();
  store.dispatch(changeValue('text', 'Lovely'));
  for (const answer of [new Refusal(504), new Refusal(401), { id: 1 }]) {
    service.routes[PRODUCTS] = () => answer;
    const done = executeAction({ actions: [create] }, runtime);
    // The run may wait on the fake clock, so awaiting it before the clock moves could hang.
    await jest.advanceTimersByTimeAsync(2_000);
    await done;
    logIn();
  }
  const keys = service.requests.map(({ key }) => key);
  // Three runs make four requests, so one run sent its request twice; that repetition must carry
  // the same key too.
  expect(keys).toHaveLength(4);
  expect(new Set(keys).size).toBe(1);
});
