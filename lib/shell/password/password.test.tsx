import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { RuntimeContext } from '../../context';
import type { RuntimeGetters } from '../../data/context';
import { createSituation } from '../../data/testing/evaluation';
import { BASE_URL, fakeService, Refusal } from '../../data/testing/fakeService';
import { NAVIGATION_BACK } from '../../platformConstants';
import { ForgotPassword } from './ForgotPassword';
import { ResetPassword } from './ResetPassword';

beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const FORGOT = 'POST /databases/shop/sessions/forgot_password';
const RESET = 'POST /databases/shop/sessions/reset_password';

function draw(page: ReactNode) {
  const { store, getters } = createSituation({ userId: 7 });
  const navigate = jest.fn();
  const runtime = {
    ...getters,
    getApp: () => ({ ...getters.getApp(), name: 'KORVE' }),
    getStore: () => store,
    getBaseURL: () => BASE_URL,
    getLayoutGuides: () => ({ top: 0, bottom: 0 }),
    navigate,
  } as unknown as RuntimeGetters;
  render(<RuntimeContext.Provider value={runtime}>{page}</RuntimeContext.Provider>);
  return { store, navigate };
}

const type = (label: string, text: string) =>
  fireEvent.changeText(screen.getByLabelText(label), text);
const submit = () => fireEvent.press(screen.getByText('Submit'));

test('a forgotten password: asks for a valid address, and again when the mail did not go out', async () => {
  const service = fakeService({ [FORGOT]: () => new Refusal(500) });
  const { navigate } = draw(<ForgotPassword />);

  type('Email', 'anna');
  submit();
  expect(screen.getByText('Please enter a valid email address anna')).toBeVisible();
  type('Email', 'anna@home.com');
  expect(screen.queryByText(/Please enter a valid/)).toBeNull();
  submit();
  expect(await screen.findByText('An error occurred, please try again')).toBeVisible();

  service.routes[FORGOT] = () => ({});
  submit();
  fireEvent.press(await screen.findByText('Awesome'));
  expect(service.requests).toHaveLength(2);
  expect(service.requests[1]).toMatchObject({
    body: { email: 'anna@home.com', appName: 'KORVE' },
    token: undefined,
  });
  expect(navigate).toHaveBeenCalledWith({ target: NAVIGATION_BACK });
});

test('a temporary password: the new one is set for the signed-in user', async () => {
  const service = fakeService({ [RESET]: () => ({}) });
  const { store, navigate } = draw(<ResetPassword />);
  expect(store.getState().auth.userUsedTemporaryLogin).toBe(false);

  submit();
  expect(screen.getByText('Passwords can not be empty')).toBeVisible();
  type('New Password', 'secret');
  submit();
  await waitFor(() => expect(navigate).toHaveBeenCalledWith({ target: NAVIGATION_BACK }));
  expect(service.requests.map(({ body }) => body)).toEqual([
    { appName: 'KORVE', id: 7, password: 'secret' },
  ]);
  expect(service.requests[0]?.token).toBeTruthy();
});
