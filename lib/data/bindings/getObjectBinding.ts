import type { Binding } from '../../types';
import type { EvaluationContext } from '../context';
import { evaluateBinding } from './evaluateBinding';

/** The value of an object's own binding: a list that it shows is kept under the object's id. */
export const getObjectBinding = (
  { id, dataBinding }: { id: string; dataBinding?: Binding | null },
  context: EvaluationContext,
): unknown => (dataBinding ? evaluateBinding({ ...dataBinding, id }, context) : null);
