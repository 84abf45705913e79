type Holder = number | string;

/**
 * Shares out something limited, such as memory: a weighted semaphore. Nobody holds more than they leave
 * to the others: one alone gets half, and what is small finds room beside all that is large. Who finds
 * none waits.
 */
export function createBudget(total: number) {
  const held = new Map<Holder, number>();
  const waiting: (() => void)[] = [];
  let free = total;

  function move(holder: Holder, amount: number): void {
    free -= amount;
    const holds = (held.get(holder) ?? 0) + amount;
    if (holds === 0) held.delete(holder);
    else held.set(holder, holds);
  }

  /** Runs something that takes so much, when there is room for it. */
  return async <T>(holder: Holder, amount: number, run: () => Promise<T>): Promise<T> => {
    while ((held.get(holder) ?? 0) + amount > free - amount) {
      await new Promise<void>((resolve) => waiting.push(resolve));
    }
    move(holder, amount);
    try {
      return await run();
    } finally {
      move(holder, -amount);
      waiting.splice(0).forEach((tryAgain) => tryAgain());
    }
  };
}
