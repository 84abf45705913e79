import { useEffect, useRef } from 'react';
import type { Route } from '../../data/model/Route';
import { NAVIGATION_BACK } from '../../platformConstants';
import type { RouteStack } from './routeStack';

/** Lets the system's back button lead through the routes that are open. */
export type BackButton = (routes: RouteStack, navigate: (route: Route) => void) => void;

const getEntry = (state: unknown): number => (state as { entry?: number } | null)?.entry ?? 1;

/**
 * The browser's history follows the route stack: one entry for each route, so that the back button
 * leaves the app only from its first screen, and the forward button opens again what was left.
 */
export const useBackButton: BackButton = (routes, navigate) => {
  // A page that is loaded anew stands where it stood in the history, but with fewer routes.
  const entry = useRef(getEntry(window.history.state));
  const opened = useRef<Route[]>([]);
  const depth = routes.length;

  useEffect(() => {
    // What was open before the app started over is not to be opened again.
    if (routes.at(-1) !== opened.current[1]) opened.current = [];
    routes.forEach((route, index) => {
      opened.current[depth - index] = route;
    });
    while (entry.current < depth) {
      entry.current += 1;
      window.history.pushState({ entry: entry.current }, '');
    }
    const surplus = entry.current - depth;
    entry.current = depth;
    if (surplus) window.history.go(-surplus);
  }, [depth, routes]);

  useEffect(() => {
    const handleMove = ({ state }: PopStateEvent) => {
      const [from, to] = [entry.current, getEntry(state)];
      // Before the page was loaded anew there was more to go forward to.
      if (to > from && !opened.current[to]) return window.history.back();
      entry.current = to;
      for (let left = from; left > to; left -= 1) navigate({ target: NAVIGATION_BACK });
      opened.current.slice(from + 1, to + 1).forEach(navigate);
    };
    window.addEventListener('popstate', handleMove);
    return () => window.removeEventListener('popstate', handleMove);
  }, [navigate]);
};
