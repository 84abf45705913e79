/*
 * Checks how fetches and writes of records end up in the store, by dispatching the real operations
 * against a fake service and reading the outcome through the selectors. Each test sets up its own
 * service and its own store. Much rests on timing: an answer can be held back while later
 * requests, writes or a sign-out go ahead, and is then released to show what it may still change.
 * Lists come first, then single records with the related ones they embed.
 */
import { makeStore } from '../../shell/initializeStore';
import { BASE_URL, fakeService, Refusal } from '../testing/fakeService';
import { shop } from '../testing/shop';
import { logout } from './auth';
import { createObject, deleteObject, fetch, updateObject } from './data';
import {
  getCollection,
  getIsCollectionAggregate,
  getItemById,
  getNextPageOffset,
} from './dataSelectors';
import type { FetchDescription } from './dataState';

const PRODUCTS = '/databases/shop/tables/products';
const params = {};

/**
 * `more` is spread last, so a test can replace any default. An `id` turns the fetch of the list
 * into that of one record, while `id: undefined` still means the list, because `fetch` tests it
 * with `?? null`.
 */
const fetchProducts = (more: Partial<FetchDescription> = {}) =>
  fetch(BASE_URL, {
    datasourceId: 'shop',
    datasource: shop,
    tableId: 'products',
    bindingId: ['list'],
    routeParams: params,
    ...more,
  });

const product = { datasourceId: 'shop', tableId: 'products', datasource: shop, objectId: 1 };

/** A list whose pages are ids from the offset on. */
const answerPages = ({ query }: { query: URLSearchParams }) =>
  Array.from({ length: 20 }, (_, index) => ({ id: Number(query.get('offset')) + index + 1 }));

/** An answer that the test gives by hand. */
function holdBack() {
  // The executor of a promise runs at once, so `give` is already the real `resolve` when it is
  // returned. The empty function just gives the variable a value before that.
  let give: (rows: unknown) => void = () => undefined;
  const answer = new Promise((resolve) => {
    give = resolve;
  });
  return { answer, give };
}

