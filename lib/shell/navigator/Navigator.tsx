import { addEventListener, clearInitialURL, getLinkingURL } from 'expo-linking';
import { useCallback, useEffect, useLayoutEffect, useMemo, useRef } from 'react';
import { Animated, Platform, StyleSheet, View, type GestureResponderEvent } from 'react-native';
import { useSafeAreaFrame } from 'react-native-safe-area-context';
import { useDispatch, useStore } from 'react-redux';
import { RuntimeContext, useRuntime } from '../../context';
import { noteTouch } from '../../data/actions/echoes';
import type { Route } from '../../data/model/Route';
import { parseURL } from '../../data/protocol/parseURL';
import { getDeviceType } from '../../data/services/getDeviceType';
import { keepPlaces } from '../../data/slices/pushTree';
import { resetRandomNumbers } from '../../data/slices/random';
import type { RootState } from '../../data/state';
import { TARGET_RESET_PASSWORD, transitions } from '../../platformConstants';
import { useFrameSize } from '../layout/Frame';
import { findScreen } from '../screen/findScreen';
import { getFixedObjects } from '../screen/fixedObjects';
import { useVersion } from '../screen/useScreenData';
import { Toast } from '../Toast';
import { DoubleTapGuard } from './DoubleTapGuard';
import { drawRoute } from './drawRoute';
import { getRoutesBelow, peek, pop, type RouteStack, type StackedRoute } from './routeStack';
import { getLayerStyles } from './transitions';
import { useBackButton } from './useBackButton';
import { usePushMessages } from './usePushMessages';
import { useRouteStack } from './useRouteStack';

/** The link's screen over the one that it comes from; nothing for a link that names no screen. */
function getLinkRoutes(link: string | null, initialComponentId: string): Route[] | null {
  const { screen, prevScreen, params } = parseURL(link ?? '');
  if (!screen) return null;
  return [
    { target: screen, params, transition: transitions.PUSH },
    { target: prevScreen || initialComponentId },
  ];
}

interface NavigatorProps {
  /** Where the app starts, and where a link goes back to. */
  initialComponentId: string;
}

/** Owns the route stack: draws the screen on top and the one below it, and moves between them. */
export function Navigator({ initialComponentId }: NavigatorProps) {
  const runtime = useRuntime();
  const store = useStore<RootState>();
  const { width, height } = useFrameSize();
  // A phone may tell its window without the navigation bar, which a screen that leaves must pass too.
  const size = { width, height: Math.max(height, useSafeAreaFrame().height) };

  const { stack, baseOffset, motion, currentViewOffset, navigate, reset, show } = useRouteStack(
    () => getLinkRoutes(getLinkingURL(), initialComponentId) ?? [{ target: initialComponentId }],
    (openNext) => {
      if (!store.getState().auth.userUsedTemporaryLogin) return;
      openNext({ target: TARGET_RESET_PASSWORD, transition: transitions.MODAL });
    },
  );
  const top = peek(stack);

  useNewRandomNumbers(top, motion === 'pop');
  useForgetPlaces(stack);

  useEffect(() => {
    // In a browser a link loads the page anew; the event there stands for any message to the window.
    if (Platform.OS === 'web') return undefined;
    // The phone keeps the last link, and would open it again whenever it draws the app anew.
    clearInitialURL();
    const subscription = addEventListener('url', ({ url }) => {
      clearInitialURL();
      const linked = getLinkRoutes(url, initialComponentId);
      if (linked) reset(...linked);
    });
    return () => subscription.remove();
  }, [initialComponentId, reset]);

  const staying = useMemo(() => (motion === 'pop' ? pop(stack)[1] : stack), [motion, stack]);
  useBackButton(staying, navigate);

  const isOpen = useOpenVisits(stack);
  const [version, setDirty] = useVersion();
  const getDeviceId = usePushMessages(top?.target, show);
  const context = useMemo(
    () => ({ ...runtime, navigate, isOpen, setDirty, getDeviceId }),
    [getDeviceId, isOpen, navigate, runtime, setDirty],
  );

  const isLost = !top?.target;
  useEffect(() => {
    if (isLost) reset({ target: initialComponentId });
  }, [initialComponentId, isLost, reset]);

  if (!top?.target) return null;
  const styles = getLayerStyles(
    currentViewOffset,
    baseOffset,
    top.transition,
    size,
    (runtime.getTransitionStyle() ?? Platform.OS) === 'android',
  );
  const resting = motion === 'none';
  const getScreen = (route?: Route) => findScreen(runtime.getApp(), route?.target);
  const isOverlay = (route: Route) => Boolean(getScreen(route)?.overlay);
  const shown = getScreen(peek(staying));
  const footerHeight = shown ? getFixedObjects(shown, getDeviceType(width)).footerHeight : 0;
  const below = getRoutesBelow(stack, isOverlay);
  const isCovered = resting && !isOverlay(top);
  return (
    <RuntimeContext.Provider value={context}>
      <View style={layout.navigator} onStartShouldSetResponderCapture={watchTouch}>
        {[...below, top].map((route) =>
          route === top ? (
            <Animated.View
              key={route.key}
              style={[layout.layer, styles.top]}
              // Else a phone fades each part of the screen by itself, and what lies below it shows.
              needsOffscreenAlphaCompositing
            >
              {drawRoute(route, { topScreen: motion !== 'pop', awake: true, version })}
            </Animated.View>
          ) : (
            <Animated.View
              key={route.key}
              style={[layout.layer, !isOverlay(top) && styles.under, isCovered && layout.covered]}
              importantForAccessibility="no-hide-descendants"
              {...inert}
            >
              {drawRoute(route, { topScreen: false, awake: motion === 'pop', version: 0 })}
              {route !== below.at(-1) ? (
                <View style={[layout.layer, layout.dim]} />
              ) : (
                styles.dim && <Animated.View style={[layout.layer, layout.dim, styles.dim]} />
              )}
            </Animated.View>
          ),
        )}
        {/* Moving screens take no taps: a double tap would open, or leave, two of them. */}
        {!resting && <View testID="transition" collapsable={false} style={layout.layer} />}
        <DoubleTapGuard key={peek(staying)?.key} />
      </View>
      <Toast footerHeight={footerHeight + runtime.getLayoutGuides().bottom} />
    </RuntimeContext.Provider>
  );
}

