import type { Middleware } from 'redux';
import { logout } from '../slices/auth';
import { showToast } from '../slices/toasts';
import type { RootState } from '../state';

interface Refusal {
  response?: { status: number };
  config?: { headers?: { Authorization?: unknown } };
}

/** Signs the user out of a datasource that no longer accepts the session, and says so. */
export const endSessions: Middleware<object, RootState> =
  ({ dispatch, getState }) =>
  (next) =>
  (operation) => {
    const result = next(operation);
    const { payload, error } = operation as { payload?: Refusal; error?: boolean };
    if (error && payload?.response?.status === 401) {
      const sent = payload.config?.headers?.Authorization;
      const sessions = Object.entries(getState().auth.tokens);
      const ended = sessions.find(([, token]) => sent === `Bearer ${token}`);
      if (ended) {
        dispatch(logout([ended[0]], true));
        dispatch(showToast('Your session has ended. Please log in again.'));
      }
    }
    return result;
  };
