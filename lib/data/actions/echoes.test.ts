/*
 * Plays series of taps against `isEcho` and checks which of them count as the second half of a
 * double tap. Touches are noted with made-up times, so no test has to wait. The module keeps its
 * last touch between tests, so each tap here notes its own touch first.
 */
import { makeStore } from '../../shell/initializeStore';
import { makeRuntime } from '../testing/makeRuntime';
import { isEcho, noteTouch } from './echoes';

/** Taps on the "Remove" of some rows: the row, the height on the screen and the time. */
function remove(...taps: [row: number, pageY: number, timestamp: number][]) {
  // Answers are kept by control, so all taps of a series must share this object.
  const control = {};
  return taps.map(([row, pageY, timestamp]) => {
    const { runtime } = makeRuntime(makeStore(), { getBindings: () => ({ 'shop.orders': row }) });
    noteTouch({ pageX: 300, pageY, timestamp });
    return isEcho(control, runtime);
  });
}

// In the first case tap two is 250 ms and 3 px from tap one, and row 2 is not row 1: an echo. Tap
// three is measured from tap two, again 250 ms, and not from tap one, 500 ms before.
test.each([
  ['a double tap, under which the next rows slide', [1, 200, 0], [2, 203, 250], [3, 200, 500]],
  ['a tap in the same row', [1, 200, 0], [1, 200, 250]],
  ['quick taps down a list', [1, 200, 0], [2, 260, 150], [3, 320, 300]],
  ['a second look at the next row', [1, 200, 0], [2, 200, 900]],
] as [string, ...Parameters<typeof remove>][])('%s', (name, ...taps) => {
  // The first tap has nothing before it to echo.
  const [, ...others] = remove(...taps);
  // The expectation hangs on the case's name, so renaming a case can turn it round.
  expect(others).toEqual(others.map(() => name.startsWith('a double tap')));
});

test('what a tap starts later is no second tap', () => {
  const { runtime } = makeRuntime(makeStore(), { getBindings: () => ({ 'shop.orders': 2 }) });
  const control = {};
  noteTouch({ pageX: 1, pageY: 1, timestamp: 0 });
  isEcho(control, makeRuntime(makeStore()).runtime);
  noteTouch({ pageX: 1, pageY: 1, timestamp: 100 });
  // Another control answers the second touch. The row differs and only 100 ms have passed, yet the
  // first control finds the touch used up.
  isEcho({}, runtime);
  expect(isEcho(control, runtime)).toBe(false);
});
