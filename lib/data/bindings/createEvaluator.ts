import equal from 'fast-deep-equal';
import type { EvaluationContext, EvaluationGetters } from '../context';
import type { RootState } from '../state';
import { getReads, readMinute } from './getReads';

/**
 * A memoized function from the store's state to what `evaluate` makes of a definition: it evaluates
 * again only when something has changed that the definition reads, and an equal result stays the same
 * object. In development it always evaluates, and tells of a change that `getReads` has missed.
 */
export function createEvaluator<D, T>(
  definition: D,
  evaluate: (definition: D, context: EvaluationContext) => T,
): (state: RootState, getters: EvaluationGetters) => T {
  const reads = getReads(definition);
  // Time goes on within the minute.
  const isChecked = __DEV__ && !reads.includes(readMinute);
  let lastGetters: EvaluationGetters | undefined;
  let context: EvaluationContext;
  let last: { seen: unknown[]; value: T } | undefined;

  return (state, getters) => {
    // One context serves many calls: nobody keeps it beyond an evaluation.
    if (getters !== lastGetters) {
      lastGetters = getters;
      context = { ...getters, state };
    }
    context.state = state;

    const seen = reads.map((read) => read(context));
    if (!last || seen.some((reference, index) => reference !== last?.seen[index])) {
      const value = evaluate(definition, context);
      last = { seen, value: last && equal(last.value, value) ? last.value : value };
    } else if (isChecked && !equal(evaluate(definition, context), last.value)) {
      console.error('getReads does not know all that this reads:', JSON.stringify(definition));
    }
    return last.value;
  };
}
