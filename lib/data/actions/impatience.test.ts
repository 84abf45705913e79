/*
 * Tests what happens when the user does not wait: types on, leaves, taps again, signs out or loses
 * the network while a run is under way. The service answers after 30 ms, so a test can start a run
 * with `tap`, keep its promise, change the store at once, and only then await the outcome. What
 * was sent is read back with `getWrites`, and what the user sees from the toast and the routes.
 * Tests with long waits use fake timers, which are put back after each test.
 */
import { encodeURI as encode } from 'js-base64';
import { makeStore } from '../../shell/initializeStore';
import type { Action, InputSource, Source } from '../../types';
import type { RuntimeGetters } from '../context';
import { logout, setAuthToken } from '../slices/auth';
import { changeValue, getValue, resetValue, uploadImage } from '../slices/formInputs';
import { getItemById } from '../slices/dataSelectors';
import { getCurrentToast } from '../slices/toasts';
import { field, route } from '../testing/evaluation';
import { BASE_URL, fakeService, Refusal, type FakeRequest } from '../testing/fakeService';
import { makeRuntime } from '../testing/makeRuntime';
import { executeAction } from './executeAction';

const PRODUCTS = '/databases/shop/tables/products';
const ORDER = '/databases/shop/tables/orders/5';

const input = (objectId: string, dataType: InputSource['dataType'] = 'text'): InputSource => ({
  type: 'input',
  dataType,
  objectId,
});

const create = (fieldId: string, source: Source): Action => ({
  id: `create ${fieldId}`,
  actionType: 'createObject',
  options: { datasourceId: 'shop', tableId: 'products', fields: [{ fieldId, source }] },
});

/**
 * Changes the record that the route parameters name for the table: order 5 or product 3 in
 * `setup`.
 */
const update = (tableId: string, fieldId: string, source: Source | boolean | number): Action => ({
  id: `update ${fieldId}`,
  actionType: 'updateObject',
  options: { bindingId: route(tableId), fields: [{ fieldId, source }] },
});

const link = { ...route('users'), options: { operation: 'createAssociation' as const } };
const linkToBuyer: Action = {
  id: 'link',
  actionType: 'updateObject',
  options: { bindingId: route('orders'), fields: [{ fieldId: 'buyer', source: link }] },
};

const open: Action = { id: 'open', actionType: 'navigate', options: { target: 'cart' } };

/**
 * The answer is handed to `setTimeout` as the argument for `resolve`; a longer `delay` widens the
 * gap in which a test can act.
 */
const later = <T>(answer: T, delay = 30): Promise<T> =>
  new Promise((resolve) => setTimeout(resolve, delay, answer));

/**
 * Takes the id from the end of the path: ".../orders/5" gives 5. A POST ends in "products", which
 * is no number, and so gets 3.
 */
const echo = ({ route: path, body }: FakeRequest) => ({
  id: Number(path.split('/').pop()) || 3,
  ...(body as object),
});

/** A screen for order 5 and product 3, whose service takes its time. */
function setup(more?: Partial<RuntimeGetters>) {
  const service = fakeService({
    [`GET ${ORDER}`]: () => later({ id: 5, total: 100 }),
    [`GET ${PRODUCTS}/3`]: () => later({ id: 3 }),
    [`POST ${PRODUCTS}`]: (request) => later(echo(request)),
    [`PUT ${PRODUCTS}/3`]: (request) => later(echo(request)),
    [`PUT ${ORDER}`]: (request) => later(echo(request)),
  });
  const store = makeStore();
  const params = { 'shop.orders': 5, 'shop.products': 3 };
  const { runtime, routes } = makeRuntime(store, { getParams: () => params, ...more });
  return {
    service,
    store,
    routes,
    // Returns the promise without awaiting it, so that several taps can overlap.
    tap: (...actions: Action[]) => executeAction({ actions }, runtime),
    // Gives the bodies in the order sent, uploads included, since these are POST requests too.
    getWrites: () =>
      service.requests
        .filter((request) => /^(POST|PUT)/.test(request.route))
        .map(({ body }) => body),
    getToast: () => getCurrentToast(store.getState())?.body,
  };
}

beforeEach(() => void jest.spyOn(console, 'warn').mockImplementation(() => undefined));
afterEach(() => void jest.useRealTimers());

