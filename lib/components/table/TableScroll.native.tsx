import { createContext, useContext, useState } from 'react';
import { Animated, StyleSheet, type ViewProps } from 'react-native';
import type { TableScrollProps } from './TableScroll';

const OffsetContext = createContext<Animated.Value | number>(0);

/** Scrolls the header and the rows sideways, together. */
export function TableScroll({ scrollEnabled, children }: TableScrollProps) {
  const [x] = useState(() => new Animated.Value(0));
  const [follow] = useState(() =>
    Animated.event([{ nativeEvent: { contentOffset: { x } } }], { useNativeDriver: true }),
  );
  return (
    <Animated.ScrollView
      horizontal
      bounces={false}
      keyboardShouldPersistTaps="handled"
      scrollEnabled={scrollEnabled}
      scrollEventThrottle={1}
      onScroll={follow}
      contentContainerStyle={styles.content}
    >
      <OffsetContext.Provider value={x}>{children}</OffsetContext.Provider>
    </Animated.ScrollView>
  );
}

/** The first cell of a row, which moves as far to the right as the rows have moved to the left. */
export function FrozenCell({ style, ...props }: ViewProps) {
  const translateX = useContext(OffsetContext);
  return (
    <Animated.View {...props} style={[style, styles.frozen, { transform: [{ translateX }] }]} />
  );
}

const styles = StyleSheet.create({ content: { flexGrow: 1 }, frozen: { zIndex: 2 } });