describe('lists', () => {
  test('pages are joined, and a new first page replaces them all', async () => {
    fakeService({ [`GET ${PRODUCTS}`]: answerPages });
    const store = makeStore();
    const countAfter = async (offset: number) => {
      await store.dispatch(fetchProducts({ offset, limit: 20 }));
      return getNextPageOffset(store.getState(), 'list', params);
    };
    expect(getCollection(store.getState(), 'list', params)).toBeNull();
    // The array awaits its elements from left to right, so the fetches do not overlap. Offset 0
    // brings ids 1 to 20, offset 20 adds 21 to 40, and offset 0 again leaves 20.
    expect([await countAfter(0), await countAfter(20), await countAfter(0)]).toEqual([20, 40, 20]);
  });

  test('a record that slips into the next page is listed once', async () => {
    const service = fakeService({ [`GET ${PRODUCTS}`]: () => [{ id: 3 }, { id: 2 }] });
    const store = makeStore();
    await store.dispatch(fetchProducts());
    // Id 2 ends the first page and begins the second, as happens when a new record pushes it down.
    // `getCollection` passes the ids through a Set, which keeps the place of the first occurrence:
    // 3, 2, 2, 1 comes out as 3, 2, 1.
    service.routes[`GET ${PRODUCTS}`] = () => [{ id: 2 }, { id: 1 }];
    await store.dispatch(fetchProducts({ offset: 2 }));
    expect(getCollection(store.getState(), 'list', params)?.map(({ id }) => id)).toEqual([3, 2, 1]);
  });

  test('lists and counts of one binding are kept apart by the route parameters', async () => {
    let count = 0;
    // Both answers use the same row id, so in one shared table the second would overwrite the
    // first; `getCollection` prefers rows kept with the entry itself. The growing count shows
    // which request a row came from.
    fakeService({ [`GET ${PRODUCTS}`]: () => [{ id: 'count_list', products_count: ++count }] });
    const store = makeStore();
    await store.dispatch(fetchProducts({ routeParams: { a: 1, b: 2 } }));
    await store.dispatch(fetchProducts({ routeParams: { a: 3, b: 2 } }));
    // The keys stand in the opposite order to the fetches, so the hash of the parameters must not
    // depend on it. Nothing was fetched for `a: 2`, hence the null in the middle.
    const getRows = (a: number) => getCollection(store.getState(), 'list', { b: 2, a });
    expect([1, 2, 3].map(getRows)).toMatchObject([
      [{ products_count: 1 }],
      null,
      [{ products_count: 2 }],
    ]);
  });

  test.each([
    ['an answer that comes after the one to a later request is dropped', false],
    ['so is one that somebody has asked for who has signed out since', true],
  ])('%s', async (_, isLeft) => {
    const slow = holdBack();
    const answers = [slow.answer, [{ id: 2, name: 'Coat' }]];
    fakeService({ [`GET ${PRODUCTS}`]: () => answers.shift() });
    const store = makeStore();
    const first = store.dispatch(fetchProducts());
    // Signing out empties tables and collections, but the reducer keeps the exchanges that are
    // still open, so the old answer is recognised as older. The session check in `fetch` plays no
    // part here: it would make `first` reject.
    if (isLeft) store.dispatch(logout(['shop']));
    await store.dispatch(fetchProducts());
    // The late answer could do harm in two ways: give record 2 its old name back, and list record
    // 1, which the newer answer does not have.
    slow.give([{ id: 2, name: 'Old name' }, { id: 1 }]);
    await first;
    expect(getCollection(store.getState(), 'list', params)).toMatchObject([
      { id: 2, name: 'Coat' },
    ]);
  });

  test('it is kept when the later request was for another list, or has found no service', async () => {
    const slow = holdBack();
    const answers = [slow.answer, [{ id: 2 }]];
    const service = fakeService({ [`GET ${PRODUCTS}`]: () => answers.shift() });
    const store = makeStore();
    const first = store.dispatch(fetchProducts());
    await store.dispatch(fetchProducts({ routeParams: { a: 1 } }));
    service.offline = true;
    // A failure that is no refusal is stored as an answer that tells nothing, so it does not
    // outdate the earlier request for the same list.
    await expect(store.dispatch(fetchProducts())).rejects.toThrow('Network Error');
    slow.give([{ id: 1 }]);
    await first;
    expect(getCollection(store.getState(), 'list', params)).toMatchObject([{ id: 1 }]);
  });

  test('an answer without news changes no object', async () => {
    fakeService({ [`GET ${PRODUCTS}`]: () => [{ id: 1, tags: ['new'] }] });
    const store = makeStore();
    await store.dispatch(fetchProducts());
    const { tables, collections } = store.getState().data;
    await store.dispatch(fetchProducts());
    // The route builds new objects on each call, so the state can stay identical only if rows are
    // compared by value. `toBe` checks the reference, not the content.
    expect(store.getState().data.tables).toBe(tables);
    expect(store.getState().data.collections).toBe(collections);
  });

  test('a refused list is empty, a service out of reach leaves it as it was', async () => {
    const service = fakeService({ [`GET ${PRODUCTS}`]: () => [{ id: 1 }] });
    const store = makeStore();
    service.offline = true;
    await expect(store.dispatch(fetchProducts())).rejects.toThrow('Network Error');
    expect(getCollection(store.getState(), 'list', params)).toBeNull();
    service.offline = false;
    await store.dispatch(fetchProducts());
    // A 500 does not count as a refusal, so the list keeps its one record; the 403 below does, and
    // empties it.
    service.routes[`GET ${PRODUCTS}`] = () => new Refusal(500);
    await expect(store.dispatch(fetchProducts())).rejects.toThrow();
    expect(getCollection(store.getState(), 'list', params)).toHaveLength(1);

    service.routes[`GET ${PRODUCTS}`] = () => new Refusal(403, 'Not yours');
    await expect(store.dispatch(fetchProducts())).rejects.toThrow();
    expect(getCollection(store.getState(), 'list', params)).toEqual([]);
    // A refusal concerns the list alone. The record stays in its table, where other lists may
    // still refer to it.
    expect(getItemById(store.getState(), 'products', 1)).toBeTruthy();
  });

  // One ordinary id among the rows, here 7, is enough to make the answer no aggregate. The empty
  // list has its own case because a check on every row would also pass when there are none.
  test.each([
    [['count_b1', 'sum_b2'], true],
    [['count'], true],
    [['count_b1', 7], false],
    [[], false],
  ])('rows %j are sums and counts: %s', async (ids, isAggregate) => {
    fakeService({ [`GET ${PRODUCTS}`]: () => ids.map((id) => ({ id })) });
    const store = makeStore();
    await store.dispatch(fetchProducts());
    expect(getIsCollectionAggregate(store.getState(), 'list', params)).toBe(isAggregate);
  });
});

