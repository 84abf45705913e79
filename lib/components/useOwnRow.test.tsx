/*
 * Draws a list over a fake service and records, in led, the ids of the rows that the screen is
 * asked to scroll to. Each test plays an order of writes and loads: a write alone leads nowhere,
 * and the load that follows decides whether the new row is there to be shown.
 */
import { act, render, screen } from '@testing-library/react-native';
import { Text, View } from 'react-native';
import { RuntimeContext, ScreenContext, useEvaluation, useRuntime, useScreen } from '../context';
import { getObjectBinding } from '../data/bindings/getObjectBinding';
import { createObject, fetch } from '../data/slices/data';
import { bind, createSituation, table } from '../data/testing/evaluation';
import { BASE_URL, fakeService } from '../data/testing/fakeService';
import { makeRuntime } from '../data/testing/makeRuntime';
import { keyboardBehaviors } from '../platformConstants';
import type { ListObject, ScreenDefinition } from '../types';
import { List } from './List';

const place = { datasourceId: 'shop', tableId: 'products' };
const ROUTE = '/databases/shop/tables/products';

const list: ListObject = {
  id: 'list',
  type: 'list',
  attributes: { x: 0, y: 0, width: 390, height: 100 },
  dataBinding: bind('list', table('products'), { bindingType: 'list' }),
  children: [{ id: 'label', type: 'label', attributes: { x: 0, y: 0, width: 9, height: 9 } }],
};

/**
 * The text of a row is its record id, which scrollToView below reads back.
 */
const Row = () => <Text>{useRuntime().getBindingsList()[0]}</Text>;
const renderChildren = () => <Row />;

function Thread() {
  const bindingData = useEvaluation(list, getObjectBinding);
  return <List object={list} renderObject={String} {...{ bindingData, renderChildren }} />;
}

/** A thread over a message bar, and the rows to which the user has been led. */
function openThread() {
  const service = fakeService({ [`POST ${ROUTE}`]: ({ body }) => body });
  const { store } = createSituation();
  // useOwnRow acts only with the AVOID behavior and without reverseScroll.
  const component = { keyboardBehavior: keyboardBehaviors.AVOID } as ScreenDefinition;
  const { runtime } = makeRuntime(store, { getComponent: () => component });
  const led: number[] = [];
  const scrollToView = (row: unknown) => {
    // The hook hands over only the view of a row, so the drawn tree is searched for it to learn
    // which record it shows.
    const drawn = screen.UNSAFE_getAllByType(View).find(({ instance }) => instance === row);
    led.push(drawn?.findByType(Text).props.children);
  };
  const Screen = () => (
    <ScreenContext.Provider value={{ ...useScreen(), scrollToView }}>
      <RuntimeContext.Provider value={runtime}>
        <Thread />
      </RuntimeContext.Provider>
    </ScreenContext.Provider>
  );
  render(<Screen />);

  const write = (id: number) =>
    act(() => store.dispatch(createObject(BASE_URL, { ...place, object: { id } })));
  /** The list is asked for, and answered when something else has happened. */
  const load = (ids: number[], meanwhile?: () => PromiseLike<unknown>) => {
    // The route is set anew for each load; a write in meanwhile falls between the request and its
    // answer.
    service.routes[`GET ${ROUTE}`] = async () => {
      await meanwhile?.();
      return ids.map((id) => ({ id }));
    };
    return act(() => store.dispatch(fetch(BASE_URL, { ...place, bindingId: ['list'] })));
  };
  return { led, load, write };
}

/**
 * The ids run from 0 to 99, so 200 can only be the row that the user writes.
 */
const older = Array.from({ length: 100 }, (_, id) => id);

test.each([
  ['above a long thread', [200, ...older]],
  ['below a long thread', [...older, 200]],
  ['in an empty one', [200]],
])('who writes %s is taken there once', async (_, all) => {
  const { led, load, write } = openThread();
  await load(all.filter((id) => id !== 200));
  await write(200);
  expect(led).toEqual([]);
  await load(all);
  expect(led).toEqual([200]);

  // A search hides it for a moment.
  await load([]);
  // The row is drawn again, but no new write has changed the mark, so the effect does not run a
  // second time.
  await load(all);
  expect(led).toEqual([200]);
});

test('nobody is taken to a row of their own that only a search or a further page brings', async () => {
  const { led, load, write } = openThread();
  await write(1);
  await load([2, 3]);
  await write(4);
  // Row 4 is missing from the first list asked for after it was written, which uses up its turn;
  // the later list that has it scrolls nowhere.
  await load([2, 3]);
  await load([1, 2, 3, 4]);
  expect(led).toEqual([]);
});

test('each of two comments has its turn, though the second is written before the first is shown', async () => {
  const { led, load, write } = openThread();
  await load([1]);
  await write(2);
  // 3 is written after this list was asked for, so the answer can speak only for 2; the turn of 3
  // comes with the next load.
  await load([2, 1], () => write(3));
  await load([3, 2, 1]);
  expect(led).toEqual([2, 3]);
});
