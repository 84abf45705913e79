import type { Binding } from '../../types';
import type { Evaluate } from '../bindings/Evaluate';
import { getBindingDataType } from '../bindings/getBindingDataType';
import type { EvaluationContext } from '../context';
import { evaluateCondition } from './evaluateCondition';
import { resolveComparison, resolveOptions, trimTyped } from './evaluateFilters';

/**
 * Whether a binding's value meets the condition stored with it; one without comparator asks for a true
 * value. Nobody can tell while a side of the comparison is still to be fetched.
 */
export function getConditionValue(
  condition: Binding,
  context: EvaluationContext,
  evaluate: Evaluate,
): boolean | undefined {
  const { comparator = 'true', comparatorOptions } = condition;
  const value = evaluate(condition, context);
  const resolved = resolveComparison(condition.comparison, context, evaluate);
  // Values that are joined to no text at all are nothing, not the question for an empty value.
  const isTemplate = Array.isArray(condition.comparison) && condition.comparison.some(Boolean);
  const comparison = isTemplate && resolved === '' ? null : resolved;
  if (value === undefined || comparison === undefined) return undefined;
  const options = resolveOptions(comparatorOptions, context, evaluate);
  return evaluateCondition(
    trimTyped(value, condition.source),
    comparator,
    getBindingDataType(condition),
    comparison,
    options,
  );
}
