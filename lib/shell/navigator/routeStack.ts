import type { Route } from '../../data/model/Route';

/** A route on the stack: its key tells the drawn screen of one visit from that of another. */
export interface StackedRoute extends Route {
  key: string;
}

/** The routes of the running app, the top one first. Never changed in place. */
export type RouteStack = readonly StackedRoute[];

/** What a screen needs to know of its place on the stack. */
export interface LayerState {
  topScreen: boolean;
  /** The screen is on top, or is being uncovered. */
  awake: boolean;
  /** Goes up when the screen is to fetch its data again. */
  version: number;
}

let visits = 0;

const stackRoute = (route: Route): StackedRoute => ({ ...route, key: `visit-${++visits}` });

export const createStack = (...routes: Route[]): RouteStack => routes.map(stackRoute);

export const peek = (stack: RouteStack, depth = 0): StackedRoute | undefined => stack[depth];

/** The stack with a route on top, which inherits the parameters of the one below it. */
export function push(stack: RouteStack, route: Route): RouteStack {
  const params = { ...peek(stack)?.params, ...route.params };
  return [stackRoute({ ...route, params }), ...stack];
}

export const pop = (stack: RouteStack): [StackedRoute | undefined, RouteStack] => [
  stack[0],
  stack.slice(1),
];

/** What is drawn under the top route, the lowest first: one route, and those that show through it. */
export function getRoutesBelow(
  stack: RouteStack,
  isOverlay: (route: Route) => boolean,
): RouteStack {
  const below = stack.slice(1);
  return below.slice(0, below.findIndex((route) => !isOverlay(route)) + 1 || undefined).reverse();
}
