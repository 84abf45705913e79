/*
 * Checks which requests a screen's bindings and actions come down to, without fetching anything.
 * Sources built with the testing helpers are put into a small screen, mostly by `getRequests`, and
 * passed to `getDependencies` with a context that supplies the signed-in user and the route
 * parameters. The resulting requests are compared by the properties that matter to a case: what
 * they start at, which bindings they serve and what comes along with them. The larger table covers
 * merging, limits and related records; the tests after it cover empty results, list names,
 * actions, broken bindings and external collections.
 */
import type { ActionGroup, Binding } from '../../types';
import {
  bind,
  count,
  createSituation,
  field,
  me,
  relation,
  route,
  row,
  table,
} from '../testing/evaluation';
import { shop } from '../testing/shop';
import { getDependencies, type Dependency } from './getDependencies';

/**
 * With these values `me` leads to record 1 of users and `route('orders')` to record 5 of orders,
 * the ids that the expected requests show.
 */
const { getContext } = createSituation({ userId: 1, params: { 'shop.orders': 5 } });

/**
 * Bindings are keyed by their own id, so two with the same id would leave only the later one. The
 * screen is a new object at each call, so the chains that `getDependencies` remembers per screen
 * do not carry over.
 */
const getRequests = (
  bindings: Binding[],
  actions: ActionGroup['actions'] = [],
  context = getContext(),
) =>
  getDependencies(
    {
      dataBindings: Object.fromEntries(bindings.map((binding) => [binding.id, binding])),
      actions: { button: { tap: { type: 'action', eventType: 'tap', actions } } },
    },
    context,
  );

/**
 * Starts at a row, so it yields a branch on the request of the row's list and no request of its
 * own.
 */
const buyer = relation(row('orders'), 'buyer', 'users', { dataType: 'object' });
const lines = relation(row('orders'), 'lines', 'products');
/**
 * Starts at a record and ends in a list, so the request is for the list: table, id and path are
 * joined to the filter 'users.1.orders'.
 */
const myOrders = relation(me, 'orders', 'orders', {
  sort: { fieldId: 'created_at', direction: 'desc' },
});
/**
 * The id matters: `row('orders')` without a second argument means the rows of the list called
 * 'list'.
 */
const orderList = bind('list', myOrders, { options: { paginate: true } });
/**
 * In the case that uses this, the route names no record of users, so `value` adds no request and
 * the signed-in user's is the only one.
 */
const among = (list: Binding['source'], value: Binding['source']) =>
  bind('toggle', {
    type: 'autosave',
    dataType: 'boolean',
    source: list,
    value,
  } as Binding['source']);

// Limits of 8 and 20 merge to 20, while 8 and none merge to null, since a cut list would leave the
// second reader short. A brand on the rows of `lines` is traced upwards: `lines` hangs on `list`
// by ['lines'], so ['brand'] becomes 'lines.brand' on the request of `list`. The count of likes is
// one step long, so it goes to `counts` and not to `includes`.
test.each<[string, Binding[], Partial<Dependency>[]]>([
  [
    'a record by its id, the signed-in user marked',
    [bind('a', field(me, 'name')), bind('b', field(route('orders'), 'total'))],
    [
      { tableId: 'users', id: 1, bindingId: ['a'], isCurrentUser: true },
      { tableId: 'orders', id: 5, bindingId: ['b'], isCurrentUser: false },
    ],
  ],
  [
    'related records with the record that they hang on',
    [bind('a', field(relation(route('orders'), 'buyer', 'users', { dataType: 'object' }), 'name'))],
    [{ tableId: 'orders', id: 5, includes: ['buyer'] }],
  ],
  [
    'a list of related records for itself, and its sum apart',
    [orderList, bind('count', count(myOrders))],
    [
      {
        tableId: 'orders',
        id: null,
        filter: 'users.1.orders',
        sort: '-created_at',
        paginate: true,
      },
      { bindingId: ['count'], filter: 'users.1.orders', paginate: false },
    ],
  ],
  [
    'equal lists once, with the larger limit',
    [
      bind('a', table('products', { options: { limit: '8' } })),
      bind('b', table('products', { options: { limit: '20' } })),
    ],
    [{ tableId: 'products', bindingId: ['a', 'b'], limit: 20, filter: null }],
  ],
  [
    'the whole list where one of its readers sets no limit',
    [bind('a', table('products', { options: { limit: '8' } })), bind('b', table('products'))],
    [{ bindingId: ['a', 'b'], limit: null }],
  ],
  [
    'a list for itself in each order: its limit leaves others out',
    [
      bind('a', table('products', { sort: { fieldId: 'price', direction: 'asc' } })),
      bind('b', table('products', { sort: { fieldId: 'name', direction: 'asc' } })),
    ],
    [
      { bindingId: ['a'], sort: 'price' },
      { bindingId: ['b'], sort: 'name' },
    ],
  ],
  [
    'what rows show with the list of the rows',
    [
      orderList,
      bind('buyer', field(buyer, 'name')),
      bind('lines', lines),
      bind(
        'brand',
        field(
          relation(row('products', 'lines'), 'brand', 'brands', { dataType: 'object' }),
          'name',
        ),
      ),
      bind('likes', count(relation(row('orders'), 'likes', 'users'))),
    ],
    [{ bindingId: ['list'], includes: ['buyer', 'lines', 'lines.brand'], counts: ['likes'] }],
  ],
  [
    'what a filter tests, and what it compares with',
    [
      bind(
        'list',
        table('orders', {
          options: {
            filter: {
              fieldId: bind('f', field(buyer, 'name')),
              comparator: '==',
              comparison: bind('c', field(me, 'name')),
            },
          },
        }),
      ),
    ],
    [
      { tableId: 'orders', includes: ['buyer'] },
      { tableId: 'users', id: 1 },
    ],
  ],
  [
    'all that a limit is to be counted from',
    [
      bind(
        'list',
        table('orders', {
          options: {
            filter: {
              fieldId: bind('f', relation(lines, 'likes', 'users')),
              comparator: 'listContains',
              comparison: me,
            },
            limit: '8',
          },
        }),
      ),
    ],
    [{ tableId: 'orders', limit: null, includes: ['lines.likes'] }, { tableId: 'users' }],
  ],
  [
    "a table's list with what hangs on it, on its rows and on its filter",
    [
      bind(
        'list',
        relation(
          table('orders', {
            options: { filter: { fieldId: bind('f', field(buyer, 'name')), comparator: '!=' } },
          }),
          'lines',
          'products',
        ),
      ),
      bind('brand', relation(row('products'), 'brand', 'brands', { dataType: 'object' })),
    ],
    [
      {
        tableId: 'orders',
        bindingId: ['list.orders'],
        includes: ['lines', 'buyer', 'lines.brand'],
      },
    ],
  ],
  [
    'the list of a toggle with the record that holds it',
    [among(relation(me, 'following', 'users'), route('users'))],
    [{ tableId: 'users', id: 1, includes: ['following.id'] }],
  ],
])('fetches %s', (_, bindings, expected) => {
  const requests = getRequests(bindings);
  // Properties that a case leaves out go untested, but order counts: requests stay in the order in
  // which their keys first turn up.
  expect(requests).toMatchObject(expected);
  expect(requests).toHaveLength(expected.length);
});

