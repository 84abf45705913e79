/*
 * Draws the picture or icon before a row's texts, in a touch area of its own. getStartSize settles
 * the size from the settings, and the row calls the same function to place its divider, so drawing
 * and divider cannot disagree about the width.
 */
import { StyleSheet } from 'react-native';
import type { Action, ImageValue, Switch } from '../../props';
import { MaterialIcon } from '../../shared/MaterialIcon';
import { Picture } from '../../shared/Picture';
import { Touchable } from '../../shared/Touchable';

/** What stands before the texts of a row, as its screen sets it. */
export interface ListRowStartProps {
  enabled?: Switch;
  type?: string;
  image?: ImageValue;
  icon?: string;
  iconColor?: string;
  onPress?: Action | null;
}

/**
 * A key here does two things: it sets the size and makes the row start with a Picture. Types
 * without an entry, such as an empty one, become an icon of 24.
 */
const sizes: Record<string, number> = { avatar: 40, image: 56 };
const ICON_SIZE = 24;

/** The width of the picture or icon; 0 where there is none. */
export const getStartSize = ({ enabled, type = '' }: ListRowStartProps): number =>
  enabled ? (sizes[type] ?? ICON_SIZE) : 0;

export function ListRowStart({ subject, ...props }: ListRowStartProps & { subject: string }) {
  const { type = '', image, icon, iconColor, onPress } = props;
  // An enabled avatar gives 40 and an image 56; 0 comes only from settings that are not enabled,
  // and then nothing is drawn.
  const size = getStartSize(props);
  if (!size) return null;
  const isAvatar = type === 'avatar';
  return (
    <Touchable action={onPress} label={`${subject}: picture`} ripple={null} style={styles.box}>
      {type in sizes ? (
        <Picture
          image={image}
          icon={isAvatar ? 'person' : 'image'}
          width={size}
          height={size}
          style={{ width: size, height: size, borderRadius: isAvatar ? size / 2 : 4 }}
        />
      ) : (
        <MaterialIcon name={icon} size={size} color={iconColor} />
      )}
    </Touchable>
  );
}

/**
 * The left padding of 16 has to match ROW_PADDING in ListRow, which works out the divider's inset
 * with it.
 */
const styles = StyleSheet.create({
  box: { justifyContent: 'center', paddingLeft: 16, paddingVertical: 8 },
});
