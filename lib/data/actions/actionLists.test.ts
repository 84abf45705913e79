/*
 * Runs whole actions against a fake service and checks the bodies of the records they write, with
 * lists, counts and row fields as their sources. The setup signs in user 7, whose followed users
 * are the list most tests write. Tests replace entries of the service's routes between or before
 * runs, so a body shows which answer an action has worked with. The later tests put a run into a
 * row of a list, where the record drawn there and the route parameters decide what it reads.
 */
import { encodeURI as encode } from 'js-base64';
import { makeStore } from '../../shell/initializeStore';
import type { Action, Filter, RelationSource, Value } from '../../types';
import type { RuntimeGetters } from '../context';
import { getCurrentToast } from '../slices/toasts';
import { count, field, relation, row, table } from '../testing/evaluation';
import { fakeService, Refusal } from '../testing/fakeService';
import { makeRuntime } from '../testing/makeRuntime';
import { executeAction } from './executeAction';

/**
 * A relation that starts from the signed-in user: the inner source finds the record, and the outer
 * one the users it follows.
 */
const following: RelationSource = {
  type: 'manyToManyRelation',
  dataType: 'list',
  datasourceId: 'shop',
  tableId: 'users',
  fieldId: 'following',
  source: {
    type: 'data',
    dataType: 'object',
    datasourceId: 'shop',
    tableId: 'users',
    selector: { type: 'CURRENT_USER_SELECTOR' },
  },
};

/** Writes a list and its length into a new record. */
const createFromList: Action = {
  id: 'create',
  actionType: 'createObject',
  options: {
    datasourceId: 'shop',
    tableId: 'orders',
    fields: [
      { fieldId: 'lines', source: following },
      { fieldId: 'total', source: { type: 'count', dataType: 'number', source: following } },
    ],
  },
};

function setup() {
  const service = fakeService({
    'GET /databases/shop/tables/users/7': () => ({ id: 7 }),
    'GET /databases/shop/tables/users': () => [{ id: 8 }, { id: 9 }],
    'POST /databases/shop/tables/orders': () => ({ id: 1 }),
  });
  // The middle part of the token carries the user id in base64, which leads the current-user
  // selector to the record at `users/7`.
  const tokens = { shop: `head.${encode('{"userId":7}')}.signature` };
  const store = makeStore({
    auth: { tokens, restartComplete: true, userUsedTemporaryLogin: false },
  });
  const { runtime } = makeRuntime(store);
  // It filters at the time of the call, so it also sees requests made after the setup. Reads and
  // `PUT` requests are left out.
  const getWrites = () => service.requests.filter(({ route }) => route.startsWith('POST'));
  return {
    service,
    store,
    runtime,
    getWrites,
    run: () => executeAction({ actions: [createFromList] }, runtime),
  };
}

// The answer changes from two users to one between the runs. A list kept from the first run would
// give a total of 2 again.
test('an action that writes a list fetches it first, each time', async () => {
  const { service, getWrites, run } = setup();
  await run();
  service.routes['GET /databases/shop/tables/users'] = () => [{ id: 9 }];
  await run();
  expect(getWrites().map(({ body }) => body)).toEqual([
    { lines: [8, 9], total: 2 },
    { lines: [9], total: 1 },
  ]);
});

test('an action counts what the clock has let pass, though time goes on', async () => {
  const { service, runtime, getWrites } = setup();
  // The answer takes 20 ms, so the current time in the filter has moved on by the time it arrives.
  // The count must still find the list it asked for and give 1, as the record dates from 2020.
  service.routes['GET /databases/shop/tables/products'] = () =>
    new Promise((resolve) => setTimeout(resolve, 20, [{ id: 1, created_at: '2020-01-01' }]));
  const comparison: Value = { type: 'dateTime', dataType: 'date' };
  const filter: Filter = { fieldId: 'created_at', comparator: '<', comparison };
  const source = count(table('products', { options: { filter } }));
  const options = {
    datasourceId: 'shop',
    tableId: 'orders',
    fields: [{ fieldId: 'total', source }],
  };
  await executeAction(
    { actions: [{ id: 'create', actionType: 'createObject', options }] },
    runtime,
  );
  expect(getWrites()[0]?.body).toEqual({ total: 1 });
});

// An unreadable list must stop the run before its write. Otherwise the record would be stored with
// no lines, as if the user followed nobody.
test('a list that cannot be fetched is not written as an empty one', async () => {
  jest.spyOn(console, 'warn').mockImplementation(() => undefined);
  const { service, store, getWrites, run } = setup();
  service.routes['GET /databases/shop/tables/users'] = () => new Refusal(500);
  expect(await run()).toEqual({ failed: true });
  expect(getWrites()).toEqual([]);
  expect(getCurrentToast(store.getState())?.body).toBe('Action Cannot Be Completed');
});

describe('in a row of a list', () => {
  const writeTotal = (source: Value): Action => ({
    id: 'write',
    actionType: 'createObject',
    options: { datasourceId: 'shop', tableId: 'orders', fields: [{ fieldId: 'total', source }] },
  });

  // Puts a runtime into the row of one user. The list of ids sets apart what each row fetches, and
  // the binding is the record as the row was drawn, with an age of 20.
  const inRow = (runtime: RuntimeGetters, id: number): RuntimeGetters => ({
    ...runtime,
    getBinding: () => ({ id, _meta: { datasourceId: 'shop', tableId: 'users', id }, age: 20 }),
    getBindingsList: () => [id],
  });

  test('an action gets the list of its own row, in whatever order the answers come', async () => {
    const { service, runtime, getWrites } = setup();
    // Row 1 is answered after 20 ms with one user, row 2 at once with two. So row 2 writes first,
    // and the totals come as 2, then 1. Mixed-up rows would show equal or swapped totals.
    service.routes['GET /databases/shop/tables/users'] = ({ query }) =>
      query.get('filter') === 'users.1.following'
        ? new Promise((resolve) => setTimeout(resolve, 20, [{ id: 8 }]))
        : [{ id: 8 }, { id: 9 }];
    const actions = [writeTotal(count(relation(row('users'), 'following', 'users')))];
    // On one screen, the second would wait for the first.
    const runs = [1, 2].map((id) =>
      executeAction({ actions }, { ...inRow(runtime, id), getSubject: () => [id] }),
    );
    await Promise.all(runs);
    expect(getWrites().map(({ body }) => body)).toEqual([{ total: 2 }, { total: 1 }]);
  });

  test('an action sees what the one before it has written into the row', async () => {
    const { service, runtime, getWrites } = setup();
    // The row still holds an age of 20 while the service answers 21. A total of 21 proves that the
    // second action reads the newest record rather than the one the row was drawn with.
    service.routes['PUT /databases/shop/tables/users/1'] = () => ({ id: 1, age: 21 });
    const options = { bindingId: row('users'), fields: [{ fieldId: 'age', source: 21 }] };
    const actions: Action[] = [
      { id: 'update', actionType: 'updateObject', options },
      writeTotal(field(row('users'), 'age', 'number')),
    ];
    await executeAction({ actions }, inRow(runtime, 1));
    expect(getWrites()[0]?.body).toEqual({ total: 21 });
  });
});
