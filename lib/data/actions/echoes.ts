import type { RuntimeGetters } from '../context';

/** Where and when a finger has met the screen, as the system tells it. */
export interface Touch {
  pageX: number;
  pageY: number;
  timestamp: number;
}

/** Two taps in so short a time are one double tap. */
const DOUBLE_TAP = 400;

/** So far apart a finger may land when it taps twice at one place. */
const SAME_PLACE = 16;

/**
 * The last touch, when it came by the clock (systems count a touch's time from different points), and
 * whether a control has answered it: a run that follows later has none.
 */
let latest: { touch: Touch; time: number; isAnswered: boolean } | undefined;

/** Remembers a touch: what it starts does not know where it was. */
export const noteTouch = (touch: Touch): void => {
  latest = { touch, time: Date.now(), isAnswered: false };
};

/** Nobody has aimed at a screen that has been there for less. A busy browser hands on older taps then. */
const REACTION = 150;

/** Where, and for how many more milliseconds, a tap was aimed at the screen that the last touch has changed. */
export function getSecondHalf() {
  if (!latest) return undefined;
  const { pageX, pageY } = latest.touch;
  return {
    duration: Math.max(REACTION, latest.time + DOUBLE_TAP - Date.now()),
    box: {
      left: pageX - SAME_PLACE,
      top: pageY - SAME_PLACE,
      width: 2 * SAME_PLACE,
      height: 2 * SAME_PLACE,
    },
  };
}

/** By control, the touch that it has answered last, and the row in which it stood. */
const answered = new WeakMap<object, { touch: Touch; row: string }>();

const isDoubleTap = (first: Touch, second: Touch): boolean =>
  second.timestamp - first.timestamp < DOUBLE_TAP &&
  Math.abs(second.pageX - first.pageX) < SAME_PLACE &&
  Math.abs(second.pageY - first.pageY) < SAME_PLACE;

/**
 * Whether a tap on a control is the second half of a double tap on another row. When a row goes away,
 * the next one slides under the finger.
 */
export function isEcho(control: object, { getBindings }: RuntimeGetters): boolean {
  if (!latest || latest.isAnswered) return false;
  latest.isAnswered = true;
  const { touch } = latest;
  const row = JSON.stringify(getBindings());
  const last = answered.get(control);
  const found = last !== undefined && last.row !== row && isDoubleTap(last.touch, touch);
  answered.set(control, { touch, row: found ? last.row : row });
  return found;
}
