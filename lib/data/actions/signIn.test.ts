/*
 * Runs log-in, sign-up, log-out and external log-in through executeAction, against a fake service
 * and a real store. The shared setup puts a navigation behind the tested action, so the recorded
 * routes show whether the run went on or stopped. Tests change the answers by replacing entries of
 * service.routes, then look at the requests, the stored tokens and the alerts.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';
import { requestPermissionsAsync } from 'expo-notifications';
import { Alert } from 'react-native';
import { makeStore } from '../../shell/initializeStore';
import type { Action } from '../../types';
import { getCurrentToast } from '../slices/toasts';
import { fakeService, Refusal } from '../testing/fakeService';
import { makeRuntime } from '../testing/makeRuntime';
import { makeToken } from '../testing/makeToken';
import { executeAction } from './executeAction';

const SESSIONS = 'POST /databases/shop/sessions';
const USERS = 'POST /databases/shop/tables/users';
const token = makeToken(7);

const values = { email: { value: 'a@b.co', inputKey: 'email' }, password: { value: 'hunter2' } };

const logIn = (errorMessage?: string): Action => ({
  id: 'submit',
  actionType: 'authenticate',
  options: { datasourceId: 'shop', authType: 'email', errorMessage },
});

/**
 * The table is named 'people' on purpose: the sign-up must write to 'users' all the same.
 */
const signUp = (errorMessage?: string): Action => ({
  id: 'submit',
  actionType: 'signup',
  options: { datasourceId: 'shop', tableId: 'people', fields: [], errorMessage },
});

const home: Action = { id: 'home', actionType: 'navigate', options: { target: 'home' } };

function setup() {
  const service = fakeService({ [SESSIONS]: () => ({ token }), [USERS]: () => ({ id: 7 }) });
  const store = makeStore();
  const { runtime, routes } = makeRuntime(store, { getDeviceId: () => 'phone' });
  const alert = jest.spyOn(Alert, 'alert').mockImplementation(() => undefined);
  const warn = jest.spyOn(console, 'warn').mockImplementation(() => undefined);
  // Values are handed over by action id, here 'submit'. A sign-up expects its inputs one level
  // deeper, under fields.
  const run = (action: Action, entered = values) => {
    const submit = action.actionType === 'signup' ? { fields: entered } : entered;
    return executeAction({ actions: [action, home] }, runtime, { values: { submit } });
  };
  return { service, store, run, routes, alert, warn };
}

afterEach(() => jest.restoreAllMocks());

test('a log-in keeps the session, registers the device and goes on', async () => {
  const { service, store, run, routes } = setup();
  service.routes['POST /devices'] = () => null;
  expect(await run(logIn())).toEqual({ failed: false });
  expect(store.getState().auth.tokens).toEqual({ shop: token });
  expect(service.requests).toMatchObject([
    { route: SESSIONS, body: { email: 'a@b.co', password: 'hunter2' } },
    { route: 'POST /devices', body: { token, deviceId: 'phone' } },
  ]);
  expect(routes).toHaveLength(1);
});

// The order matters: the sign-up starts and hangs on its first request, user 8 logs in, and then
// the sign-up is answered and gets a session for user 7. That late session must not replace the
// one of user 8.
test('an account that is made while somebody else logs in leaves the phone to them', async () => {
  const { service, store, run } = setup();
  let answer: (user: object) => void = () => undefined;
  service.routes[USERS] = () => new Promise((resolve) => (answer = resolve));
  const signingUp = run(signUp());
  // Lets the sign-up get as far as its request, which sets answer to the function that releases
  // it.
  await new Promise((resolve) => setTimeout(resolve));
  service.routes[SESSIONS] = () => ({ token: makeToken(8) });
  // Runs that write wait for earlier ones with the same screen and subject. A subject of its own
  // lets this log-in finish while the sign-up is still open.
  const elsewhere = makeRuntime(store, { getSubject: () => [1] }).runtime;
  await executeAction({ actions: [logIn()] }, elsewhere, { values: { submit: values } });
  service.routes[SESSIONS] = () => ({ token });
  answer({ id: 7 });
  await signingUp;
  expect(store.getState().auth.tokens).toEqual({ shop: makeToken(8) });
});

test.each([
  ['log-in', logIn()],
  ['sign-up', signUp()],
])('the first %s asks for push messages, and no later one', async (_, action) => {
  // Storage and the call count start empty, so that nothing from an earlier test counts towards
  // the one request expected here.
  await AsyncStorage.clear();
  const { run } = setup();
  jest.mocked(requestPermissionsAsync).mockClear();
  for (const tap of [action, logIn()]) {
    await run(tap);
    // The runners start the push messages without awaiting them, so the run may end before the
    // permission is asked for.
    await new Promise(setImmediate);
    expect(requestPermissionsAsync).toHaveBeenCalledTimes(1);
  }
});

