/*
 * Checks optimistic writes: a change shows before the service has answered, and gives way to the
 * stored record or vanishes when it is refused. Most tests start from a store that already holds
 * one product and read it through `getItemById`, which prefers the tables with open writes laid
 * over them. Writes are started without awaiting them, so that the state in between can be seen,
 * and are then answered, refused or left open.
 */
import { makeStore } from '../../shell/initializeStore';
import { BASE_URL, fakeService, Refusal } from '../testing/fakeService';
import { shop } from '../testing/shop';
import { deleteObject, fetch, updateObject } from './data';
import { getItemById } from './dataSelectors';
import { getCurrentToast } from './toasts';

const RECORD = '/databases/shop/tables/products/1';
const coat = {
  id: 1,
  name: 'Coat',
  price: 80,
  _meta: { datasourceId: 'shop', tableId: 'products', id: 1 },
};
const product = { datasourceId: 'shop', datasource: shop, tableId: 'products', objectId: 1 };

/**
 * The store begins with `coat` itself, not a copy, so `toBe(coat)` can prove that a write has left
 * no trace.
 */
function setup(routes: Parameters<typeof fakeService>[0]) {
  const service = fakeService(routes);
  const store = makeStore({
    data: { tables: { products: { 1: coat } }, collections: {} },
  });
  return {
    service,
    store,
    getProduct: () => getItemById(store.getState(), 'products', 1),
    update: (object: object) =>
      store.dispatch(updateObject(BASE_URL, { ...product, object: { ...object } })),
    remove: () => store.dispatch(deleteObject(BASE_URL, product)),
  };
}

test('an update shows at once, and then as the service has stored it', async () => {
  const { getProduct, update } = setup({
    [`PUT ${RECORD}`]: () => ({ id: 1, name: 'Coat', price: 60, updated_at: 'now' }),
  });
  const done = update({ price: '60' });
  // The price shows as it was typed, the string '60', until the answer replaces it with the number
  // 60.
  expect(getProduct()).toMatchObject({ name: 'Coat', price: '60' });
  await done;
  expect(getProduct()).toMatchObject({ name: 'Coat', price: 60, updated_at: 'now' });
});

test('a refused update is taken back, and the service says why', async () => {
  const { store, getProduct, update } = setup({
    [`PUT ${RECORD}`]: () => new Refusal(422, { price: 'Too cheap' }),
  });
  await expect(update({ price: 1 })).rejects.toThrow();
  // Nothing is restored: the write is left out of `ahead`, and the untouched tables are read
  // again.
  expect(getProduct()).toBe(coat);
  expect(getCurrentToast(store.getState())?.body).toBe('Too cheap');
});

test('a refused update leaves a later one alone', async () => {
  let refuse: (answer: Refusal) => void = () => undefined;
  const { service, getProduct, update } = setup({
    [`PUT ${RECORD}`]: () => new Promise((resolve) => (refuse = resolve)),
  });
  const first = update({ price: 1 });
  // The first request must reach the service before its route is replaced. Only then is `refuse`
  // the real `resolve` and not the empty function.
  await new Promise((resolve) => setTimeout(resolve));
  service.routes[`PUT ${RECORD}`] = ({ body }) => ({ id: 1, ...(body as object) });
  const second = update({ price: 70 });
  refuse(new Refusal(422));
  await expect(first).rejects.toThrow();
  // `endWrite` removes a write by the identity of its `meta`, so the refusal of price 1 leaves the
  // open write of 70 in place.
  expect(getProduct()).toMatchObject({ price: 70 });
  await second;
  expect(getProduct()).toMatchObject({ price: 70 });
});

test('of two refused updates nothing stays', async () => {
  const { getProduct, update } = setup({ [`PUT ${RECORD}`]: () => new Refusal(422) });
  // If each refusal put back the value seen before its write, the second could bring back price 1.
  // Leaving both writes out ends at 80 in either order.
  await Promise.allSettled([update({ price: 1 }), update({ price: 2 })]);
  expect(getProduct()).toBe(coat);
});

test('an answer that comes in the middle of a write does not undo it', async () => {
  // A promise that never settles keeps both writes open to the end, which is why they are not
  // awaited below.
  const never = () => new Promise(() => undefined);
  const { store, getProduct, update, remove } = setup({
    [`GET ${RECORD}`]: () => ({ id: 1, name: 'Wool Coat', price: 80 }),
    [`PUT ${RECORD}`]: never,
    [`DELETE ${RECORD}`]: never,
  });
  void update({ price: 60 });
  await store.dispatch(fetch(BASE_URL, { ...product, id: 1 }));
  // The fetched name reaches the tables, while the open write still covers the fetched price of 80
  // with 60.
  expect(getProduct()).toMatchObject({ name: 'Wool Coat', price: 60 });
  void remove();
  await store.dispatch(fetch(BASE_URL, { ...product, id: 1 }));
  expect(getProduct()).toBeNull();
});

test('a record that was not held is unknown again after a refused update', async () => {
  fakeService({ [`PUT ${RECORD}`]: () => new Refusal(422) });
  const store = makeStore();
  const update = store.dispatch(updateObject(BASE_URL, { ...product, object: { price: 1 } }));
  expect(getItemById(store.getState(), 'products', 1)).toMatchObject({ price: 1 });
  await expect(update).rejects.toThrow();
  // `layOver` had made up a record from the id and the written fields. Without the write the table
  // has no entry, which is undefined and not null.
  expect(getItemById(store.getState(), 'products', 1)).toBeUndefined();
});

test('a deleted record disappears at once, and comes back when the service refuses', async () => {
  const { getProduct, remove, store } = setup({ [`DELETE ${RECORD}`]: () => new Refusal(403) });
  const done = remove();
  expect(getProduct()).toBeNull();
  await expect(done).rejects.toThrow();
  expect(getProduct()).toBe(coat);
  expect(getCurrentToast(store.getState())?.body).toBe('Action Cannot Be Completed');
});

test('a record that is already gone stays away', async () => {
  const { getProduct, remove } = setup({});
  // No route is given, so the service does not find the record. The deletion fails, but
  // `failWrite` then stores the record as gone instead of bringing it back.
  await expect(remove()).rejects.toThrow();
  expect(getProduct()).toBeNull();
});

test('fields that need the service are not shown ahead', async () => {
  fakeService({ 'PUT /databases/shop/tables/orders/5': () => ({ id: 5, completed: true }) });
  const store = makeStore();
  const order = { ...product, tableId: 'orders', objectId: 5 };
  const done = store.dispatch(updateObject(BASE_URL, { ...order, object: { completed: true } }));
  // `completed` needs validation, so `shown` is undefined and `startWrite` lays nothing over the
  // tables. The value appears with the answer.
  expect(getItemById(store.getState(), 'orders', 5)).toBeUndefined();
  await done;
  expect(getItemById(store.getState(), 'orders', 5)).toMatchObject({ completed: true });
});
