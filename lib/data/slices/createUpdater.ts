import type { UnknownAction } from 'redux';

/** The member of a union of operations that a type belongs to. */
type OperationOf<O, T> = O extends { type: infer U } ? (T extends U ? O : never) : never;

/**
 * The state updater of a slice, from a table with one step for each type of operation that it
 * knows. Any other operation leaves the very same state.
 */
export function createUpdater<S, O extends { type: string }>(
  initialState: S,
  steps: { [T in O['type']]: (state: S, operation: OperationOf<O, T>) => S },
): (state: S | undefined, operation: UnknownAction) => S {
  const table = new Map<string, unknown>(Object.entries(steps));
  return (state = initialState, operation) => {
    const step = table.get(operation.type) as ((state: S, operation: unknown) => S) | undefined;
    return step ? step(state, operation) : state;
  };
}
