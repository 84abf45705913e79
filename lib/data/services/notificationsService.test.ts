/*
 * Checks that `sendNotification` rejects an incomplete message before it sends any request.
 */
import { makeStore } from '../../shell/initializeStore';
import { fakeService } from '../testing/fakeService';
import { makeRuntime } from '../testing/makeRuntime';
import { sendNotification } from './notificationsService';

const message = {
  ...{ appId: 'app', appName: 'Shop', audience: 7, titleText: 'New', bodyText: 'A coat' },
  payload: { route: { target: 'product', params: {} } },
};

test.each(['titleText', 'bodyText'])('a push message without its %s fails', async (missing) => {
  // The route would accept the message, so the empty list of requests below shows that the check
  // itself stopped it.
  const service = fakeService({ 'POST /notifications': () => null });
  const sending = sendNotification(makeRuntime(makeStore()).runtime, {
    ...message,
    [missing]: undefined,
  });
  await expect(sending).rejects.toThrow('needs a title and a text');
  expect(service.requests).toEqual([]);
});
