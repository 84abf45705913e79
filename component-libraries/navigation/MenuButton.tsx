/*
 * Draws an icon button that is known to assistive technology by its label, since it has no text.
 * The caller's style is laid over the square of TOUCH_SIZE, so it can widen or place the touch
 * area.
 */
import { StyleSheet, type StyleProp, type ViewStyle } from 'react-native';
import { MaterialIcon } from '../shared/MaterialIcon';
import { TOUCH_SIZE, Touchable } from '../shared/Touchable';
import { plain } from './look';

interface MenuButtonProps {
  label: 'Open menu' | 'Close menu';
  icon: string;
  size?: number;
  color?: string;
  /**
   * Its result is discarded, so Touchable gets a promise that resolves at once.
   */
  onPress: () => void;
  style?: StyleProp<ViewStyle>;
}

/** The icon that opens or closes a menu, in the middle of its touch area. */
export function MenuButton(props: MenuButtonProps) {
  const { label, icon, size = 20, color = plain.ink, onPress, style } = props;
  return (
    <Touchable
      action={async () => void onPress()}
      label={label}
      ripple={{ borderless: true, radius: TOUCH_SIZE / 2, foreground: false }}
      style={[styles.button, style]}
    >
      <MaterialIcon name={icon} size={size} color={color} />
    </Touchable>
  );
}

const styles = StyleSheet.create({
  button: { width: TOUCH_SIZE, height: TOUCH_SIZE, alignItems: 'center', justifyContent: 'center' },
});
