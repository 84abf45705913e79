/*
 * Checks what happens when a component calls one of its props, from the call to the requests that
 * reach a fake service. The setup puts a signed-in user into a store and builds one callback; each
 * test then varies the prop, which decides the path: an action, a form value, or a value saved at
 * once. Pictures and files add an upload in front of the write, so many tests compare the requests
 * in their order.
 */
import { executeAction } from '../../data/actions/executeAction';
import { showAlert } from '../../data/services/alert';
import { getValue } from '../../data/slices/formInputs';
import { bind, createSituation, field, me, relation } from '../../data/testing/evaluation';
import { fakeService, Refusal } from '../../data/testing/fakeService';
import { makeRuntime } from '../../data/testing/makeRuntime';
import type { ActionGroup, LibraryObject } from '../../types';
import { createCallback } from './callbacks';
import type { LibraryProp } from './libraryProps';
import { logout } from '../../data/slices/auth';
import { getCurrentToast } from '../../data/slices/toasts';

jest.mock('../../data/services/alert');
// The fake content repeats the address, so a request body shows whether the data was read from
// there or came with the picked file.
jest.mock('../../data/services/readFile', () => ({
  readFile: async ({ uri }: { uri: string }) => `read ${uri}`,
}));

/**
 * Bound to a field of the signed-in user's own record. Other tests spread this prop and replace
 * its type, binding or input.
 */
const photo: LibraryProp = {
  name: 'photo',
  type: 'image',
  role: 'autosaveInput',
  stored: bind('photo', field(me, 'photo', 'image')),
};
const picked = { filename: 'me.png', data: 'QUJD', uri: 'file:me.png' };
const stored = { url: 'a1.png', filename: 'me.png', size: 3 };

/**
 * User 7 is signed in and has order 5. The callback can be undefined for a prop that has nothing
 * to run, which is why the tests call it with a question mark.
 */
function setUp(prop: LibraryProp, actions = {}) {
  const { store, receive } = createSituation({ userId: 7 });
  receive('users', [{ id: 7, order: 5 }]);
  const setDirty = jest.fn();
  const { runtime } = makeRuntime(store, { setDirty });
  const object = { actions } as LibraryObject;
  const change = createCallback(prop, { object, getRuntime: () => runtime });
  return { store, receive, runtime, setDirty, change };
}

// The second value has no filename and no data: the name me.png is then taken from the end of its
// address, and the data is read.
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
  // The upload must come first, since the write needs the address that it returns. The write
  // splits the stored file into address, name and size, and the body holds them together again.
  expect(service.requests.map(({ body }) => body)).toEqual([
    { filename: 'me.png', data },
    { photo: stored },
  ]);
  expect(setDirty).toHaveBeenCalledTimes(1);
});

test('after a failed upload the user is told, and nothing is written', async () => {
  console.error = jest.fn();
  const service = fakeService({ 'POST /uploads': () => new Refusal(500) });
  await setUp(photo).change?.(picked);
  // The one request is the upload itself; no write follows it.
  expect(service.requests).toHaveLength(1);
  expect(showAlert).toHaveBeenCalledWith({
    title: expect.any(String),
    message: expect.any(String),
  });
});

test('a prop of a form keeps its value under its key', async () => {
  // A prop with an input takes the form path, so its value goes into the store and not to the
  // service.
  const input = { type: 'input', dataType: 'text', objectId: 'rating.stars' } as const;
  const { store, change } = setUp({ name: 'stars', type: 'number', stored: null, input });
  await change?.(4);
  expect(getValue(store.getState(), 'rating.stars')).toBe(4);
});

test('a picture for a form is on its way until it is stored: what writes it waits', async () => {
  // Replaced by the resolver of the upload once its request comes in, so the test decides when the
  // upload ends.
  let arrive: (file: typeof stored) => void = () => undefined;
  const service = fakeService({
    'POST /uploads': () => new Promise<typeof stored>((resolve) => (arrive = resolve)),
    'POST /databases/shop/tables/orders': () => ({ id: 1 }),
  });
  const input = { type: 'input', dataType: 'image', objectId: 'sheet.photo' } as const;
  const { runtime, change } = setUp({ ...photo, stored: null, input });
  const changed = change?.(picked);
  // Lets the upload request go out before the action starts, so that the action meets a picture
  // that is still on its way.
  await new Promise((resolve) => setTimeout(resolve));
  const fields = [{ fieldId: 'photo', source: input }];
  const options = { datasourceId: 'shop', tableId: 'orders', fields };
  const run = executeAction(
    { actions: [{ id: 'create', actionType: 'createObject', options }] },
    runtime,
  );
  // Gives the action time to send its write, so that a count of one proves that it is waiting.
  await new Promise((resolve) => setTimeout(resolve));
  expect(service.requests).toHaveLength(1);
  arrive(stored);
  await Promise.all([changed, run]);
  expect(service.requests[1]?.body).toEqual({ photo: stored });
});

