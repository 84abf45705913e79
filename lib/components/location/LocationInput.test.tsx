/*
 * Drives the location input as a user would, against a fake service and a fake clock. `draw`
 * renders an object and returns handles on the store and the service; `type`, `press` and `pass`
 * then act on the screen. Time stands still until `pass` moves it, so each test decides whether a
 * search, its answer or a blur comes first. Routes can be swapped after drawing, which is how the
 * tests delay or fail a single step.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { executeAction } from '../../data/actions/executeAction';
import { getValue } from '../../data/slices/formInputs';
import { SET_CURRENT_LOCATION } from '../../data/slices/location';
import { getCurrentToast } from '../../data/slices/toasts';
import { bind, createSituation, field, me } from '../../data/testing/evaluation';
import { fakeService, Refusal } from '../../data/testing/fakeService';
import { makeRuntime } from '../../data/testing/makeRuntime';
import { actionTypes, DEBOUNCE_TIME, objectTypes } from '../../platformConstants';
import type { FormObject, LocationInputAttributes, ScreenObject } from '../../types';
import { drawObject } from '../testing/drawObject';

// The module becomes the string 'Icon', which React draws as a plain host element, so no icon font
// has to load.
jest.mock('@expo/vector-icons/MaterialIcons', () => 'Icon');
// The fake clock must be in place before anything is drawn, since the debounce and the delays of
// `after` are timed by it.
beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const [SEARCH, DETAILS] = ['GET /proxy-api/google/app', 'GET /google'];
const CURRENT = 'Current Device Location';
const box = { x: 0, y: 0, width: 300, height: 48 };
const berlin = { fullAddress: 'Berlin, Germany', coordinates: { latitude: 52, longitude: 13 } };
const oslo = { name: 'Oslo', coordinates: { latitude: 60, longitude: 11 } };

const createInput = (more: Partial<LocationInputAttributes> = {}): ScreenObject => ({
  id: 'place',
  type: objectTypes.LOCATION_INPUT,
  attributes: { ...box, accessibilityLabel: 'Town', ...more },
});

const after = <T,>(delay: number, answer: T) =>
  new Promise<T>((resolve) => setTimeout(resolve, delay, answer));

/** The service suggests what is searched for, and every suggestion is Berlin. */
function draw(object = createInput()) {
  const { store, receive } = createSituation({ userId: 1 });
  const service = fakeService({
    [SEARCH]: ({ query }) => [{ id: '7', primaryText: `${query.get('search')}!` }],
    [DETAILS]: () => berlin,
  });
  drawObject(object, store);
  // Query values are strings here, so a latitude of 60 is expected as '60'.
  const getQueries = () => service.requests.map(({ query }) => Object.fromEntries(query));
  return { store, receive, service, getQueries, held: () => getValue(store.getState(), 'place') };
}

const getField = () => screen.getByLabelText('Town');
/**
 * The default goes one millisecond past the debounce, so a search is sent and can be answered. The
 * async variant lets promises settle between timers, and `act` applies the state changes that
 * follow.
 */
const pass = (time = DEBOUNCE_TIME + 1) => act(() => jest.advanceTimersByTimeAsync(time));
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));

/**
 * Focus comes first because the input opens its menu on focus; without it no rows would be there
 * to press.
 */
async function type(text: string, time?: number) {
  fireEvent(getField(), 'focus');
  fireEvent.changeText(getField(), text);
  await pass(time);
}

