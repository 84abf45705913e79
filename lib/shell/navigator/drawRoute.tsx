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

const builtIn: Record<string, () => ReactNode> = {
  [TARGET_FORGOT_PASSWORD]: () => <ForgotPassword />,
  [TARGET_RESET_PASSWORD]: () => <ResetPassword />,
};

/** The screen of a route: one of the runtime's own, or one of the app's. */
export const drawRoute = (route: StackedRoute, layer: LayerState): ReactNode =>
  builtIn[route.target ?? '']?.() ?? <RouteScreen route={route} {...layer} />;
