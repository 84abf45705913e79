/*
 * Runs the data passes of a screen without drawing it, against a fake service whose answers take a
 * set time. Each test builds its screen with start, drives it through setup, checkPagination and
 * leave, and moves the clock with pass. What counts is the list of product requests that the
 * service has received, written as search and offset. Time is faked, so answers and polls come
 * only while a test advances the clock.
 */
import { decode } from 'js-base64';
import { changeValue } from '../../data/slices/formInputs';
import { bind, createSituation, field, me, table } from '../../data/testing/evaluation';
import { fakeService, type FakeRequest } from '../../data/testing/fakeService';
import { makeRuntime } from '../../data/testing/makeRuntime';
import type { Binding, ScreenDefinition } from '../../types';
import { createScreenData } from './createScreenData';

const TABLES = '/databases/shop/tables';
const wait = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds));
/**
 * The async form also lets promises settle between timers, so an answer can lead to the next
 * request within one call.
 */
const pass = (milliseconds = 100) => jest.advanceTimersByTimeAsync(milliseconds);

const named = (comparison: Binding['source'], options: Binding['options']) => {
  const filter = [
    { fieldId: 'name', comparator: 'contains', comparison: bind('text', comparison) },
  ];
  return bind('list', { ...table('products'), options: { filter } } as Binding['source'], {
    options,
  });
};

const getSearch = ({ query }: FakeRequest): unknown =>
  JSON.parse(decode(query.get('column_filter') ?? 'W10')).flat()[0]?.value;

const visit = { id: 'seen', actionType: 'updateObject', options: { bindingId: me, fields: [] } };
const visited = {
  onVisit: { actionId: 'visit' },
  componentActions: { visit: { actions: [visit] } },
};

/** "s" finds 50 products at once, "sa" one after three seconds, anything else 45 after one. */
function start(list: Binding, more = {}) {
  jest.useFakeTimers();
  const { store } = createSituation({ userId: 1 });
  const service = fakeService({
    [`GET ${TABLES}/users/1`]: () => ({ id: 1, taste: 's' }),
    [`PUT ${TABLES}/users/1`]: () => wait(1000).then(() => ({ id: 1 })),
    [`GET ${TABLES}/products`]: async (request) => {
      const [delay, found] = { s: [0, 50], sa: [3000, 1] }[String(getSearch(request))] ?? [
        1000, 45,
      ];
      await wait(delay ?? 0);
      // A page holds at most 20 rows: of 45 found, offset 20 gives the rows 20 to 39.
      return Array.from({ length: found ?? 0 }, (_, id) => ({ id }))
        .slice(Number(request.query.get('offset')))
        .slice(0, 20);
    },
  });
  const dataBindings = { list, taste: bind('taste', field(me, 'taste')) };
  const screen = {
    id: 'home',
    layout: { body: [] },
    dataBindings,
    actions: {},
    ...more,
  } as unknown as ScreenDefinition;
  const data = createScreenData(
    screen,
    makeRuntime(store, { getComponent: () => screen }).runtime,
    jest.fn(),
  );
  // A first page may be asked for without an offset, and counts as 0 here: "sandal 20" is the
  // second page of that search.
  const getAsked = () =>
    service.requests
      .filter(({ route }) => route.endsWith('products'))
      .map((request) => `${getSearch(request)} ${request.query.get('offset') ?? 0}`);
  return { store, data, getAsked };
}

test('a search goes on only from its own pages, whatever the old ones answer', async () => {
  const { store, data, getAsked } = start(
    named({ type: 'input', dataType: 'text', objectId: 'search' }, { paginate: true }),
  );
  for (const text of ['s', 'sa', 'sandal']) {
    store.dispatch(changeValue('search', text));
    data.setup(true);
    await pass();
    // Both calls come while the new search is unanswered. The 50 products of "s" have further
    // pages, yet neither "s 20" nor "sa 20" may be asked for.
    if (text !== 's') void data.checkPagination();
  }
  // "sandal" answers first and "sa" about two seconds later, with a single row. That late, short
  // answer must not end the paging of "sandal".
  await pass(4000);
  void data.checkPagination();
  await pass();
  expect(getAsked()).toEqual(['s 0', 'sa 0', 'sandal 0', 'sandal 20']);
});

test('a filter on the user is sent once the user is known, and polled until the screen is left', async () => {
  const { data, getAsked } = start(named(field(me, 'taste'), { listenForChanges: true }));
  data.setup(true);
  await pass(2000);
  expect(getAsked().at(-1)).toBe('s 0');
  const before = getAsked().length;
  await pass(20_000);
  data.leave();
  await pass(60_000);
  // Both polls fall into the 20 seconds before leave; the minute after it adds none.
  expect(getAsked().slice(before)).toEqual(['s 0', 's 0']);
});

test.each([
  ['is fetched again after its on-visit write', false, 2],
  ['that is left before that write is answered rests', true, 1],
])('a screen %s', async (_, leaves, requests) => {
  // Polling is on only in the case that leaves, where it must not start. In the other case the
  // second request can therefore come only from the write.
  const { data, getAsked } = start(named('s', { listenForChanges: leaves }), visited);
  data.setup(true);
  await pass();
  if (leaves) data.leave();
  await pass(60_000);
  expect(getAsked()).toHaveLength(requests);
});
