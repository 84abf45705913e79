import { createUpdater } from './createUpdater';

/** Seeds by screen id: the random numbers of a screen's formulas follow from its seed. */
export interface RandomState {
  /** The seed of the screens that have none of their own. */
  common: number;
  screens: Readonly<Record<string, number>>;
}

type RandomOperation = { type: 'random/reset'; screenId?: string; seed: number };

export const randomReducer = createUpdater<RandomState, RandomOperation>(
  { common: Math.random(), screens: {} },
  {
    'random/reset': ({ common, screens }, { screenId, seed }) =>
      screenId
        ? { common, screens: { ...screens, [screenId]: seed } }
        : { common: seed, screens: {} },
  },
);

/** Has the random numbers of a screen, or of all screens, drawn anew. */
export const resetRandomNumbers = (screenId?: string): RandomOperation => ({
  type: 'random/reset',
  screenId,
  seed: Math.random(),
});

/** Names one random number: the formula, the object that shows it, and the place in the formula. */
export const createRandomHash = (
  formulaId: string | null,
  objectId: string,
  index: string,
): string => [formulaId, objectId, index].join('/');

/** The number from 0 up to 1 that a screen's seed gives for a key. */
export function getRandomNumber(
  { random }: { random: RandomState },
  screenId: string,
  key: string,
): number {
  const seed = random.screens[screenId] ?? random.common;
  // Mixes the characters in one by one (FNV-1a), then spreads the last ones over all bits.
  let hash = 0x811c9dc5;
  for (const character of `${seed}/${key}`) {
    hash = Math.imul(hash ^ character.charCodeAt(0), 0x01000193);
  }
  hash = Math.imul(hash ^ (hash >>> 16), 0x85ebca6b);
  hash = Math.imul(hash ^ (hash >>> 13), 0xc2b2ae35);
  return ((hash ^ (hash >>> 16)) >>> 0) / 2 ** 32;
}
