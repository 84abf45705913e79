/*
 * Checks that hex colours of three, six and eight digits and rgba colours all take on a new alpha,
 * and on which side of the limits some sample colours fall.
 */
import { hexToRGBA, isLight, isTransparent } from './colors';

test.each([
  ['#9b0909', 'rgba(155, 9, 9, 0.5)'],
  ['#9b0909ff', 'rgba(155, 9, 9, 0.5)'],
  ['#fff', 'rgba(255, 255, 255, 0.5)'],
  ['rgba(0, 0, 0, 0.6)', 'rgba(0, 0, 0, 0.5)'],
])('%s at half its strength is %s', (color, result) => {
  expect(hexToRGBA(color, 0.5)).toBe(result);
});

test('a colour is light when dark texts read better on it, and clear when its alpha says so', () => {
  // The yellow comes to about 0.6 and the dark red to about 0.08, on either side of the limit of
  // 0.4.
  expect(['#ffffff', '#ffc00e', '#9c0c0c', '#040404'].map(isLight)).toEqual([
    true,
    true,
    false,
    false,
  ]);
  expect(['#04040400', 'transparent', '#040404', 'rgba(0, 0, 0, 0.6)'].map(isTransparent)).toEqual([
    true,
    true,
    false,
    false,
  ]);
});
