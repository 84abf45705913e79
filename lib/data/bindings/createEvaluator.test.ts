/*
 * Checks when a memoized evaluator evaluates its definition again. Each case of the table gets a
 * fresh screen, runs the evaluator once to fill its memory, then applies the named changes one
 * after another and notes which of them led to a new call of the evaluate function. The last two
 * tests look at the results instead: a list must follow the related records that its filter reads,
 * and must stay the same object while nothing it reads has changed.
 */
import type { Value } from '../../types';
import type { StoredRecord } from '../model/StoredRecord';
import { setAuthToken } from '../slices/auth';
import { changeValue } from '../slices/formInputs';
import { SET_CURRENT_LOCATION } from '../slices/location';
import { resetRandomNumbers } from '../slices/random';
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
import { createEvaluator } from './createEvaluator';
import { evaluateBinding } from './evaluateBinding';

const typed: Value = { type: 'input', dataType: 'text', objectId: 'search' };
const buyer = relation(row('orders'), 'buyer', 'users', { dataType: 'object' });
const following = relation(me, 'following', 'users');

/**
 * The id of the binding is the key under which the screen receives the products, so that answer
 * counts as this list's own. The input of the same name lives among the form inputs.
 */
const search = bind(
  'search',
  table('products', {
    options: { filter: { fieldId: 'name', comparator: 'contains', comparison: typed } },
  }),
);

/**
 * Serves as the comparison of a case, and as JSON text for the key under which that comparison's
 * list is received.
 */
const orderCount = count(table('orders'));

type Change =
  | ('letter' | 'me' | 'buyer' | 'other user' | 'product' | 'row' | 'answer' | 'shorter answer')
  | ('unnamed answer' | 'minute' | 'place' | 'session' | 'chance');

/** A screen of user 1 with an order of user 2 in a list row, and all that can happen to it. */
function createScreen() {
  const screen = createSituation({ userId: 1, params: { 'shop.products': 3 } });
  const { receive, store, getters } = screen;
  // User 2, the buyer, comes nested in user 1. Nothing on the screen leads to user 4, so a case
  // that reacts to that user reads more of the table than its own records.
  receive('users', [{ id: 1, following_value: [{ id: 2, name: 'Ben' }] }, { id: 4 }]);
  receive('products', [{ id: 3 }], 'search');
  receive('orders', [{ id: 5, buyer: 2 }]);

  // Held in a variable because the row change replaces it. The getters stay one object throughout,
  // so a new row reaches the evaluator through what getBinding returns.
  let record: StoredRecord | null = store.getState().data.tables.orders?.[5] ?? null;
  const rowGetters = { ...getters, getBinding: () => record };
  const changes: Record<Change, () => void> = {
    letter: () => store.dispatch(changeValue('search', 'a')),
    me: () => receive('users', [{ id: 1, name: 'Ann' }]),
    buyer: () => receive('users', [{ id: 2, name: 'Bea' }]),
    'other user': () => receive('users', [{ id: 4, name: 'Cem' }]),
    product: () => receive('products', [{ id: 3, name: 'Scarf' }]),
    // Receiving the order changes the store alone; the row shows it once the record is read from
    // there again.
    row: () => {
      receive('orders', [{ id: 5, total: 20 }]);
      record = store.getState().data.tables.orders?.[5] ?? null;
    },
    answer: () => receive('products', [{ id: 3 }, { id: 6 }], 'search'),
    'shorter answer': () => receive('products', [{ id: 6 }], 'search'),
    // A list that a value is compared with is kept under what it says.
    'unnamed answer': () => receive('orders', [{ id: 5 }], JSON.stringify(orderCount)),
    // Moves Date.now a minute on, while new Date() goes on telling the real time. The test
    // therefore counts evaluations and doesn't compare dates.
    minute: () => jest.spyOn(Date, 'now').mockReturnValue(Date.now() + 60_000),
    place: () => store.dispatch({ type: SET_CURRENT_LOCATION, location: { name: 'Bath' } }),
    session: () => store.dispatch(setAuthToken('club', 'a.b.c')),
    chance: () => store.dispatch(resetRandomNumbers()),
  };
  return { store, getters: rowGetters, changes };
}

// The table switches __DEV__ off, and the minute change leaves Date.now mocked; both would leak
// into the tests that follow.
afterEach(() => {
  jest.restoreAllMocks();
  Object.assign(globalThis, { __DEV__: true });
});