// `next` is what the input holds after the tap, and undefined means that it was reset. "Coat" is
// taken from the front of "Coat, red", which leaves ", red".
test.each([
  ['closes the screen', undefined, undefined],
  ['types on', 'Coat, red', ', red'],
])('a run writes what was entered at its tap, though the user then %s', async (_, next, left) => {
  const { store, tap, getWrites } = setup();
  store.dispatch(changeValue('name', 'Coat'));
  const done = tap(create('name', input('name')), update('products', 'name', input('name')));
  // Runs right after the tap, before any write. Both writes must still carry "Coat", the second
  // too, which is evaluated only after the first has been answered.
  store.dispatch(next ? changeValue('name', next) : resetValue('name'));
  expect(await done).toEqual({ failed: false });
  expect(getWrites()).toEqual([{ name: 'Coat' }, { name: 'Coat' }]);
  expect(getValue(store.getState(), 'name')).toBe(left);
});

test('what is typed after coming back to a screen stays when the old run ends', async () => {
  // The screen counts as left, so the run does not touch the inputs at its end. Otherwise "Coat
  // hanger", which begins with the used "Coat", would be cut.
  const { store, tap } = setup({ isOpen: () => false });
  store.dispatch(changeValue('name', 'Coat'));
  const done = tap(create('name', input('name')));
  store.dispatch(resetValue('name'));
  store.dispatch(changeValue('name', 'Coat hanger'));
  await done;
  expect(getValue(store.getState(), 'name')).toBe('Coat hanger');
});

describe('a picture that is still on its way when the screen closes', () => {
  const photo = create('image', input('photo', 'image'));
  const send = ({ store, service }: ReturnType<typeof setup>, answer: unknown) => {
    service.routes['POST /uploads'] = () => later(answer);
    const upload = store.dispatch(uploadImage(BASE_URL, 'photo', 'me.png', 'AAAA', 'file://me'));
    // The run reports a failed upload itself; without this the same rejection would also go
    // unhandled here and could fail the test.
    upload.catch(() => undefined);
  };

  test('is waited for', async () => {
    const phone = setup();
    send(phone, { url: 'a.png', filename: 'me.png' });
    const done = phone.tap(photo);
    phone.store.dispatch(resetValue('photo'));
    expect(await done).toEqual({ failed: false });
    // The first write is the upload, so the record is the second.
    expect(phone.getWrites()[1]).toEqual({ image: { url: 'a.png', filename: 'me.png' } });
  });

  test('ends the run when it fails, and the user is told', async () => {
    const phone = setup();
    send(phone, new Refusal(413));
    // The update stands before the photo and needs no file, yet it is not sent: a run waits for
    // the files of all its actions before it carries out the first.
    const done = phone.tap(update('products', 'name', input('name')), photo);
    phone.store.dispatch(resetValue('photo'));
    expect(await done).toEqual({ failed: true });
    // This one request is the upload.
    expect(phone.getWrites()).toHaveLength(1);
    expect(phone.getToast()).toBe('The upload has failed, and nothing was saved.');
  });
});

test('runs that write follow each other, and one that only navigates waits for none', async () => {
  const { tap, getWrites, routes } = setup();
  const first = tap(update('orders', 'total', 80));
  // Reads the total only when its turn has come, so it writes the 80 of the first run and not the
  // 100 that the service holds.
  const second = tap(create('price', field(route('orders'), 'total', 'number')));
  await tap(open);
  // The link has opened its screen while neither of the earlier runs has sent its change.
  expect([routes.length, getWrites().length]).toEqual([1, 0]);
  await Promise.all([first, second]);
  expect(getWrites()).toEqual([{ total: 80 }, { price: 80 }]);
});

test('an order is not placed once the change before it has failed, but other taps count', async () => {
  const { service, tap, getWrites, getToast } = setup();
  service.routes[`PUT ${ORDER}`] = () => later(new Refusal(422, 'This coupon has expired'));
  // The first run is refused. The second changes another record and goes through. The third
  // changes the same order and fails without a request, as the two writes below show.
  const runs = [
    tap(update('orders', 'total', 80)),
    tap(update('products', 'name', input('name'))),
    tap(update('orders', 'completed', true), open),
  ];
  expect(await Promise.all(runs)).toEqual([{ failed: true }, { failed: false }, { failed: true }]);
  // Nobody has filled `name` here, so it is sent as null.
  expect(getWrites()).toEqual([{ total: 80 }, { name: null }]);
  expect(getToast()).toMatch('not saved');

  service.routes[`PUT ${ORDER}`] = echo;
  // A tap made after the failure is not held back by it.
  expect(await tap(update('orders', 'completed', true))).toEqual({ failed: false });
});

