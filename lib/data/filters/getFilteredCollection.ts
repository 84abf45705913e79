import type { Evaluate } from '../bindings/Evaluate';
import type { ListSource } from '../model/sources';
import type { EvaluationContext, StoredRecord } from '../context';
import { applyFilter } from './applyFilter';
import { applySort } from './applySort';

const applyLimit = (records: StoredRecord[], limit: string | null | undefined) =>
  limit ? records.slice(0, Number(limit)) : records;

/** The records that a list source asks for: filtered, then sorted, then cut to its limit. */
export function getFilteredCollection(
  records: StoredRecord[],
  { options = {}, sort }: Pick<ListSource, 'options' | 'sort'>,
  context: EvaluationContext,
  evaluate: Evaluate,
): StoredRecord[] {
  const sorted = applySort(
    applyFilter(records, options.filter, context, evaluate),
    sort,
    context,
    evaluate,
  );
  return applyLimit(sorted, options.limit);
}
