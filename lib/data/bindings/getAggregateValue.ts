import type { AggregateSource } from '../../types';
import type { StoredRecord } from '../model/StoredRecord';
import { getFieldValue } from './getRecord';

const getSum = (numbers: number[]) => numbers.reduce((sum, number) => sum + number, 0);

// A spread would overflow the stack on long lists.
const getMin = (numbers: number[]) => numbers.reduce((a, b) => Math.min(a, b));
const getMax = (numbers: number[]) => numbers.reduce((a, b) => Math.max(a, b));

const aggregates: Record<
  Exclude<AggregateSource['type'], 'count'>,
  (numbers: number[]) => number | number[]
> = {
  sum: getSum,
  avg: (numbers) => getSum(numbers) / numbers.length,
  min: getMin,
  max: getMax,
  minMax: (numbers) => [...new Set([getMin(numbers), getMax(numbers)])],
};

/** The service's own result for a binding: a row that it answers in place of the records. */
function getServiceResult(list: StoredRecord[], type: string, bindingId: string) {
  const names = [`${type}_${bindingId}`, type === 'count' && 'count'];
  const row = list.find(({ id }) => names.includes(String(id)));
  return row?.[`${row._meta?.tableId}_${type}`];
}

/**
 * The count of a list, or what its numbers in a field come to: null without any number. A list that
 * is a number has been counted already.
 */
export function getAggregateValue(
  list: unknown,
  { type, fieldId = '' }: Pick<AggregateSource, 'type' | 'fieldId'>,
  bindingId?: string,
): unknown {
  if (typeof list === 'number') return list;
  if (!Array.isArray(list)) return null;
  const result = bindingId ? getServiceResult(list, type, bindingId) : undefined;
  if (result !== undefined) return result;
  if (type === 'count') return list.length;

  const numbers = list
    .map((record) => getFieldValue(record, fieldId))
    .filter((value) => typeof value === 'number');
  return numbers.length > 0 ? aggregates[type](numbers) : null;
}
