import { useEffect, useRef, useState } from 'react';
import { Animated, Platform } from 'react-native';
import type { Action } from '../props';

/** Milliseconds that a menu takes to slide in or out. */
export const SLIDE_TIME = 200;

/** Closes a menu. It answers false if the menu is on its way out already. */
export type Close = () => boolean;

/** A menu that slides over the screen, and leaves when another screen covers that one. */
export function useSlide(topScreen = true) {
  const [phase, setPhase] = useState<'closed' | 'open' | 'closing'>('closed');
  const [value] = useState(() => new Animated.Value(0));
  // Two taps can come before the menu is drawn again.
  const takesTaps = useRef(false);
  if (!topScreen && phase === 'open') setPhase('closing');

  useEffect(() => {
    takesTaps.current = phase === 'open';
    if (phase === 'closed') return undefined;
    const motion = Animated.timing(value, {
      toValue: phase === 'open' ? 1 : 0,
      duration: SLIDE_TIME,
      useNativeDriver: Platform.OS !== 'web',
    });
    motion.start(({ finished }) => {
      if (finished && phase === 'closing') setPhase('closed');
    });
    return () => motion.stop();
  }, [phase, value]);

  const close: Close = () => {
    if (!takesTaps.current) return false;
    takesTaps.current = false;
    setPhase('closing');
    return true;
  };
  return {
    /** From 0, out of sight, to 1, in place. */
    value,
    isShown: phase !== 'closed',
    open: () => setPhase('open'),
    close,
  };
}

/** A tap that closes the menu around it, if there is one. Only the tap that closes it acts. */
export const closeAndRun =
  (close: Close | undefined, action?: Action): Action =>
  async () =>
    !close || close() ? action?.() : undefined;
