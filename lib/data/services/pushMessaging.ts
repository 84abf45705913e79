import type { Route } from '../context';
import type { PushMessage } from '../slices/notifications';

export interface PushCallbacks {
  /** Gets the device's push token. */
  onRegister(deviceId: string): void;
  /** Gets the route that a message carries; with the message when it arrives while the app is open. */
  onMessage(route: Route, message?: PushMessage): void;
}

/** Listens for push messages until the function that it gives is called. Browsers get none. */
export const startPushMessaging: (callbacks: PushCallbacks) => () => void = () => () => undefined;

/** Asks the user to allow push messages. */
export const requestPermission = async (): Promise<void> => undefined;
