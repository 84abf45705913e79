/*
 * Turns a route on the stack into its drawn screen, chosen by the route's target. The screen is
 * wrapped in a runtime context of its own, in which navigating and asking whether the visit is
 * open are tied to the route's key.
 */
import { useMemo, type ReactNode } from 'react';
import { RuntimeContext, useRuntime } from '../../context';
import type { RuntimeGetters } from '../../data/context';
import { TARGET_FORGOT_PASSWORD, TARGET_RESET_PASSWORD } from '../../platformConstants';
import { ForgotPassword } from '../password/ForgotPassword';
import { ResetPassword } from '../password/ResetPassword';
import { RouteScreen } from '../screen/RouteScreen';
import type { LayerState, StackedRoute } from './routeStack';

/** Has everything on a screen act for this visit alone. */
function Visit({ visit, children }: { visit: string; children: ReactNode }) {
  const outer = useRuntime();
  // Kept while outer and visit stay the same, so that readers of the context are not drawn anew
  // for nothing.
  const runtime = useMemo(
    (): RuntimeGetters => ({
      ...outer,
      navigate: (route) => outer.navigate(route, visit),
      // Asks by key, not by target: another visit to the same screen does not count as this one.
      isOpen: () => outer.isOpen(visit),
    }),
    [outer, visit],
  );
  return <RuntimeContext.Provider value={runtime}>{children}</RuntimeContext.Provider>;
}

function getScreen(route: StackedRoute, layer: LayerState): ReactNode {
  if (route.target === TARGET_FORGOT_PASSWORD) return <ForgotPassword />;
  if (route.target === TARGET_RESET_PASSWORD) return <ResetPassword />;
  return <RouteScreen route={route} {...layer} />;
}

/** The screen of a route: one of the runtime's own, or one of the app's. */
export const drawRoute = (route: StackedRoute, layer: LayerState): ReactNode => (
  <Visit visit={route.key}>{getScreen(route, layer)}</Visit>
);
