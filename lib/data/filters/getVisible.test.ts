/*
 * Checks when an object with a visibility rule is shown, hidden, or still undecided, which
 * getVisible reports as undefined. The first table compares a guest with a signed-in user, before
 * and after the data has come. The later tests use rules that count records: they take the request
 * from getDependencies, answer it through receive, and evaluate the rule again. An answer must
 * belong to the request that the rule makes at that moment, so the order of typing, asking and
 * answering matters.
 */
import type { Binding, Filter, Source } from '../../types';
import { getDependencies } from '../dependencies/getDependencies';
import { createEvaluator } from '../bindings/createEvaluator';
import { changeValue } from '../slices/formInputs';
import {
  bind,
  count,
  createSituation,
  field,
  me,
  relation,
  route,
  table,
} from '../testing/evaluation';
import { getVisible } from './getVisible';

const params = { 'shop.orders': 5, 'shop.users': 2 };
const author = field(relation(route('orders'), 'buyer', 'users', { dataType: 'object' }), 'email');
const following = relation(me, 'following', 'users');
const toggle: Binding['source'] = {
  type: 'autosave',
  dataType: 'boolean',
  source: following,
  value: route('users'),
};
const EMAIL = 'ann@korve.shop';

/** Whether an object is seen by a guest, before anything has come, and once all has. */
function see(source: Binding['source'], condition: Partial<Binding>): (boolean | undefined)[] {
  // The condition is spread last, so a case can replace the binding type, as the one with
  // libraryProp does.
  const visibility = bind('own', source, { bindingType: 'visibility', ...condition });
  const guest = createSituation({ params });
  const user = createSituation({ userId: 1, params });
  const isVisible = ({ getContext }: typeof user) =>
    getVisible({ attributes: { visibility } }, getContext());

  // This has to be read before the loop below fills the store, or the undecided state would be
  // missed.
  const early = isVisible(user);
  for (const { receive } of [guest, user]) {
    // The buyer is embedded in the order and is user 1 too. The email and the followed users come
    // from here, as the rows received below hold nothing but ids.
    receive('orders', [
      { id: 5, seller: null, buyer_value: { id: 1, email: EMAIL, following_value: [{ id: 2 }] } },
    ]);
  }
  user.receive('users', [{ id: 1 }, { id: 2 }], 'own');
  return [isVisible(guest), early, isVisible(user)];
}

// Each expectation lists the guest, the user before the data, and the user after it. In the second
// case the seller is null and the joined comparison is empty; it must count as nothing, or "=="
// would find two empty values equal and show the control. A guest has no list of followed users,
// and both list comparators need one, so neither "Follow" nor "Following" appears.
test.each<[string, Binding['source'], Partial<Binding>, (boolean | undefined)[]]>([
  [
    "the author's own controls",
    field(me, 'email'),
    { comparator: '==', comparison: author },
    [false, undefined, true],
  ],
  [
    'an author-only control of a record without an author',
    field(route('orders'), 'seller'),
    { comparator: '==', comparison: ['', bind('mine', field(me, 'nickname'))] },
    [false, undefined, false],
  ],
  [
    "everybody else's controls",
    author,
    { comparator: '!=', comparison: field(me, 'email') },
    [true, undefined, false],
  ],
  ['a hint to log in', field(me, 'email'), { comparator: '==' }, [true, undefined, false]],
  [
    '"Following"',
    following,
    { comparator: 'listContains', comparison: route('users') },
    [false, undefined, true],
  ],
  [
    '"Follow"',
    following,
    { comparator: 'listNotContains', comparison: route('users') },
    [false, undefined, false],
  ],
  ['what a blocked user wrote', toggle, { comparator: 'false' }, [true, undefined, false]],
  [
    'an object with another kind of binding',
    null,
    { bindingType: 'libraryProp' },
    [true, true, true],
  ],
])('%s', (_, source, condition, expected) => {
  expect(see(source, condition)).toEqual(expected);
});

test('a notice that nothing was found waits for the answer to what is typed now', () => {
  const typed: Source = { type: 'input', dataType: 'text', objectId: 'search' };
  const found = table('products', {
    options: { filter: { fieldId: 'name', comparator: 'contains', comparison: typed } },
  });
  const visibility = bind('own', count(found), {
    bindingType: 'visibility',
    comparator: '==',
    comparison: 0,
  });
  const { store, getters, getContext, receive } = createSituation();
  // One evaluator serves all the steps, so it has to notice by itself that the store has changed.
  const isVisible = createEvaluator({ attributes: { visibility } }, getVisible);
  const see = () => isVisible(store.getState(), getters);
  const type = (text: string) => store.dispatch(changeValue('search', text));
  const answer = (rows: object[]) => {
    // The request is built at the time of the answer and so carries the text typed last; calling
    // this before typing would answer the previous search.
    const [request] = getDependencies(
      { dataBindings: { own: visibility }, actions: {} },
      getContext(),
    );
    receive('products', rows, request);
  };

  type('kilt');
  answer([]);
  expect(see()).toBe(true);
  type('boots');
  // The empty answer for "kilt" must not count for "boots", or the notice would flash up while the
  // new search is under way.
  expect(see()).toBeUndefined();
  answer([{ id: 1, name: 'Ankle Boots' }]);
  // The name contains "boots" without regard to case, so the count is 1 and no longer equals 0.
  expect(see()).toBe(false);
  type('coat');
  expect(see()).toBeUndefined();
  answer([]);
  expect(see()).toBe(true);
});

test('a rule that counts by the clock still holds a minute later', () => {
  // The clock now moves only when told to, so exactly one minute passes between the request and
  // the check.
  jest.useFakeTimers();
  const comparison: Source = { type: 'dateTime', dataType: 'date' };
  const filter: Filter = { fieldId: 'created_at', comparator: '<', comparison };
  const source = count(table('products', { options: { filter } }));
  const visibility = bind('own', source, {
    bindingType: 'visibility',
    comparator: '==',
    comparison: 1,
  });
  const { getContext, receive } = createSituation();
  const bound = { dataBindings: { own: visibility }, actions: {} };
  receive(
    'products',
    [{ id: 1, created_at: '2020-01-01' }],
    getDependencies(bound, getContext())[0],
  );
  // The comparison now gives a later time than the one the request was made with. The answer
  // received then must still serve, or the rule would fall back to undecided.
  jest.advanceTimersByTime(60_000);
  expect(getVisible({ attributes: { visibility } }, getContext())).toBe(true);
  // The tests that follow in this process need the real clock again.
  jest.useRealTimers();
});

test('a rule that compares with the number of records in a table holds once they are there', () => {
  // Here the bound value is the constant 2 and the comparison has to be fetched, so
  // getDependencies must find the request on that side of the rule.
  const visibility = bind('own', 2, {
    bindingType: 'visibility',
    comparator: '==',
    comparison: count(table('products')),
  });
  const { store, getters, getContext, receive } = createSituation();
  const isVisible = createEvaluator({ attributes: { visibility } }, getVisible);
  expect(isVisible(store.getState(), getters)).toBeUndefined();

  const [request] = getDependencies(
    { dataBindings: { own: visibility }, actions: {} },
    getContext(),
  );
  receive('products', [{ id: 1 }, { id: 2 }], request);
  expect(isVisible(store.getState(), getters)).toBe(true);
  // A new answer to the same request replaces the count: one record now, not the two from before.
  receive('products', [{ id: 1 }], request);
  expect(isVisible(store.getState(), getters)).toBe(false);
});
