/*
 * Draws one arrow of a slider: an icon in a box, which may have a background and a border, within
 * a larger area that takes the touch. The props for the looks are gathered in `look` and get their
 * defaults here; the others go to the touchable part.
 */
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import type { Switch } from '../props';
import { MaterialIcon } from '../shared/MaterialIcon';
import { TOUCH_SIZE, Touchable } from '../shared/Touchable';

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
  onPress: () => void;
  disabled: boolean;
  style?: StyleProp<ViewStyle>;
}

export function Arrow({ name, label, onPress, disabled, style, ...look }: ArrowProps) {
  const { iconSize = 24, iconColor = '#7f7d7c', borderSize = 3, borderColor = '#fff' } = look;
  const { enableBackground, backgroundColor = '#000', backgroundRounding = 10 } = look;
  // A border needs the background as well: without it the width is 0, even when `enableBorder` is
  // set.
  const border = enableBackground && look.enableBorder ? borderSize : 0;
  const size = iconSize + border;
  // A small arrow still gets the full touch area, and a large one widens it. Half of the area as
  // radius lets the ripple reach its edge.
  const area = Math.max(size, TOUCH_SIZE);
  return (
    <Touchable
      action={async () => onPress()}
      disabled={disabled}
      label={label}
      ripple={{ borderless: true, radius: area / 2 }}
      style={[styles.centered, { width: area, height: area }, style]}
    >
      <View
        style={[
          styles.centered,
          { width: size, height: size, borderWidth: border, borderColor },
          enableBackground && { backgroundColor, borderRadius: backgroundRounding },
        ]}
      >
        <MaterialIcon name={name} size={iconSize} color={iconColor} />
      </View>
    </Touchable>
  );
}

const styles = StyleSheet.create({
  centered: { alignItems: 'center', justifyContent: 'center' },
});
