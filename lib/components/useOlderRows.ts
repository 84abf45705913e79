import { useLayoutEffect, useRef } from 'react';
import type { View } from 'react-native';
import { useScreen } from '../context';
import type { StoredRecord } from '../data/model/StoredRecord';

/**
 * When rows are added above those of a list, as the older messages of a chat are, the screen scrolls
 * by their height before they are seen: what the user is reading stays in its place. Where none of the
 * rows is left, as in another channel, that leads to the end. Gives the props for the box around the
 * rows.
 */
export function useOlderRows(records: StoredRecord[], isPaged = false) {
  const screen = useScreen();
  const scrollBy = isPaged ? screen.scrollBy : undefined;
  const ref = useRef<View>(null);
  const height = useRef(0);
  const shown = useRef<StoredRecord[]>([]);
  const measure = () => {
    height.current = ref.current?.offsetHeight ?? 0;
  };

  useLayoutEffect(() => {
    if (!scrollBy) return;
    const before = height.current;
    measure();
    const known = records.findIndex(({ id }) => shown.current.some((record) => record.id === id));
    shown.current = records;
    if (known !== 0) scrollBy(known < 0 ? height.current : height.current - before);
  }, [records, scrollBy]);

  return { ref, onLayout: scrollBy && measure };
}
