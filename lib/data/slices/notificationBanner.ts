import { REHYDRATE } from 'redux-persist';
import { LOGOUT } from './auth';
import { createUpdater } from './createUpdater';

/** A push message that arrived while the app was open. */
export interface PushMessage {
  title?: string;
  body?: string;
}

export interface Banner {
  message: PushMessage;
  onPress(): void;
}

export interface NotificationsState {
  banner: Banner | null;
}

type NotificationsOperation =
  | { type: 'notifications/show'; banner: Banner }
  | { type: 'notifications/hide' }
  | { type: typeof REHYDRATE | typeof LOGOUT };

export const notificationsReducer = createUpdater<NotificationsState, NotificationsOperation>(
  { banner: null },
  {
    'notifications/show': (_, { banner }) => ({ banner }),
    'notifications/hide': () => ({ banner: null }),
    // A banner of the last run has lost what its tap does: answering with a state of its own, the
    // slice keeps this one instead of the saved one.
    [REHYDRATE]: () => ({ banner: null }),
    [LOGOUT]: () => ({ banner: null }),
  },
);

/** Shows a push message on top of the screen; a tap on it calls `onPress`. */
export const showNotification = (
  message: PushMessage,
  onPress: () => void,
): NotificationsOperation => ({ type: 'notifications/show', banner: { message, onPress } });

export const hideNotification = (): NotificationsOperation => ({ type: 'notifications/hide' });

export const getNotification = ({
  notifications,
}: {
  notifications: NotificationsState;
}): Banner | null => notifications.banner;
