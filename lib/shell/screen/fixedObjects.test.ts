/*
 * Checks how fixed objects are split into the layers under, top, bottom and over, by their layout
 * and their order.
 */
import type { ScreenDefinition } from '../../types';
import { getFixedObjects } from './fixedObjects';

const makeObject = (id: string, layout?: { top?: number; bottom?: number }) => ({
  id,
  type: 'section',
  attributes: { x: 0, y: 0, width: 390, height: 56 },
  layout,
});

test('what spans the screen lies under the bars, or over them where it comes after them', () => {
  const everywhere = { top: 0, bottom: 0 };
  const children = [
    makeObject('photo', everywhere),
    makeObject('title'),
    makeObject('tabs', { bottom: 0 }),
    makeObject('veil', everywhere),
  ];
  const screen = { width: 390, height: 844, layout: { fixed: [{ type: 'wrapper', children }] } };
  // The last object that does not span the screen is "tabs", at index 2: "photo" comes before it
  // and goes under, "veil" at index 3 goes over.
  const { under, top, bottom, over } = getFixedObjects(
    screen as unknown as ScreenDefinition,
    'mobile',
  );
  const ids = [under, top, bottom, over].map((objects) => objects.map(({ id }) => id));
  expect(ids).toEqual([['photo'], ['title'], ['tabs'], ['veil']]);
});