test('searches once for each pause, and holds the picked place until its text is changed', async () => {
  const { getQueries, held } = draw();
  // 50 ms is too short a pause for a search: the first request expected below is for 'Ber', not
  // for 'B' or 'Be'.
  for (const text of ['B', 'Be']) await type(text, 50);
  await type('Ber');
  press('Ber!');
  await pass(1);
  expect([held(), getField().props.value]).toEqual([berlin, 'Berlin, Germany']);
  expect(screen.queryByText(CURRENT)).toBeNull();

  // One more character of change is enough to let go of the place, although the text still
  // resembles it. The search for the new text is expected among the requests after this single
  // millisecond.
  await type('Berlin', 1);
  expect(held()).toBeNull();
  const [first, details, second] = getQueries();
  // The shape of a random UUID: the 4 marks its version, and 8, 9, a or b its variant. A search
  // shares its token with the details of the place picked from it, and the next search carries a
  // new one.
  const token = expect.stringMatching(/^\w{8}-\w{4}-4\w{3}-[89ab]\w{3}-\w{12}$/);
  expect(first).toEqual({ search: 'Ber', token, language: 'en' });
  expect(details).toEqual({ placeId: '7', appId: 'app', token: first?.token, language: 'en' });
  expect(second).toEqual({ search: 'Berlin', token, language: 'en' });
  expect(second?.token).not.toBe(first?.token);
});

test.each<[string, () => unknown, string[]]>([
  ['a newer search', () => type('Ber'), [CURRENT, 'Ber!']],
  ['emptying the field', () => type(''), [CURRENT]],
  ['leaving the field', () => fireEvent(getField(), 'blur'), []],
])('a late answer is dropped after %s', async (_, goOn, rows) => {
  const { service } = draw();
  const answer = service.routes[SEARCH]!;
  // The answer to 'B' is worked out at once but delivered 1000 ms later. `answer` was saved
  // beforehand, so the quick route can be put back for the search that follows.
  service.routes[SEARCH] = (request) => after(1000, answer(request));
  await type('B');
  service.routes[SEARCH] = answer;
  await goOn();
  // Long enough for the late answer to arrive. 'B!' must then be missing from the rows in each
  // case, and after a blur the menu must be closed altogether.
  await pass(2000);
  expect(screen.queryAllByRole('button').map((row) => row.props.accessibilityLabel)).toEqual(rows);
});

test('leaving drops what was typed, but not a suggestion that has been tapped', async () => {
  const { service, held } = draw();
  await type('Ber');
  fireEvent(getField(), 'blur');
  // Time has to pass between the blur and the check, since leaving takes effect with a delay that
  // leaves room for a tap.
  await pass();
  expect([held(), getField().props.value]).toEqual([null, '']);

  service.routes[DETAILS] = () => after(1000, berlin);
  await type('Ber');
  // The tap follows the blur with no time between them, as when a finger moves from the field to a
  // row. The pick must survive this, even with details that take another 1000 ms.
  fireEvent(getField(), 'blur');
  press('Ber!');
  await pass(2000);
  expect(held()).toEqual(berlin);
});

test('an action writes the place that has been picked, however late its details come', async () => {
  const { store, service } = draw();
  const update = jest.fn(() => ({ id: 1 }));
  service.routes['PUT /databases/shop/tables/users/1'] = update;
  service.routes[DETAILS] = () => after(1000, berlin);
  await type('Ber');
  press('Ber!');
  const source = { type: 'input', dataType: 'location', objectId: 'place' } as const;
  const options = { bindingId: me, fields: [{ fieldId: 'home', source }] };
  const save = { id: 'save', actionType: actionTypes.UPDATE_OBJECT, options };
  // Not awaited, because the action waits for the details, and these arrive only when `pass` moves
  // the clock; an `await` here would never end.
  void executeAction({ actions: [save] }, makeRuntime(store).runtime);
  await pass(2000);
  expect(update).toHaveBeenCalledWith(expect.objectContaining({ body: { home: berlin } }));
});

