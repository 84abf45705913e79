import { useLayoutEffect, useRef } from 'react';
import type { View } from 'react-native';
import { useScreen } from '../context';
import type { StoredRecord } from '../data/model/StoredRecord';

/**
 * When rows are added above those of a list, as the older messages of a chat are, the screen scrolls
 * by their height before they are seen: what the user is reading stays in its place. Gives the props
 * for the box around the rows.
 */
export function useOlderRows(records: StoredRecord[]) {
  const { scrollBy } = useScreen();
  const ref = useRef<View>(null);
  const height = useRef(0);
  const firstId = useRef(records[0]?.id);
  const measure = () => {
    height.current = ref.current?.offsetHeight ?? 0;
  };

  useLayoutEffect(() => {
    if (!scrollBy) return;
    const before = height.current;
    measure();
    if (records.findIndex(({ id }) => id === firstId.current) > 0) {
      scrollBy(height.current - before);
    }
    firstId.current = records[0]?.id;
  }, [records, scrollBy]);

  return scrollBy && { ref, onLayout: measure };
}
