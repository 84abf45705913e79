import { bindingTypes } from '../../platformConstants';
import type { Binding, CommonAttributes, DeviceType } from '../../types';
import { evaluateBinding } from '../bindings/evaluateBinding';
import type { EvaluationContext } from '../context';
import { getConditionValue } from './getConditionValue';

/** Whether a binding says when its object is to be seen. One without a source says nothing. */
export const isVisibilityRule = (binding: Binding | null | undefined): binding is Binding =>
  binding?.bindingType === bindingTypes.VISIBILITY && Boolean(binding.source);

/** Whether an object's visibility condition holds; nobody can tell while it waits for a record. */
export function getVisible(
  { attributes: { visibility } }: { attributes: Pick<CommonAttributes, 'visibility'> },
  context: EvaluationContext,
): boolean | undefined {
  if (!isVisibilityRule(visibility)) return true;
  return getConditionValue(visibility, context, evaluateBinding);
}

/** Whether an object is drawn on a kind of device: on all, unless it names some. */
export const getVisibleOnDevice = (
  { deviceVisibility }: Pick<CommonAttributes, 'deviceVisibility'>,
  deviceType: DeviceType,
): boolean => !deviceVisibility || deviceVisibility[deviceType] === true;
