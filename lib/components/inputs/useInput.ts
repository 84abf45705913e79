import { useCallback, useEffect } from 'react';
import { useRuntime, useStoreValue } from '../../context';
import { getInputKey } from '../../data/bindings/getInputKey';
import type { RuntimeGetters } from '../../data/context';
import { changeValue, getValue, resetValue } from '../../data/slices/formInputs';
import { useLetGo } from './useLetGo';

/** The key of an input's value in the store: in a list, each row has its own. */
export const getOwnInputKey = (objectId: string, runtime: RuntimeGetters): string =>
  getInputKey([...runtime.getBindingsList().map(String), objectId], runtime);

/**
 * The value that the store keeps for an input, where bindings, actions and forms read it. It goes
 * when the user leaves the screen. A secret value is never saved on the device.
 */
export function useInput(objectId: string, { secret = false } = {}) {
  const runtime = useRuntime();
  const store = runtime.getStore();
  const inputKey = getOwnInputKey(objectId, runtime);
  const value = useStoreValue((state) => getValue(state, inputKey));

  const letGo = useLetGo();
  useEffect(
    () => () => {
      if (secret) store.dispatch(resetValue(inputKey));
      else letGo(inputKey);
    },
    [store, inputKey, letGo, secret],
  );

  const change = useCallback(
    (next: unknown) => void store.dispatch(changeValue(inputKey, next, { secret })),
    [store, inputKey, secret],
  );
  return { inputKey, value, change };
}