test('sends nothing for values that need none, nor for a record without id', () => {
  const guest = createSituation({ params: { name: 'Ann' } });
  // `param` has a value but is no object, `record` names a parameter that is not set, and `row`
  // yields a branch with no request to join. Without a user id, neither `me` nor the list that
  // starts there has a record to begin from.
  const bindings = [
    bind('text', 'Sale'),
    bind('input', { type: 'input', dataType: 'text', objectId: 'search' }),
    bind('param', { type: 'param', dataType: 'text', paramId: 'name' }),
    bind('record', { type: 'param', dataType: 'object', paramId: 'order', tableId: 'orders' }),
    bind('row', field(row('orders'), 'total')),
    bind('user', field(me, 'name')),
    bind('orders', myOrders),
  ];
  expect(getRequests(bindings, [], guest.getContext())).toEqual([]);
});

test('a list is known to its rows by its object or by its binding', () => {
  // The key 'list' and the id 'own id' differ on purpose, which `getRequests` could not express.
  // `buyer` names the key; `likes` names the id, which `listNames` turns into the key before the
  // branch is traced.
  const list = { ...orderList, id: 'own id' };
  const dataBindings = {
    list,
    buyer: bind('buyer', field(buyer, 'name')),
    likes: bind('likes', count(relation(row('orders', 'own id'), 'likes', 'users'))),
  };
  expect(getDependencies({ dataBindings, actions: {} }, getContext())).toMatchObject([
    { bindingId: ['list'], includes: ['buyer'], counts: ['likes'] },
  ]);
});

test('the records that actions read come with the screen, their lists do not', () => {
  // `me` passes as a record, while `myOrders` is dropped before it becomes a start; otherwise a
  // second request would turn up.
  const update: ActionGroup['actions'][number] = {
    id: 'update',
    actionType: 'updateObject',
    options: { bindingId: me, fields: [{ fieldId: 'orders', source: myOrders }] },
  };
  expect(getRequests([], [update])).toMatchObject([{ tableId: 'users', id: 1, includes: [] }]);
});

test('one broken binding does not keep the others from their records', () => {
  const warn = jest.fn();
  console.warn = warn;
  // No resolver exists for this selector, so calling it throws. `tryStart` catches that for this
  // one chain, warns once and goes on with the next.
  const broken = { ...me, selector: { type: 'UNKNOWN' } } as unknown as typeof me;
  expect(getRequests([bind('a', broken), bind('b', me)])).toMatchObject([{ bindingId: ['b'] }]);
  expect(warn).toHaveBeenCalledTimes(1);
});

test.each([
  ['users', me, 1],
  ['orders', route('orders'), 5],
])(
  'an external collection comes whole, after the record of %s in its key',
  (tableId, record, id) => {
    // The key is read from a record, so that record has to be there before the collection can be
    // asked for. For orders it belongs to the external table itself; the search still ends,
    // because `getExternalRequests` looks only one step back.
    const auth = [{ value: ['Bearer ', bind('key', field(record, 'key'))] }];
    const orders = { ...shop.tables.orders!, type: 'api' as const, auth };
    // Copies at each level keep the shared `shop` as it is for the other tests.
    const datasource = { ...shop, tables: { ...shop.tables, orders } };
    const context = { ...getContext(), getDatasources: () => ({ shop: datasource }) };
    const list = table('orders');
    // The list asks for pages, yet the request has none, as an external collection comes in one
    // piece. Its count therefore shares the request, unlike that of `myOrders` above.
    const bindings = [bind('a', list, { options: { paginate: true } }), bind('b', count(list))];
    expect(getRequests(bindings, [], context)).toMatchObject([
      { tableId, id, fetchFirst: true },
      { tableId: 'orders', isExternalCollection: true, bindingId: ['a', 'b'], paginate: false },
    ]);
  },
);
