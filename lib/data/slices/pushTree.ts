import type { RootState } from '../state';
import { createUpdater } from './createUpdater';

/** How the body of a visited screen stood when it was last drawn. */
export interface ScreenPlace {
  height: number;
  /** How far it was scrolled. */
  offset: number;
}

/** By the visit's key on the route stack. */
export type PushTreeState = Readonly<Record<string, ScreenPlace>>;

type PushTreeOperation = { type: 'pushTree/remember'; visit: string; place: ScreenPlace };

export const pushTreeReducer = createUpdater<PushTreeState, PushTreeOperation>(
  {},
  { 'pushTree/remember': (state, { visit, place }) => ({ ...state, [visit]: place }) },
);

/** Keeps the place of a screen that is no longer drawn, so that going back finds it as it was. */
export const rememberPlace = (visit: string, place: ScreenPlace): PushTreeOperation => ({
  type: 'pushTree/remember',
  visit,
  place,
});

export const getScreenPlace = (state: RootState, visit: string): ScreenPlace | undefined =>
  state.pushTreeMap[visit];