describe('records', () => {
  test('related records of an answer stand in their own tables', async () => {
    const order = {
      id: 5,
      buyer: 7,
      buyer_value: { id: 7, email: 'a@b.co', following_value: [{ id: 8, email: 'c@d.co' }] },
      lines_value: [{ id: 1, name: 'Coat' }],
    };
    fakeService({ 'GET /databases/shop/tables/orders/5': () => order });
    const store = makeStore();
    await store.dispatch(fetchProducts({ tableId: 'orders', id: 5 }));
    const state = store.getState();
    const _meta = { datasourceId: 'shop', tableId: 'orders', id: 5 };
    // `toEqual` also proves that `buyer_value` and `lines_value` are not kept. The embedded line
    // leaves its id in `lines`, and as the service sends no count, the number of embedded rows is
    // taken.
    expect(getItemById(state, 'orders', 5)).toEqual({
      id: 5,
      buyer: 7,
      lines: [1],
      lines_count: 1,
      _meta,
    });
    expect(getItemById(state, 'users', 7)).toMatchObject({ email: 'a@b.co', following: [8] });
    // User 8 is embedded in user 7, which is itself embedded in the order, so nested rows are read
    // too.
    expect(getItemById(state, 'users', 8)).toMatchObject({ email: 'c@d.co' });
  });

  test('a row that brings only the newest related records tells how many there are', async () => {
    const order = { id: 5, lines_value: [{ id: 9 }], lines_count: 300 };
    fakeService({ 'GET /databases/shop/tables/orders/5': () => order });
    const store = makeStore();
    await store.dispatch(fetchProducts({ tableId: 'orders', id: 5 }));
    expect(getItemById(store.getState(), 'orders', 5)).toMatchObject({
      lines: [9],
      lines_count: 300,
    });
  });

  test('a record that the service does not find is known to be gone', async () => {
    fakeService({});
    const store = makeStore();
    await expect(store.dispatch(fetchProducts({ id: 9 }))).rejects.toThrow();
    expect(getItemById(store.getState(), 'products', 9)).toBeNull();
    // Null means that the service has said the record is gone; undefined means that nobody has
    // asked for it.
    expect(getItemById(store.getState(), 'products', 10)).toBeUndefined();
  });

  test.each([
    ['the record', 'products/1', { id: 1, name: 'Cap', price: 5 }],
    ['a list', 'products', [{ id: 1, name: 'Cap', price: 5 }]],
    ['another record', 'orders/5', { id: 5, lines_value: [{ id: 1, name: 'Cap', price: 5 }] }],
  ])('a late answer for %s undoes no newer one, and adds what is new', async (_, path, late) => {
    const [slow, coat] = [holdBack(), { id: 1, name: 'Coat' }];
    const service = fakeService({
      [`GET /databases/shop/tables/${path}`]: () => slow.answer,
      [`PUT ${PRODUCTS}/1`]: () => coat,
      [`DELETE ${PRODUCTS}/1`]: () => ({}),
    });
    const getProduct = () => getItemById(store.getState(), 'products', 1);
    const [tableId = '', id] = path.split('/');
    const store = makeStore();
    const askSlowly = () =>
      store.dispatch(fetchProducts({ tableId, id: id ? Number(id) : undefined }));
    // Both requests start before the update and wait for the same answer, so the late rows arrive
    // twice. The second arrival must not win either.
    const asked = [askSlowly(), askSlowly()];
    await store.dispatch(updateObject(BASE_URL, { ...product, object: { name: 'Coat' } }));
    slow.give(late);
    await Promise.all(asked);
    // The merge goes field by field: the answer to the update has told the name, so "Cap" is too
    // old, but nobody has told a price yet, so 5 is taken.
    expect(getProduct()).toMatchObject({ name: 'Coat', price: 5 });

    // The update does not freeze the name: a request that starts after it may change it again.
    service.routes[`GET ${PRODUCTS}/1`] = () => ({ id: 1, name: 'Wool coat' });
    await store.dispatch(fetchProducts({ id: 1 }));
    expect(getProduct()).toMatchObject({ name: 'Wool coat' });

    const again = holdBack();
    service.routes[`GET /databases/shop/tables/${path}`] = () => again.answer;
    const last = askSlowly();
    // The deletion is answered while the fetch is still open, so the record in the late answer
    // must not come back to life.
    await store.dispatch(deleteObject(BASE_URL, product));
    again.give(late);
    await last;
    expect(getProduct()).toBeNull();
  });

  test('a created record is held as the service has stored it', async () => {
    // The id comes from the answer, so the record is held under 3, whatever `objectId` the shared
    // target carries.
    fakeService({ [`POST ${PRODUCTS}`]: ({ body }) => ({ id: 3, ...(body as object) }) });
    const store = makeStore();
    await store.dispatch(createObject(BASE_URL, { ...product, object: { name: 'Scarf' } }));
    expect(getItemById(store.getState(), 'products', 3)).toMatchObject({ name: 'Scarf' });
  });
});
