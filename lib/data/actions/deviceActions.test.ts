/*
 * Runs actions that reach beyond the data: sharing, filling inputs, push messages and custom
 * actions. Each test goes through `executeAction` with a real store and a fake service, and looks
 * at what comes out at the far end, be it a call of the platform's `Share`, a toast, an input's
 * value or a request body. Actions given to one `run` call share that run, which the last test
 * relies on.
 */
import { Share } from 'react-native';
import { makeStore } from '../../shell/initializeStore';
import type { Action, CustomActionSource, Value } from '../../types';
import { changeValue, getValue } from '../slices/formInputs';
import { getCurrentToast } from '../slices/toasts';
import { fakeService } from '../testing/fakeService';
import { makeRuntime } from '../testing/makeRuntime';
import { executeAction } from './executeAction';

function setup() {
  const service = fakeService({ 'POST /notifications': () => null });
  const store = makeStore();
  // The screen has a parameter of its own, which the push message test expects to find in the
  // payload.
  const { runtime } = makeRuntime(store, { getParams: () => ({ tab: 'new' }) });
  const run = (...actions: Action[]) => executeAction({ actions }, runtime);
  return { service, store, run };
}

const picture: Value = {
  type: 'imageBinding',
  imageType: 'uploaded',
  filename1x: { url: 'coat.png' },
};

// Each row holds a title, the source and the message expected. Without a message the share sheet
// must not open at all, so the list of calls is empty. A number is turned into text first, 7 into
// `'7'`.
test.each<[string, Value | undefined, string | undefined]>([
  ['a text', 'Coat', 'Coat'],
  ['a number', 7, '7'],
  ['a picture by its address', picture, 'http://service/images/coat.png?orient'],
  ['nothing without a value', undefined, undefined],
])('shares %s', async (_, source, message) => {
  const share = jest.spyOn(Share, 'share').mockResolvedValue({ action: 'sharedAction' });
  const { run } = setup();
  await run({ id: 'share', actionType: 'share', options: { source } });
  expect(share.mock.calls.map(([content]) => content)).toEqual(message ? [{ message }] : []);
  // `Share` is one object for the whole file, so the spy has to go before the next test.
  share.mockRestore();
});

test('what cannot be shared is told', async () => {
  // The platform's rejection must end in a toast for the user, not in an error that escapes the
  // run.
  const share = jest.spyOn(Share, 'share').mockRejectedValue(new Error('No app takes texts'));
  const warn = jest.spyOn(console, 'warn').mockImplementation();
  const { store, run } = setup();
  await run({ id: 'share', actionType: 'share', options: { source: 'Coat' } });
  expect(getCurrentToast(store.getState())?.body).toBe('This cannot be shared from here');
  for (const spy of [share, warn]) spy.mockRestore();
});

// A missing source counts as no value and clears what was typed, rather than leaving the input
// alone.
test('an input without a source is emptied', async () => {
  const { store, run } = setup();
  store.dispatch(changeValue('search', 'coat'));
  await run({ id: 'clear', actionType: 'setInputValue', options: { inputId: 'search' } });
  expect(getValue(store.getState(), 'search')).toBeUndefined();
});

test('a push message opens a screen with the parameters of this one', async () => {
  const { service, run } = setup();
  const send = (audience: Value): Action => ({
    id: 'push',
    actionType: 'pushNotification',
    options: { screenId: 'product', audience, title: 'New', body: 'A coat', params: { id: 5 } },
  });
  // The empty audience sends nothing, so just the message to `'7'` is expected among the requests.
  await run(send(''), send('7'));
  // One more turn of the event loop gives requests still under way the time to be recorded.
  await new Promise((resolve) => setTimeout(resolve));
  expect(service.requests.map(({ body }) => body)).toEqual([
    {
      appId: 'app',
      appName: 'Shop',
      audience: '7',
      titleText: 'New',
      bodyText: 'A coat',
      payload: { route: { target: 'product', params: { tab: 'new', id: 5 } } },
    },
  ]);
});

test('later actions read what a custom action gives', async () => {
  const { service, store, run } = setup();
  service.routes['POST /custom-actions/weather'] = () => ({
    response: { data: { now: { sky: 'blue' } } },
  });
  // The dotted key leads into the output: `now`, then `sky`, gives `blue`.
  const source: CustomActionSource = {
    type: 'customAction',
    dataType: 'text',
    customActionId: 'weather',
    key: 'now.sky',
  };
  // Both actions belong to one run, because the output is kept in the run and not in the store.
  await run(
    { id: 'ask', actionType: 'custom', options: { customActionId: 'weather' } },
    { id: 'show', actionType: 'setInputValue', options: { inputId: 'sky', source } },
  );
  expect(getValue(store.getState(), 'sky')).toBe('blue');
});
