/*
 * Evaluates bindings against a small store and compares their values. Most tests build a
 * situation, receive records under the key of a list or of none, and hand its context to
 * evaluateBinding. Single values are checked on a list row of an order, and lists on products
 * received for a binding. Throughout, undefined stands for something still to be fetched and null
 * for nothing there, and the expectations keep the two apart.
 */
import type { Value } from '../../types';
import type { StoredRecord } from '../model/StoredRecord';
import { changeValue } from '../slices/formInputs';
import {
  bind,
  count,
  createSituation,
  field,
  me,
  relation,
  row,
  table,
} from '../testing/evaluation';
import { evaluateBinding } from './evaluateBinding';
import { getObjectBinding } from './getObjectBinding';

/**
 * The prices add up to the 110 that the sum expects, and the scarf stands first, which is what a
 * field of the whole list tells.
 */
const products = [
  { id: 3, name: 'Scarf', price: 20 },
  { id: 4, name: 'Coat', price: 90 },
];

/** A list row of order 5, whose buyer is the signed-in user 1. */
function createRow() {
  // The friend is a text, as ids in links are, while the ids in the store are numbers.
  const params = { 'shop.orders': 5, coupon: 'SPRING', friend: '2' };
  const screen = createSituation({ userId: 1, params });
  // Has no city on purpose: the cases with a missing field, an empty text part and a condition on
  // an empty value rest on that.
  const buyer = {
    id: 1,
    email: 'ann@korve.shop',
    following_value: [{ id: 2 }],
    fits: [{ size: 36 }, { size: 38 }],
  };
  // The likes come as a count without any ids, so their number can be told only from likes_count.
  screen.receive('orders', [
    { id: 5, buyer: 1, buyer_value: buyer, lines_value: products, likes_count: 0 },
  ]);
  const { getContext, store } = screen;
  const order = store.getState().data.tables.orders?.[5] ?? null;
  // Puts the stored order in place of the row's record, so sources that start from a list item
  // find it.
  return { ...screen, getContext: () => ({ ...getContext(), getBinding: () => order }) };
}

/**
 * As an object, the relation gives the one record behind the first id; the other two relations
 * give lists.
 */
const buyer = relation(row('orders'), 'buyer', 'users', { dataType: 'object' });
const lines = relation(row('orders'), 'lines', 'products');
const following = relation(me, 'following', 'users');

// Two cases turn on ids: the buyer is user 1 and the followed ids are [2], so the toggle is false,
// while the friend "2" matches after conversion to a number. In the text with conditions, the
// first part drops out because the user is there, and the second stays because the city is empty,
// which leaves "Scarf".
test.each<[string, Value, unknown]>([
  ['a field of the signed-in user', field(me, 'email'), 'ann@korve.shop'],
  ['a field that the record lacks', field(me, 'city'), null],
  ['what stands at a position in a list', field(me, 'fits.1.size'), 38],
  ['a field of a related record', field(buyer, 'email'), 'ann@korve.shop'],
  ['the ids two relations away', count(relation(buyer, 'following', 'users')), 1],
  ['the first record of a list', field(lines, 'name'), 'Scarf'],
  ['a count that came without its records', count(relation(row('orders'), 'likes', 'users')), 0],
  ['a sum', { type: 'sum', dataType: 'number', fieldId: 'price', source: lines }, 110],
  [
    'nothing of a record that is picked in an unknown way',
    field({ ...me, selector: { type: 'OF_A_LATER_VERSION' as 'CREATED_OBJECT' } }, 'email'),
    null,
  ],
  ['a route parameter', { type: 'param', dataType: 'text', paramId: 'coupon' }, 'SPRING'],
  [
    'a field of a record of which only the id is told',
    field({ type: 'param', dataType: 'text', paramId: 'shop.orders', tableId: 'orders' }, 'buyer'),
    1,
  ],
  [
    'whether a list holds a record',
    { type: 'autosave', dataType: 'boolean', source: following, value: buyer },
    false,
  ],
  [
    'whether a list holds the record that a link names, by a text',
    {
      type: 'autosave',
      dataType: 'boolean',
      source: following,
      value: { type: 'param', dataType: 'text', paramId: 'friend' },
    },
    true,
  ],
  [
    'a text, without its empty parts',
    ['To ', bind('a', field(buyer, 'email')), bind('b', field(me, 'city')), ': '],
    'To ann@korve.shop: ',
  ],
  [
    'a zero in a text',
    ['Likes: ', bind('a', count(relation(row('orders'), 'likes', 'users')))],
    'Likes: 0',
  ],
  [
    'one text in place of another that is missing',
    [
      bind('a', field(me, 'email'), { options: { onlyIf: bind('b', me, { comparator: '==' }) } }),
      bind('c', field(lines, 'name'), {
        options: { onlyIf: bind('d', field(me, 'city'), { comparator: '==' }) },
      }),
    ],
    'Scarf',
  ],
  [
    'a number with its format',
    bind('a', field(lines, 'price'), { format: { type: 'currency' } }),
    '$20.00',
  ],
])('%s', (_, value, expected) => {
  expect(evaluateBinding(value, createRow().getContext())).toEqual(expected);
});

