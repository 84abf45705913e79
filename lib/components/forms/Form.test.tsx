/*
 * Drives whole forms against a store and a fake service, from typing to the requests that go out
 * and what shows afterwards. Tests build a form with createForm, set the service's answers through
 * serve, draw the form with drawObject, then type and press as a user would. Many of them wait
 * until setDirty has been called before they look at the result, as a submit goes on after the
 * press returns. getWrites then gives the bodies that were really meant to be stored, in the order
 * of the requests.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { bind, createSituation, me, table } from '../../data/testing/evaluation';
import { fakeService, Refusal, type FakeRequest } from '../../data/testing/fakeService';
import { objectTypes } from '../../platformConstants';
import { getCurrentToast } from '../../data/slices/toasts';
import type { Action, ActionGroup, FormAttributes, FormField, FormObject } from '../../types';
import { drawObject } from '../testing/drawObject';

// Fake timers keep delays from slowing the tests; waitFor moves them on by itself while it polls.
beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const name: FormField = { fieldId: 'name', type: 'text', label: 'Name', required: true };
const price: FormField = { fieldId: 'price', type: 'number', label: 'Price' };
const email: FormField = { fieldId: 'email', type: 'text', label: 'Email', required: true };
const password: FormField = { fieldId: 'password', type: 'password', label: 'Password' };

/**
 * The attributes replace the defaults one by one, without merging their contents: giving fields
 * drops both name and price. What belongs beside the attributes, such as actions or dataBinding,
 * goes into the second argument.
 */
const createForm = (attributes: Partial<FormAttributes>, more = {}): FormObject => ({
  id: 'form',
  type: objectTypes.FORM,
  attributes: {
    ...{ x: 0, y: 0, width: 300, height: 300 },
    reference: 'new',
    collection: { datasourceId: 'shop', tableId: 'products' },
    fields: [name, price],
    hiddenFields: [],
    submitButton: { text: 'SAVE' },
    ...attributes,
  },
  ...more,
});

const PRODUCTS = '/databases/shop/tables/products';
const type = (label: string, text: string) =>
  fireEvent.changeText(screen.getByLabelText(label), text);
/**
 * Reads the value that the input is given, so it shows what the store holds for the field and not
 * merely what was typed.
 */
const textOf = (label: string) => screen.getByLabelText(label).props.value;
const submit = () => fireEvent.press(screen.getByText('SAVE'));

/**
 * The routes of a test are spread last, so one of them can replace the default answer for app
 * actions.
 */
const serve = (routes: Parameters<typeof fakeService>[0]) =>
  fakeService({ 'POST /app-actions': () => ({}), ...routes });

/** What the service was asked to write in its tables, without what it was only asked to check. */
const getWrites = ({ requests }: { requests: FakeRequest[] }) =>
  requests
    .filter(({ route, query }) => route.includes('/tables/') && !query.has('validateMode'))
    .map(({ body }) => body);

test('a field of an unknown type takes a text, and one of an unknown kind of text too', () => {
  // The casts get a value past the type checker that it would refuse. At run time no maker is
  // found for such a field type, and getInputProps falls back to makeText.
  const later = 'of a later version';
  const fields: FormField[] = [
    { ...name, type: later as 'text' },
    { ...price, type: 'text', inputType: later as 'email' },
  ];
  drawObject(createForm({ fields }), createSituation().store);
  type('Name', 'Coat');
  type('Price', 'much');
  expect([textOf('Name'), textOf('Price')]).toEqual(['Coat', 'much']);
});

test('a form creates one record, however often it is sent, and is empty after that', async () => {
  const { store } = createSituation();
  const service = serve({ [`POST ${PRODUCTS}`]: () => ({ id: 1, name: 'Coat' }) });
  const setDirty = jest.fn();
  drawObject(createForm({}), store, { setDirty });

  type('Name', 'Coat');
  // The text ends in a bare point, as when someone stops typing halfway; it must still be sent as
  // the number 59.
  type('Price', '59.');
  submit();
  // The second press comes before the first submit has been answered and must not lead to a second
  // record.
  submit();
  await waitFor(() => expect(setDirty).toHaveBeenCalled());
  expect(getWrites(service)).toEqual([{ name: 'Coat', price: 59 }]);
  expect([textOf('Name'), textOf('Price')]).toEqual(['', '']);
});

test('the text stays when the service refuses the record', async () => {
  jest.spyOn(console, 'warn').mockImplementation();
  const { store } = createSituation();
  serve({
    // The request that only checks passes and the one that writes is refused, so the failure comes
    // at the last step, when the form could already have been emptied.
    [`POST ${PRODUCTS}`]: ({ query }) => (query.has('validateMode') ? {} : new Refusal(403, 'No')),
  });
  const setDirty = jest.fn();
  drawObject(createForm({}), store, { setDirty });

  type('Name', 'Coat');
  submit();
  await waitFor(() => expect(setDirty).toHaveBeenCalled());
  expect(textOf('Name')).toBe('Coat');
});

