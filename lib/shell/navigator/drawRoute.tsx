import type { ReactNode } from 'react';
import { TARGET_FORGOT_PASSWORD, TARGET_RESET_PASSWORD } from '../../platformConstants';
import { ForgotPassword } from '../password/ForgotPassword';
import { ResetPassword } from '../password/ResetPassword';
import { RouteScreen } from '../screen/RouteScreen';
import type { StackedRoute } from './routeStack';

/** What a screen needs to know of its place on the stack. */
export interface LayerState {
  topScreen: boolean;
  /** The screen is on top, or is being uncovered. */
  awake: boolean;
}

/** The screen of a route: one of the runtime's own, or one of the app's. */
export function drawRoute(route: StackedRoute, layer: LayerState): ReactNode {
  if (route.target === TARGET_FORGOT_PASSWORD) return <ForgotPassword />;
  if (route.target === TARGET_RESET_PASSWORD) return <ResetPassword />;
  return <RouteScreen route={route} {...layer} />;
}
