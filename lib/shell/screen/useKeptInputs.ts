import { useCallback, useEffect, useState } from 'react';
import { useRuntime } from '../../context';
import { resetValue } from '../../data/slices/formInputs';

/** Holds on to what stands in the inputs that have gone from a screen, until the user leaves it. */
export function useKeptInputs(): (inputKey: string) => void {
  const [{ getStore, isOpen }] = useState(useRuntime());
  const [kept] = useState(() => new Set<string>());
  useEffect(
    () => () => {
      if (kept.size > 0 && !isOpen()) getStore().dispatch(resetValue(...kept));
    },
    [getStore, isOpen, kept],
  );
  return useCallback((inputKey) => void kept.add(inputKey), [kept]);
}
