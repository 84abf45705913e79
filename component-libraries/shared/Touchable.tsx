import type { ReactNode } from 'react';
import {
  ActivityIndicator,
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
  /** How the box looks while its action lasts; a spinner takes the place of the content. */
  busyLook?: 'dimmed' | 'spinner' | 'same';
  spinnerColor?: string;
  ripple?: PressableAndroidRippleConfig;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

const hasRipple = Platform.OS === 'android';

/** A box that runs an action when tapped, and shows that it is pressed or still busy. */
export function Touchable(props: TouchableProps) {
  const { action, role = 'button', busyLook = 'dimmed', ripple, style, children } = props;
  const { run, waiting } = useRun(action);
  if (!action) return <View style={style}>{children}</View>;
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
        waiting && busyLook === 'dimmed' && styles.dimmed,
      ]}
    >
      {waiting && busyLook === 'spinner' ? (
        <ActivityIndicator size="small" color={props.spinnerColor} />
      ) : (
        children
      )}
    </Pressable>
  );
}

const styles = StyleSheet.create({ pressed: { opacity: 0.7 }, dimmed: { opacity: 0.5 } });
