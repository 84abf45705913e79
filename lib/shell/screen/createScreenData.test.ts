/*
 * Runs the data of a screen against a fake service under fake timers, and checks which requests go
 * out and which state is reported. A test calls start, which wires store, runtime and service
 * together, then calls setup and lets time run with pass, since answers, retries and polls come
 * only as the clock moves. Scrolling is played by calling checkPagination. The queries in
 * service.requests show what was asked for, and the routes show the on-visit navigation. A test
 * may swap a route or go offline midway to change what the next request meets.
 */
import { showAlert } from '../../data/services/alert';
import { getCollectionEntry } from '../../data/slices/dataSelectors';
import { bind, field, route, table } from '../../data/testing/evaluation';
import { fakeService } from '../../data/testing/fakeService';
import { makeRuntime } from '../../data/testing/makeRuntime';
import { LONGEST_LIST } from '../../platformConstants';
import type { ScreenDefinition } from '../../types';
import { makeStore } from '../initializeStore';
import { createScreenData, type ScreenDataState } from './createScreenData';

// The mocked module records the calls of showAlert, which the last test counts.
jest.mock('../../data/services/alert');

const PRODUCTS = 'GET /databases/shop/tables/products';

/** A screen with a paged list of products, which opens another one when it is visited. */
const screen = {
  id: 'home',
  layout: { body: [], fixed: [] },
  dataBindings: { list: bind('list', table('products'), { options: { paginate: true } }) },
  actions: {},
  onVisit: { type: 'actionRef', actionId: 'visit' },
  componentActions: {
    visit: {
      type: 'action',
      eventType: 'tap',
      actions: [{ id: 'go', actionType: 'navigate', options: { target: 'next' } }],
    },
  },
} as unknown as ScreenDefinition;

/** A screen over a shop with so many products. */
function start(products = 3, shown = screen, params = {}) {
  // The clock must be fake before the screen sets any timer, or pass could not move its retries
  // and polls.
  jest.useFakeTimers();
  const service = fakeService({
    [PRODUCTS]: ({ query }) => {
      // A first page is asked for without an offset; Number(null) makes that 0.
      const offset = Number(query.get('offset'));
      const limit = Math.min(Number(query.get('limit')), LONGEST_LIST);
      // With 45 products, offset 40 and limit 20 this gives 5, so the ids are 41 to 45; past the
      // end it gives 0.
      const length = Math.max(0, Math.min(limit, products - offset));
      return Array.from({ length }, (_, index) => ({ id: offset + index + 1 }));
    },
  });
  const { runtime, routes } = makeRuntime(makeStore(), {
    getComponent: () => shown,
    getParams: () => params,
  });
  // Changes are merged, so each field holds what was last reported, and one that was never
  // reported stays undefined.
  const state: Partial<ScreenDataState> = {};
  const data = createScreenData(shown, runtime, (change) => Object.assign(state, change));
  return { data, routes, service, state, store: runtime.getStore() };
}

/** Lets requests be answered and timers run. */
const pass = (milliseconds = 100) => jest.advanceTimersByTimeAsync(milliseconds);

test('a screen is loaded and visited each time that it comes to the top, and rests beneath it', async () => {
  const { data, routes, service, state } = start();
  expect(data.isComplete()).toBe(false);
  data.setup(true);
  await pass();
  expect(state.loaded).toBe(true);
  expect(data.isComplete()).toBe(true);
  expect([service.requests.length, routes.length]).toEqual([1, 1]);

  // What is typed can change what the screen asks for.
  data.setup(true);
  await pass();
  expect([service.requests.length, routes.length]).toEqual([2, 1]);

  // Leaving puts the screen back beneath but keeps its ended pass, so setup(false) finds that it
  // was loaded before and sends nothing. The next setup(true) counts as a new arrival: one more
  // request and a second visit.
  data.leave();
  data.setup(false);
  await pass();
  expect([service.requests.length, routes.length]).toEqual([2, 1]);

  data.leave();
  data.setup(true);
  await pass();
  expect([service.requests.length, routes.length]).toEqual([3, 2]);
});

