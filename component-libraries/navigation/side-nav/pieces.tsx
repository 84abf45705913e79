/*
 * Draws two small pieces that hold no state: a line for groups that ask for one, and a grey box
 * that stands in for a picture.
 */
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import type { Switch } from '../../props';
import { MaterialIcon } from '../../shared/MaterialIcon';

export interface DividerOptions {
  enableDivider?: Switch;
  dividerColor?: string;
  dividerWidth?: number;
}

/** The line of a group that asks for one. */
export function Divider({ of, style }: { of: DividerOptions; style?: StyleProp<ViewStyle> }) {
  const { enableDivider, dividerColor = 'black', dividerWidth = 1 } = of;
  if (!enableDivider) return null;
  // The view has no height of its own, so the bottom border is all that shows.
  return <View style={[{ borderBottomWidth: dividerWidth, borderColor: dividerColor }, style]} />;
}

interface ImagePlaceholderProps {
  width?: number;
  height?: number;
  style?: StyleProp<ViewStyle>;
}

/**
 * The icon follows the height alone: 24 in the default box of 48, 40 in one that is 80 high.
 */
export const ImagePlaceholder = ({ width = 48, height = 48, style }: ImagePlaceholderProps) => (
  <View testID="image-placeholder" style={[styles.placeholder, { width, height }, style]}>
    <MaterialIcon name="image" size={height / 2} color="#9E9E9E" />
  </View>
);

const styles = StyleSheet.create({
  placeholder: { alignItems: 'center', justifyContent: 'center', backgroundColor: '#e0e0e0' },
});
