/*
 * Checks when a pressed section tells that it is busy. Its tap creates a record, and a fake
 * service answers after a set time. Fake timers move that time on, so nothing really waits.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { createSituation } from '../data/testing/evaluation';
import { fakeService } from '../data/testing/fakeService';
import type { Action, SectionObject } from '../types';
import { drawObject } from './testing/drawObject';

afterEach(() => jest.useRealTimers());

const create: Action = {
  id: 'create',
  actionType: 'createObject',
  options: { datasourceId: 'shop', tableId: 'products', fields: [] },
};

const section: SectionObject = {
  id: 'section',
  type: 'LAYOUT_SECTION',
  attributes: { x: 0, y: 0, width: 300, height: 200 },
  actions: { tap: { type: 'action', eventType: 'tap', actions: [create] } },
};

test.each([
  ['a quick run never shows itself', 100, [false, false]],
  ['one that lasts does until it ends', 1000, [true, false]],
])('%s', async (_, duration, busy) => {
  // Comes before the press, so that the answer's timeout is a fake one too.
  jest.useFakeTimers();
  const answer = () => new Promise((resolve) => setTimeout(resolve, duration, { id: 1 }));
  fakeService({ 'POST /databases/shop/tables/products': answer });
  drawObject(section, createSituation().store);
  fireEvent.press(screen.getByRole('button'));
  // Time adds up over the calls: the looks are at 500 and 1500 ms. An answer after 1000 ms gives
  // true, then false.
  const isBusyAfter = async (time: number) => {
    await act(() => jest.advanceTimersByTimeAsync(time));
    return screen.queryByRole('button', { busy: true }) !== null;
  };
  expect([await isBusyAfter(500), await isBusyAfter(1000)]).toEqual(busy);
});
