import type { ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useRuntime } from '../../context';
import type { Size } from '../../data/context';

const PHONE_WIDTH = 480;

/** The room that screens are drawn in: the window, but no wider than a phone for a phone's app. */
export function useFrameSize(): Size {
  const { width, height } = useWindowDimensions();
  const fillsWindow = useRuntime().getApp().primaryPlatform === 'web';
  return { width: fillsWindow ? width : Math.min(width, PHONE_WIDTH), height };
}

/** Holds the app in the middle of a wider window. */
export function Frame({ children }: { children: ReactNode }) {
  const { width } = useFrameSize();
  return (
    <View style={styles.ground}>
      <View style={[styles.frame, { width }]}>{children}</View>
    </View>
  );
}

const styles = StyleSheet.create({
  ground: { flex: 1, alignItems: 'center', backgroundColor: '#e4e0da' },
  frame: { flex: 1, backgroundColor: '#ffffff', boxShadow: '0 0 32px rgba(0, 0, 0, 0.12)' },
});
