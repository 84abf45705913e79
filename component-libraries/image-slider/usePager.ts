import { useEffect, useEffectEvent, useReducer, useRef, useState } from 'react';
import type { NativeScrollEvent, NativeSyntheticEvent, ScrollView } from 'react-native';
import { getPage, limitPage } from './getPage';

interface PagerOptions {
  count: number;
  pageWidth: number;
  /** Seconds until the pages move on by themselves; they stay without it. */
  autoplay?: number;
  onChange?: (page: number) => void;
}

/** Moves a sideways scroll view by whole pages, and knows which one is shown. */
export function usePager({ count, pageWidth, autoplay, onChange }: PagerOptions) {
  const scrollView = useRef<ScrollView>(null);
  const [shown, setShown] = useState(0);
  // The page that was shown may be gone.
  const activeIndex = limitPage(shown, count);
  // While it moves to a page, the pages on the way there do not count.
  const target = useRef<number>(undefined);
  // Every touch gives the shown page its full time again.
  const [touches, restart] = useReducer((touched: number) => touched + 1, 0);

  const show = (page: number) => {
    if (page === activeIndex) return;
    setShown(page);
    onChange?.(page);
  };
  const moveTo = (page: number) => {
    const next = limitPage(page, count);
    if (next !== activeIndex) target.current = next;
    scrollView.current?.scrollTo({ x: next * pageWidth, animated: true });
    show(next);
  };

  const advance = useEffectEvent(() => moveTo((activeIndex + 1) % count));
  useEffect(() => {
    if (!autoplay || count < 2) return;
    const timer = setTimeout(advance, autoplay * 1000);
    return () => clearTimeout(timer);
  }, [autoplay, count, activeIndex, touches]);

  const stay = useEffectEvent(() => {
    scrollView.current?.scrollTo({ x: activeIndex * pageWidth, animated: false });
  });
  useEffect(() => stay(), [pageWidth]);

  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const page = getPage(nativeEvent.contentOffset.x, pageWidth, count);
    if (target.current === undefined) show(page);
    else if (target.current === page) target.current = undefined;
  };
  const onTouchStart = () => {
    target.current = undefined;
    restart();
  };
  return { activeIndex, moveTo, scroll: { ref: scrollView, onScroll, onTouchStart } };
}