test('without a connection a screen says so, tries again, and is visited once it is loaded', async () => {
  const { data, routes, service, state } = start();
  service.offline = true;
  data.setup(true);
  await pass();
  expect([state.failed, routes.length]).toEqual([true, 0]);

  // A failed pass returns before the visit, so the screen still counts as arrived when the retry
  // after 5 seconds gets through.
  service.offline = false;
  await pass(5000);
  expect([state.failed, routes.length]).toEqual([false, 1]);
});

test('further pages are asked for until one comes back short', async () => {
  const { data, service } = start(45);
  data.setup(true);
  await pass();
  // The first two scrolls fetch offsets 20 and 40. The page at 40 brings 5 records, fewer than 20,
  // so the list has no further page and the last two scrolls send nothing.
  for (let scrolls = 0; scrolls < 4; scrolls += 1) await data.checkPagination();
  expect(service.requests.map(({ query }) => query.get('offset'))).toEqual([null, '20', '40']);

  // What has been scrolled through comes back in one piece.
  data.setup(true);
  await pass();
  // The 45 records held are rounded up to whole pages of 20, which makes 60.
  expect(service.requests.at(-1)?.query.get('limit')).toBe('60');
});

test('a list that is longer than an answer can be goes on after a refresh', async () => {
  const { data, service } = start(1100);
  data.setup(true);
  await pass();
  // 20 records and 51 further pages make 1040, more than one answer may bring. The refresh is cut
  // to LONGEST_LIST and filled to that limit, so the list still counts as going on, from offset
  // 1000.
  for (let scrolls = 0; scrolls < 51; scrolls += 1) await data.checkPagination();
  data.setup(true);
  await pass();
  await data.checkPagination();
  expect(service.requests.at(-1)?.query.get('offset')).toBe('1000');
});

test('a page that is on its way outlasts a new pass', async () => {
  const { data, service } = start(100);
  data.setup(true);
  await pass();
  // Not awaited, so that the page is still on its way when the new pass starts. That pass counts
  // the page's end, 40, as already reached and asks for 40 records; otherwise its answer would cut
  // the list back to 20.
  void data.checkPagination();
  data.setup(true);
  await pass();
  await data.checkPagination();
  expect(service.requests.at(-1)?.query.get('offset')).toBe('40');
});

test('a page that did not come is asked for again by itself', async () => {
  const { data, service, state } = start(45);
  data.setup(true);
  await pass();
  service.offline = true;
  await data.checkPagination();
  // The second failure must not set a second retry timer, as one is already waiting.
  await data.checkPagination();
  expect(state.failed).toBe(true);
  await pass(5000);

  service.offline = false;
  // The first retry ran offline and failed too; this one gets through, and load then asks for the
  // missing page itself. The requests made offline do not appear in the list.
  await pass(5000);
  expect(state.failed).toBe(false);
  expect(service.requests.map(({ query }) => query.get('offset'))).toEqual([null, null, '20']);
});

test('a retry that waits ends with its screen', async () => {
  const { data, service } = start(45);
  data.setup(true);
  await pass();
  // The next page fails while a pass is on its way.
  service.routes[PRODUCTS] = () => new Promise((resolve) => setTimeout(resolve, 1000, []));
  data.setup(true);
  await pass();
  service.offline = true;
  await data.checkPagination();
  await pass(1000);

  // The retry belongs to the pass that was running when the page failed, and outlives the end of
  // that pass. Leaving aborts the pass and clears the timer; otherwise a third request would
  // follow within the 10 seconds.
  data.leave();
  service.offline = false;
  await pass(10_000);
  expect(service.requests).toHaveLength(2);
});

test('a deleted record leaves the rest of the screen its data, and may come back', async () => {
  // No route answers for order 5 yet. A missing record counts as gone, not as a failed pass, so
  // nothing is retried.
  const needsOrder = { ...screen, requiredParams: ['shop.orders'] };
  const { data, service, state } = start(3, needsOrder, { 'shop.orders': 5 });
  data.setup(true);
  await pass();
  expect(state).toMatchObject({ loaded: true, failed: false, gone: true });
  expect(data.isComplete()).toBe(true);

  service.routes['GET /databases/shop/tables/orders/5'] = () => ({ id: 5 });
  data.setup(true);
  await pass();
  expect(state.gone).toBe(false);
});

