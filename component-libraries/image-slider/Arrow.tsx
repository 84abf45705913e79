import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import type { Switch } from '../props';
import { MaterialIcon } from '../shared/MaterialIcon';
import { Touchable } from '../shared/Touchable';

/** How a slider's arrows look. */
export interface ArrowLook {
  iconColor?: string;
  iconSize?: number;
  enableBackground?: Switch;
  backgroundColor?: string;
  backgroundRounding?: number;
  enableBorder?: Switch;
  borderSize?: number;
  borderColor?: string;
}

interface ArrowProps extends ArrowLook {
  name: string;
  label: string;
  /** Absent at the end of the pictures. */
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
}

const TOUCH_SIZE = 44;

export function Arrow({ name, label, onPress, style, ...look }: ArrowProps) {
  const { iconSize = 24, borderSize = 3, enableBackground } = look;
  const border = enableBackground && look.enableBorder ? borderSize : 0;
  const size = iconSize + border;
  const area = Math.max(size, TOUCH_SIZE);
  return (
    <Touchable
      action={onPress && (async () => onPress())}
      label={label}
      ripple={{ borderless: true, radius: area / 2 }}
      style={[styles.touch, { width: area, height: area }, !onPress && styles.disabled, style]}
    >
      <View
        style={[
          styles.icon,
          { width: size, height: size, borderWidth: border, borderColor: look.borderColor },
          enableBackground && {
            backgroundColor: look.backgroundColor,
            borderRadius: look.backgroundRounding,
          },
        ]}
      >
        <MaterialIcon name={name} size={iconSize} color={look.iconColor} />
      </View>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  touch: { alignItems: 'center', justifyContent: 'center' },
  icon: { alignItems: 'center', justifyContent: 'center' },
  disabled: { opacity: 0.5 },
});
