/*
 * Drives the two password screens as a user would, typing into labelled fields and pressing
 * buttons, against a fake service. The tests swap the answer of a route between presses, so one
 * drawn screen goes through failure and then success. The draw helper supplies a store with a
 * token and returns the list in which navigated routes turn up. The last test checks how branding
 * reaches the styles.
 */
import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { encodeURI } from 'js-base64';
import type { ReactNode } from 'react';
import { AccessibilityInfo } from 'react-native';
import { RuntimeContext } from '../../context';
import { defaultBranding } from '../../data/branding';
import { setAuthToken } from '../../data/slices/auth';
import { fakeService, Refusal } from '../../data/testing/fakeService';
import { makeRuntime } from '../../data/testing/makeRuntime';
import { NAVIGATION_BACK } from '../../platformConstants';
import { makeStore } from '../initializeStore';
import { ForgotPassword } from './ForgotPassword';
import { ResetPassword } from './ResetPassword';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

/**
 * The fake service finds its answers by method and path; shop is the datasource of the test app.
 */
const FORGOT = 'POST /databases/shop/sessions/forgot_password';
const RESET = 'POST /databases/shop/sessions/reset_password';

function draw(page: ReactNode) {
  const store = makeStore();
  // Just the middle part of the token is filled, since that is where the payload with the user id
  // is read from.
  store.dispatch(setAuthToken('shop', `.${encodeURI(JSON.stringify({ userId: 7 }))}.`));
  const { runtime, routes } = makeRuntime(store);
  render(<RuntimeContext.Provider value={runtime}>{page}</RuntimeContext.Provider>);
  return { store, routes };
}

const type = (label: string, text: string) =>
  fireEvent.changeText(screen.getByLabelText(label), text);
/**
 * Found by its visible text, which a spinner replaces while a request is under way: each press has
 * to wait until the one before has been answered.
 */
const submit = () => fireEvent.press(screen.getByText('Submit'));

test('a forgotten password: asks for a valid address, and again when the mail did not go out, also aloud', async () => {
  const service = fakeService({ [FORGOT]: () => new Refusal(500) });
  const { routes } = draw(<ForgotPassword />);

  type('Email', 'anna');
  submit();
  expect(screen.getByText('Please enter a valid email address anna')).toBeVisible();
  type('Email', 'anna@home.com');
  expect(screen.queryByText(/Please enter a valid/)).toBeNull();
  submit();
  expect(await screen.findByText('An error occurred, please try again')).toBeVisible();
  // The exact list also shows that emptying the error between attempts is not announced.
  expect(jest.mocked(AccessibilityInfo.announceForAccessibility).mock.calls).toEqual([
    ['Please enter a valid email address anna'],
    ['An error occurred, please try again'],
  ]);

  service.routes[FORGOT] = () => ({});
  submit();
  fireEvent.press(await screen.findByText('Awesome'));
  // One request failed and one succeeded; the press with the invalid address sent nothing.
  expect(service.requests).toHaveLength(2);
  expect(service.requests[1]).toMatchObject({
    body: { email: 'anna@home.com', appName: 'Shop' },
    token: undefined,
  });
  expect(routes).toEqual([{ target: NAVIGATION_BACK }]);
});

test('a temporary password: the new one is set for the signed-in user', async () => {
  const service = fakeService({ [RESET]: () => new Refusal(500) });
  const { store, routes } = draw(<ResetPassword />);
  // The effect that clears the flag has run by now, before anything is typed or pressed.
  expect(store.getState().auth.userUsedTemporaryLogin).toBe(false);

  submit();
  expect(screen.getByText('Passwords can not be empty')).toBeVisible();
  type('New Password', 'secret');
  submit();
  expect(await screen.findByText('An error occurred, please try again')).toBeVisible();
  // A refusal with a message of its own is shown word for word, unlike the bare 500 before it,
  // which gets the general sentence.
  service.routes[RESET] = () => new Refusal(403, 'Log in with a temporary password first');
  submit();
  expect(await screen.findByText('Log in with a temporary password first')).toBeVisible();
  // After an empty password and two refusals the user is still on the screen.
  expect(routes).toEqual([]);

  service.routes[RESET] = () => ({});
  submit();
  // Navigation follows an awaited request, so it cannot be checked right after the press.
  await waitFor(() => expect(routes).toEqual([{ target: NAVIGATION_BACK }]));
  // The id 7 was never typed: it comes from the token that draw put into the store.
  expect(service.requests.at(-1)).toMatchObject({
    body: { appName: 'Shop', id: 7, password: 'secret' },
    token: expect.stringMatching('.'),
  });
});

test('the page has the colours and the font of its app', () => {
  const { runtime } = makeRuntime(makeStore());
  const fonts = { ...defaultBranding.fonts, heading: { family: 'Ubuntu' } };
  // Built once outside getApp, so that every call returns the same object. Just the heading font
  // and the primary colour differ from the default branding.
  const app = { ...runtime.getApp(), branding: { ...defaultBranding, fonts, primary: '#102030' } };
  render(
    <RuntimeContext.Provider value={{ ...runtime, getApp: () => app }}>
      <ForgotPassword />
    </RuntimeContext.Provider>,
  );
  const title = screen.getByText('Password Reset');
  expect(title).toHaveStyle({ color: '#102030', fontFamily: 'Ubuntu' });
  // The label finds the button itself and the text finds what is written on it, so the background
  // and its contrasting colour are checked apart.
  expect(screen.getByLabelText('Submit')).toHaveStyle({ backgroundColor: '#102030' });
  expect(screen.getByText('Submit')).toHaveStyle({ color: '#ffffff' });
});
