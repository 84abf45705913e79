import { useCallback, useLayoutEffect, useRef, type RefObject } from 'react';
import { Platform, type FlatList, type NativeScrollEvent } from 'react-native';
import { useSelector } from 'react-redux';
import type { RootState } from '../../data/state';

/** Whoever is this near to the end is reading the newest. */
const NEAR = 40;

/** Scroll events come too seldom to tell where a moving body stands: its own node knows. */
function getNode(scroller: FlatList | null) {
  // In a browser the body hands out its content as its native node, and that never scrolls.
  const node =
    Platform.OS === 'web' ? scroller?.getScrollableNode() : scroller?.getNativeScrollRef();
  return node as { scrollTop: number; scrollHeight: number; clientHeight: number } | undefined;
}

/** Runs a task when a phone has drawn what is changing now: the frame after the next one begins then. */
const whenDrawn = (task: () => void) =>
  requestAnimationFrame(() => requestAnimationFrame(() => task()));

/** Scrolls to what has just come: a phone scrolls before it draws, and so may have to do it again. */
export function scrollSurely(scroll: () => void): void {
  scroll();
  if (Platform.OS !== 'web') whenDrawn(scroll);
}

/** Makes up for rows of a height that have been added above those that the user is reading. */
export function scrollBy(scroller: FlatList | null, distance: number): void {
  const node = getNode(scroller);
  if (!node) return;
  const scroll = () =>
    scroller?.scrollToOffset({ offset: node.scrollTop + distance, animated: false });
  // Until the rows are drawn, the old end would stop it, and the user seem to read the newest.
  const drawnEnd = node.scrollHeight - distance - node.clientHeight;
  if (Platform.OS === 'web' || node.scrollTop + distance < drawnEnd - NEAR) scroll();
  else whenDrawn(scroll);
}

/**
 * A body that has its newest at the end starts there, and stays there until the user scrolls up.
 * Who then writes something is taken back to the end.
 */
export function useReverseScroll(
  scroller: RefObject<FlatList | null>,
  isOn: boolean,
  isShown: boolean,
) {
  const isAtEnd = useRef(true);
  const lastOffset = useRef(0);

  const stayAtEnd = useCallback(
    (animated = false) => {
      if (!isOn) return;
      // A list without rows knows no end of its own.
      const scroll = () => {
        const offset = getNode(scroller.current)?.scrollHeight ?? 0;
        if (isAtEnd.current) scroller.current?.scrollToOffset({ offset, animated });
      };
      if (animated) scroll();
      else scrollSurely(scroll);
    },
    [isOn, scroller],
  );
  useLayoutEffect(() => stayAtEnd(), [isShown, stayAtEnd]);

  const created = useSelector(({ data }: RootState) => isOn && data.created);
  useLayoutEffect(() => {
    isAtEnd.current = true;
    stayAtEnd();
  }, [created, stayAtEnd]);

  // The end also moves away when the body grows: only going up leaves it.
  const follow = ({ contentOffset: { y }, contentSize, layoutMeasurement }: NativeScrollEvent) => {
    if (contentSize.height - y - layoutMeasurement.height < NEAR) isAtEnd.current = true;
    else if (y < lastOffset.current) isAtEnd.current = false;
    lastOffset.current = y;
  };

  return { stayAtEnd, follow };
}
