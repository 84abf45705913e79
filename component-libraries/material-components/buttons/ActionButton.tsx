/*
 * Draws a round button with one icon in it and leaves running the action to Touchable. Touchable
 * calls the child function with a waiting flag, and while that is set a spinner stands in for the
 * icon.
 */
import { ActivityIndicator, StyleSheet } from 'react-native';
import type { Action } from '../../props';
import { hexToRGBA } from '../../shared/colors';
import { getIconLabel } from '../../shared/getIconLabel';
import { MaterialIcon } from '../../shared/MaterialIcon';
import { TOUCH_SIZE, Touchable } from '../../shared/Touchable';

interface ActionButtonProps {
  icon?: string;
  color?: string;
  backgroundColor?: string;
  action?: Action | null;
  accessibilityLabel?: string;
  _width?: number;
  _height?: number;
}

/** A round button that floats above a screen. */
export function ActionButton(props: ActionButtonProps) {
  // The icon's colour is also that of the spinner and, at an opacity of 0.2, of the ripple.
  const { icon, color = '#fff', backgroundColor = '#212121', _width = 56, _height = 56 } = props;
  // The shorter side counts, so that the button stays a circle, but it never gets smaller than
  // TOUCH_SIZE. A box of 80 by 56 gives 56 as long as TOUCH_SIZE is not above that.
  const size = Math.max(TOUCH_SIZE, Math.min(_width, _height));
  return (
    <Touchable
      action={props.action}
      label={props.accessibilityLabel || getIconLabel(icon)}
      ripple={{ color: hexToRGBA(color, 0.2) }}
      style={[styles.button, { width: size, height: size, backgroundColor }]}
    >
      {(waiting) =>
        waiting ? (
          <ActivityIndicator color={color} />
        ) : (
          <MaterialIcon name={icon} size={24} color={color} />
        )
      }
    </Touchable>
  );
}

/**
 * A radius of 99 makes a full circle of any button up to 198 wide.
 */
const styles = StyleSheet.create({
  button: {
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: 99,
    boxShadow: '0 3px 8px rgba(0, 0, 0, 0.3)',
  },
});
