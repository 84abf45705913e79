/*
 * Runs the solver of one grid against a store, without drawing anything. The grid has props of its
 * own and a list whose items carry a picture, an action and a nested title, so one solve passes
 * through both the own part and the item solvers. The tests compare results by identity as well as
 * by content, because an unchanged value must stay the same object, and they call the solved
 * callbacks to see which record these act on.
 */
import type { StoredRecord } from '../../data/model/StoredRecord';
import { changeValue } from '../../data/slices/formInputs';
import {
  createSituation,
  bind,
  field,
  me,
  relation,
  row,
  table,
} from '../../data/testing/evaluation';
import { BASE_URL, fakeService } from '../../data/testing/fakeService';
import { makeRuntime } from '../../data/testing/makeRuntime';
import type { ActionGroup, ComponentManifest, LibraryObject } from '../../types';
import { createPropSolver } from './createPropSolver';
import { getLibraryParts } from './getLibraryParts';

/**
 * Stands for the current row of the items list. An item's solver answers with its own record for
 * that list and passes other lists on.
 */
const product = row('products', 'items');

/**
 * A reference names the list prop whose items carry the prop or child; props without one belong to
 * the grid itself.
 */
const manifest: ComponentManifest = {
  props: [
    { name: 'items', type: 'list' },
    { name: 'greeting', type: 'text' },
    { name: 'rating', type: 'number', role: 'formValue' },
    { name: 'image', type: 'image', role: 'listItem', reference: 'items' },
    { name: 'onPress', type: 'action', role: 'listItem', reference: 'items' },
  ],
  childComponents: [
    {
      name: 'title',
      role: 'listItem',
      reference: 'items',
      props: [
        { name: 'enabled', type: 'boolean' },
        { name: 'text', type: 'text', styles: { fontSize: 13, color: '@text' } },
        { name: 'liked', type: 'boolean', role: 'autosaveInput' },
      ],
    },
  ],
};

const open: ActionGroup = {
  type: 'action',
  eventType: 'tap',
  actions: [{ id: 'a', actionType: 'navigate', options: { target: 'productPage' } }],
};

/**
 * The title overrides the font size of 15 over the manifest's 13 and leaves the colour alone, and
 * it stores its switch as a text.
 */
const grid: LibraryObject = {
  id: 'grid',
  type: 'libraryComponent',
  actions: { open },
  attributes: {
    libraryName: 'shop',
    componentName: 'Grid',
    x: 0,
    y: 0,
    width: 390,
    height: 600,
    items: bind('items', table('products')),
    greeting: ['Hello ', bind('greeting', field(me, 'email'))],
    image: bind('image', field(product, 'image', 'image')),
    onPress: { type: 'actionRef', actionId: 'open' },
    title: {
      enabled: 'false',
      styles: { text: { fontSize: 15 } },
      text: ['', bind('name', field(product, 'name'))],
      liked: bind('liked', {
        type: 'autosave',
        dataType: 'boolean',
        source: relation(me, 'following', 'products'),
        value: product,
      }),
    },
  },
};

interface Item {
  id: number;
  image?: unknown;
  onPress: (...values: unknown[]) => Promise<void>;
  title: { text: string; liked: { value: boolean; onChange: (on: boolean) => Promise<void> } };
}

const dress = { id: 1, name: 'Dress', image: { url: 'dress.png', filename: 'Dress' } };
const coat = { id: 2, name: 'Coat', image: null };

/**
 * The user already follows product 2, and no products have arrived yet. Each solve reads the state
 * anew but uses the same solver, so what it remembers carries over.
 */
function drawGrid() {
  const situation = createSituation({ userId: 7 });
  situation.receive('users', [{ id: 7, email: 'ada', following_value: [{ id: 2 }] }]);
  const { runtime, routes } = makeRuntime(situation.store);
  const solver = createPropSolver(getLibraryParts(grid, manifest, runtime), {
    object: grid,
    getRuntime: () => runtime,
  });
  const solve = () => solver(situation.store.getState(), runtime) as { items: [Item, Item] };
  return { ...situation, solve, routes };
}

test('gives each item its own values, and leaves out what has none', () => {
  const { receive, solve } = drawGrid();
  // A list that is still to come is undefined, not empty.
  expect(solve()).toEqual({
    greeting: 'Hello ada',
    rating: { value: null, initial: undefined, onChange: expect.any(Function) },
    items: undefined,
  });
  receive('products', [dress, coat], 'items');
  const onPress = expect.any(Function);
  const title = { enabled: 'false', styles: { text: { fontSize: 15, color: '@text' } } };
  const liked = { onChange: onPress };
  // Dress is not among the followed records and Coat is, hence false and true. Coat's picture is
  // null and gives no image.
  expect(solve().items).toEqual([
    {
      id: 1,
      image: { uri: `${BASE_URL}/images/dress.png?orient` },
      onPress,
      title: { ...title, text: 'Dress', liked: { ...liked, value: false } },
    },
    { id: 2, onPress, title: { ...title, text: 'Coat', liked: { ...liked, value: true } } },
  ]);
});

test('keeps everything that a change does not touch', () => {
  const { store, receive, solve } = drawGrid();
  receive('products', [dress, coat], 'items');
  const before = solve();
  // Nothing in the grid reads this input, so the solver must return the very same object.
  store.dispatch(changeValue('search', 'd'));
  expect(solve()).toBe(before);

  // Changes one record without naming the list, so the order of the items stays as it was.
  receive('products', [{ id: 2, name: 'Long coat' }]);
  const after = solve();
  expect(after.items[0]).toBe(before.items[0]);
  expect(after.items[1].title.text).toBe('Long coat');
  // The item is solved again, but its callbacks belong to a solver that is kept by record id, so
  // they stay the same.
  expect(after.items[1].onPress).toBe(before.items[1].onPress);
});

test('an item acts on its record, also when the list has changed since; one run at a time', async () => {
  const { receive, solve, routes } = drawGrid();
  receive('products', [dress, coat], 'items');
  // Taken before the order is reversed: a callback tied to the position would open product 2
  // afterwards, while this one must still open product 1.
  const { onPress } = solve().items[0];
  receive('products', [coat, dress], 'items');
  solve();
  const first = onPress();
  // While a run lasts, another call returns its promise, so a single navigation is recorded below.
  expect(onPress()).toBe(first);
  await first;
  expect(routes).toMatchObject([{ target: 'productPage', params: { 'shop.products': 1 } }]);
});

test('a switch links and unlinks the record of its item, in the order of the taps', async () => {
  const { receive, solve } = drawGrid();
  receive('products', [dress as StoredRecord, coat], 'items');
  const links = '/databases/shop/tables/users/7/following';
  const service = fakeService({
    [`POST ${links}`]: () => ({}),
    [`DELETE ${links}/products/1`]: () => ({}),
  });
  const { onChange } = solve().items[0].title.liked;
  // The second call does not wait for the first here; the queue in the callback does. True creates
  // the link and false deletes it, so a swapped order would leave the record linked.
  await Promise.all([onChange(true), onChange(false)]);
  expect(service.requests.map(({ route }) => route)).toEqual([
    `POST ${links}`,
    `DELETE ${links}/products/1`,
  ]);
  // The linked record comes from the item's own row, here Dress with id 1.
  expect(service.requests[0]?.body).toMatchObject({ tableId: 'products', id: 1 });
});
