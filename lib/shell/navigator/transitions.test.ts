/*
 * Checks both ends of a transition on a 400 by 800 screen: where the top layer starts at position
 * 0, and where the layer below has gone at position 1.
 */
import { Animated } from 'react-native';
import type { Transition } from '../../types';
import { getLayerStyles } from './transitions';

/** What animated values stand at. */
const read = (style: object): unknown => JSON.parse(JSON.stringify(style));

// Sliding right starts at 400 * -1 plus a strip of 2 * -1, so -402. On Android a push rises by
// 100, and the screen below moves a tenth of that.
test.each<[Transition, boolean, object, object]>([
  ['TRANSITION_PUSH', false, { translateX: 400 }, { translateX: -40 }],
  ['TRANSITION_MODAL', false, { translateY: 800 }, { translateY: 0 }],
  ['TRANSITION_SLIDE_RIGHT', false, { translateX: -402 }, { translateX: 402 }],
  ['TRANSITION_PUSH', true, { translateY: 100 }, { translateY: -10 }],
])(
  '%s (on Android: %s) comes from %j, and moves the screen below to %j',
  (name, isAndroid, from, to) => {
    const getStyles = (position: number) =>
      getLayerStyles(new Animated.Value(position), 0, name, { width: 400, height: 800 }, isAndroid);
    expect(read(getStyles(0).top.transform)).toEqual([from]);
    expect(read(getStyles(1).under.transform)).toEqual([to]);
  },
);
