/*
 * Checks which part of a list's filter goes to the database service, and in what form. The
 * conditions at the top feed two tables: one decodes the built text and compares its groups, the
 * other expects an empty text. Groups are alternatives, while the conditions within a group must
 * all hold, and this decides what may be left out. The last test covers query parameters.
 */
import { decode } from 'js-base64';
import type { Filter, FilterCondition, Source } from '../../types';
import { bind, createSituation, field, me, relation, row } from '../testing/evaluation';
import { evaluateBinding } from '../bindings/evaluateBinding';
import { buildColumnFilter, getAPIFilter } from './buildColumnFilter';

const { getContext } = createSituation({ userId: 1 });
const isCheap: FilterCondition = { fieldId: 'price', comparator: '<', comparison: '50' };
/**
 * Nobody gives this input a value here, so the comparison evaluates to nothing and evaluateFilters
 * drops the condition.
 */
const untouched: FilterCondition = {
  fieldId: 'name',
  comparator: 'contains',
  comparison: { type: 'input', dataType: 'text', objectId: 'search' },
};
const order = relation(row('products'), 'order', 'orders', { dataType: 'object' });
const likes = relation(row('products'), 'likes', 'users');

const isLiked: FilterCondition = {
  fieldId: bind('a', likes),
  comparator: 'listContains',
  comparison: me,
};

/**
 * The list is two relations away from the row, one more than getConditionField accepts, so this
 * condition is not sent.
 */
const isFollowed: FilterCondition = {
  ...isLiked,
  fieldId: bind('b', relation(likes, 'following', 'users')),
};

/**
 * The person must be the row itself or a record it belongs to; getMembership then sends "id" or
 * the name of that relation.
 */
const isNotBlocked = (person: Source): FilterCondition => ({
  fieldId: bind('c', {
    type: 'autosave',
    dataType: 'boolean',
    source: relation(me, 'blocked', 'users'),
    value: person,
  }),
  comparator: 'false',
});

const owner = relation(row('products'), 'owner', 'users', {
  type: 'belongsToRelation',
  dataType: 'object',
});

const sent = { field: 'price', value: '50', type: '<' };

// Dropping one condition of a group only lets more records through, so [isCheap, isFollowed] may
// go out as the price alone. Equal groups are recognised by their JSON text. The radius is 5 ×
// 1.609344 = 8.04672 kilometres.
test.each<[string, Filter, unknown]>([
  ['a condition', isCheap, [[sent]]],
  ['what the service can test of a group', [isCheap, isFollowed], [[sent]]],
  [
    'a search among the related records of a row',
    [[isCheap], [isLiked]],
    [[sent], [{ field: 'likes', value: 1, type: 'listContains' }]],
  ],
  [
    'whether the row, or what it belongs to, is in a relation of the user',
    [isNotBlocked(row('users')), isNotBlocked(owner)],
    [
      ['id', 'owner'].map((field) => ({
        field,
        among: 'users.1.blocked',
        value: 'false',
        type: 'false',
      })),
    ],
  ],
  ['equal groups once', [[isCheap], [isCheap]], [[sent]]],
  ['only groups with a condition left', [[untouched], [untouched, isCheap]], [[sent]]],
  [
    'a record by its id',
    { fieldId: 'owner', comparator: '==', comparison: me },
    [[{ field: 'owner', value: 1, type: '==' }]],
  ],
  [
    'an empty comparison',
    { fieldId: 'name', comparator: '!=' },
    [[{ field: 'name', value: '', type: '!=' }]],
  ],
  [
    'a field of a related record',
    { fieldId: bind('a', field(order, 'completed', 'boolean')), comparator: 'false' },
    [
      [
        {
          value: 'false',
          type: 'false',
          field: {
            targetTable: 'orders',
            mainFieldId: 'order',
            id: 'completed',
            dataType: 'boolean',
          },
        },
      ],
    ],
  ],
  [
    'a radius in kilometres',
    {
      fieldId: 'place',
      comparator: 'distanceLessThan',
      comparison: 'x',
      comparatorOptions: { radius: '5', unit: 'miles' },
    },
    [
      [
        {
          field: 'place',
          options: { radiusKms: 8.04672 },
          value: 'x',
          type: 'distanceLessThan',
        },
      ],
    ],
  ],
])('sends %s', (_, filter, expected) => {
  // A switch condition without membership has an undefined `among`, which JSON leaves out.
  expect(JSON.parse(decode(buildColumnFilter(filter, getContext(), evaluateBinding)))).toEqual(
    expected,
  );
});

// In the last row the price must not be sent alone: the service would hold back a product at 90
// that passes by the isFollowed group.
test.each<[string, Filter | undefined]>([
  ['no filter', undefined],
  ['an input that nobody has touched', untouched],
  ['a list further off, which only the device can search', isFollowed],
  ['a group that only the device can test beside another', [[isCheap], [isFollowed]]],
])('sends nothing for %s', (_, filter) => {
  expect(buildColumnFilter(filter, getContext(), evaluateBinding)).toBe('');
});

test('query parameters are sent by name', () => {
  // The second parameter has no value and goes out as an empty text; the third has no name and is
  // dropped.
  const parameters = [{ name: 'user', value: field(me, 'id') }, { name: 'page' }, { value: 'x' }];
  expect(decode(getAPIFilter(parameters, getContext(), evaluateBinding))).toBe(
    '{"user":1,"page":""}',
  );
  // Absent parameters give no text at all, whereas an empty list would be encoded as {}.
  expect(getAPIFilter(undefined, getContext(), evaluateBinding)).toBe('');
});
