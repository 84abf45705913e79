import { useEffect } from 'react';
import { useRuntime, useScreen } from '../../context';
import { getValue, resetValue, setDefaultValue } from '../../data/slices/formInputs';
import type { LibraryProp } from './libraryProps';
import type { Values } from './solveBindings';

/**
 * Props of a form start from what their bindings give, also when that arrives late or changes, until
 * the user has set them. Their values go with the component.
 */
export function useFormValues(props: LibraryProp[], values: Values) {
  const store = useRuntime().getStore();

  useEffect(() => {
    for (const { name, child, input } of props) {
      if (!input) continue;
      const record = (child ? values[child] : values) as Record<string, { initial?: unknown }>;
      const initial = record[name]?.initial;
      if (initial !== undefined && initial !== getValue(store.getState(), input.objectId)) {
        store.dispatch(setDefaultValue(input.objectId, initial || ''));
      }
    }
  }, [props, store, values]);

  // On a screen deep in the stack they wait for the user to come back.
  const { isAwake } = useScreen();
  useEffect(
    () => () => {
      if (!isAwake()) return;
      for (const { input } of props) if (input) store.dispatch(resetValue(input.objectId));
    },
    [isAwake, props, store],
  );
}
