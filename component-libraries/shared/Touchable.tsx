import type { ReactNode } from 'react';
import {
  Platform,
  Pressable,
  StyleSheet,
  View,
  type PressableAndroidRippleConfig,
  type Role,
  type StyleProp,
  type ViewStyle,
} from 'react-native';
import type { Action } from '../props';
import { useRun } from './useRun';

export interface TouchableProps {
  /** Without one the box takes no taps, and leaves them to what lies around it. */
  action?: Action | null;
  /** What screen readers and tests call it; otherwise its texts. */
  label?: string;
  role?: Role;
  selected?: boolean;
  checked?: boolean;
  expanded?: boolean;
  /** It takes no taps for now, but keeps its place among the controls. */
  disabled?: boolean;
  /** Null for content with a shape of its own, which is dimmed instead. */
  ripple?: PressableAndroidRippleConfig | null;
  /** How far above and below the box a finger still counts. */
  reach?: number;
  style?: StyleProp<ViewStyle>;
  /** A function draws an action that lasts in its own way; any other content is dimmed. */
  children?: ReactNode | ((waiting: boolean) => ReactNode);
}

/** The smallest side of a touch area, in points. */
export const TOUCH_SIZE = 44;

/** A box that runs an action when tapped, and shows that it is pressed or still busy. */
export function Touchable(props: TouchableProps) {
  const { action, role = 'button', ripple, reach, disabled, style, children } = props;
  const { run, waiting } = useRun(action);
  const content = typeof children === 'function' ? children(waiting) : children;
  if (!action) return <View style={style}>{content}</View>;
  const hasRipple = Platform.OS === 'android' && ripple !== null;
  return (
    <Pressable
      role={role}
      aria-label={props.label}
      aria-selected={props.selected}
      aria-checked={props.checked}
      aria-expanded={props.expanded}
      aria-busy={waiting}
      disabled={disabled}
      hitSlop={reach && { top: reach, bottom: reach }}
      unstable_pressDelay={50}
      android_ripple={hasRipple ? { ...plainRipple, ...ripple } : null}
      onPress={() => void run()}
      style={({ pressed }) => [
        style,
        hasRipple ? !ripple?.borderless && styles.clipped : pressed && styles.pressed,
        (disabled || (waiting && typeof children !== 'function')) && styles.dimmed,
      ]}
    >
      {content}
    </Pressable>
  );
}

const plainRipple = { color: 'rgba(0, 0, 0, 0.12)', foreground: true };

const styles = StyleSheet.create({
  // Only so does a ripple end at round corners.
  clipped: { overflow: 'hidden' },
  pressed: { opacity: 0.7 },
  dimmed: { opacity: 0.5 },
});
