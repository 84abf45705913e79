import type { Transition } from '../../types';

export type RouteParams = Readonly<Record<string, unknown>>;

export interface Route {
  /** A screen id, or one of the built-in targets. */
  target?: string;
  type?: string;
  params?: RouteParams;
  transition?: Transition | null;
}
