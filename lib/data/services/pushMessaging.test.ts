/*
 * Taps one message before anything listens and one while the app is listening, and expects both
 * routes once each, in order.
 */
import * as phone from 'expo-notifications';
import type { Route } from '../model/Route';
import { startPushMessaging } from './pushMessaging';

const { tapMessage } = phone as unknown as { tapMessage(route: Route): void };

test('a tapped message opens its screen once, however often the app is drawn', () => {
  const opened: Route[] = [];
  const start = () =>
    startPushMessaging({
      webConfig: {},
      onRegister: () => undefined,
      onMessage: (route) => opened.push(route),
    });
  tapMessage({ target: 'cart' });
  // This start must still deliver the earlier tap, and later ones must not repeat it.
  start()();
  const stop = start();
  tapMessage({ target: 'product' });
  stop();
  start()();
  expect(opened).toEqual([{ target: 'cart' }, { target: 'product' }]);
});
