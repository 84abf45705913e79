import AsyncStorage from '@react-native-async-storage/async-storage';
import {
  addNotificationReceivedListener,
  addNotificationResponseReceivedListener,
  AndroidImportance,
  clearLastNotificationResponse,
  getDevicePushTokenAsync,
  getLastNotificationResponse,
  requestPermissionsAsync,
  setNotificationChannelAsync,
  setNotificationHandler,
  type Notification,
  type NotificationResponse,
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
  // The channel comes before the token and the question. Its name stands in the phone's settings.
  setNotificationChannelAsync('messages', {
    name: 'Messages',
    importance: AndroidImportance.DEFAULT,
  })
    .then(getDevicePushTokenAsync)
    .then(({ data }) => onRegister(data as string))
    .catch((failure) => console.warn('No push messages:', describeFailure(failure)));

  // The phone keeps the last tap, also when it is told of it at once.
  const open = ({ notification }: NotificationResponse) => {
    clearLastNotificationResponse();
    onMessage(getRoute(notification));
  };
  const opening = getLastNotificationResponse();
  if (opening) open(opening);
  const listeners = [
    addNotificationReceivedListener((notification) => {
      const { title, body } = notification.request.content;
      onMessage(getRoute(notification), { title: title ?? undefined, body: body ?? undefined });
    }),
    addNotificationResponseReceivedListener(open),
  ];
  return () => listeners.forEach((listener) => listener.remove());
}

const ASKED = 'PUSH_MESSAGES_ASKED';

/** Asks the user to allow push messages. */
export async function requestPermission(): Promise<void> {
  await AsyncStorage.setItem(ASKED, 'true');
  await requestPermissionsAsync();
}

/** The same, unless the user has been asked before: Android does not tell a refusal from no answer. */
export async function requestPermissionOnce(): Promise<void> {
  if (!(await AsyncStorage.getItem(ASKED))) await requestPermission();
}
