import type { Middleware } from 'redux';
import { getEndedSession, isAccountGone } from '../protocol/failures';
import { getUserId } from '../protocol/tokens';
import { getNewSession, logout } from '../slices/auth';
import { showToast } from '../slices/toasts';
import type { RootState } from '../state';

/**
 * One user at a time: a log-in as somebody else ends the session before it, with all that it has left.
 * A session that its datasource no longer accepts ends too, and the user is told.
 */
export const endSessions: Middleware<object, RootState> =
  ({ dispatch, getState }) =>
  (next) =>
  (operation) => {
    const { auth, formInputs } = getState();
    const begun = getNewSession(operation as { type: string });
    if (begun?.token) {
      const before = getUserId(auth.tokens[begun.datasourceId]) ?? formInputs.leftBy;
      const isAnother = before !== undefined && before !== getUserId(begun.token);
      if (isAnother) dispatch(logout([begun.datasourceId]));
    }
    const result = next(operation);
    const { payload } = operation as { payload?: unknown };
    const session = getEndedSession(payload);
    if (!session) return result;
    const sessions = Object.entries(getState().auth.tokens);
    const ended = sessions.find(([, token]) => session === `Bearer ${token}`);
    if (ended && isAccountGone(payload)) {
      dispatch(logout([ended[0]]));
      dispatch(showToast('This account has been deleted.'));
    } else if (ended) {
      dispatch(logout([ended[0]], getUserId(ended[1])));
      dispatch(showToast('Your session has ended. Please log in again.'));
    }
    return result;
  };
