import { useCallback, useState } from 'react';
import { useRuntime, useScreen } from '../../context';
import { resetValue } from '../../data/slices/formInputs';

/**
 * For an input that is no longer drawn: its value goes if the user has left the screen. One that has
 * only hidden, or whose screen is covered or waits for a log-in, is found again as it was.
 */
export function useLetGo(): (inputKey: string) => void {
  // A row gets new getters with each change of its record, but the visit stays the same.
  const [{ getStore, isOpen }] = useState(useRuntime());
  const { keepInput } = useScreen();
  return useCallback(
    (inputKey) => {
      if (isOpen()) keepInput(inputKey);
      else getStore().dispatch(resetValue(inputKey));
    },
    [getStore, isOpen, keepInput],
  );
}