test('nothing is told from not fetched yet', () => {
  const guest = createSituation();
  const user = createSituation({ userId: 1 });
  // Gives a pair: the value for a guest, then the value for user 1, whose record hasn't been
  // fetched at first.
  const evaluate = (value: Value) =>
    [guest, user].map(({ getContext }) => evaluateBinding(value, getContext()));

  expect(evaluate(field(me, 'email'))).toEqual([null, undefined]);
  // The id of the signed-in user is known before the record is.
  expect(evaluate(field(me, 'id'))).toEqual([null, 1]);
  // While the city is unknown the condition can't be decided, so the text is undefined. For the
  // guest the condition fails, and the text is null.
  const onlyIf = bind('city', field(me, 'city'), { comparator: '!=' });
  expect(evaluate(bind('text', 'Hello', { options: { onlyIf } }))).toEqual([null, undefined]);
  expect(evaluate(bind('list', following))).toEqual([null, undefined]);
  // A table's list hangs on no record, so even for a guest it is still to be fetched.
  expect(evaluate(bind('list', table('products')))).toEqual([undefined, undefined]);

  // The record is there, but came without this relation.
  user.receive('users', [{ id: 1, email: 'ann@korve.shop' }]);
  // A missing relation counts as not fetched, a missing plain field as empty.
  expect(evaluate(following)).toEqual([null, undefined]);
  expect(evaluate(field(me, 'city'))).toEqual([null, null]);

  // Only the ids of the related records are known.
  user.receive('users', [{ id: 1, following: [2] }]);
  // The list needs the record of user 2, which the store lacks, whereas the count needs the ids
  // alone.
  expect(evaluate(following)).toEqual([null, undefined]);
  expect(evaluate(count(following))).toEqual([null, 1]);
});

describe('a list that was fetched for a binding', () => {
  const screen = createSituation();
  const source = table('products', {
    sort: { fieldId: 'name' },
    options: { filter: { fieldId: 'price', comparator: '<', comparison: '100' }, limit: '2' },
  });
  // The price of 100 fails the filter. Sorted by name without regard to case, the rest is belt,
  // Coat, Scarf, and the limit cuts off the scarf.
  screen.receive(
    'products',
    [...products, { id: 6, name: 'belt', price: 9 }, { id: 7, price: 100 }],
    'list',
  );

  test('is filtered, sorted and cut on the device', () => {
    const names = evaluateBinding(bind('list', source), screen.getContext());
    expect(names).toMatchObject([{ name: 'belt' }, { name: 'Coat' }]);
  });

  test('keeps the order in which its pages came', () => {
    const screen = createSituation();
    // Two groups of one condition each: a name passes if it contains either word.
    const isFound = ['Coat', 'Scarf'].map((comparison) => [
      { fieldId: 'name', comparator: 'contains' as const, comparison },
    ]);
    const search = table('products', {
      options: { filter: isFound },
      sort: { fieldId: 'price', direction: 'asc' },
    });
    const getIds = () =>
      (evaluateBinding(bind('found', search), screen.getContext()) as StoredRecord[]).map(
        ({ id }) => id,
      );
    screen.receive('products', [products[0]!, { id: 5, name: 'Belt' }], 'found', 0);
    expect(getIds()).toEqual([3]);
    // The second page starts at position 2. Sorting by price would give 6, 3, 4 for the prices 5,
    // 20 and 90; the expected order is that of arrival, without the belt, which the search doesn't
    // match.
    screen.receive('products', [products[1]!, { id: 6, name: 'Coat', price: 5 }], 'found', 2);
    expect(getIds()).toEqual([3, 4, 6]);
  });

  test('belongs to the object that shows it', () => {
    // The products were received under "list", the id of the object, so the binding's own id
    // "other" must not be used to find them.
    const dataBinding = bind('other', source);
    expect(getObjectBinding({ id: 'list', dataBinding }, screen.getContext())).toHaveLength(2);
  });

  test('may hold what the service has summed up itself', () => {
    // The single row carries the total of the service; counting rows would give 1.
    screen.receive('products', [{ id: 'count_all', products_count: 5000 }], 'all');
    expect(evaluateBinding(bind('all', count(table('products'))), screen.getContext())).toBe(5000);
  });
});

test('the time is exact for actions, and else stays the same for a minute', () => {
  // The clock stands still at half past a minute, so both evaluations see the same instant and
  // differ only in whether the seconds are cut off.
  jest.useFakeTimers({ now: new Date('2026-05-20T12:00:30.500Z') });
  const { getContext } = createSituation();
  const now: Value = { type: 'dateTime', dataType: 'date', options: { offset: 2 } };
  const exact = evaluateBinding(now, { ...getContext(), isAction: true });
  expect([evaluateBinding(now, getContext()), exact]).toEqual([
    '2026-05-22T12:00:00.000Z',
    '2026-05-22T12:00:30.500Z',
  ]);
  jest.useRealTimers();
});

test('inputs of a row are told apart by its record', () => {
  const { store, getContext } = createSituation({ row: { id: 5 } });
  // The key joins the id of the row's record and the name of the input.
  store.dispatch(changeValue('5.note', 'Gift'));
  const note = (objectId: string | string[]): Value => ({
    type: 'input',
    dataType: 'text',
    objectId,
  });

  // An id given as a path, with the list first, is looked up under the record's key "5.note". A
  // plain id is looked up as it stands, where nothing was typed.
  expect(evaluateBinding(note(['list', 'note']), getContext())).toBe('Gift');
  expect(evaluateBinding(note('note'), getContext())).toBeNull();
});

test('a picture of a template with a gap is the placeholder', () => {
  // Nobody is signed in, so the photo is null and the template has a gap.
  const { getContext } = createSituation();
  const getPicture = (placeholderImageEnabled: boolean) =>
    evaluateBinding(
      {
        type: 'imageBinding',
        imageType: 'dynamic',
        binding: bind('a', ['http://photos/', bind('b', field(me, 'photo')), '.jpg']),
        options: { placeholderImageEnabled, placeholderImage: 'gap.png' },
      },
      getContext(),
    );
  // Without the placeholder the remaining parts are joined around the gap.
  expect([getPicture(true), getPicture(false)]).toEqual(['assets/gap.png', 'http://photos/.jpg']);
});
