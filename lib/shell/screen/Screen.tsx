/*
 * Puts a screen together and provides what its objects need to know about it. The size of the
 * frame decides the device type; one ref to the scrolling list is shared by the body and the
 * scroll functions in the context. Much here is memoised so that covering a screen or typing on it
 * leaves the body alone. Whether a screen is awake is kept in a ref and read through a function,
 * while its activity goes through contexts of its own.
 */
import {
  useCallback,
  useDeferredValue,
  useLayoutEffect,
  useMemo,
  useRef,
  useState,
  type PropsWithChildren,
} from 'react';
import { Platform, StyleSheet, View, type FlatList } from 'react-native';
import { StatusBar } from 'expo-status-bar';
import {
  ActivityContext,
  LateActivityContext,
  ScreenContext,
  useRuntime,
  type Activity,
  type ScreenState,
} from '../../context';
import { normalizeColor } from '../../data/branding';
import { getDeviceType } from '../../data/services/getDeviceType';
import type { ScreenDefinition } from '../../types';
import { useFrameSize } from '../layout/Frame';
import type { LayerState } from '../navigator/routeStack';
import { Body } from './Body';
import { BackgroundPicture } from './BackgroundPicture';
import { BlurTarget } from './BlurTarget';
import { ConnectionNotice } from './ConnectionNotice';
import { Footer, Header } from './bars';
import { getInsets } from './getInsets';
import { scrollToView } from './scrollToView';
import { useKeptInputs } from './useKeptInputs';
import { scrollBy } from './useReverseScroll';
import type { useScreenData } from './useScreenData';

interface ScreenProps extends Omit<LayerState, 'version'> {
  screen: ScreenDefinition;
  /** Names this visit of the screen. */
  visit: string;
  data: ReturnType<typeof useScreenData>;
}

/**
 * For hidden the style hardly matters, as the separate hidden prop takes the bar away; the entry
 * keeps the lookup complete.
 */
const statusBars = { dark: 'dark', light: 'light', hidden: 'auto' } as const;

/** Draws a screen: background, scrolling body, and the fixed objects over it. */
export function Screen({ screen, visit, topScreen, awake, data }: ScreenProps) {
  const { getApp, getLayoutGuides } = useRuntime();
  const { top, bottom } = getLayoutGuides();
  // Depends on the two numbers rather than on the object that holds them, so equal guides keep the
  // same insets and the memoised body below is not made again.
  const insets = useMemo(() => getInsets({ top, bottom }), [top, bottom]);
  const { width, height } = useFrameSize();
  const scroller = useRef<FlatList>(null);
  const [scrollEnabled, setScrollEnabled] = useState(true);

  const isAwake = useAwakeness(awake);
  const keepInput = useKeptInputs();
  const { takeOverRequest } = data;
  // Readers of this context are drawn again when it changes, so it holds the function isAwake and
  // not the value of awake.
  const state = useMemo<ScreenState>(
    () => ({
      isAwake,
      size: { width, height },
      deviceType: getDeviceType(width),
      isResponsive: screen.layoutVersion === '0.3',
      setScrollEnabled,
      keepInput,
      // The ref is read at the time of the call, because it is still null when this object is
      // first made.
      scrollToView: (field) => scrollToView(scroller.current, field),
      takeOverRequest,
      ...(screen.reverseScroll && { scrollBy: (distance) => scrollBy(scroller.current, distance) }),
    }),
    [height, isAwake, keepInput, screen, takeOverRequest, width],
  );

  // Being covered, and what is typed, change nothing in the body itself.
  const body = useMemo(
    () => <Body {...{ scroller, screen, visit, insets, data, scrollEnabled }} />,
    [data, insets, screen, scrollEnabled, visit],
  );

  // Without a colour of its own the screen takes the app's background, which normalizeColor looks
  // up in the branding.
  const backgroundColor = normalizeColor(
    screen.backgroundColor ?? '@background',
    getApp().branding,
  );
  // A covered screen can stay mounted, so the status bar depends on awake and the notice on
  // topScreen; otherwise several screens would compete for them. Active is stricter than
  // topScreen: the data must have loaded too.
  return (
    <ScreenContext.Provider value={state}>
      <ActivityProvider active={data.loaded && topScreen} topScreen={topScreen}>
        <View style={[styles.screen, { backgroundColor }]}>
          <BackgroundPicture screen={screen} />
          {awake && (
            <StatusBar
              style={screen.statusBarStyle ? statusBars[screen.statusBarStyle] : 'auto'}
              hidden={screen.statusBarStyle === 'hidden'}
            />
          )}
          <BlurTarget
            screen={screen}
            header={<Header screen={screen} insets={insets} />}
            body={body}
            footer={<Footer screen={screen} insets={insets} />}
          />
          {data.failed && topScreen && <ConnectionNotice top={insets.top} />}
        </View>
      </ActivityProvider>
    </ScreenContext.Provider>
  );
}

/**
 * Hands on the same activity twice: at once, and deferred, so that costly readers can follow in a
 * later render that React may interrupt.
 */
function ActivityProvider({ active, topScreen, children }: PropsWithChildren<Activity>) {
  // Without the memo each render would make a new object, and useDeferredValue would start another
  // background render for it.
  const activity = useMemo(() => ({ active, topScreen }), [active, topScreen]);
  const late = useDeferredValue(activity);
  return (
    <ActivityContext.Provider value={activity}>
      <LateActivityContext.Provider value={late}>{children}</LateActivityContext.Provider>
    </ActivityContext.Provider>
  );
}

/** Tells whether the screen is awake, without drawing anything again when that changes. */
function useAwakeness(awake: boolean) {
  const store = useRuntime().getStore();
  const current = useRef(awake);
  // A layout effect runs before the browser or phone paints, so objects catch up with the store
  // before the screen is seen again.
  useLayoutEffect(() => {
    // Compared before the ref is overwritten. On the first run both are equal, so a screen that
    // starts awake dispatches nothing.
    const wakesUp = awake && !current.current;
    // Has to be set before the dispatch: whoever calls isAwake while the store notifies them must
    // already get true.
    current.current = awake;
    // Has every object look at the store again.
    if (wakesUp) store.dispatch({ type: 'screen/wake' });
  }, [awake, store]);
  // The function keeps its identity, so the screen state that holds it survives a change of awake.
  return useCallback(() => current.current, []);
}

const styles = StyleSheet.create({
  screen: {
    flex: 1,
    // A browser could still scroll what is hidden, to bring a field into view, and nobody back.
    ...Platform.select<object>({ web: { overflow: 'clip' }, default: { overflow: 'hidden' } }),
  },
});
