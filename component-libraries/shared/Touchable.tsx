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
  ripple?: PressableAndroidRippleConfig;
  style?: StyleProp<ViewStyle>;
  /** A function draws an action that lasts in its own way; any other content is dimmed. */
  children?: ReactNode | ((waiting: boolean) => ReactNode);
}

const hasRipple = Platform.OS === 'android';

/** A box that runs an action when tapped, and shows that it is pressed or still busy. */
export function Touchable(props: TouchableProps) {
  const { action, role = 'button', ripple, style, children } = props;
  const { run, waiting } = useRun(action);
  const content = typeof children === 'function' ? children(waiting) : children;
  if (!action) return <View style={style}>{content}</View>;
  return (
    <Pressable
      role={role}
      aria-label={props.label}
      aria-selected={props.selected}
      aria-checked={props.checked}
      aria-busy={waiting}
      unstable_pressDelay={50}
      android_ripple={{ color: 'rgba(0, 0, 0, 0.12)', foreground: true, ...ripple }}
      onPress={() => void run()}
      style={({ pressed }) => [
        style,
        pressed && !hasRipple && styles.pressed,
        waiting && typeof children !== 'function' && styles.dimmed,
      ]}
    >
      {content}
    </Pressable>
  );
}

const styles = StyleSheet.create({ pressed: { opacity: 0.7 }, dimmed: { opacity: 0.5 } });
