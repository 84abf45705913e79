import { useEffect, useRef, useState } from 'react';
import type { Action } from '../props';

/** Milliseconds after which a run that still lasts shows itself: quick ones would only flicker. */
export const PATIENCE = 250;

/** Runs a control's action, one run at a time: taps are ignored until the last run has ended. */
export function useRun(action: Action | null | undefined) {
  const running = useRef(false);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const [waiting, setWaiting] = useState(false);
  useEffect(() => () => clearTimeout(timer.current), []);

  const run: Action = async (...values) => {
    if (!action || running.current) return;
    running.current = true;
    timer.current = setTimeout(() => setWaiting(true), PATIENCE);
    try {
      return await action(...values);
    } finally {
      clearTimeout(timer.current);
      running.current = false;
      setWaiting(false);
    }
  };
  return { run, waiting };
}