test('a log-out ends the push messages to this device, in the name of who leaves', async () => {
  const { service, store, run } = setup();
  await run(logIn());
  await run({ id: 'leave', actionType: 'logout', options: {} });
  await new Promise(setImmediate);
  // The request still bears the token although the store has none left, because the device is
  // unregistered before the sessions are dropped.
  expect(service.requests.at(-1)).toMatchObject({
    route: 'POST /devices/unregister',
    body: { token, deviceId: 'phone' },
  });
  expect(store.getState().auth.tokens).toEqual({});
});

// The app definition names the places as formattedKey, and the request must pass them on as plain
// strings in tokenConfig.
test('a log-in by another service tells where that keeps the token and the user', async () => {
  const service = fakeService({ [`${SESSIONS}/external_login`]: () => ({ token }) });
  const { runtime } = makeRuntime(makeStore());
  const login = { authToken: { formattedKey: 'data.token' }, id: { formattedKey: 'data.id' } };
  const app = { ...runtime.getApp(), externalUsers: { login, signup: login } };
  const action: Action = {
    id: 'submit',
    actionType: 'authenticateExternal',
    options: { customActionId: 'partner' },
  };
  await executeAction({ actions: [action] }, { ...runtime, getApp: () => app });
  expect(service.requests[0]?.body).toMatchObject({
    tokenConfig: { authToken: 'data.token', id: 'data.id' },
  });
});

test('a sign-up creates the user in the users table, then logs in', async () => {
  const { service, run } = setup();
  expect(await run(signUp())).toEqual({ failed: false });
  const body = { email: 'a@b.co', password: 'hunter2' };
  // The body comes from the entered values, as the action itself lists no fields. Requests after
  // the first two, such as the device's registration, are left out.
  expect(service.requests.slice(0, 2)).toMatchObject([
    { route: USERS, body },
    { route: SESSIONS, body },
  ]);
});

test('who signs up with another address after a failure gets another account', async () => {
  const { service, run } = setup();
  // With log-in refused, each try fails after its account request, so the user can submit again.
  service.routes[SESSIONS] = () => new Refusal(403, 'Wait');
  const email = { ...values.email, value: 'b@b.co' };
  for (const entered of [values, values, { ...values, email }]) await run(signUp(), entered);
  // Requests without a key drop out, which leaves one for each try. The same values must repeat
  // the key, so that a retry makes no second account; a changed address must bring a new one.
  const [first, second, other] = service.requests.flatMap(({ key }) => key ?? []);
  expect([second === first, other === first]).toEqual([true, false]);
});

const INVALID = 'Invalid Email or Password';
const TAKEN = 'User email already exists';
const FAILED = 'Action Cannot Be Completed';

// Columns are the case, the action, the route that fails, how it fails, and the alert's title. A
// form's own message replaces the text for a refusal but not for a lost network. A 401 after the
// account request means that the address already has another password, hence TAKEN, while a 403
// there shows what the service says.
test.each<[string, Action, string, Refusal | 'offline', string]>([
  ['a wrong password', logIn(), SESSIONS, new Refusal(401), INVALID],
  ['a wrong password, explained', logIn(), SESSIONS, new Refusal(401, 'Locked'), 'Locked'],
  ['a wrong password, by the form', logIn('Oh no'), SESSIONS, new Refusal(401, 'x'), 'Oh no'],
  ['a log-in without a network', logIn('Oh no'), SESSIONS, 'offline', FAILED],
  ['a taken e-mail', signUp(), USERS, new Refusal(422, 'Duplicate'), TAKEN],
  ['a taken e-mail, by the form', signUp('Taken'), USERS, new Refusal(422), 'Taken'],
  ['a sign-up without a network', signUp(), USERS, 'offline', FAILED],
  ['a sign-up that an earlier one forestalls', signUp(), SESSIONS, new Refusal(401), TAKEN],
  ['a new user who cannot log in', signUp(), SESSIONS, new Refusal(403, 'Wait'), 'Wait'],
])('%s is told, and ends the run', async (_, action, route, refusal, title) => {
  const { service, store, run, routes, alert, warn } = setup();
  if (refusal === 'offline') service.offline = true;
  else service.routes[route] = () => refusal;
  expect(await run(action)).toEqual({ failed: true });
  // One alert and no toast: the user must not be told twice.
  expect(alert.mock.calls.map(([shown]) => shown)).toEqual([title]);
  expect(getCurrentToast(store.getState())).toBeNull();
  expect(routes).toEqual([]);
  expect(store.getState().auth.tokens).toEqual({});
  // The entered password must show up neither in the logged warnings nor in the store.
  expect(JSON.stringify([warn.mock.calls, store.getState()])).not.toContain('hunter2');
});

// The rest of each row is the alert's title and message. A 503 with readable text is shown as it
// is, with no message; an HTML page counts as no answer and brings the hint about the connection.
test.each([
  [new Refusal(503, 'Please try again later.'), 'Please try again later.', undefined],
  [new Refusal(503, '<html>'), FAILED, 'Please check your connection and try again.'],
])('a service that is busy is told from one that is away', async (refusal, ...told) => {
  const { service, run, alert } = setup();
  service.routes[SESSIONS] = () => refusal;
  await run(logIn());
  expect(alert.mock.lastCall?.slice(0, 2)).toEqual(told);
});
