import { fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { Text } from 'react-native';
import { RuntimeContext, useRuntime, useValue } from '../context';
import type { StoredRecord } from '../data/model/StoredRecord';
import { bind, createSituation, field, row, table } from '../data/testing/evaluation';
import { makeRuntime } from '../data/testing/makeRuntime';
import type { ListObject, ScreenObject } from '../types';
import { List } from './List';

const name = bind('name', field(row('products'), 'name'));

const list: ListObject = {
  id: 'list',
  type: 'list',
  attributes: { x: 0, y: 0, width: 390, height: 100, rowMargin: 8 },
  dataBinding: bind('products', table('products'), { bindingType: 'list' }),
  children: [{ id: 'label', type: 'label', attributes: { x: 0, y: 0, width: 9, height: 9 } }],
  actions: {
    open: {
      type: 'action',
      eventType: 'tap',
      actions: [{ id: 'a', actionType: 'navigate', options: { target: 'productPage' } }],
    },
  },
};

const drawn = jest.fn();

function Row() {
  const text = String(useValue(name));
  drawn(text, useRuntime().getBindingsList());
  return <Text>{text}</Text>;
}

/**
 * This function has to stay the same between draws: rows compare their props shallowly, and a new
 * one would draw them all again.
 */
const renderChildren = () => <Row />;

function drawList(object = list) {
  const { store } = createSituation();
  // The outer binding list holds 9; a row adds the id of its record, which gives [9, 1] for the
  // dress.
  const { runtime, routes } = makeRuntime(store, { getBindingsList: () => [9] });
  const getList = (records?: StoredRecord[]) => (
    <RuntimeContext.Provider value={runtime}>
      <List
        object={object}
        bindingData={records}
        renderObject={String}
        renderChildren={renderChildren}
      />
    </RuntimeContext.Provider>
  );
  const { rerender } = render(getList());
  return { routes, show: (records: StoredRecord[]) => rerender(getList(records)) };
}

const dress = { id: 1, name: 'Dress' };
const coat = { id: 2, name: 'Coat' };

test('draws a row for each record, and again only those whose record has changed', () => {
  const { show } = drawList();
  expect(screen.toJSON()).toMatchObject({ type: 'ActivityIndicator' });
  show([dress, coat]);
  // The calls are compared whole, so a row drawn twice would fail here.
  expect(drawn.mock.calls).toEqual([
    ['Dress', [9, 1]],
    ['Coat', [9, 2]],
  ]);
  drawn.mockClear();
  // `dress` is the same object as before and its row is skipped. The copy of `coat` has no `_meta`
  // to match it by, so it counts as changed.
  show([dress, { ...coat, name: 'Long coat' }]);
  expect(drawn.mock.calls).toEqual([['Long coat', [9, 2]]]);
  show([]);
  expect(screen.toJSON()).toBeNull();
});

test("a tap runs the list's actions for the record of the row", async () => {
  const { show, routes } = drawList();
  show([dress, coat]);
  fireEvent.press(screen.getByText('Coat'));
  await waitFor(() => expect(routes).toHaveLength(1));
  expect(routes[0]?.params).toEqual({ 'shop.products': 2 });
});

const makeProducts = (length: number) =>
  Array.from({ length }, (_, id) => ({ id, name: `Product ${id}` }));
const countRows = () => screen.getAllByText(/Product/).length;

// Mounted with 500 records, the list starts with 8 rows; the bound of 30 leaves room for a few
// further batches.
test('a long list draws only its first rows at once', () => {
  drawList().show(makeProducts(500));
  expect(countRows()).toBeLessThan(30);
});

test('a list that grows long keeps the rows that it had', () => {
  const { show } = drawList();
  // With 19 records the rows stand in a plain view. The twentieth switches to a `FlatList`, which
  // must start with 20 rows instead of 8.
  show(makeProducts(19));
  show(makeProducts(20));
  expect(countRows()).toBe(20);
});

test('rows with an input all stay drawn, and so keep what was entered', () => {
  const attributes = { x: 0, y: 0, width: 24, height: 24 };
  const box = { id: 'box', type: 'checkbox', attributes } as const;
  // The checkbox sits one level down, so the search for inputs has to go through the children of
  // children.
  const group = { id: 'group', type: 'group', attributes, children: [box] } satisfies ScreenObject;
  drawList({ ...list, children: [group] }).show(makeProducts(50));
  expect(countRows()).toBe(50);
});
