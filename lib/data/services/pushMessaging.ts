import type { WebNotificationConfig } from '../context';
import type { Route } from '../model/Route';
import { describeFailure } from '../protocol/failures';
import type { PushMessage } from '../slices/notificationBanner';

export interface PushOptions {
  webConfig: WebNotificationConfig;
  /** Gets the device's push token. */
  onRegister(deviceId: string): void;
  /** Gets the route that a message carries; with the message when it arrives while the app is open. */
  onMessage(route: Route, message?: PushMessage): void;
}

/** Asks for a push token, while the app listens for messages. */
let subscribe: (() => Promise<void>) | undefined;

/** Listens for push messages until the function that it gives is called. */
export function startPushMessaging({ webConfig, onRegister, onMessage }: PushOptions): () => void {
  const { serviceWorkerURL, applicationServerKey } = webConfig;
  if (!serviceWorkerURL || !applicationServerKey || !('PushManager' in window))
    return () => undefined;

  const { serviceWorker } = navigator;
  subscribe = async () => {
    if (Notification.permission !== 'granted') return;
    await serviceWorker.register(serviceWorkerURL);
    const { pushManager } = await serviceWorker.ready;
    const subscription = await pushManager.subscribe({
      applicationServerKey,
      userVisibleOnly: true,
    });
    onRegister(JSON.stringify(subscription));
  };
  subscribe().catch((failure) => console.warn('No push messages:', describeFailure(failure)));

  const receive = ({ data }: MessageEvent<{ route?: Route; message?: PushMessage } | null>) =>
    data?.route && onMessage(data.route, data.message);
  serviceWorker.addEventListener('message', receive);
  return () => {
    subscribe = undefined;
    serviceWorker.removeEventListener('message', receive);
  };
}

/** Asks the user to allow push messages, where the app can get any. */
export async function requestPermission(): Promise<void> {
  if (!subscribe) return;
  await Notification.requestPermission();
  await subscribe?.();
}

/** The same, unless the user has answered before. */
export async function requestPermissionOnce(): Promise<void> {
  if (subscribe && Notification.permission === 'default') await requestPermission();
}
