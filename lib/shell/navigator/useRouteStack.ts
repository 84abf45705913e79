import { useCallback, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { Animated, Platform } from 'react-native';
import type { Route } from '../../data/model/Route';
import { NAVIGATION_BACK } from '../../platformConstants';
import { createStack, peek, pop, push, type RouteStack } from './routeStack';
import { getTiming } from './transitions';

interface NavigatorState {
  stack: RouteStack;
  /** At rest the position is one above it: the top route is in place. */
  baseOffset: number;
  motion: 'none' | 'push' | 'pop';
}

const open = ({ stack, baseOffset, motion }: NavigatorState, route: Route): NavigatorState => {
  // A screen that is still leaving makes room at once.
  const [below, from] = motion === 'pop' ? [pop(stack)[1], baseOffset - 1] : [stack, baseOffset];
  return { stack: push(below, route), baseOffset: from + 1, motion: 'push' };
};

const settle = ({ stack, baseOffset, motion }: NavigatorState): NavigatorState =>
  motion === 'pop'
    ? { stack: pop(stack)[1], baseOffset: baseOffset - 1, motion: 'none' }
    : { stack, baseOffset, motion: 'none' };

const navigateBack = (state: NavigatorState): NavigatorState => {
  // Going back twice in a hurry: the first screen is gone at once.
  const current = state.motion === 'pop' ? settle(state) : state;
  return peek(current.stack, 1) ? { ...current, motion: 'pop' } : state;
};

const rest = (stack: RouteStack): NavigatorState => ({ stack, baseOffset: -1, motion: 'none' });

type Navigate = (route: Route, visit?: string) => void;

/** The user is elsewhere, or on the way: whatever still goes on there leads them no further. */
const hasLeft = ({ stack, motion }: NavigatorState, visit: string): boolean =>
  peek(stack)?.key !== visit || motion === 'pop';

/** The route stack and its motion. `onOpened` is called when a forward move has ended. */
export function useRouteStack(
  getFirstRoutes: () => Route[],
  onOpened: (navigate: Navigate) => void,
) {
  const [state, setState] = useState(() => rest(createStack(...getFirstRoutes())));
  const [currentViewOffset] = useState(() => new Animated.Value(0));
  const latest = useRef(onOpened);
  useEffect(() => {
    latest.current = onOpened;
  });

  const navigate = useCallback<Navigate>((route, visit) => {
    const goesBack = route.target === NAVIGATION_BACK || route.type === NAVIGATION_BACK;
    setState((current) => {
      if (visit && hasLeft(current, visit)) return current;
      return goesBack ? navigateBack(current) : open(current, route);
    });
  }, []);

  const { stack, baseOffset, motion } = state;
  const transition = peek(stack)?.transition;
  useLayoutEffect(() => {
    if (motion === 'none') {
      currentViewOffset.setValue(baseOffset + 1);
      return undefined;
    }
    let isCurrent = true;
    const end = () => {
      if (!isCurrent) return;
      setState(settle);
      if (motion === 'push') latest.current(navigate);
    };
    const timing = getTiming(transition);
    if (timing.duration === 0) return end();
    if (motion === 'push') currentViewOffset.setValue(baseOffset);
    // The new screen is drawn before it starts to move.
    const frame = requestAnimationFrame(() =>
      Animated.timing(currentViewOffset, {
        toValue: motion === 'push' ? baseOffset + 1 : baseOffset,
        ...timing,
        useNativeDriver: Platform.OS !== 'web',
      }).start(end),
    );
    return () => {
      isCurrent = false;
      cancelAnimationFrame(frame);
    };
  }, [baseOffset, motion, navigate, currentViewOffset, transition]);

  /** Replaces the stack; nothing moves. */
  const reset = useCallback((...routes: Route[]) => setState(rest(createStack(...routes))), []);
  /** Puts a route on top with no parameters but its own; nothing moves. */
  const show = useCallback(
    (route: Route) =>
      setState((current) => {
        const settled = settle(current);
        return { ...settled, stack: [...createStack(route), ...settled.stack] };
      }),
    [],
  );
  return { stack, baseOffset, motion, currentViewOffset, navigate, reset, show };
}