test('a deleted record that a screen can do without does not take the screen away', async () => {
  // The order is read by a binding but not named in requiredParams, and only those decide whether
  // a screen is gone.
  const dataBindings = { name: bind('name', field(route('orders'), 'name')) };
  const { data, service, state } = start(3, { ...screen, dataBindings }, { 'shop.orders': 5 });
  data.setup(true);
  await pass();
  expect(service.requests.map(({ route: sent }) => sent)).toEqual([
    'GET /databases/shop/tables/orders/5',
  ]);
  expect(state).toMatchObject({ loaded: true, failed: false, gone: false });
});

describe('a live list on a screen that starts at its end', () => {
  // The sort is ascending, yet the requests ask for "-id": a list that starts at its end is
  // fetched and held newest first.
  const source = { ...table('products'), sort: { fieldId: 'id', direction: 'asc' } };
  const options = { paginate: true, listenForChanges: true };
  const chat = {
    id: 'chat',
    reverseScroll: true,
    layout: screen.layout,
    dataBindings: { list: bind('list', source as ReturnType<typeof table>, { options }) },
    actions: {},
  } as unknown as ScreenDefinition;

  /** The newest 60 of 2,000 records are held; then so many are added, and a poll runs. */
  async function pollAfter(added: number) {
    const { data, service, store } = start(0, chat);
    let newest = 2000;
    service.routes[PRODUCTS] = ({ query }) =>
      Array.from({ length: Number(query.get('limit')) }, (_, index) => ({
        id: newest - Number(query.get('offset')) - index,
      }));
    // One page from the pass and two from scrolling make the 60 records, 2000 down to 1941.
    data.setup(true);
    await pass();
    await data.checkPagination();
    await data.checkPagination();
    newest += added;
    // Long enough for one poll, too short for a second.
    await pass(10_000);
    return { data, service, getIds: () => getCollectionEntry(store.getState(), 'list', {})?.ids };
  }

  const downFrom = (newest: number, length: number) =>
    Array.from({ length }, (_, index) => newest - index);

  // With 3 new records the page holds 2003 to 1984 and joins what is held: 63. With 25 it holds
  // 2025 to 2006, which leaves a gap above 2000, so the older records are dropped and 20 remain.
  test.each([
    [0, 60],
    [3, 63],
    [25, 20],
  ])('with %i new records a poll asks for one page, and leaves %i', async (added, held) => {
    const { data, service, getIds } = await pollAfter(added);
    const { query } = service.requests.at(-1)!;
    expect([query.get('sort'), query.get('limit')]).toEqual(['-id', '20']);
    expect(getIds()).toEqual(downFrom(2000 + added, held));

    // The next page starts at the number of records held, so it must follow on without a gap or a
    // repeat.
    await data.checkPagination();
    expect(getIds()).toEqual(downFrom(2000 + added, held + 20));
  });

  test('loses what is deleted at either end', async () => {
    const { data, service, store } = start(0, chat);
    // Each answer is shorter than a page and so is the whole list: 5 and 2 go from either end,
    // then the rest.
    for (const ids of [[5, 4, 3, 2], [4, 3], []]) {
      service.routes[PRODUCTS] = () => ids.map((id) => ({ id }));
      data.setup(true);
      await pass();
      expect(getCollectionEntry(store.getState(), 'list', {})?.ids).toEqual(ids);
    }
  });

  test('is one page long when the screen opens again', async () => {
    const { data, getIds } = await pollAfter(0);
    data.close();
    expect(getIds()).toEqual(downFrom(2000, 20));
  });
});

test('a screen whose bindings cannot be read says so once, and is drawn without records', async () => {
  console.error = jest.fn();
  const { data, state } = start(3, { ...screen, dataBindings: { list: null as never } });
  expect(data.isComplete()).toBe(true);
  data.setup(true);
  await pass();
  // A pass works out its requests twice, but only the first time with the function that shows the
  // alert.
  expect(jest.mocked(showAlert).mock.calls).toMatchObject([
    [{ title: 'Failed to load dependencies' }],
  ]);
  expect(state).toMatchObject({ loaded: true, failed: false });
});
