/*
 * Draws the box that both forms of the top bar put their content in, with its ground, border and
 * shadow. The box is pulled up by a negative margin and padded by the same amount, so its ground
 * reaches further up than its row.
 */
import type { ReactNode } from 'react';
import { Platform, StyleSheet, View, type ViewStyle } from 'react-native';
import type { Switch } from '../../props';
import { OVERHANG, plain } from '../look';

export interface BarOptions {
  backgroundColor?: string;
  shadow?: Switch;
  border?: Switch;
  borderColor?: string;
  borderWidth?: number;
}

interface BarProps {
  options: BarOptions;
  height: number;
  paddingLeft: number;
  /** The height of the status bar that it reaches under. */
  inset?: number;
  children: ReactNode;
}

/**
 * DesktopBar adds this to its height as well, so the answer has to be 0 when the border is off,
 * whatever `borderWidth` says.
 */
export const getBorderWidth = ({ border, borderWidth = 1 }: BarOptions): number =>
  border ? borderWidth : 0;

const getShadowStyle = (shadow?: Switch): ViewStyle | undefined =>
  shadow
    ? Platform.select<ViewStyle>({
        android: { elevation: 4 },
        ios: { boxShadow: '0 2px 3px rgba(0, 0, 0, 0.5)' },
        default: { boxShadow: '0 2px 4px rgba(0, 0, 0, 0.3)' },
      })
    : undefined;

/** The ground of the bar, with one row on it. */
export function Bar({ options, height, paddingLeft, inset = 0, children }: BarProps) {
  const { backgroundColor = plain.ground, borderColor = plain.line } = options;
  // Height includes padding and border. With a height of 76 and an inset of 24 the box is 100
  // high, and the row keeps 76 less OVERHANG and the border. `marginTop` and `paddingTop` must
  // change together, or the row moves.
  const box = {
    height: height + inset,
    marginTop: -OVERHANG - inset,
    paddingTop: OVERHANG + inset,
    borderBottomWidth: getBorderWidth(options),
    backgroundColor,
    borderColor,
  };
  return (
    <View testID="navigation-bar" style={[box, getShadowStyle(options.shadow)]}>
      <View role="navigation" style={[styles.row, { paddingLeft }]}>
        {children}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flex: 1, flexDirection: 'row', alignItems: 'center', paddingRight: 20 },
});