/** Looks at a touch, and leaves it to what lies under the finger. */
function watchTouch({ nativeEvent }: GestureResponderEvent): boolean {
  const { pageX, pageY, timestamp } = nativeEvent;
  noteTouch({ pageX, pageY, timestamp });
  return false;
}

/** Draws the random numbers of a screen anew when it is opened, and those of all on the way back. */
function useNewRandomNumbers(top: StackedRoute | undefined, isLeaving: boolean) {
  const dispatch = useDispatch();
  const opened = useRef(new WeakSet<StackedRoute>());
  useEffect(() => {
    if (!top || (opened.current.has(top) && !isLeaving)) return;
    opened.current.add(top);
    dispatch(resetRandomNumbers(isLeaving ? undefined : top.target));
  }, [dispatch, isLeaving, top]);
}

/** Tells whether a visit is still on the stack, also when that is asked after its screen has gone. */
function useOpenVisits(stack: RouteStack) {
  const latest = useRef(stack);
  useLayoutEffect(() => {
    latest.current = stack;
  }, [stack]);
  return useCallback((visit?: string) => latest.current.some(({ key }) => key === visit), []);
}

/** Lets go of the scroll positions of screens that have left the stack. */
function useForgetPlaces(stack: RouteStack) {
  const dispatch = useDispatch();
  const last = useRef(stack);
  useEffect(() => {
    const hasLeft = last.current.some((route) => !stack.includes(route));
    last.current = stack;
    if (hasLeft) dispatch(keepPlaces(stack.map(({ key }) => key)));
  }, [dispatch, stack]);
}

// The browser's focus stays in the card or the sheet on top.
const inert = { 'aria-hidden': true, inert: true } as const;

const layout = StyleSheet.create({
  navigator: { flex: 1, overflow: 'hidden', backgroundColor: '#1a1a1a' },
  layer: { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0 },
  // A covered screen takes neither clicks nor the browser's focus, and keeps its scroll position.
  covered: Platform.select<object>({ web: { visibility: 'hidden' }, default: {} }),
  dim: { backgroundColor: 'rgba(0, 0, 0, 0.3)', pointerEvents: 'none' },
});
