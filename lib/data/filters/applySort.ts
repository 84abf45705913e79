import type { Sort } from '../../types';
import type { Evaluate } from '../bindings/Evaluate';
import { getCoordinates, kilometersBetweenLocations } from '../bindings/distances';
import type { EvaluationContext } from '../context';
import type { StoredRecord } from '../model/StoredRecord';
import { empty } from './evaluateCondition';

/** The point that a sort by distance measures from, if there is one. */
export function getReferencePoint(
  { type, reference }: Sort,
  context: EvaluationContext,
  evaluate: Evaluate,
) {
  if (type !== 'location' || !reference) return undefined;
  return getCoordinates(evaluate(reference.source, context) ?? reference.fallback);
}

/** Numbers before texts, so that a mixed field has an order too. */
function compare(a: unknown, b: unknown): number {
  if (typeof a !== typeof b) return typeof a < typeof b ? -1 : 1;
  return a === b ? 0 : (a as string) > (b as string) ? 1 : -1;
}

/**
 * A new list in order: texts without regard to case, places by distance. Records without a value come
 * last in either direction, and equal ones keep the order that they came in.
 */
export function applySort(
  records: StoredRecord[],
  sort: Sort | null | undefined,
  context: EvaluationContext,
  evaluate: Evaluate,
): StoredRecord[] {
  if (!sort) return records;
  const from = getReferencePoint(sort, context, evaluate);
  if (sort.type === 'location' && !from) return records;
  const getKey = (record: StoredRecord): unknown => {
    const value = record[sort.fieldId];
    if (from) {
      const to = getCoordinates(value);
      return to ? kilometersBetweenLocations(from, to) : -1;
    }
    return typeof value === 'string' ? value.toLowerCase() : value;
  };

  const sign = sort.direction === 'desc' ? -1 : 1;
  return records
    .map((record) => ({ record, key: getKey(record) }))
    .sort((a, b) =>
      empty(a.key) || empty(b.key)
        ? Number(empty(a.key)) - Number(empty(b.key))
        : sign * compare(a.key, b.key),
    )
    .map(({ record }) => record);
}
