import { useEffect, useState } from 'react';
import { useRuntime } from '../../context';
import { getInputKey } from '../../data/bindings/getInputKey';
import { getValue, setDefaultValue } from '../../data/slices/formInputs';
import { useLetGo } from '../inputs/useLetGo';
import type { LibraryProp } from './libraryProps';
import type { Values } from './solveBindings';

/**
 * Props of a form start from what their bindings give, also when that arrives late or changes, until
 * the user has set them. Their values go with the screen.
 */
export function useFormValues(props: LibraryProp[], values: Values) {
  // A row gets new getters with each change of its record, but stays the same row.
  const [runtime] = useState(useRuntime());
  const store = runtime.getStore();

  useEffect(() => {
    for (const { name, child, input } of props) {
      if (!input) continue;
      const key = getInputKey(input.objectId, runtime);
      const record = (child ? values[child] : values) as Record<string, { initial?: unknown }>;
      const initial = record[name]?.initial ?? undefined;
      if (initial !== undefined && initial !== getValue(store.getState(), key)) {
        store.dispatch(setDefaultValue(key, initial || ''));
      }
    }
  }, [props, runtime, store, values]);

  const letGo = useLetGo();
  useEffect(
    () => () => {
      for (const { input } of props) if (input) letGo(getInputKey(input.objectId, runtime));
    },
    [letGo, props, runtime],
  );
}
