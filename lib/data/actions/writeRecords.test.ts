/*
 * Runs update, link and delete actions and compares what reaches the fake service. The helper run
 * signs in user 7, executes one action and returns its writing requests as pairs of short route
 * and body, in the order they were sent. Other records come from the screen's parameters, where
 * 'shop.users': 8 makes user 8 the route's user. Tests about failures build their own store
 * without a session.
 */
import { encodeURI as encode } from 'js-base64';
import { makeStore } from '../../shell/initializeStore';
import type { Action, DataSource, FieldWrite, Selector } from '../../types';
import { getCurrentToast } from '../slices/toasts';
import { fakeService, Refusal } from '../testing/fakeService';
import { makeRuntime } from '../testing/makeRuntime';
import { executeAction } from './executeAction';

const USERS = '/databases/shop/tables/users';

const select = (tableId: string, selector: Selector): DataSource => ({
  type: 'data',
  dataType: 'object',
  datasourceId: 'shop',
  tableId,
  selector,
});

const me = select('users', { type: 'CURRENT_USER_SELECTOR' });
const routeUser = select('users', { type: 'ROUTE_PARAM_SELECTOR' });
const routeProduct = select('products', { type: 'ROUTE_PARAM_SELECTOR' });

const update = (fields: FieldWrite[], bindingId: DataSource = me): Action => ({
  id: 'update',
  actionType: 'updateObject',
  options: { bindingId, fields },
});

/**
 * The cast lets a test pass an operation that the types do not know, such as 'swap'.
 */
const follow = (operation: string): FieldWrite => ({
  fieldId: 'following',
  source: { ...routeUser, options: { operation } } as FieldWrite['source'],
});

/** Runs an action as user 7, and gives what the service has got of it. */
async function run(action: Action, params = {}) {
  const service = fakeService({
    [`GET ${USERS}/7`]: () => ({ id: 7 }),
    [`GET ${USERS}/8`]: () => ({ id: 8 }),
    [`PUT ${USERS}/7`]: () => ({ id: 7 }),
    [`DELETE ${USERS}/7`]: () => null,
    [`POST ${USERS}/7/following`]: () => null,
    [`DELETE ${USERS}/7/following/users/8`]: () => null,
  });
  // The user id is read from the middle part of the token, so CURRENT_USER_SELECTOR leads to user
  // 7.
  const tokens = { shop: `head.${encode('{"userId":7}')}.signature` };
  const store = makeStore({
    auth: { tokens, restartComplete: true, userUsedTemporaryLogin: false },
  });
  const { runtime } = makeRuntime(store, { getParams: () => params });
  const { failed } = await executeAction({ actions: [action] }, runtime);
  // A skipped action does not count as a failure, so the tests that expect no request pass here as
  // well.
  expect(failed).toBe(false);
  return service.requests
    .filter(({ route }) => !route.startsWith('GET'))
    .map(({ route, body }) => [route.replace(USERS, ''), body]);
}

const user8 = { 'shop.users': 8 };

test('an update links and unlinks records before it writes its other fields', async () => {
  const name = { fieldId: 'email', source: 'a@b.co' };
  // The link comes first although the e-mail stands before it in the list of fields. The linking
  // field is not part of the PUT, which is sent even when its body is empty.
  expect(await run(update([name, follow('createAssociation')]), user8)).toEqual([
    ['POST /7/following', { tableId: 'users', id: 8 }],
    ['PUT /7', { email: 'a@b.co' }],
  ]);
  expect(await run(update([follow('deleteAssociation')]), user8)).toEqual([
    ['DELETE /7/following/users/8', undefined],
    ['PUT /7', {}],
  ]);
});

test('nothing is linked without both records, or by an unknown operation', async () => {
  expect(await run(update([follow('swap')]), user8)).toEqual([['PUT /7', {}]]);
  expect(await run(update([follow('createAssociation')]))).toEqual([['PUT /7', {}]]);
  // Without parameters the route's user is missing. Here that is the record to update itself, so
  // not even the PUT is sent.
  expect(await run(update([follow('createAssociation')], routeUser))).toEqual([]);
});

/**
 * The row is spread into the options, which is where the runner looks for a list row's record.
 */
const link = (object1: DataSource, row: object): Action => ({
  id: 'link',
  actionType: 'createAssociation',
  options: { object1, object2: routeUser, fieldId: 'following', ...row },
});

test('the user is told of a link that the service refuses', async () => {
  console.warn = jest.fn();
  // Both objects lead to user 8, so the request goes out without a session: the check for a
  // signed-in user applies when a record is missing.
  fakeService({ [`POST ${USERS}/8/following`]: () => new Refusal(403, 'You are blocked') });
  const store = makeStore();
  const { runtime } = makeRuntime(store, { getParams: () => user8 });
  expect(await executeAction({ actions: [link(routeUser, {})] }, runtime)).toEqual({
    failed: true,
  });
  expect(getCurrentToast(store.getState())?.body).toBe('You are blocked');
});

test('a guest who likes something is told to log in', async () => {
  console.warn = jest.fn();
  const service = fakeService({});
  const store = makeStore();
  const { runtime } = makeRuntime(store, { getParams: () => user8 });
  // With no token, the current user leads to no record, and the run fails before any request
  // instead of being skipped.
  expect(await executeAction({ actions: [link(me, {})] }, runtime)).toEqual({ failed: true });
  expect(getCurrentToast(store.getState())?.body).toContain('Log in');
  expect(service.requests).toEqual([]);
});

test('the record of a list row stands in only for one of its own table', async () => {
  const row = { objectId: 7, datasourceId: 'shop', tableId: 'users' };
  const item = select('users', { type: 'LIST_ITEM_SELECTOR', listObjectId: 'list' });
  const other = select('products', { type: 'LIST_ITEM_SELECTOR', listObjectId: 'list' });
  // The source leads to users, as the row does, so the row's 7 stands in and one link is sent. In
  // the next case the source leads to products, so the row is ignored and the action is skipped.
  expect(await run(link(item, row), user8)).toHaveLength(1);
  expect(await run(link(other, row), user8)).toEqual([]);
});

test('a record that is not there is not deleted', async () => {
  const remove = (bindingId: DataSource): Action => ({
    id: 'delete',
    actionType: 'deleteObject',
    options: { bindingId },
  });
  expect(await run(remove(me))).toEqual([['DELETE /7', undefined]]);
  // The parameters hold no product, so there is no id to delete.
  expect(await run(remove(routeProduct))).toEqual([]);
});
