/*
 * Checks which source of screen parameters wins when several name the same table. Users 8 from the
 * parameters gives way to 7, the buyer of the created order; products 2 gives way to the binding
 * 1; orders 4 from the bindings gives way to the created 5.
 */
import { makeStore } from '../../shell/initializeStore';
import { makeRuntime } from '../testing/makeRuntime';
import type { ActionRun } from './ActionRun';
import { openScreen } from './openScreens';

test('the next screen gets parameters, parents, rows and created records, the last one wins', () => {
  const order = { id: 5, buyer: 7 };
  const store = makeStore({
    data: { tables: { orders: { 5: order } }, collections: {} },
  });
  const getBindings = () => ({ 'shop.products': 1, 'shop.orders': 4 });
  const { runtime, routes } = makeRuntime(store, { getBindings });
  const params = { tab: 'new', 'shop.users': 8, 'shop.products': 2 };
  const values = Object.fromEntries(Object.entries(params).map(([id, value]) => [id, { value }]));
  const run = { runtime, createdObjects: { 'shop.orders': 5 } } as unknown as ActionRun;
  void openScreen({ target: 'order' }, { params: values }, run);
  expect(routes[0]?.params).toEqual({
    tab: 'new',
    'shop.users': 7,
    'shop.products': 1,
    'shop.orders': 5,
  });
});
