import type { Binding } from '../../types';
import { evaluateBinding } from '../bindings/evaluateBinding';
import { getBindingDataType } from '../bindings/getBindingDataType';
import { isSource } from '../model/sources';
import type { EvaluationContext } from '../context';
import { evaluateCondition } from './evaluateCondition';
import { resolveComparison, resolveOptions } from './evaluateFilters';

/**
 * Whether a value meets the condition stored with a binding; one without comparator asks for a true
 * value. Nobody can tell while a side of the comparison is still to be fetched.
 */
export function getConditionValue(
  value: unknown,
  condition: Binding,
  context: EvaluationContext,
): boolean | undefined {
  const { comparator = 'true', comparatorOptions } = condition;
  const resolved = resolveComparison(condition.comparison, context, evaluateBinding);
  // Values that are joined to no text at all are nothing, not the question for an empty value.
  const isTemplate = Array.isArray(condition.comparison) && condition.comparison.some(Boolean);
  const comparison = isTemplate && resolved === '' ? null : resolved;
  if (value === undefined || comparison === undefined) return undefined;
  const options = resolveOptions(comparatorOptions, context, evaluateBinding);
  // Spaces alone are no text.
  const isTyped = isSource(condition.source) && condition.source.type === 'input';
  const isBlank = isTyped && typeof value === 'string' && !value.trim();
  return evaluateCondition(
    isBlank ? '' : value,
    comparator,
    getBindingDataType(condition),
    comparison,
    options,
  );
}
