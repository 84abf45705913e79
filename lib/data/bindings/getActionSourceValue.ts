import type { DataType, Value } from '../../types';
import type { EvaluationContext } from '../context';
import { evaluateBinding } from './evaluateBinding';
import { getBindingDataType } from './getBindingDataType';
import { getInputKey } from './getInputKey';
import { getRecordId } from '../model/getRecordId';
import { parseStringToNumber } from './parseStringToNumber';
import { isSource } from '../model/sources';

/** What an action gets for one of its options. */
export interface ActionValue {
  /** The key of the input that the value was read from. */
  inputKey?: string;
  value: unknown;
  /** The value comes from the clock or from chance: a second try has another one. */
  isFleeting?: true;
}

/** Values that are written as they are, whether they have an id or not. */
const WHOLE = new Set<DataType>(['file', 'image', 'location']);

function isFleeting(part: unknown): boolean {
  if (typeof part !== 'object' || part === null) return false;
  const isOwn = Array.isArray(part)
    ? part[0] === 'random'
    : isSource(part) && part.type === 'dateTime';
  return isOwn || Object.values(part).some(isFleeting);
}

/** The value that an action writes for a source: records by their ids, typed numbers as numbers. */
export function getActionSourceValue(
  source: Value | undefined,
  context: EvaluationContext,
): ActionValue {
  const result = evaluateBinding(source, { ...context, isAction: true });
  const reduce = WHOLE.has(getBindingDataType(source)) ? (whole: unknown) => whole : getRecordId;
  const value = Array.isArray(result) ? result.map(reduce) : reduce(result);
  const mark = isFleeting(source) && { isFleeting: true as const };
  if (!isSource(source)) return { value, ...mark };

  const number = source.dataType === 'number' ? parseStringToNumber(value) : undefined;
  return {
    value: Number.isNaN(number) ? null : (number ?? value),
    ...mark,
    ...(source.type === 'input' && { inputKey: getInputKey(source.objectId, context) }),
  };
}
