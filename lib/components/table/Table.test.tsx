/*
 * Tests a table together with the screen data that fetches for it, against a fake service and fake
 * timers. draw opens a screen and starts the first fetch, pass lets time go by, and turn presses
 * an arrow. The tests then compare the single-letter names on the screen with the ranges that were
 * requested. Records can be replaced and the service can fail halfway through a test, and
 * fetchAgain then acts as a refresh.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { changeValue } from '../../data/slices/formInputs';
import { bind, createSituation, field, row, table } from '../../data/testing/evaluation';
import { fakeService, Refusal, type FakeRequest } from '../../data/testing/fakeService';
import { makeRuntime } from '../../data/testing/makeRuntime';
import { shop as datasource } from '../../data/testing/shop';
import { objectTypes } from '../../platformConstants';
import { createScreenData } from '../../shell/screen/createScreenData';
import type { DataSource, DataType, Format, ScreenDefinition, TableObject } from '../../types';
import { drawObject } from '../testing/drawObject';

jest.mock('@expo/vector-icons/MaterialIcons', () => 'Icon');
// A longest list of 6 lets a handful of records reach the cap. The fake answer below cuts at the
// same number, and the two must change together.
jest.mock('../../platformConstants', () => ({
  ...jest.requireActual('../../platformConstants'),
  LONGEST_LIST: 6,
}));
beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

const PRODUCTS = 'GET /databases/shop/tables/products';

const column = (fieldId: string, type?: DataType, format?: Format) => ({
  label: 'Heading',
  binding: bind(fieldId, field(row('products', 'table'), fieldId, type), { format }),
});

const createTable = (list: Partial<DataSource> = {}, columns = [column('name')]): TableObject => ({
  id: 'table',
  type: objectTypes.TABLE,
  attributes: {
    ...{ x: 0, y: 0, width: 300, height: 100 },
    ...{ columns, pageSize: 2, freezeFirstColumn: true, emptyStateTitleText: 'Nothing' },
  },
  dataBinding: bind('rows', table('products', list), { bindingType: 'list' }),
});

/**
 * One record for each letter, with its character code as id: 'a' becomes 97. A letter keeps its id
 * when a test changes the list around it.
 */
const named = (names: string) => [...names].map((name) => ({ id: name.charCodeAt(0), name }));
/**
 * The async form lets promises settle between timers. Ten milliseconds are enough for a prompt
 * answer, yet far too short for the slow answers and the retries below.
 */
const pass = (time = 10) => act(() => jest.advanceTimersByTimeAsync(time));

/** Draws a table on a screen that has just been opened. */
function draw(records: object[], object = createTable(), otherBindings = {}, getters = {}) {
  // The records sit in an object so that a test can replace them later and answer reads the new
  // ones.
  const shop = { records };
  // A missing offset counts as 0, since Number(null) is 0, and a missing limit as 6.
  const answer = ({ query }: FakeRequest) =>
    shop.records
      .slice(Number(query.get('offset')))
      .slice(0, Math.min(Number(query.get('limit') ?? 6), 6));
  const service = fakeService({ [PRODUCTS]: answer });
  const { store } = createSituation();
  const dataBindings = { table: object.dataBinding, ...otherBindings };
  const shown = { objects: [object], dataBindings, actions: {} } as unknown as ScreenDefinition;
  const data = createScreenData(shown, makeRuntime(store, getters).runtime, () => undefined);
  const drawn = drawObject(object, store, getters, { takeOverRequest: data.takeOverRequest });
  const fetchAgain = () => data.setup(true);
  // The first fetch follows the drawing, so the table is already mounted with takeOverRequest.
  fetchAgain();
  // Reading the ranges also empties the list of requests, so each call tells only what was asked
  // since the last one. A request without offset reads as 'null+2'.
  const getRanges = () =>
    service.requests.splice(0).map(({ query }) => `${query.get('offset')}+${query.get('limit')}`);
  return { ...drawn, shop, service, answer, store, fetchAgain, getRanges };
}

/**
 * Matches single small letters only, which leaves out column headings and the text of the empty
 * state.
 */
