import { useDeferredValue, useEffect, useEffectEvent, useRef, useState } from 'react';
import type { View } from 'react-native';
import { useRuntime, useScreen, useStoreValue } from '../context';
import { getCollectionEntry } from '../data/slices/dataSelectors';
import { keyboardBehaviors } from '../platformConstants';
import type { ListObject } from '../types';

/**
 * Takes the user to what they have just written at the foot of the screen, a comment or a reply: once,
 * when the list has been asked for anew, and only if it is there by then. Gives the mark of that record
 * and the ref for its row. A screen that starts at its end shows it by itself.
 */
export function useOwnRow({ id }: ListObject) {
  const { getComponent, getStore } = useRuntime();
  const { scrollToView } = useScreen();
  const latest = useStoreValue(
    (state, { getParams }) => getCollectionEntry(state, id, getParams())?.created,
  );
  // What stood there, or was written, before the list was first drawn leads nowhere.
  const [before] = useState(() => [latest, getStore().getState().data.created]);
  const { keyboardBehavior, reverseScroll } = getComponent();
  const isWritten = keyboardBehavior === keyboardBehaviors.AVOID && !reverseScroll;
  // It comes with the rows, which are drawn bit by bit.
  const written = useDeferredValue(isWritten && !before.includes(latest) ? latest : undefined);

  const ownRow = useRef<View>(null);
  const show = useEffectEvent(() => {
    if (ownRow.current) scrollToView?.(ownRow.current);
  });
  useEffect(() => {
    if (written) show();
  }, [written]);
  return { written, ownRow };
}
