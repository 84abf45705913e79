import type { Animated } from 'react-native';
import { Easing } from 'react-native';
import { transitions } from '../../platformConstants';
import type { Size } from '../../data/context';
import type { Transition } from '../../types';

interface TransitionSettings {
  transformType: 'translateX' | 'translateY';
  transformDirection: 1 | 0 | -1;
  /** The share of the way by which the screen below moves off. */
  underViewMultiple: number;
  dimUnderView: boolean;
  /** The dark strip between two screens that move together. */
  gap: number;
}

type Row = [TransitionSettings['transformType'], 1 | 0 | -1, number, boolean, number];

const row = ([
  transformType,
  transformDirection,
  underViewMultiple,
  dimUnderView,
  gap,
]: Row): TransitionSettings => ({
  transformType,
  transformDirection,
  underViewMultiple,
  dimUnderView,
  gap,
});

export const TRANSITION_CONFIG: Record<Transition, TransitionSettings> = {
  [transitions.PUSH]: row(['translateX', 1, 0.1, true, 0]),
  [transitions.MODAL]: row(['translateY', 1, 0, true, 0]),
  [transitions.NONE]: row(['translateX', 0, 0, true, 0]),
  [transitions.SLIDE_LEFT]: row(['translateX', 1, 1, false, 2]),
  [transitions.SLIDE_RIGHT]: row(['translateX', -1, 1, false, 2]),
  [transitions.SLIDE_UP]: row(['translateY', 1, 1, false, 2]),
  [transitions.SLIDE_DOWN]: row(['translateY', -1, 1, false, 2]),
  [transitions.FLOAT_LEFT]: row(['translateX', 1, 0, true, 0]),
  [transitions.FLOAT_RIGHT]: row(['translateX', -1, 0, true, 0]),
  [transitions.FLOAT_UP]: row(['translateY', 1, 0, true, 0]),
  [transitions.FLOAT_DOWN]: row(['translateY', -1, 0, true, 0]),
};

export const getTiming = (transition: Transition | null | undefined) => ({
  duration: transition === transitions.NONE ? 0 : 300,
  easing: Easing.bezier(0.3, 1.06, 0.65, 1),
});

/** On an Android phone these rise a little into place while they fade in. */
const rising: readonly Transition[] = [transitions.PUSH, transitions.MODAL];
const RISE = 100;

/**
 * The styles of the two drawn layers, driven by one animated position: the top route is in place
 * when the position is one above `baseOffset`, and has not come yet when it equals `baseOffset`.
 */
export function getLayerStyles(
  position: Animated.Value,
  baseOffset: number,
  transition: Transition | null | undefined,
  size: Size,
  isAndroid: boolean,
) {
  // A push message may name a transition that this version does not know.
  const name =
    transition && Object.hasOwn(TRANSITION_CONFIG, transition) ? transition : transitions.NONE;
  const { transformType, transformDirection, underViewMultiple, dimUnderView, gap } =
    TRANSITION_CONFIG[name];
  const rises = isAndroid && rising.includes(name);
  const way = rises
    ? RISE
    : (transformType === 'translateX' ? size.width : size.height) * transformDirection;
  const strip = gap * transformDirection;

  const between = (from: number, to: number) =>
    position.interpolate({
      inputRange: [baseOffset, baseOffset + 1],
      outputRange: [from, to],
      // When two screens leave in a row, the second one waits in its place.
      extrapolateRight: 'clamp',
    });
  const move = (from: number, to: number) =>
    rises || transformType === 'translateY'
      ? { transform: [{ translateY: between(from, to) }] }
      : { transform: [{ translateX: between(from, to) }] };

  return {
    top: { ...move(way + strip, 0), ...(rises && { opacity: between(0, 1) }) },
    under: move(0, -underViewMultiple * way - strip),
    dim: dimUnderView ? { opacity: between(0, 1) } : null,
  };
}