test('says under each field what is wrong, and creates nothing', async () => {
  const { store } = createSituation();
  const service = serve({
    // The form draws no field for stock, so that message can only show among the errors below the
    // fields, while the one for price stands under its own field.
    [`POST ${PRODUCTS}`]: () =>
      new Refusal(422, { price: 'Too cheap.', stock: 'Sold out.', more: { a: 1 } }),
  });
  drawObject(createForm({ fields: [name, price, email] }), store);

  // The name is left out on purpose: its error and the one for the email are found without the
  // service's answer, and must show together with what the service says.
  type('Price', '1');
  type('Email', 'anna@home');
  submit();
  expect(await screen.findByText('This field is required.')).toBeVisible();
  for (const text of ['Too cheap.', 'Sold out.', 'Please enter a valid email address.']) {
    expect(screen.getByText(text)).toBeVisible();
  }
  // Checks may have been sent, as getWrites leaves those out, but no request that stores
  // something.
  expect(getWrites(service)).toEqual([]);
});

test('the first field that was refused comes clear of the bars of the screen', async () => {
  const { store } = createSituation();
  serve({ [`POST ${PRODUCTS}`]: () => ({}) });
  const scrollToView = jest.fn();
  // Price comes first but is not required, so name is the first refused field. Email is refused as
  // well, yet the screen may scroll only once.
  drawObject(createForm({ fields: [price, name, email] }), store, {}, { scrollToView });
  submit();
  await waitFor(() => expect(scrollToView).toHaveBeenCalledTimes(1));
});

describe('a form that is left at once', () => {
  // Its source names the input form-name, the id that getFieldObjectId makes from the form's id
  // and the field's id. It therefore reads the same stored text as the form's own action does.
  const writeAgain: Action = {
    id: 'again',
    actionType: 'createObject',
    options: {
      datasourceId: 'shop',
      tableId: 'products',
      fields: [
        { fieldId: 'name', source: { type: 'input', dataType: 'text', objectId: 'form-name' } },
      ],
    },
  };
  const next: ActionGroup = { type: 'action', eventType: 'tap', actions: [writeAgain] };
  const submitButton = { text: 'SAVE', action: { type: 'actionRef', actionId: 'next' } as const };

  async function sendAndLeave(answer: () => unknown) {
    const { store } = createSituation();
    const service = serve({ [`POST ${PRODUCTS}`]: answer });
    const setDirty = jest.fn();
    // The screen reports that it is no longer open, as it would after the user has left it.
    const getters = { setDirty, isOpen: () => false };
    const drawn = drawObject(createForm({ submitButton }, { actions: { next } }), store, getters);
    type('Name', 'Coat');
    submit();
    // The form goes while its submit is still under way, so the rest of the work cannot lean on a
    // mounted component.
    drawn.unmount();
    return { service, setDirty, getToast: () => getCurrentToast(store.getState())?.body };
  }

  test('sends all that was typed', async () => {
    const { service, setDirty } = await sendAndLeave(() => ({ id: 1 }));
    await waitFor(() => expect(setDirty).toHaveBeenCalled());
    // One write comes from the form itself and the other from the button's action. The second
    // holds the name only if the typed text is still there once the first has been made. The
    // untouched price is in neither.
    expect(getWrites(service)).toEqual([{ name: 'Coat' }, { name: 'Coat' }]);
  });

  test('still tells what was wrong', async () => {
    // With the form gone there is no field to put the message under, so it has to come up as a
    // toast.
    const { getToast } = await sendAndLeave(() => new Refusal(422, { name: 'Too short.' }));
    await waitFor(() => expect(getToast()).toBe('Not saved. Too short.'));
  });
});

test('a log-in sends the typed values at once, and runs what follows', async () => {
  const { store } = createSituation();
  const service = serve({ 'POST /databases/shop/sessions': () => ({ token: 'token' }) });
  const form = createForm(
    {
      reference: 'login',
      collection: { datasourceId: 'shop', tableId: 'users' },
      fields: [email, password],
      hiddenFields: [{ fieldId: 'following', type: 'text' }],
      submitButton: { text: 'SAVE', action: { type: 'actionRef', actionId: 'next' } },
    },
    {
      actions: {
        next: {
          type: 'action',
          eventType: 'tap',
          actions: [{ id: 'go', actionType: 'navigate', options: { target: 'home' } }],
        },
      },
    },
  );
  const { routes } = drawObject(form, store);

  type('Email', 'anna@home.com');
  type('Password', 'secret');
  // Enter in the last field submits just as the button does.
  fireEvent(screen.getByLabelText('Password'), 'submitEditing');
  await waitFor(() => expect(routes).toMatchObject([{ target: 'home' }]));
  // The log-in has to be the very first request: no check may go ahead of it.
  expect(service.requests[0]).toMatchObject({
    route: 'POST /databases/shop/sessions',
    body: { email: 'anna@home.com', password: 'secret' },
  });
});