const getNames = () =>
  screen
    .queryAllByText(/^[a-z]$/)
    .map(({ children }) => children.join(''))
    .join('');
const getArrow = (name: string) => screen.getByRole('button', { name: `${name} page` });

async function turn(name = 'Next') {
  fireEvent.press(getArrow(name));
  await pass();
}

test('fetches one page ahead of the one that it shows, up to the last', async () => {
  const { getRanges } = draw(named('abcde'));
  expect(screen.queryByText('Nothing')).toBeNull();
  await pass();
  expect([getNames(), getRanges()]).toEqual(['ab', ['null+2', '2+2']]);
  expect(getArrow('Previous')).toBeDisabled();
  await turn();
  expect([getNames(), getRanges()]).toEqual(['cd', ['4+2']]);
  await turn();
  expect(getArrow('Next')).toBeDisabled();
  await turn('Previous');
  // Neither the last page nor the way back asked for anything: both were already held.
  expect([getNames(), getRanges()]).toEqual(['cd', []]);
});

test('a list of the same records beside it is fetched by the screen, in a request of its own', async () => {
  const list = bind('list', table('products', { options: { limit: '5' } }));
  const { getRanges } = draw(named('abcdef'), createTable(), { list });
  await pass();
  // Sorted, because the order of the requests does not matter here.
  expect(getRanges().sort()).toEqual(['2+2', 'null+2', 'null+5']);
});

test('records from elsewhere come in one piece, and stand on one page', async () => {
  const tables = { products: { ...datasource.tables.products, type: 'api' } };
  const getDatasources = () => ({ shop: { ...datasource, tables } });
  const { getRanges } = draw(named('abcde'), createTable(), {}, { getDatasources });
  await pass();
  // A single request without offset or limit brings all five records, although the page size is 2.
  expect([getNames(), getRanges()]).toEqual(['abcde', ['null+null']]);
  expect(screen.queryByRole('button')).toBeNull();
});

test('ends at the limit of its list', async () => {
  const { getRanges } = draw(named('abcdefgh'), createTable({ options: { limit: '4' } }));
  await pass();
  await turn();
  expect(getArrow('Next')).toBeDisabled();
  // Two pages of 2 reach the limit of 4, so the other four records are never asked for.
  expect(getRanges()).toHaveLength(2);
});

test('keeps its rows while the next ones are slow, and drops a page that a refresh has overtaken', async () => {
  const { service, shop, answer, fetchAgain } = draw(named('abcdef'));
  await pass();
  // The answer is worked out when the request comes in and delivered a second later, so it still
  // holds the old records.
  service.routes[PRODUCTS] = (request) =>
    new Promise((resolve) => setTimeout(resolve, 1000, answer(request)));
  // The first tap shows 'cd', which was already there. The second moves on to a page that is still
  // under way, so the rows stay, and the third changes nothing more.
  for (let taps = 0; taps < 3; taps += 1) await turn();
  expect(getNames()).toBe('cd');

  service.routes[PRODUCTS] = answer;
  shop.records = named('bcdefg');
  fetchAgain();
  await pass(2000);
  // The third page of the new records is 'fg'. The overtaken answer arrives within these two
  // seconds and would have shown 'ef'.
  expect(getNames()).toBe('fg');
});

test('a failed request keeps the rows and the arrows, and is tried again', async () => {
  const { service, fetchAgain } = draw(named('abcde'));
  await pass();
  service.offline = true;
  await turn();
  fetchAgain();
  await turn();
  expect(getNames()).toBe('cd');
  expect(screen.getByRole('alert')).toBeOnTheScreen();
  expect(getArrow('Next')).toBeEnabled();

  service.offline = false;
  await pass(5000);
  // The retry brings the page that was asked for while offline, without another tap.
  expect(getNames()).toBe('e');
  expect(screen.queryByRole('alert')).toBeNull();
});

test.each([
  [500, 3],
  [403, 1],
])('is not called empty after the status %i, and asks %i times', async (status, tries) => {
  const { service, getRanges, unmount } = draw([]);
  service.routes[PRODUCTS] = () => new Refusal(status);
  await pass(11_000);
  expect(screen.getByRole('alert')).toBeOnTheScreen();
  expect(screen.queryByText('Nothing')).toBeNull();
  unmount();
  await pass(11_000);
  // The ranges were not read before, so this counts every request. The second wait shows that no
  // retry outlives the table.
  expect(getRanges()).toHaveLength(tries);
});