// An empty list is an answer without places, not a failure. The words of the 429 and 400 refusals
// are shown, whether under `message` or as plain text; the page sent with the 503 and the answer
// that is no list give the general text.
test.each([
  [[], 'No Results'],
  [new Refusal(429, { message: 'Too many searches' }), 'Too many searches'],
  [new Refusal(400, 'No key'), 'No key'],
  [new Refusal(503, '<html>'), 'Places cannot be searched right now.'],
  [{ places: [] }, 'Places cannot be searched right now.'],
])('the answer %j reads "%s"', async (answer, text) => {
  draw().service.routes[SEARCH] = () => answer;
  await type('Ber');
  expect(screen.getByRole('alert')).toHaveTextContent(text);
});

test('a place without details is not held, and the return key tries again', async () => {
  const { service, held } = draw();
  await type('Ber');
  // Going offline after the search makes only the details fail, so the suggestion was there but
  // its place never came.
  service.offline = true;
  press('Ber!');
  await pass();
  expect(screen.getByRole('alert')).toHaveTextContent('Places cannot be searched right now.');
  expect(held()).toBeNull();

  service.offline = false;
  // The first return key finds a failure in place of suggestions and searches again; the second
  // picks the first suggestion of the new answer.
  for (let step = 0; step < 2; step += 1) {
    fireEvent(getField(), 'submitEditing');
    await pass();
  }
  expect(held()).toEqual(berlin);
});

test('the place of the device is offered and searched around, once it is known', async () => {
  const { store, getQueries, held } = draw();
  fireEvent(getField(), 'focus');
  press(CURRENT);
  // With no known location the press leaves the value empty and shows a toast.
  expect(held()).toBeNull();
  expect(getCurrentToast(store.getState())?.body).toBe('Location Data Is Not Available');

  act(() => void store.dispatch({ type: SET_CURRENT_LOCATION, location: oslo }));
  await type('B');
  // The first request of this test is already the one with coordinates, so neither the focus nor
  // the failed press has sent a search.
  expect(getQueries()[0]).toMatchObject({ latitude: '60', longitude: '11' });
  press(CURRENT);
  // This place has no `fullAddress`, so the field shows its `name`.
  expect([held(), getField().props.value]).toEqual([oslo, 'Oslo']);
  press('Town: Clear');
  expect([held(), getField().props.value]).toEqual([null, '']);
});

test('a default follows its record, until the user has a say', async () => {
  const value = bind('home', field(me, 'home', 'location'));
  const { receive, held } = draw(
    createInput({
      defaultValue: { defaultType: 'binding', value, hasFallback: true, fallbackValue: oslo },
    }),
  );
  const moveTo = (fullAddress: string) =>
    act(() => receive('users', [{ id: 1, home: { fullAddress } }]));
  // The record has not arrived yet, so the fallback is held; once it has, 'Rome' replaces it.
  // After the user's own pick, the change to 'Paris' must leave Berlin alone.
  expect(held()).toEqual(oslo);
  moveTo('Rome');
  expect(getField().props.value).toBe('Rome');

  await type('Ber');
  press('Ber!');
  await pass();
  moveTo('Paris');
  expect(held()).toEqual(berlin);
});

test('a form saves the place of its field, and is then empty, with its menu closed', async () => {
  const form: FormObject = {
    id: 'form',
    type: objectTypes.FORM,
    attributes: {
      ...box,
      reference: 'new',
      collection: { datasourceId: 'shop', tableId: 'products' },
      fields: [{ fieldId: 'origin', type: 'location', label: 'Town' }],
      hiddenFields: [],
      submitButton: { text: 'SAVE' },
    },
  };
  const { service } = draw(form);
  const create = jest.fn(() => ({ id: 1 }));
  service.routes['POST /databases/shop/tables/products'] = create;
  await type('Ber');
  press('Ber!');
  // A millisecond lets the details arrive, so that the place is held before the form is sent.
  await pass(1);
  fireEvent.press(screen.getByText('SAVE'));
  await pass(1000);
  expect(create).toHaveBeenLastCalledWith(expect.objectContaining({ body: { origin: berlin } }));
  expect(getField().props.value).toBe('');
  expect(screen.queryByText(CURRENT)).toBeNull();
});