test.each([
  [{ uri: 'file:photos/me.png' }, 'read file:photos/me.png'],
  [{ filename: 'me.png', data: 'QUJD' }, 'QUJD'],
])('the file %j, handed to an action, is uploaded before it is written', async (file, data) => {
  const service = fakeService({
    'POST /uploads': () => stored,
    'POST /databases/shop/tables/orders': () => ({ id: 1 }),
  });
  // Index 0 is the first argument that the component passes to its callback, here the file.
  const source = { type: 'actionArgument', dataType: 'image', argumentIndex: 0 } as const;
  const options = {
    datasourceId: 'shop',
    tableId: 'orders',
    fields: [{ fieldId: 'photo', source }],
  };
  const send: ActionGroup = {
    ...{ type: 'action', eventType: 'tap' },
    actions: [{ id: 'create', actionType: 'createObject', options }],
  };
  const ref = { type: 'actionRef', actionId: 'send' };
  await setUp({ name: 'onPick', type: 'action', stored: ref }, { send }).change?.(file);
  expect(service.requests.map(({ body }) => body)).toEqual([
    { filename: 'me.png', data },
    { photo: stored },
  ]);
});

test('a second tap on a button shares the run, and one after that has its own', async () => {
  const service = fakeService({ 'POST /databases/shop/tables/orders': () => ({ id: 1 }) });
  const options = { datasourceId: 'shop', tableId: 'orders', fields: [] };
  const order: ActionGroup = {
    ...{ type: 'action', eventType: 'tap' },
    actions: [{ id: 'create', actionType: 'createObject', options }],
  };
  const stored = { type: 'actionRef', actionId: 'order' };
  const { change } = setUp({ name: 'onPress', type: 'action', stored }, { order });
  // Both calls come before the first run has ended, so the second gets the promise of the first.
  // The run is forgotten when it ends, and the later call starts another.
  await Promise.all([change?.(), change?.()]);
  expect(service.requests).toHaveLength(1);
  await change?.();
  expect(service.requests).toHaveLength(2);
});

test.each([
  ['text', 'ERROR: Could not update autosave value'],
  ['file', 'ERROR: Could not update file'],
])('a %s that no field holds is not written', async (type, warning) => {
  console.warn = jest.fn();
  const service = fakeService({ 'POST /uploads': () => stored });
  // The binding holds plain text instead of a field, so no action can be made from it. A file is
  // uploaded before that is found out, which is why uploads are filtered out below.
  await setUp({ ...photo, type, stored: bind('text', ['Hello']) }).change?.(picked);
  expect(console.warn).toHaveBeenCalledWith(warning);
  expect(service.requests.filter(({ route }) => !route.endsWith('/uploads'))).toEqual([]);
});

test('a guest has no field to save into, and is told to log in', async () => {
  // A boolean needs no upload, so the call goes straight to the check for a record to save into.
  const { store, change } = setUp({ ...photo, type: 'boolean' });
  store.dispatch(logout(['shop']));
  expect(await change?.(true)).toEqual({ failed: true });
  expect(getCurrentToast(store.getState())?.body).toMatch(/Log in/);
});

// The path runs from user 7 to order 5 to its buyer, user 8. A text bound to the buyer's note is
// saved one step earlier, in orders/5, while a file goes to users/8, where the binding reads it.
test.each([
  ['text', 'Ring twice', 'orders/5'],
  ['file', picked, 'users/8'],
])(
  "a %s behind a record of the signed-in user's is saved in that record, a file where it is read",
  async (type, value, saved) => {
    const route = `PUT /databases/shop/tables/${saved}`;
    const service = fakeService({ 'POST /uploads': () => stored, [route]: () => ({}) });
    // The current user's selector and the single-object type are what make a text stop at this
    // relation when its record is chosen.
    const order = relation(me, 'order', 'orders', { dataType: 'object', selector: me.selector });
    const note = field(relation(order, 'buyer', 'users', { dataType: 'object' }), 'note');
    const { change, receive } = setUp({ ...photo, type, stored: bind('note', note) });
    // The records arrive after the callback was made: it looks them up when it runs.
    receive('orders', [{ id: 5, buyer: 8 }]);
    receive('users', [{ id: 8 }]);
    await change?.(value);
    // For a file the upload comes before this request, so the last one is compared.
    expect(service.requests.at(-1)).toMatchObject({
      route,
      body: { note: type === 'file' ? stored : value },
    });
  },
);