// The third entry must name every change that causes an evaluation: one too many fails as well as
// one too few. A count of ids needs just the record that holds them, while a list of related
// records reacts to any change among the users, even to user 4.
test.each<[string, Value, Change[]]>([
  ['a text', 'Sale', []],
  ['an input', typed, ['letter']],
  ['a field of the user', field(me, 'name'), ['me']],
  ['a field of the route record', field(route('products'), 'name'), ['product']],
  [
    'a field of a record of which only the id is told',
    field(
      { type: 'param', dataType: 'text', paramId: 'shop.products', tableId: 'products' },
      'name',
    ),
    ['product'],
  ],
  ['a field of the row', field(row('orders'), 'total'), ['row']],
  ['a field of a record that the row leads to', field(buyer, 'name'), ['buyer', 'row']],
  ['a count of ids', count(following), ['me']],
  [
    'a toggle',
    { type: 'autosave', dataType: 'boolean', source: following, value: buyer },
    ['me', 'buyer', 'row'],
  ],
  ['a list that an input filters', search, ['letter', 'product', 'answer', 'shorter answer']],
  [
    'an object with a list',
    { id: 'search', dataBinding: bind('other', table('products')) } as never,
    ['product', 'answer', 'shorter answer'],
  ],
  [
    'a list of related records',
    relation(row('orders'), 'guests', 'users'),
    ['me', 'buyer', 'other user', 'row'],
  ],
  [
    'a list of records that belong to the row',
    relation(row('orders'), 'guests', 'users', { type: 'hasManyRelation' }),
    ['me', 'buyer', 'other user', 'row'],
  ],
  [
    'a comparison with a list',
    bind('few', 3, { comparator: '>', comparison: orderCount }),
    ['row', 'unnamed answer'],
  ],
  ['the time', { type: 'dateTime', dataType: 'date' }, ['minute']],
  [
    'the age of a product',
    bind('ago', field(route('products'), 'made'), { format: { type: 'relativeDate' } }),
    ['minute', 'product'],
  ],
  [
    'the place of the user',
    { type: 'deviceLocation', dataType: 'text', fieldId: 'name' },
    ['place'],
  ],
  [
    'a user of another service',
    { type: 'externalUsersId', dataType: 'number', datasourceId: 'club' },
    ['session'],
  ],
  [
    'a token of another service',
    { type: 'externalUsersToken', dataType: 'text', datasourceId: 'club' },
    ['session'],
  ],
  ['a dice', { type: 'formula', id: 'dice', parsedFormula: ['random', 1, 6] }, ['chance']],
  ['a template', ['Hi ', bind('a', field(me, 'name')), bind('b', typed)], ['letter', 'me']],
])('%s is evaluated again only by what it reads', (_, definition, expected) => {
  const { store, getters, changes } = createScreen();
  // Counts the calls that the evaluator makes. The recursion inside evaluateBinding goes to the
  // real function and isn't counted.
  const evaluate = jest.fn(evaluateBinding);
  // Else each run evaluates, to compare.
  Object.assign(globalThis, { __DEV__: false });
  // Must come after __DEV__ is set, as the evaluator looks at it once, when it is created.
  const run = createEvaluator(definition, evaluate);
  // The first run evaluates in any case, so it has to be over before the changes are measured.
  run(store.getState(), getters);

  // The changes build on each other in the order of the object: the list of product 3 grows to 3
  // and 6, then shrinks to 6. Each run also remembers the new state, so the next change is
  // measured against that and not against the start.
  const causes = Object.entries(changes).filter(([, change]) => {
    evaluate.mockClear();
    change();
    run(store.getState(), getters);
    return evaluate.mock.calls.length > 0;
  });
  // Both sides are sorted, so a case may name its changes in any order.
  expect(causes.map(([name]) => name).sort()).toEqual(expected.sort());
});

test('a list follows the related records that it is filtered by', () => {
  const { store, getters, receive } = createSituation();
  receive('orders', [{ id: 5, buyer_value: { id: 2, name: 'Ben' } }], 'list');
  const fieldId = bind('tested', field(buyer, 'name'));
  const options = { filter: { fieldId, comparator: '==', comparison: 'Ben' } } as const;
  const run = createEvaluator(bind('list', table('orders', { options })), evaluateBinding);
  expect(run(store.getState(), getters)).toHaveLength(1);
  // Renaming the buyer touches neither the order nor the fetched list. If the evaluator missed
  // this read, it would return the remembered list of one order, and the next expectation would
  // fail.
  receive('users', [{ id: 2, name: 'Bea' }]);
  expect(run(store.getState(), getters)).toHaveLength(0);
});

test('a list with the same records stays the same list', () => {
  const { store, getters, changes } = createScreen();
  const run = createEvaluator(bind('search', table('products')), evaluateBinding);
  const list = run(store.getState(), getters);
  changes.me();
  // Compares identity, not content: the change of user 1 must not produce a new array.
  expect(run(store.getState(), getters)).toBe(list);
  changes.answer();
  // The answer now holds products 3 and 6, so keeping the old list must not outlast a real change.
  expect(run(store.getState(), getters)).toHaveLength(2);
});
