import type { Comparator, Filter, FilterCondition, Value } from '../../types';
import type { Evaluate } from '../bindings/Evaluate';
import type { EvaluationContext } from '../context';
import { isBinding, isSource, nameComparison } from '../model/sources';
import type { ConditionOptions } from './evaluateCondition';

/** A condition whose comparison has been evaluated: "" where none is stored. */
export interface ResolvedCondition {
  fieldId: NonNullable<FilterCondition['fieldId']>;
  comparator: Comparator;
  comparison: unknown;
  comparison2: unknown;
  options: ConditionOptions;
}

/** A filter's groups: it may be stored as one condition, or as one group. */
export function getGroups(filter: Filter): FilterCondition[][] {
  if (!Array.isArray(filter)) return [[filter]];
  return filter.every(Array.isArray)
    ? (filter as FilterCondition[][])
    : [filter as FilterCondition[]];
}

const isTyped = (value: unknown): boolean => {
  if (Array.isArray(value)) return value.some(isTyped);
  return isBinding(value) ? isTyped(value.source) : isSource(value) && value.type === 'input';
};

/** Whether a filter goes by what the user types. */
export const isSearch = (filter: Filter = []): boolean =>
  getGroups(filter).some((group) => group.some(({ comparison }) => isTyped(comparison)));

/** A phone's keyboard puts a space behind each suggested word: in a comparison it does not count. */
export const trimTyped = (value: unknown, source: unknown): unknown =>
  typeof value === 'string' && isTyped(source) ? value.trim() : value;

/** The stored comparison of a condition, evaluated; "" where none is stored. */
export const resolveComparison = (
  comparison: Value | undefined,
  context: EvaluationContext,
  evaluate: Evaluate,
): unknown =>
  (comparison ?? '') === ''
    ? ''
    : trimTyped(evaluate(nameComparison(comparison), context), comparison);

export const resolveOptions = (
  options: Record<string, Value> | undefined,
  context: EvaluationContext,
  evaluate: Evaluate,
): ConditionOptions =>
  Object.fromEntries(
    Object.entries(options ?? {}).map(([name, value]) => [name, evaluate(value, context)]),
  );

/**
 * The groups of a filter, ready to be applied or sent. A condition that names no field drops out, and
 * so does one whose comparison gives nothing, such as an input that nobody has touched.
 */
export const evaluateFilters = (
  filter: Filter | undefined,
  context: EvaluationContext,
  evaluate: Evaluate,
): ResolvedCondition[][] =>
  getGroups(filter ?? []).map((group) =>
    group.flatMap(({ fieldId, comparator, comparison, comparison2, comparatorOptions }) => {
      if (!fieldId || !comparator) return [];
      const value = resolveComparison(comparison, context, evaluate);
      if (value === undefined || value === null) return [];
      return {
        fieldId,
        comparator,
        comparison: value,
        comparison2: evaluate(comparison2, context),
        options: resolveOptions(comparatorOptions, context, evaluate),
      };
    }),
  );
