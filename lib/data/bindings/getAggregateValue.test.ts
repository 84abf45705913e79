/*
 * Checks the aggregates over records picked by index from one list, and a result that the service
 * has already computed.
 */
import type { AggregateSource } from '../../types';
import { getAggregateValue } from './getAggregateValue';

/**
 * Only 5, 1 and 3 are numbers, so the sum is 9 and the average 9 / 3 = 3, while the count takes
 * all five.
 */
const prices = [5, 1, '7', null, 3].map((price, id) => ({ id, price }));

test.each<[AggregateSource['type'], number[], unknown]>([
  ['count', [0, 1, 2, 3, 4], 5],
  ['count', [], 0],
  ['sum', [0, 1, 2, 3, 4], 9],
  ['avg', [0, 1, 2, 3, 4], 3],
  ['min', [0, 1, 4], 1],
  ['max', [0, 1, 4], 5],
  ['minMax', [0, 1, 4], [1, 5]],
  ['minMax', [4, 4], [3]],
  ['sum', [2, 3], null],
  ['avg', [], null],
])('%s of the records %j', (type, ids, expected) => {
  const list = ids.map((id) => prices[id]);
  expect(getAggregateValue(list, { type, fieldId: 'price' })).toEqual(expected);
});

test('a result of the service stands for the records', () => {
  const _meta = { datasourceId: 'shop', tableId: 'products', id: 'sum_total' };
  // The row is found by type and binding id, its value under table id and type.
  const rows = [{ id: 'sum_other' }, { id: 'sum_total', products_sum: 42, _meta }];
  expect(getAggregateValue(rows, { type: 'sum', fieldId: 'price' }, 'total')).toBe(42);
});
