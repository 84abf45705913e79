/*
 * Checks the arithmetic of magnifying and moving in a box of 300 by 600.
 */
import { moveTo, zoomAt } from './zoom';

const box = { width: 300, height: 600, maxZoom: 10 };
const whole = { scale: 1, x: 0, y: 0 };

test('the point between the fingers stays where it is', () => {
  // 60 right of the middle: magnified twice, it would move to 120.
  expect(zoomAt(whole, 2, { x: 60, y: -100 }, box)).toEqual({ scale: 2, x: -60, y: 100 });
});

test('neither the magnification nor a move leaves its limits', () => {
  expect(zoomAt(whole, 50, { x: 0, y: 0 }, box).scale).toBe(10);
  // The scale is raised to 1, where no offset is allowed.
  expect(zoomAt({ scale: 2, x: 150, y: 0 }, 0.5, { x: 0, y: 0 }, box)).toEqual(whole);
  // At scale 2 the limits are 300 / 2 = 150 and 600 / 2 = 300.
  expect(moveTo({ scale: 2, x: 500, y: -500 }, box)).toEqual({ scale: 2, x: 150, y: -300 });
});
