import {
  addNotificationReceivedListener,
  addNotificationResponseReceivedListener,
  clearLastNotificationResponse,
  getDevicePushTokenAsync,
  getLastNotificationResponse,
  getPermissionsAsync,
  PermissionStatus,
  requestPermissionsAsync,
  setNotificationHandler,
  type Notification,
} from 'expo-notifications';
import type { Route } from '../model/Route';
import { describeFailure } from '../protocol/failures';
import type { PushOptions } from './pushMessaging';

/** The route of a message lies in its payload, as an object or, from some senders, as its text. */
function getRoute({ request }: Notification): Route {
  const route = request.content.data?.route ?? {};
  return typeof route === 'string' ? JSON.parse(route) : route;
}

/** Listens for push messages until the function that it gives is called. */
export function startPushMessaging({ onRegister, onMessage }: PushOptions): () => void {
  // While the app is open it draws a banner of its own.
  setNotificationHandler({
    handleNotification: async () => ({
      shouldShowBanner: false,
      shouldShowList: true,
      shouldPlaySound: false,
      shouldSetBadge: false,
    }),
  });
  getDevicePushTokenAsync()
    .then(({ data }) => onRegister(data as string))
    .catch((failure) => console.warn('No push messages:', describeFailure(failure)));

  const opening = getLastNotificationResponse();
  if (opening) onMessage(getRoute(opening.notification));
  clearLastNotificationResponse();
  const listeners = [
    addNotificationReceivedListener((notification) => {
      const { title, body } = notification.request.content;
      onMessage(getRoute(notification), { title: title ?? undefined, body: body ?? undefined });
    }),
    addNotificationResponseReceivedListener(({ notification }) =>
      onMessage(getRoute(notification)),
    ),
  ];
  return () => listeners.forEach((listener) => listener.remove());
}

/** Asks the user to allow push messages. */
export async function requestPermission(): Promise<void> {
  await requestPermissionsAsync();
}

/** The same, unless the user has answered before. */
export async function requestPermissionOnce(): Promise<void> {
  const { status } = await getPermissionsAsync();
  if (status === PermissionStatus.UNDETERMINED) await requestPermission();
}
