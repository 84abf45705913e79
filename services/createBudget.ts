import { Refusal } from './refusal';

type Holder = number | string;

interface Request {
  holder: Holder;
  amount: number;
  grant: () => void;
}

/**
 * Shares out something limited, such as memory. Nobody holds more than they leave to the others: one
 * alone gets half, and what is small finds room beside all that is large. Who finds none waits a while.
 */
export function createBudget(total: number, patience: number) {
  const held = new Map<Holder, number>();
  const waiting = new Set<Request>();
  let free = total;

  const getHeld = (holder: Holder): number => held.get(holder) ?? 0;

  const hasRoom = ({ holder, amount }: Request): boolean =>
    getHeld(holder) + amount <= free - amount;

  function move(holder: Holder, amount: number): void {
    free -= amount;
    held.set(holder, getHeld(holder) + amount);
    if (getHeld(holder) === 0) held.delete(holder);
  }

  function giveBack(holder: Holder, amount: number): void {
    move(holder, -amount);
    for (const request of waiting) if (hasRoom(request)) request.grant();
  }

  /** Waits for room, and gives what frees it again. */
  return async (holder: Holder, amount: number): Promise<() => void> => {
    await new Promise<void>((resolve, reject) => {
      const request = { holder, amount, grant };
      const timer = setTimeout(() => {
        waiting.delete(request);
        reject(new Refusal('busy', 'The shop is busy. Please try again in a minute.'));
      }, patience);
      function grant(): void {
        clearTimeout(timer);
        waiting.delete(request);
        move(holder, amount);
        resolve();
      }
      waiting.add(request);
      if (hasRoom(request)) grant();
    });
    return () => giveBack(holder, amount);
  };
}
