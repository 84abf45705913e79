import { useEffect, useRef, useState, type Ref } from 'react';
import {
  FlatList,
  KeyboardAvoidingView,
  Platform,
  StyleSheet,
  type NativeScrollEvent,
  type NativeSyntheticEvent,
} from 'react-native';
import { useDispatch, useStore } from 'react-redux';
import { getScreenPlace, rememberPlace } from '../../data/slices/pushTree';
import type { RootState } from '../../data/state';
import type { ScreenDefinition } from '../../types';
import { Objects } from '../renderer/ObjectRenderer';
import { getFixedObjects } from './fixedObjects';
import { getTopSpace, type Insets } from './getInsets';
import type { useScreenData } from './useScreenData';

export interface BodyProps {
  ref: Ref<FlatList>;
  screen: ScreenDefinition;
  /** Names this visit of the screen: going back finds it scrolled as it was. */
  visit: string;
  insets: Insets;
  data: ReturnType<typeof useScreenData>;
}

/**
 * The scrolling part of a screen. It is a list without rows of its own, because lists that stand
 * inside a list draw only the rows that can be seen.
 */
export function Body({ ref, screen, visit, insets, data }: BodyProps) {
  const { footerHeight } = getFixedObjects(screen);
  const { place, first } = usePlace(visit);
  const visibleHeight = useRef(0);
  const { loaded, loadMore } = data;

  const handleScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { contentOffset, contentSize, layoutMeasurement } = nativeEvent;
    place.current = { height: contentSize.height, offset: contentOffset.y };
    // The next page is there before the user reaches the end.
    const left = contentSize.height - contentOffset.y - layoutMeasurement.height;
    if (left < layoutMeasurement.height) void loadMore();
  };

  const list = useRef<FlatList>(null);
  const handleSize = (_: number, height: number) => {
    place.current = { ...place.current, height };
    if (loaded && height < visibleHeight.current) void loadMore();
    if (screen.reverseScroll) list.current?.scrollToEnd({ animated: loaded });
  };

  return (
    <KeyboardAvoidingView style={styles.body} behavior={Platform.OS === 'web' ? undefined : 'padding'}>
      <FlatList
        ref={(instance) => {
          list.current = instance;
          if (typeof ref === 'function') ref(instance);
          else if (ref) ref.current = instance;
        }}
        data={noRows}
        renderItem={null}
        ListHeaderComponent={
          <Objects
            objects={screen.layout.body}
            box={{ width: screen.width, height: 0 }}
          />
        }
        contentContainerStyle={[
          getTopSpace(insets),
          { paddingBottom: footerHeight + insets.bottom, minHeight: loaded ? '100%' : first.height },
        ]}
        contentOffset={{ x: 0, y: first.offset }}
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

const noRows: never[] = [];
const top = { height: 0, offset: 0 };

/** Where the body stands now, and where it stood when this visit of the screen was last drawn. */
function usePlace(visit: string) {
  const store = useStore<RootState>();
  const dispatch = useDispatch();
  const [first] = useState(() => getScreenPlace(store.getState(), visit) ?? top);
  const place = useRef(first);
  useEffect(() => () => void dispatch(rememberPlace(visit, place.current)), [dispatch, visit]);
  return { place, first };
}

const styles = StyleSheet.create({ body: { flex: 1 } });
