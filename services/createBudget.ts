import { Refusal } from './refusal';

type Holder = number | string;

/**
 * Shares out something limited, such as memory: a weighted semaphore. Nobody holds more than they leave
 * to the others: one alone gets half, and what is small finds room beside all that is large. Who finds
 * none waits a while.
 */
export function createBudget(total: number, patience = 15_000) {
  const held = new Map<Holder, number>();
  const waiting = new Set<() => void>();
  let free = total;

  function move(holder: Holder, amount: number): void {
    free -= amount;
    const holds = (held.get(holder) ?? 0) + amount;
    if (holds === 0) held.delete(holder);
    else held.set(holder, holds);
  }

  const take = (holder: Holder, amount: number): Promise<void> =>
    new Promise((resolve, reject) => {
      const timer = setTimeout(() => {
        waiting.delete(tryIt);
        reject(new Refusal('busy', 'The shop is busy. Please try again in a minute.'));
      }, patience);
      function tryIt(): void {
        if ((held.get(holder) ?? 0) + amount > free - amount) return;
        clearTimeout(timer);
        waiting.delete(tryIt);
        move(holder, amount);
        resolve();
      }
      waiting.add(tryIt);
      tryIt();
    });

  /** Runs something that takes so much, when there is room for it. */
  return async <T>(holder: Holder, amount: number, run: () => Promise<T>): Promise<T> => {
    await take(holder, amount);
    try {
      return await run();
    } finally {
      move(holder, -amount);
      for (const tryIt of waiting) tryIt();
    }
  };
}
