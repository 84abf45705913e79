import type { Value } from '../../types';
import type { EvaluationContext } from '../context';

/**
 * `evaluateBinding`, as it is handed to the formulas, filters and sorts that it runs: they evaluate
 * values of their own.
 */
export type Evaluate = (value: Value | undefined, context: EvaluationContext) => unknown;
