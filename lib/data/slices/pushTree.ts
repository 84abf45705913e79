import { createUpdater } from './createUpdater';

/** How the body of a visited screen stood when it was last drawn. */
export interface ScreenPlace {
  height: number;
  /** How far it was scrolled. */
  offset: number;
}

/** By the visit's key on the route stack. */
export type PushTreeState = Readonly<Record<string, ScreenPlace>>;

type PushTreeOperation =
  | { type: 'pushTree/remember'; visit: string; place: ScreenPlace }
  | { type: 'pushTree/keepOnly'; visits: string[] };

export const pushTreeReducer = createUpdater<PushTreeState, PushTreeOperation>(
  {},
  {
    'pushTree/remember': (state, { visit, place }) => ({ ...state, [visit]: place }),
    'pushTree/keepOnly': (state, { visits }) =>
      Object.fromEntries(Object.entries(state).filter(([visit]) => visits.includes(visit))),
  },
);

/** Keeps the place of a screen that is no longer drawn, so that going back finds it as it was. */
export const rememberPlace = (visit: string, place: ScreenPlace): PushTreeOperation => ({
  type: 'pushTree/remember',
  visit,
  place,
});

/** Forgets the places of all other visits: nobody comes back to them. */
export const keepPlaces = (visits: string[]): PushTreeOperation => ({
  type: 'pushTree/keepOnly',
  visits,
});

export const getScreenPlace = (
  { pushTreeMap }: { pushTreeMap: PushTreeState },
  visit: string,
): ScreenPlace | undefined => pushTreeMap[visit];
