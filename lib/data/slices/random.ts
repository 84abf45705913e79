import { createUpdater } from './createUpdater';

/** A seed for each screen: the random numbers of its formulas follow from it. */
export type RandomState = Readonly<Record<string, number>>;

type RandomOperation = { type: 'random/reset'; screenId?: string; seed: number };

export const randomReducer = createUpdater<RandomState, RandomOperation>(
  {},
  {
    'random/reset': (state, { screenId, seed }) => (screenId ? { ...state, [screenId]: seed } : {}),
  },
);

/** Has the random numbers of a screen, or of all screens, drawn anew. */
export const resetRandomNumbers = (screenId?: string): RandomOperation => ({
  type: 'random/reset',
  screenId,
  seed: Math.random(),
});