test('who signs out while a change hangs has the whole run saved at the next log-in', async () => {
  jest.useFakeTimers();
  const { service, store, tap, getWrites, getToast } = setup();
  // The user is told by the `userId` inside the token's middle part, so the token must be encoded
  // as a real one would be.
  const signIn = (userId: number) =>
    store.dispatch(setAuthToken('shop', `head.${encode(JSON.stringify({ userId }))}.signature`));
  // Fails after 20 seconds, long enough to sign out while the request hangs.
  const hang = () => new Promise((_, reject) => setTimeout(reject, 20_000, new Error('timeout')));
  signIn(7);
  service.routes[`PUT ${ORDER}`] = echo;
  await tap(update('orders', 'total', 70));
  service.routes[`PUT ${ORDER}`] = hang;
  const done = tap(
    update('orders', 'total', 80),
    update('products', 'price', field(route('orders'), 'total', 'number')),
  );
  // The sign-out comes 10 seconds into the request; the next 20 carry the clock past its timeout.
  await jest.advanceTimersByTimeAsync(10_000);
  store.dispatch(logout(['shop']));
  await jest.advanceTimersByTimeAsync(20_000);
  expect(await done).toEqual({ failed: false });
  expect(getToast()).toMatch('saved later');

  for (const path of [ORDER, `${PRODUCTS}/3`]) service.routes[`PUT ${path}`] = echo;
  // The same user comes back, so the kept changes are sent, and before the write of the new tap.
  signIn(7);
  await tap(update('products', 'name', input('name')));
  // Leaves out the 70 and the attempt at 80 that hung. The price is 80 as well: it was worked out
  // from the kept change and not from the 70 that the service had last confirmed.
  expect(getWrites().slice(2)).toEqual([{ total: 80 }, { price: 80 }, { name: null }]);
});

test('of what fails behind its screen nobody is told', async () => {
  const { service, tap, routes, getToast } = setup();
  service.routes[`PUT ${ORDER}`] = () => new Refusal(500);
  // The link comes first, so the run has led on by the time the update is refused. It then counts
  // as a success and shows no toast.
  expect(await tap(open, update('orders', 'total', 80))).toEqual({ failed: false });
  expect([routes.length, getToast()]).toEqual([1, undefined]);
});

test('who signs out during a run leaves the rest of it to nobody else', async () => {
  const { store, tap, getWrites, getToast } = setup();
  const signIn = (userId: number) =>
    store.dispatch(setAuthToken('shop', `head.${encode(JSON.stringify({ userId }))}.signature`));
  signIn(7);
  const done = tap(update('orders', 'total', 80), update('products', 'price', 80));
  // Another user signs in before the first write. No outage was met, so unlike the hanging change
  // above, nothing is kept for later and nothing is sent.
  signIn(8);
  expect(await done).toEqual({ failed: true });
  expect(getWrites()).toHaveLength(0);
  expect(getToast()).toMatch('signed out');
});

// `total` is both the value expected in the store and the sign of success: undefined means that
// the run fails and the change is gone from the store again. Whether the first change may wait
// depends on all writes after it, so one that cannot wait, such as a new record or a link, is
// enough to take it back.
test.each([
  ['is saved later with all that follows', [update('products', 'price', 80)], 80, 'saved later'],
  ['is taken back if the rest cannot wait', [create('name', input('name'))], undefined, 'Cannot'],
  ['is taken back before a link', [linkToBuyer], undefined, 'Cannot'],
])('without a network, a change %s', async (_, rest, total, toast) => {
  jest.useFakeTimers();
  const { service, store, routes, tap, getToast } = setup();
  service.offline = true;
  const done = tap(update('orders', 'total', 80), ...rest, open);
  await jest.advanceTimersByTimeAsync(2_000);
  expect(await done).toEqual({ failed: !total });
  const state = store.getState();
  expect(getItemById(state, 'orders', 5)?.total).toBe(total);
  // Only the first case changes a price; in the others it is undefined because nothing has set it.
  expect(getItemById(state, 'products', 3)?.price).toBe(total);
  // The link stands last, so it opens only if everything before it was written or kept.
  expect(routes).toHaveLength(total ? 1 : 0);
  expect(getToast()).toMatch(toast);
});

test('a run whose rest is sent later empties its inputs, and leads on', async () => {
  jest.useFakeTimers();
  const { service, store, tap, getToast } = setup();
  // Answers at once: the clock is a fake one that this test never moves, so a delayed answer would
  // not come.
  service.routes[`POST ${PRODUCTS}`] = echo;
  // A 504 is treated like a lost network here: the change is kept and the run succeeds. That is
  // why the input used by the created record is emptied.
  service.routes[`PUT ${ORDER}`] = () => new Refusal(504);
  store.dispatch(changeValue('name', 'Coat'));
  const done = tap(create('name', input('name')), update('orders', 'total', 80));
  expect(await done).toEqual({ failed: false });
  expect(getToast()).toMatch('saved later');
  expect(getValue(store.getState(), 'name')).toBeUndefined();
});
