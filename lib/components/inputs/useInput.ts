import { useCallback, useEffect } from 'react';
import { useRuntime, useStoreValue } from '../../context';
import type { RuntimeGetters } from '../../data/context';
import { changeValue, getValue, resetValue } from '../../data/slices/formInputs';

/** The key of an input's value in the store: in a list, each row has its own. */
export const getInputId = (objectId: string, { getBindingsList }: RuntimeGetters): string =>
  [...getBindingsList(), objectId].join('.');

/**
 * The value that the store keeps for an input, where bindings, actions and forms read it. It goes
 * when the input goes.
 */
export function useInput(objectId: string) {
  const runtime = useRuntime();
  const store = runtime.getStore();
  const inputId = getInputId(objectId, runtime);
  const value = useStoreValue((state) => getValue(state, inputId));

  useEffect(() => () => void store.dispatch(resetValue(inputId)), [store, inputId]);

  const change = useCallback(
    (next: unknown, options?: { secret?: boolean }) =>
      void store.dispatch(changeValue(inputId, next, options)),
    [store, inputId],
  );
  return { inputId, value, change };
}
