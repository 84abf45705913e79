import type { Action, Condition, FieldWrite, Value } from '../../types';
import { evaluateBinding } from '../bindings/evaluateBinding';
import { getActionSourceValue, type ActionValue } from '../bindings/getActionSourceValue';
import type { EvaluationContext } from '../context';
import { getConditionValue } from '../filters/getConditionValue';
import { getActionSources, type ActionOptions } from './getActionSources';
import { getInputs } from './getInputs';

export type { ActionValue };

/** The values of an action's options, by the names of the options. */
export type ActionValues = ActionOptions<ActionValue>;

const mapValues = <T, U>(values: Record<string, T>, map: (value: T, name: string) => U) =>
  Object.fromEntries(Object.entries(values).map(([name, value]) => [name, map(value, name)]));

/** An upload is written with the name that the file had on the device. */
function addFileName({ value, ...rest }: ActionValue, { fileName }: Partial<FieldWrite> = {}) {
  return { ...rest, value: fileName ? { url: value, filename: fileName } : value };
}

/**
 * What an action works with, read from the store as it is now: whether its condition holds, its
 * values, and the keys of the inputs that they come from.
 */
export function getSingleActionDependencies(
  action: Action,
  context: EvaluationContext,
): { isAllowed: boolean; values: ActionValues; inputKeys: string[] } {
  const own = { ...context, isAction: true };
  const { conditional } = action.options;
  const { fields: writes = [] } = action.options as { fields?: FieldWrite[] };
  const { fields, params, ...single } = getActionSources(action);
  const evaluate = (source: Value) => getActionSourceValue(source, own);
  const holds = (condition: Condition) =>
    getConditionValue(condition, own, evaluateBinding) === true;

  return {
    isAllowed: Array.isArray(conditional)
      ? conditional.some((group) => group.every(holds))
      : !conditional || holds(conditional),
    values: {
      ...mapValues(single, evaluate),
      ...(fields && {
        fields: mapValues(fields, (source, fieldId) =>
          addFileName(
            evaluate(source),
            writes.find((write) => write.fieldId === fieldId),
          ),
        ),
      }),
      ...(params && { params: mapValues(params, evaluate) }),
    },
    inputKeys: getInputs(action, context),
  };
}
