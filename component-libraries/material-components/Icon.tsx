/*
 * Centres a single IconButton in a box that grows with its parent, handing it the look, the label
 * and the action.
 */
import { StyleSheet, View } from 'react-native';
import type { Action } from '../props';
import { IconButton } from './IconButton';

interface IconProps {
  iconName?: string;
  iconSize?: number;
  iconColor?: string;
  onPress?: Action;
  accessibilityLabel?: string;
}

/** One icon, in the middle of its box. */
export function Icon({ iconName, iconSize, iconColor, onPress, accessibilityLabel }: IconProps) {
  // The box can be much larger than the icon. With box-none it takes no touches itself, so those
  // beside the icon reach what lies beneath.
  return (
    <View style={styles.box} pointerEvents="box-none">
      <IconButton
        name={iconName}
        size={iconSize}
        color={iconColor}
        action={onPress}
        label={accessibilityLabel}
        showsLoading
      />
    </View>
  );
}

const styles = StyleSheet.create({
  box: { flexGrow: 1, alignItems: 'center', justifyContent: 'center' },
});