test('an update form shows its record once it is there, and keeps what is typed after that', async () => {
  const { store, receive } = createSituation({ userId: 7 });
  const service = serve({
    'PUT /databases/shop/tables/users/7': ({ body }) => ({ id: 7, ...(body as object) }),
  });
  const setDirty = jest.fn();
  const form = createForm(
    {
      reference: me,
      collection: { datasourceId: 'shop', tableId: 'users' },
      // The record does not tell its price: that must not be emptied.
      fields: [name, email, password, price],
    },
    { dataBinding: bind('form', me) },
  );
  drawObject(form, store, { setDirty });
  // The record has not arrived yet, so there is nothing to show.
  expect(textOf('Name')).toBe('');

  // The record brings a password, but useRecordValues passes over password fields, so it never
  // reaches the input.
  act(() => receive('users', [{ id: 7, name: 'Anna', email: 'anna@home.com', password: 'x' }]));
  expect([textOf('Name'), textOf('Password')]).toEqual(['Anna', '']);
  type('Name', 'Anna B.');
  // Typing and deleting leaves the password changed but blank. Such a field must not be sent, or
  // the update would empty the stored password.
  type('Password', 'x');
  type('Password', '');
  // A newer record arrives after the user has typed: the typed name wins over Ann.
  act(() => receive('users', [{ id: 7, name: 'Ann', email: 'anna@home.com' }]));
  submit();
  await waitFor(() => expect(setDirty).toHaveBeenCalled());
  // Email and price were not touched and the password is blank, which leaves the name alone.
  expect(getWrites(service)).toEqual([{ name: 'Anna B.' }]);
  expect(textOf('Name')).toBe('Anna B.');
});

test('what the service has refused to change is sent again by the next submit', async () => {
  jest.spyOn(console, 'warn').mockImplementation();
  const { store, receive } = createSituation({ userId: 7 });
  receive('users', [{ id: 7, name: 'Anna' }]);
  const service = serve({
    'PUT /databases/shop/tables/users/7': ({ query }) =>
      query.has('validateMode') ? {} : new Refusal(500),
  });
  const collection = { datasourceId: 'shop', tableId: 'users' };
  const form = createForm(
    { reference: me, collection, fields: [name] },
    { dataBinding: bind('form', me) },
  );
  const setDirty = jest.fn();
  drawObject(form, store, { setDirty });
  type('Name', 'Ann');
  // A refused change must still count as changed, or the second round would find nothing to send.
  // The growing count of setDirty calls tells that each round has ended.
  for (const time of [1, 2]) {
    submit();
    await waitFor(() => expect(setDirty).toHaveBeenCalledTimes(time));
  }
  expect(getWrites(service)).toEqual([{ name: 'Ann' }, { name: 'Ann' }]);
});

test('an update keeps a related record that is not offered, and forgets the new password', async () => {
  const { store, receive } = createSituation({ userId: 7 });
  // The record points to product 9 while the list offers only product 3. The field cannot show its
  // choice, but as nobody touched it, the update must not send it.
  receive('users', [{ id: 7, favourite: 9 }]);
  receive('products', [{ id: 3, name: 'Coat' }], 'offered');
  const service = serve({
    'PUT /databases/shop/tables/users/7': ({ body }) => ({ id: 7, ...(body as object) }),
  });
  const favourite: FormField = {
    fieldId: 'favourite',
    type: { type: 'belongsTo', datasourceId: 'shop', tableId: 'products' },
    binding: bind('offered', table('products'), { options: { labelField: 'name' } }),
  };
  const collection = { datasourceId: 'shop', tableId: 'users' };
  const form = createForm(
    { reference: me, collection, fields: [favourite, password] },
    { dataBinding: bind('form', me) },
  );
  const setDirty = jest.fn();
  drawObject(form, store, { setDirty });

  type('Password', 'secret');
  submit();
  await waitFor(() => expect(setDirty).toHaveBeenCalled());
  expect(getWrites(service)).toEqual([{ password: 'secret' }]);
  // After a successful update the password field is emptied, so the next submit does not send it
  // again.
  expect(textOf('Password')).toBe('');
});

test('untouched fields follow the record, and typed ones outlast being covered', async () => {
  const { store, receive } = createSituation({ userId: 1 });
  const collection = { datasourceId: 'shop', tableId: 'users' };
  const form = createForm(
    { reference: me, collection, fields: [name, email] },
    { dataBinding: bind('form', me) },
  );
  receive('users', [{ id: 1, name: 'Anna', email: 'anna@home.com' }]);
  const { unmount } = drawObject(form, store, {}, { isAwake: () => false });
  type('Name', 'Anna B.');
  // Gives delayed work of up to 300 ms the time to run before the form is taken away.
  await act(() => jest.advanceTimersByTimeAsync(300));
  unmount();

  // The second form is drawn from the same store, which is where the typed name has outlasted the
  // first. The record's id is still 1, so useRecordValues does not reset the fields.
  drawObject(form, store);
  act(() => receive('users', [{ id: 1, name: 'Ann', email: 'anna@work.com' }]));
  expect([textOf('Name'), textOf('Email')]).toEqual(['Anna B.', 'anna@work.com']);
});
