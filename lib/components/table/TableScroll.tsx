import type { PropsWithChildren } from 'react';
import { ScrollView, StyleSheet, View, type ViewProps } from 'react-native';

export type TableScrollProps = PropsWithChildren<{ scrollEnabled: boolean }>;

/** Scrolls the header and the rows sideways, together. */
export function TableScroll({ scrollEnabled, children }: TableScrollProps) {
  return (
    <ScrollView horizontal scrollEnabled={scrollEnabled} contentContainerStyle={styles.content}>
      {children}
    </ScrollView>
  );
}

/** The first cell of a row, which stays at the left edge while the others pass beneath it. */
export function FrozenCell({ style, ...props }: ViewProps) {
  return <View {...props} style={[style, styles.frozen]} />;
}

const styles = StyleSheet.create({
  content: { flexGrow: 1 },
  frozen: { left: 0, position: 'sticky', zIndex: 2 } as object,
});
