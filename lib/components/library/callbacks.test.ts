import { showAlert } from '../../data/services/alert';
import { getValue } from '../../data/slices/formInputs';
import { bind, createSituation, field, me, relation } from '../../data/testing/evaluation';
import { fakeService, Refusal } from '../../data/testing/fakeService';
import { makeRuntime } from '../../data/testing/makeRuntime';
import type { LibraryObject } from '../../types';
import { createCallback } from './callbacks';
import type { LibraryProp } from './libraryProps';
import { logout } from '../../data/slices/auth';
import { getCurrentToast } from '../../data/slices/toasts';

jest.mock('../../data/services/alert');
jest.mock('../uploads/readFile', () => ({
  readFile: async ({ uri }: { uri: string }) => `read ${uri}`,
}));

const photo: LibraryProp = {
  name: 'photo',
  type: 'image',
  role: 'autosaveInput',
  stored: bind('photo', field(me, 'photo', 'image')),
};
const picked = { filename: 'me.png', data: 'QUJD', uri: 'file:me.png' };
const stored = { url: 'a1.png', filename: 'me.png', size: 3 };

function setUp(prop: LibraryProp) {
  const { store, receive } = createSituation({ userId: 7 });
  receive('users', [{ id: 7, order: 5 }]);
  const setDirty = jest.fn();
  const { runtime } = makeRuntime(store, { setDirty });
  const object = { actions: {} } as LibraryObject;
  const change = createCallback(prop, { object, getRuntime: () => runtime });
  return { store, setDirty, change };
}

test.each([
  [picked, 'QUJD'],
  [{ uri: 'file:photos/me.png' }, 'read file:photos/me.png'],
])('the picture %j is uploaded, then written, and the screen loads anew', async (value, data) => {
  const service = fakeService({
    'POST /uploads': () => stored,
    'PUT /databases/shop/tables/users/7': () => ({ id: 7 }),
  });
  const { change, setDirty } = setUp(photo);
  await change?.(value);
  expect(service.requests.map(({ body }) => body)).toEqual([
    { filename: 'me.png', data },
    { photo: stored },
  ]);
  expect(setDirty).toHaveBeenCalledTimes(1);
});

test('after a failed upload the user is told, and nothing is written', async () => {
  console.warn = jest.fn();
  const service = fakeService({ 'POST /uploads': () => new Refusal(500) });
  await setUp(photo).change?.(picked);
  expect(service.requests).toHaveLength(1);
  expect(showAlert).toHaveBeenCalledWith({
    title: expect.any(String),
    message: expect.any(String),
  });
});

test('a prop of a form keeps its value under its key', async () => {
  const input = { type: 'input', dataType: 'text', objectId: 'rating.stars' } as const;
  const { store, change } = setUp({ name: 'stars', type: 'number', stored: null, input });
  await change?.(4);
  expect(getValue(store.getState(), 'rating.stars')).toBe(4);
});

test('a value that no field holds is not written', async () => {
  console.warn = jest.fn();
  const service = fakeService({});
  await setUp({ ...photo, type: 'text', stored: bind('text', ['Hello']) }).change?.('Bye');
  expect(console.warn).toHaveBeenCalledWith('ERROR: Could not update autosave value');
  expect(service.requests).toEqual([]);
});

test('a guest has no field to save into, and is told to log in', async () => {
  const { store, change } = setUp({ ...photo, type: 'boolean' });
  store.dispatch(logout(['shop']));
  expect(await change?.(true)).toEqual({ failed: true });
  expect(getCurrentToast(store.getState())?.body).toMatch(/Log in/);
});

test("a field behind a record of the signed-in user's is saved in that record", async () => {
  const service = fakeService({ 'PUT /databases/shop/tables/orders/5': () => ({ id: 5 }) });
  const order = relation(me, 'order', 'orders', { dataType: 'object', selector: me.selector });
  const note = field(relation(order, 'buyer', 'users', { dataType: 'object' }), 'note');
  await setUp({ ...photo, type: 'text', stored: bind('note', note) }).change?.('Ring twice');
  expect(service.requests.map(({ body }) => body)).toEqual([{ note: 'Ring twice' }]);
  expect(service.requests[0]?.route).toMatch(/orders\/5$/);
});
