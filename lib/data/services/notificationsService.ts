import { Platform } from 'react-native';
import type { RuntimeGetters } from '../context';
import { describeFailure } from '../protocol/failures';
import { http } from '../protocol/request';
import { unsafeGetToken } from '../protocol/tokens';
import { requestPermissionOnce } from './pushMessaging';

type Runtime = Pick<RuntimeGetters, 'getApp' | 'getNotificationsURL' | 'isPreviewer'>;

async function postDevice(path: string, runtime: Runtime, deviceId?: string, token?: string) {
  if (!deviceId) return;
  await http.post(`${runtime.getNotificationsURL()}/devices${path}`, {
    token,
    deviceId,
    appId: runtime.getApp().id,
    platform: Platform.OS,
    debug: false,
    isPreviewer: false,
    isWebPreviewer: runtime.isPreviewer && Platform.OS === 'web',
  });
}

/** Has the push messages of the signed-in user sent to this device. */
export const registerDevice = (runtime: Runtime, deviceId?: string, token?: string) =>
  postDevice('', runtime, deviceId, token);

const warn = (failure: unknown) =>
  console.warn('NOTIFICATIONS REGISTRATION ERROR:', describeFailure(failure));

/**
 * Registers the device for the user who has just signed in, who is asked once whether it may show push
 * messages. Nobody waits for that.
 */
export function startPushMessages(runtime: RuntimeGetters, datasourceId: string): void {
  registerDevice(runtime, runtime.getDeviceId(), unsafeGetToken(datasourceId)).catch(warn);
  requestPermissionOnce().catch(warn);
}

/** Ends the push messages to this device, with the session that is about to end. */
export function unregisterDevice(runtime: RuntimeGetters): void {
  const token = unsafeGetToken(null, runtime.getApp());
  postDevice('/unregister', runtime, runtime.getDeviceId(), token).catch(warn);
}

/** A push message to other users. */
export interface OutgoingMessage {
  appId: string;
  appName: string;
  /** The session of the sender. */
  token?: string;
  audience: unknown;
  titleText: unknown;
  bodyText: unknown;
  /** What a tap on the message opens. */
  payload: { route: { target: string; params: Record<string, unknown> } };
}

export async function sendNotification(runtime: Runtime, message: OutgoingMessage): Promise<void> {
  if (message.titleText === undefined || message.bodyText === undefined) {
    throw new Error('A push message needs a title and a text.');
  }
  await http.post(`${runtime.getNotificationsURL()}/notifications`, message);
}
