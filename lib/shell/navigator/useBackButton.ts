import { useEffect, useRef } from 'react';

/** `goBack` tells whether it went back; `depth` is the number of routes on the stack. */
export type BackButton = (goBack: () => boolean, depth: number) => void;

/**
 * Hands the browser's back button to the navigator. The browser's history follows the route stack:
 * one entry for each route, so that the button leaves the app only from its first screen.
 */
export const useBackButton: BackButton = (goBack, depth) => {
  const entry = useRef(1);
  const latest = useRef(goBack);

  useEffect(() => {
    latest.current = goBack;
  }, [goBack]);

  useEffect(() => {
    while (entry.current < depth) {
      entry.current += 1;
      window.history.pushState({ entry: entry.current }, '');
    }
    if (entry.current > depth) {
      const surplus = entry.current - depth;
      entry.current = depth;
      window.history.go(-surplus);
    }
  }, [depth]);

  useEffect(() => {
    const handleMove = (event: PopStateEvent) => {
      const target = (event.state as { entry?: number } | null)?.entry ?? 1;
      // Equal after the stack itself has gone back; greater after the browser's forward button.
      if (target > entry.current) window.history.back();
      if (target >= entry.current) return;
      entry.current = target;
      latest.current();
    };
    window.addEventListener('popstate', handleMove);
    return () => window.removeEventListener('popstate', handleMove);
  }, []);
};
