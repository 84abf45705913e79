/*
 * Tests the getters that a list's row gets: the row's record answers to the list's id, with its
 * text id turned into a number, and follows the store when a newer version arrives.
 */
import { createSituation } from '../data/testing/evaluation';
import { makeRuntime } from '../data/testing/makeRuntime';
import { getRowRuntime } from './getRowRuntime';

test("a row's record has a number for its id, also where a text is told", () => {
  const { store, receive } = createSituation();
  const { runtime } = makeRuntime(store);
  receive('products', [{ id: '42', name: 'Coat' }]);
  const record = store.getState().data.tables.products!['42']!;
  const row = getRowRuntime(runtime, { id: 'list' }, record);
  const item = row.getBinding('list');
  expect(item).toMatchObject({ id: 42, name: 'Coat' });
  // `toBe` compares identity: while the stored record is unchanged, repeated reads give the same
  // object.
  expect(row.getBinding('list')).toBe(item);
  expect(row.getBindings()).toEqual({ 'shop.products': '42' });

  receive('products', [{ id: '42', name: 'Long coat' }]);
  expect(row.getBinding('list')).toMatchObject({ id: 42, name: 'Long coat' });
});
