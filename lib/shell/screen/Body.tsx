import { useCallback, useEffect, useRef, type RefObject } from 'react';
import {
  ActivityIndicator,
  FlatList,
  Platform,
  StyleSheet,
  type LayoutChangeEvent,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
} from 'react-native';
import { useScreen } from '../../context';
import { keyboardBehaviors, listTypes, objectTypes } from '../../platformConstants';
import type { ScreenDefinition } from '../../types';
import { AboveKeyboard } from '../AboveKeyboard';
import { MultipleObjectRenderer } from '../renderer/ObjectRenderer';
import { Beside } from './Beside';
import { getFixedObjects } from './fixedObjects';
import { getTopSpace, type Insets } from './getInsets';
import { usePlace } from './usePlace';
import { scrollSurely, useReverseScroll } from './useReverseScroll';
import type { useScreenData } from './useScreenData';

export interface BodyProps {
  scroller: RefObject<FlatList | null>;
  screen: ScreenDefinition;
  /** Names this visit of the screen: going back finds it scrolled as it was. */
  visit: string;
  insets: Insets;
  data: ReturnType<typeof useScreenData>;
  /** Off while the user moves something inside the body, such as an enlarged picture. */
  scrollEnabled: boolean;
}

const noRows: never[] = [];

/** Rows are measured a little after they have come: once the height stays the same for so long. */
const STANDSTILL = 300;

/** A field is seen with the label above it. */
const LABEL = 32;

/** A browser brings what gets the focus into view: this has it clear of the bars. */
const getScrollPadding = (top: number, bottom: number) =>
  Platform.select<object>({
    web: { scrollPaddingTop: top + LABEL, scrollPaddingBottom: bottom },
    default: {},
  });

/** A body that is one list, on a screen with a fixed layout, can be pulled down to load it anew. */
function isListView({ layoutVersion, layout }: ScreenDefinition): boolean {
  const lists = layout.body[0]?.children?.filter(
    ({ type, attributes }) => type === objectTypes.LIST && attributes.listType !== listTypes.GRID,
  );
  return layoutVersion !== '0.3' && lists?.length === 1;
}

interface ScrollNode {
  getInnerViewNode?: () => unknown;
  getScrollRef?: () => unknown;
}

/**
 * In a browser, lists inside the body are measured from what is visible of it, and would draw the
 * wrong rows. This has them measured from the start of its content, as on the phone.
 */
function measureFromContent(list: FlatList | null) {
  const node = list?.getNativeScrollRef() as ScrollNode | null | undefined;
  if (Platform.OS === 'web' && node) node.getScrollRef = node.getInnerViewNode;
}

/**
 * The scrolling part of a screen. It is a list without rows of its own, because lists that stand
 * inside a list draw only the rows that can be seen. Its objects are the list's footer: when that
 * grows, the lists in it are measured again.
 */
export function Body({ scroller, screen, visit, insets, data, scrollEnabled }: BodyProps) {
  const { headerHeight, footerHeight } = getFixedObjects(screen, useScreen().deviceType);
  const { overlay, reverseScroll = false } = screen;
  const { loaded, isShown, checkPagination } = data;
  const pullToRefresh = isListView(screen) && {
    refreshing: data.refreshing,
    onRefresh: data.refresh,
  };
  const [last, keepPlace] = usePlace(visit);
  const isPlaced = useRef(reverseScroll || last.offset === 0);
  const { stayAtEnd, follow } = useReverseScroll(scroller, reverseScroll, isShown);
  const visibleHeight = useRef(0);
  const contentHeight = useRef(0);
  useEffect(() => measureFromContent(scroller.current), [scroller]);

  /** Loads further pages until there is something to scroll to, each once the last is drawn. */
  const filling = useRef<ReturnType<typeof setTimeout>>(undefined);
  const fill = useCallback(() => {
    clearTimeout(filling.current);
    if (!loaded) return;
    filling.current = setTimeout(() => {
      if (contentHeight.current < visibleHeight.current) void checkPagination();
    }, STANDSTILL);
  }, [loaded, checkPagination]);
  useEffect(() => {
    fill();
    return () => clearTimeout(filling.current);
  }, [fill]);

  const handleScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { contentOffset, contentSize, layoutMeasurement } = nativeEvent;
    keepPlace({ height: contentSize.height, offset: contentOffset.y });
    follow(nativeEvent);
    // The next page is there before the user reaches the last row.
    const below = contentSize.height - contentOffset.y - layoutMeasurement.height;
    if ((reverseScroll ? contentOffset.y : below) < layoutMeasurement.height)
      void checkPagination();
  };

  const handleResize = (_: number, height: number) => {
    const growth = height - contentHeight.current;
    contentHeight.current = height;
    if (!isPlaced.current) {
      scrollSurely(() =>
        scroller.current?.scrollToOffset({ offset: last.offset, animated: false }),
      );
      isPlaced.current = true;
    }
    fill();
    // One more message slides in; a whole conversation is simply there.
    stayAtEnd(loaded && growth < visibleHeight.current / 2);
  };

  const handleLayout = ({ nativeEvent }: LayoutChangeEvent) => {
    visibleHeight.current = nativeEvent.layout.height;
    // The keyboard has taken some of the room, or has given it back.
    stayAtEnd();
  };

  const rises = screen.keyboardBehavior === keyboardBehaviors.AVOID;
  const isCard = overlay === 'card' || overlay === 'topCard';
  const footRoom = footerHeight + insets.bottom;
  const room = {
    paddingBottom: footRoom,
    minHeight: loaded || reverseScroll ? undefined : last.height,
  };
  return (
    // A footer that rises with the keyboard takes the room of the navigation bar along.
    <AboveKeyboard barHeight={rises ? 0 : insets.bottom} style={styles.body}>
      <FlatList
        ref={scroller}
        style={[
          getScrollPadding(headerHeight + insets.top, footRoom),
          reverseScroll && styles.unanchored,
        ]}
        data={noRows}
        renderItem={null}
        ListHeaderComponent={overlay && Beside}
        ListHeaderComponentStyle={overlay !== 'topCard' && styles.spread}
        ListFooterComponentStyle={isCard && styles.spread}
        ListFooterComponent={
          <>
            <MultipleObjectRenderer
              objects={screen.layout.body}
              box={{ width: screen.width, height: 0 }}
            />
            {data.loading && <ActivityIndicator color="#999999" style={styles.nextPage} />}
            {isCard && <Beside />}
          </>
        }
        contentContainerStyle={[
          getTopSpace(insets),
          room,
          overlay && styles.spread,
          !isShown && styles.hidden,
        ]}
        // Android takes what is out of sight out of the screen, where no field can get the focus.
        removeClippedSubviews={false}
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
        scrollEnabled={scrollEnabled}
        scrollEventThrottle={100}
        {...pullToRefresh}
        onScroll={handleScroll}
        // A phone leaves out the last of these events, but tells when the finger or the body stops.
        onScrollEndDrag={handleScroll}
        onMomentumScrollEnd={handleScroll}
        onContentSizeChange={handleResize}
        onLayout={handleLayout}
      />
    </AboveKeyboard>
  );
}

const styles = StyleSheet.create({
  body: { flex: 1 },
  // Lists keep the reader's place themselves; a browser would do it a second time.
  unanchored: Platform.select<object>({ web: { overflowAnchor: 'none' }, default: {} }),
  spread: { flexGrow: 1 },
  // It takes no room, so that the body does not move when it comes and goes.
  nextPage: { position: 'absolute', bottom: 2, left: 0, right: 0 },
  hidden: { opacity: 0, pointerEvents: 'none' },
});
