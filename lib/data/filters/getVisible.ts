import { bindingTypes } from '../../platformConstants';
import type { CommonAttributes } from '../../types';
import { evaluateBinding } from '../bindings/evaluateBinding';
import type { EvaluationContext } from '../context';
import { getConditionValue } from './getConditionValue';

/** Whether an object's visibility condition holds; nobody can tell while it waits for a record. */
export function getVisible(
  { attributes: { visibility } }: { attributes: Pick<CommonAttributes, 'visibility'> },
  context: EvaluationContext,
): boolean | undefined {
  if (visibility?.bindingType !== bindingTypes.VISIBILITY) return true;
  return getConditionValue(evaluateBinding(visibility, context), visibility, context);
}
