import { EventEmitter } from 'node:events';

/** The phone's push messages. Like a phone, it keeps the last tap until it is told to forget it. */
const phone = new EventEmitter();
let lastTap = null;

const listenTo = (event) => (listener) => {
  phone.on(event, listener);
  return { remove: () => phone.off(event, listener) };
};

/** What a test does to a message that carries a route. */
export function tapMessage(route) {
  lastTap = { notification: { request: { content: { data: { route } } } } };
  phone.emit('tap', lastTap);
}

export const addNotificationReceivedListener = listenTo('message');
export const addNotificationResponseReceivedListener = listenTo('tap');
export const AndroidImportance = { DEFAULT: 5 };
export const clearLastNotificationResponse = () => (lastTap = null);
export const getDevicePushTokenAsync = async () => ({ data: 'device' });
export const getLastNotificationResponse = () => lastTap;
export const requestPermissionsAsync = jest.fn(async () => ({}));
export const setNotificationChannelAsync = async () => null;
export const setNotificationHandler = () => undefined;
