import type { Value } from '../../types';
import type { EvaluationContext } from '../context';
import { evaluateBinding } from './evaluateBinding';

/** False while the record or the list that a value starts from is still to be fetched. */
export const isKnown = (value: Value | undefined, context: EvaluationContext): boolean =>
  value === undefined || evaluateBinding(value, context) !== undefined;
