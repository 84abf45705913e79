import { useEffect, useEffectEvent, useRef, type RefObject } from 'react';
import type { View } from 'react-native';

/** Lets the system's own key close a menu. The answer is for the box that holds the menu. */
export type UseDismiss = (close: () => void) => RefObject<View | null>;

/** Escape closes the menu, which has the focus until then. */
export const useDismiss: UseDismiss = (close) => {
  const box = useRef<View>(null);
  const handleKey = useEffectEvent(({ key }: KeyboardEvent) => {
    if (key === 'Escape') close();
  });
  useEffect(() => {
    const opener = document.activeElement as HTMLElement | null;
    box.current?.focus();
    const listener = (event: KeyboardEvent) => handleKey(event);
    document.addEventListener('keydown', listener);
    return () => {
      document.removeEventListener('keydown', listener);
      if (document.activeElement === document.body) opener?.focus({ preventScroll: true });
    };
  }, []);
  return box;
};
