import { useRef, type RefObject } from 'react';
import {
  FlatList,
  KeyboardAvoidingView,
  Platform,
  StyleSheet,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
} from 'react-native';
import type { ScreenDefinition } from '../../types';
import { Objects } from '../renderer/ObjectRenderer';
import { getFixedObjects } from './fixedObjects';
import { getTopSpace, type Insets } from './getInsets';
import { usePlace } from './usePlace';
import type { useScreenData } from './useScreenData';

export interface BodyProps {
  scroller: RefObject<FlatList | null>;
  screen: ScreenDefinition;
  /** Names this visit of the screen: going back finds it scrolled as it was. */
  visit: string;
  insets: Insets;
  data: ReturnType<typeof useScreenData>;
}

const noRows: never[] = [];

/**
 * The scrolling part of a screen. It is a list without rows of its own, because lists that stand
 * inside a list draw only the rows that can be seen.
 */
export function Body({ scroller, screen, visit, insets, data }: BodyProps) {
  const { footerHeight } = getFixedObjects(screen);
  const { loaded, loadMore } = data;
  const [last, keepPlace] = usePlace(visit);
  const isPlaced = useRef(last.offset === 0);
  const visibleHeight = useRef(0);

  const handleScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { contentOffset, contentSize, layoutMeasurement } = nativeEvent;
    keepPlace({ height: contentSize.height, offset: contentOffset.y });
    // The next page is there before the user reaches the end.
    const left = contentSize.height - contentOffset.y - layoutMeasurement.height;
    if (left < layoutMeasurement.height) void loadMore();
  };

  const handleSize = (_: number, height: number) => {
    if (!isPlaced.current) {
      scroller.current?.scrollToOffset({ offset: last.offset, animated: false });
      isPlaced.current = true;
    }
    if (loaded && height < visibleHeight.current) void loadMore();
    if (screen.reverseScroll) scroller.current?.scrollToEnd({ animated: loaded });
  };

  const room = {
    paddingBottom: footerHeight + insets.bottom,
    minHeight: loaded ? undefined : last.height,
  };
  return (
    <KeyboardAvoidingView
      style={styles.body}
      behavior={Platform.OS === 'web' ? undefined : 'padding'}
    >
      <FlatList
        ref={scroller}
        data={noRows}
        renderItem={null}
        ListHeaderComponent={
          <Objects objects={screen.layout.body} box={{ width: screen.width, height: 0 }} />
        }
        contentContainerStyle={[getTopSpace(insets), room]}
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
        scrollEventThrottle={100}
        onScroll={handleScroll}
        onContentSizeChange={handleSize}
        onLayout={({ nativeEvent }) => {
          visibleHeight.current = nativeEvent.layout.height;
        }}
      />
    </KeyboardAvoidingView>
  );
}

const styles = StyleSheet.create({ body: { flex: 1 } });
