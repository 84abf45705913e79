/**
 * Runs at most so many at once: a concurrency limit. The others wait: all who ask take turns, however
 * much they ask for.
 */
export function createLane(width: number) {
  /** By who asks. Whoever has had a turn stands last. */
  const waiting = new Map<number | string, (() => void)[]>();
  let running = 0;

  function startNext(): void {
    for (const [asker, starts] of waiting) {
      const start = starts.shift();
      waiting.delete(asker);
      if (starts.length > 0) waiting.set(asker, starts);
      return start?.();
    }
    running -= 1;
  }

  return async <T>(run: () => Promise<T>, asker: number | string = ''): Promise<T> => {
    if (running < width) running += 1;
    else {
      const starts = waiting.get(asker) ?? [];
      waiting.set(asker, starts);
      await new Promise<void>((resolve) => starts.push(resolve));
    }
    try {
      return await run();
    } finally {
      // The next one takes over the place.
      startNext();
    }
  };
}
