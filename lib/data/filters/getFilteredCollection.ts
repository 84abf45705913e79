import type { Evaluate } from '../bindings/Evaluate';
import type { ListSource } from '../model/sources';
import type { EvaluationContext } from '../context';
import type { StoredRecord } from '../model/StoredRecord';
import { applyFilter } from './applyFilter';
import { applySort } from './applySort';

const applyLimit = (records: StoredRecord[], limit: string | null | undefined) =>
  limit ? records.slice(0, Number(limit)) : records;

function keepOrder(records: StoredRecord[], passed: StoredRecord[]): StoredRecord[] {
  const kept = new Set(passed);
  return records.filter((record) => kept.has(record));
}

/**
 * The records that a list source asks for: filtered, then sorted, then cut to its limit. Those that are
 * ordered already keep their places: further pages put nothing above what has been passed.
 */
export function getFilteredCollection(
  records: StoredRecord[],
  { options = {}, sort }: Pick<ListSource, 'options' | 'sort'>,
  context: EvaluationContext,
  evaluate: Evaluate,
  isOrdered = false,
): StoredRecord[] {
  const passed = applyFilter(records, options.filter, context, evaluate);
  const sorted = isOrdered
    ? keepOrder(records, passed)
    : applySort(passed, sort, context, evaluate);
  return applyLimit(sorted, options.limit);
}
