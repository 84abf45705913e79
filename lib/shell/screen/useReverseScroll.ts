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
  return node as { scrollTop?: number; scrollHeight?: number } | undefined;
}

export function scrollBy(scroller: FlatList | null, distance: number): void {
  const offset = (getNode(scroller)?.scrollTop ?? 0) + distance;
  scroller?.scrollToOffset({ offset, animated: false });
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
      if (!isOn || !isAtEnd.current) return;
      // A list without rows knows no end of its own.
      const offset = getNode(scroller.current)?.scrollHeight ?? 0;
      scroller.current?.scrollToOffset({ offset, animated });
    },
    [isOn, scroller],
  );
  useLayoutEffect(() => stayAtEnd(), [isShown, stayAtEnd]);

  const creations = useSelector(({ data }: RootState) => isOn && data.creations);
  useLayoutEffect(() => {
    isAtEnd.current = true;
    stayAtEnd();
  }, [creations, stayAtEnd]);

  // The end also moves away when the body grows: only going up leaves it.
  const follow = ({ contentOffset: { y }, contentSize, layoutMeasurement }: NativeScrollEvent) => {
    if (contentSize.height - y - layoutMeasurement.height < NEAR) isAtEnd.current = true;
    else if (y < lastOffset.current) isAtEnd.current = false;
    lastOffset.current = y;
  };

  return { stayAtEnd, follow };
}
