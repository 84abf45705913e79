import { memo } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { isLight } from '../../shared/colors';
import { getIconLabel } from '../../shared/getIconLabel';
import { MaterialIcon } from '../../shared/MaterialIcon';
import { TOUCH_SIZE, Touchable, type TouchableProps } from '../../shared/Touchable';

interface IconButtonProps extends Pick<TouchableProps, 'action' | 'role' | 'checked'> {
  name?: string | null;
  size?: number;
  color?: string;
  /** What the icon is called where its name does not say enough. */
  label?: string;
  /** What it acts on, such as a product's name: in a list, that tells it from its like. */
  subject?: string;
  /** A spinner takes the icon's place while its action lasts. */
  showsLoading?: boolean;
  /** Sets the icon on a light round ground, so that it can be seen on any picture. */
  onPicture?: boolean;
}

/** The width of the ground, in sizes of the icon. */
const GROUND = 1.4;

/** A round box around the middle of an icon. */
function getRoundBox(iconSize: number, size: number) {
  const edge = (iconSize - size) / 2;
  return { left: edge, top: edge, width: size, height: size, borderRadius: size / 2 };
}

/**
 * An icon that runs an action, in the middle of what holds it. It takes the icon's room, and can be
 * touched some way around it.
 */
export const IconButton = memo(function IconButton(props: IconButtonProps) {
  const { name, size = 24, action, label, subject, onPicture, showsLoading, ...touchable } = props;
  const color = onPicture && props.color && isLight(props.color) ? '#424242' : props.color;
  const area = Math.max(size, TOUCH_SIZE);
  return (
    <View
      style={[styles.icon, { width: size, height: size }]}
      // Without an action it leaves all taps to what lies below it.
      pointerEvents={action ? 'box-none' : 'none'}
    >
      {onPicture && <View style={[styles.ground, getRoundBox(size, GROUND * size)]} />}
      <Touchable
        {...touchable}
        action={action}
        label={[label || getIconLabel(name), subject].filter(Boolean).join(' ')}
        ripple={{ borderless: true, radius: area / 2, foreground: false }}
        style={[styles.touchable, getRoundBox(size, area)]}
      >
        {(waiting) =>
          waiting && showsLoading ? (
            <ActivityIndicator size="small" color={color} />
          ) : (
            <MaterialIcon name={name} size={size} color={color} />
          )
        }
      </Touchable>
    </View>
  );
});

const styles = StyleSheet.create({
  icon: { alignSelf: 'center', marginVertical: 'auto' },
  touchable: { position: 'absolute', alignItems: 'center', justifyContent: 'center' },
  ground: { position: 'absolute', backgroundColor: 'rgba(255, 255, 255, 0.88)' },
});