test('leaves a page that has emptied for good, and says when all are gone', async () => {
  const { shop, fetchAgain } = draw(named('abcde'));
  await pass();
  await turn();
  await turn();
  // The table stands on the third page, with 'e'. Without that record it falls back to 'cd', and
  // it stays there when 'e' returns.
  for (const [left, shown] of Object.entries({ abcd: 'cd', abcde: 'cd', '': '' })) {
    shop.records = named(left);
    fetchAgain();
    await pass();
    expect(getNames()).toBe(shown);
  }
  expect(screen.getByText('Nothing')).toBeOnTheScreen();
});

test('a refresh that takes more than one answer keeps the page, and those behind it', async () => {
  const { fetchAgain } = draw(named('abcdefghijk'));
  await pass();
  // Four taps lead to the fifth page, 'ij'. A refresh up to there needs ten records, more than the
  // six that one answer holds.
  for (let taps = 0; taps < 4; taps += 1) await turn();
  fetchAgain();
  await pass();
  expect(getNames()).toBe('ij');
  await turn();
  expect(getNames()).toBe('k');
});

test.each([
  ['', []],
  [' on a screen about a record', [9]],
])('another search%s starts at the first page', async (_, subject) => {
  const comparison = { type: 'input', dataType: 'text', objectId: 'search' } as const;
  const filter = { fieldId: 'name', comparator: '!=', comparison } as const;
  const table = createTable({ options: { filter } });
  const { store } = draw(named('abcde'), table, {}, { getSubject: () => subject });
  await pass();
  await turn();
  await turn();
  // The key of the input includes the record that the screen is about: 'search' without one,
  // '9.search' with one. No time passes before the check, so the new first page has to come from
  // rows already held.
  act(() => void store.dispatch(changeValue([...subject, 'search'].join('.'), 'a')));
  expect(getNames()).toBe('bc');
});

test('a tap acts on the record of its row', async () => {
  const { routes } = draw(named('ab'), { ...createTable(), link: { target: 'product' } });
  await pass();
  fireEvent.press(screen.getByText('b'));
  // 98 is the character code of 'b', and so the id of its record.
  expect(routes).toMatchObject([{ target: 'product', params: { 'shop.products': 98 } }]);
});

// The last value is the expected numberOfLines. Rows without it expect the property to be unset.
test.each<[DataType, unknown, Format | undefined, string, number?]>([
  ['text', 'Coat', undefined, 'Coat', 1],
  ['text', 'Coat', { type: 'none', textLength: 'multiLine' }, 'Coat', 2],
  ['number', 0, undefined, '0'],
  ['number', 1200, { type: 'commas' }, '1,200'],
  ['dateOnly', '2026-05-04', { type: 'dayNumber' }, '4'],
  ['location', { name: 'Oslo' }, undefined, 'Oslo'],
  ['file', { url: 'a1.pdf', filename: 'care.pdf' }, undefined, 'care.pdf'],
])('a cell of %s shows %j', async (...[type, value, format, text, lines]) => {
  draw([{ id: 1, value }], createTable({}, [column('value', type, format)]));
  await pass();
  expect(screen.getByText(text).props.numberOfLines).toBe(lines);
});

test('marks what is true and the sorted column, and shows nothing of another type', async () => {
  // The second record holds the string 'true', which must not be marked. The secret is a single
  // letter so that getNames would find it if it were drawn.
  const records = [true, 'true'].map((sold, id) => ({ id: id + 1, sold, secret: 'x' }));
  const columns = [column('sold', 'boolean'), column('secret', 'password')];
  draw(records, createTable({ sort: { fieldId: 'sold', direction: 'desc' } }, columns));
  await pass();
  expect(screen.getAllByLabelText('Yes')).toHaveLength(1);
  expect(screen.getAllByLabelText('Sorted descending')).toHaveLength(1);
  expect(getNames()).toBe('');
});
