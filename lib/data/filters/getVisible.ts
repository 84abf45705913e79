import { bindingTypes } from '../../platformConstants';
import type { CommonAttributes } from '../../types';
import { evaluateBinding } from '../bindings/evaluateBinding';
import type { EvaluationContext } from '../context';
import { getConditionValue } from './getConditionValue';

/**
 * Whether an object's visibility condition holds. An object with a condition on something still to be
 * fetched stays hidden, so that it never shows for a moment by mistake.
 */
export function getVisible(
  { attributes: { visibility } }: { attributes: Pick<CommonAttributes, 'visibility'> },
  context: EvaluationContext,
): boolean {
  if (visibility?.bindingType !== bindingTypes.VISIBILITY) return true;
  return getConditionValue(evaluateBinding(visibility, context), visibility, context);
}
