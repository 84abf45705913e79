import type { DataType, Filter, FilterCondition } from '../../types';
import type { Evaluate } from '../bindings/Evaluate';
import { getBindingDataType } from '../bindings/getBindingDataType';
import type { EvaluationContext } from '../context';
import type { StoredRecord } from '../model/StoredRecord';
import { evaluateCondition } from './evaluateCondition';
import { evaluateFilters, type ResolvedCondition } from './evaluateFilters';

/** The type of what a condition tests: a field that the schema does not list counts as a text. */
export function getDataType(
  fieldId: NonNullable<FilterCondition['fieldId']>,
  [first]: StoredRecord[],
  { getDatasources }: Pick<EvaluationContext, 'getDatasources'>,
): DataType | null {
  if (typeof fieldId !== 'string') return getBindingDataType(fieldId);
  if (!first) return null;
  const { datasourceId = '', tableId = '' } = first._meta ?? {};
  const datasource = getDatasources()[datasourceId];
  const field =
    datasource?.type === 'plimb-backend' ? datasource.tables[tableId]?.fields[fieldId] : undefined;
  if (typeof field?.type !== 'object') return field?.type ?? 'text';
  return field.type.type === 'belongsTo' ? 'object' : 'list';
}

/** Whether a record passes a condition. All that is the same for every record is done before. */
function createTest(
  { fieldId, comparator, comparison, options }: ResolvedCondition,
  records: StoredRecord[],
  context: EvaluationContext,
  evaluate: Evaluate,
): (record: StoredRecord) => boolean {
  const dataType = getDataType(fieldId, records, context);
  const passes = (value: unknown) =>
    evaluateCondition(value, comparator, dataType, comparison, options);
  if (typeof fieldId === 'string') return (record) => passes(record[fieldId]);

  // Whatever list the field's binding names, it means the record under test.
  let tested: StoredRecord | null = null;
  const rowContext: EvaluationContext = { ...context, getBinding: () => tested };
  const { source } = fieldId;
  return (record) => {
    tested = record;
    const value = evaluate(source, rowContext);
    // What is still to be fetched is neither passed nor failed: the record waits for it.
    return value !== undefined && passes(value);
  };
}

/** The records that pass all conditions of a group; those of the first group come first. */
export function applyFilter(
  records: StoredRecord[],
  filter: Filter | undefined,
  context: EvaluationContext,
  evaluate: Evaluate,
): StoredRecord[] {
  const groups = evaluateFilters(filter, context, evaluate);
  if (groups.length === 0) return records;
  const passed = groups.map((conditions) =>
    conditions.reduce(
      (left, condition) => left.filter(createTest(condition, records, context, evaluate)),
      records,
    ),
  );
  return passed.reduce((found, more) => [...new Set([...found, ...more])]);
}
