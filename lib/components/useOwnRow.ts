import { useEffect, useEffectEvent, useState, type RefObject } from 'react';
import type { View } from 'react-native';
import { useRuntime, useScreen } from '../context';
import type { StoredRecord } from '../data/model/StoredRecord';
import { keyboardBehaviors } from '../platformConstants';

/**
 * What the user has written at the foot of the screen since a list was first drawn: a comment, or a
 * reply. A screen that starts at its end shows it by itself.
 */
export function useWritten(): StoredRecord['_meta'] {
  const { getComponent, getStore } = useRuntime();
  const { keyboardBehavior, reverseScroll } = getComponent();
  // A list is drawn anew when the record is in it, and has no need to be so before.
  const { created } = getStore().getState().data;
  const [before] = useState(created);
  const isWritten = keyboardBehavior === keyboardBehaviors.AVOID && !reverseScroll;
  return isWritten && created !== before ? created : undefined;
}

/** Takes the user to the row of what they have written, in the box around all rows of a list. */
export function useOwnRow(
  records: StoredRecord[],
  written: StoredRecord['_meta'],
  box: RefObject<View | null>,
): void {
  const { scrollToView } = useScreen();
  const index = written ? records.findIndex(({ _meta }) => _meta === written) : -1;
  const isThere = index >= 0;
  const show = useEffectEvent(() => {
    const row = box.current?.children[index] as View | undefined;
    if (row) scrollToView?.(row);
  });
  useEffect(() => {
    if (isThere) show();
  }, [isThere, written]);
}
