/** Chooses by chance, but always the same from the same seed: the demo shop never changes. */
export function createChooser(seed: number) {
  let state = seed;

  /** A number from 0 up to 1. */
  function next(): number {
    state = (state + 0x6d2b79f5) | 0;
    let mixed = Math.imul(state ^ (state >>> 15), 1 | state);
    mixed = (mixed + Math.imul(mixed ^ (mixed >>> 7), 61 | mixed)) ^ mixed;
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  }

  const between = (least: number, most: number): number =>
    least + Math.floor(next() * (most - least + 1));

  function pick<T>(items: readonly T[]): T {
    const item = items[between(0, items.length - 1)];
    if (item === undefined) throw new Error('There is nothing to choose from');
    return item;
  }

  /** Several different items, in any order. */
  function pickSome<T>(items: readonly T[], count: number): T[] {
    const left = [...items];
    const picked: T[] = [];
    while (picked.length < count && left.length > 0) {
      picked.push(...left.splice(between(0, left.length - 1), 1));
    }
    return picked;
  }

  return {
    between,
    pick,
    pickSome,
    /** Somebody else: nobody answers himself. */
    pickOther: <T>(items: readonly T[], item: T): T =>
      pick(items.filter((other) => other !== item)),
    isLikely: (chance: number) => next() < chance,
  };
}

export type Chooser = ReturnType<typeof createChooser>;

const MINUTE = 60_000;

/** An instant in the past, so that a new shop looks lively. */
export const getTimeAgo = (minutes: number): string =>
  new Date(Date.now() - minutes * MINUTE).toISOString();

export const HOURS = 60;
export const DAYS = 24 * HOURS;
