/*
 * Checks which records of a list remain after filtering, and in which order sorting leaves them.
 * The filter tests share one situation whose store keeps the typed text and the received records
 * from test to test, so their order matters. The sort tests create a new situation for each case
 * and pass no filter. Results are compared as lists of ids, so that order counts as well as
 * membership.
 */
import type { Filter, FilterCondition, Sort, Value } from '../../types';
import { evaluateBinding } from '../bindings/evaluateBinding';
import type { StoredRecord } from '../model/StoredRecord';
import { changeValue } from '../slices/formInputs';
import { bind, createSituation, field, me, relation, row } from '../testing/evaluation';
import { getFilteredCollection } from './getFilteredCollection';

const search: Value = { type: 'input', dataType: 'text', objectId: 'search' };
const contains = (comparison: Value): FilterCondition => ({
  fieldId: 'name',
  comparator: 'contains',
  comparison,
});
const isCheap: FilterCondition = { fieldId: 'price', comparator: '<', comparison: '50' };
const buyer = relation(row('orders'), 'buyer', 'users', { dataType: 'object' });

/**
 * Record 5 has no name, which shows what filters and sorts do with a missing value. The mixed
 * capitals would upset a sort that went by case.
 */
const products = [
  { id: 1, name: 'wool scarf', price: 20 },
  { id: 2, name: 'Coat', price: 90 },
  { id: 3, name: 'Wool coat', price: 120 },
  { id: 4, name: 'belt', price: 9 },
  { id: 5, price: 30 },
];

const getIds = (records: StoredRecord[]) => records.map(({ id }) => id);

describe('filters', () => {
  // The table below has to run before anything is typed: its case of an untouched input relies on
  // the search having no value yet.
  const screen = createSituation({ userId: 1 });
  const filter = (records: StoredRecord[], condition: Filter) =>
    getIds(
      getFilteredCollection(
        records,
        { options: { filter: condition } },
        screen.getContext(),
        evaluateBinding,
      ),
    );

  // With two groups, the records of the first come before those that only the second lets in: 2
  // and 3 for "coat", then 1, 4 and 5 for the price.
  test.each<[string, Filter, number[]]>([
    ['one condition', isCheap, [1, 4, 5]],
    ['all conditions of a group', [isCheap, contains('wool')], [1]],
    ['one of two groups, the first one first', [[contains('coat')], [isCheap]], [2, 3, 1, 4, 5]],
    ['an input that nobody has touched', contains(search), [1, 2, 3, 4, 5]],
    ['a condition without a field', { id: 'a' }, [1, 2, 3, 4, 5]],
    ['no condition', [], [1, 2, 3, 4, 5]],
  ])('%s', (_, condition, expected) => {
    expect(filter(products, condition)).toEqual(expected);
  });

  test('the space that a keyboard adds to a typed word does not count', () => {
    // Untrimmed, "coat " would match nothing, since both names end right after the word.
    screen.store.dispatch(changeValue('search', 'coat '));
    expect(filter(products, contains(search))).toEqual([2, 3]);
  });

  // An emptied input holds "", unlike an untouched one, which holds nothing. The condition
  // therefore stays, and "==" with "" asks for records without a name.
  test('an emptied input compares with nothing', () => {
    screen.store.dispatch(changeValue('search', ''));
    expect(filter(products, { fieldId: 'name', comparator: '==', comparison: search })).toEqual([
      5,
    ]);
  });

  test('a field of a related record, and a list of the signed-in user', () => {
    const orders = [
      { id: 1, buyer: 2 },
      { id: 2, buyer: 3 },
      { id: 3, buyer: null },
      { id: 4, buyer: 9 },
    ];
    // Order 3 has no buyer, so the field is empty and counts as off. Order 4 has a buyer whose
    // record has not come, so it is held back.
    const isActive: FilterCondition = {
      fieldId: bind('a', field(buyer, 'blocked', 'boolean')),
      comparator: 'false',
    };
    const isStrange: FilterCondition = {
      fieldId: bind('b', {
        type: 'autosave',
        dataType: 'boolean',
        source: relation(me, 'following', 'users'),
        value: buyer,
      }),
      comparator: 'false',
    };
    screen.receive('users', [{ id: 2 }, { id: 3, blocked: true }]);
    // Of user 9 nothing is known yet, and neither is whom the user follows.
    expect(filter(orders, isActive)).toEqual([1, 3]);
    // While the user's list is unknown, no order passes, rather than all of them appearing and
    // some vanishing later.
    expect(filter(orders, isStrange)).toEqual([]);
    screen.receive('users', [{ id: 1, following_value: [{ id: 2 }] }]);
    // Only the buyer of order 1 is followed. Order 4 passes now although user 9 is still not
    // loaded: the id is enough to search the list.
    expect(filter(orders, isStrange)).toEqual([2, 3, 4]);
  });
});

// No record has a color, so that sort must leave the order alone. By place, record 2 is one degree
// of latitude from the reference and record 1 is ten, hence 2 before 1.
test.each<[string, Sort, number[]]>([
  ['texts without regard to case', { fieldId: 'name' }, [4, 2, 3, 1, 5]],
  ['the largest first, the missing last', { fieldId: 'name', direction: 'desc' }, [1, 3, 2, 4, 5]],
  ['numbers by value', { fieldId: 'price', direction: 'asc' }, [4, 1, 5, 2, 3]],
  ['equal ones as they came', { fieldId: 'color', direction: 'desc' }, [1, 2, 3, 4, 5]],
  [
    'places by distance, others before them',
    {
      fieldId: 'shop',
      type: 'location',
      reference: { source: null, fallback: { coordinates: { latitude: 50, longitude: 10 } } },
    },
    [3, 4, 5, 2, 1],
  ],
  [
    'nothing by its distance from nowhere',
    { fieldId: 'shop', type: 'location', reference: { source: null } },
    [1, 2, 3, 4, 5],
  ],
])('sorts %s', (_, sort, expected) => {
  const shops = [60, 51].map((latitude) => ({
    shop: { coordinates: { latitude, longitude: 10 } },
  }));
  // Only the first two products get a shop; for the others the index finds nothing, and spreading
  // undefined adds no property.
  const records = products.map((product, index) => ({ ...product, ...shops[index] }));
  const { getContext } = createSituation();
  const sorted = getFilteredCollection(records, { sort }, getContext(), evaluateBinding);
  expect(getIds(sorted)).toEqual(expected);
});
