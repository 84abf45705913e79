/*
 * Shows the user's picture in two places: alone in a desktop's bar, and at twice the size with a
 * text in the panel. Both draw it through `Portrait`, which falls back to a bundled image when the
 * options give no address for one. In the panel a tap closes the menu before it acts; in the bar
 * it acts directly.
 */
import { Image } from 'expo-image';
import { StyleSheet, Text, View } from 'react-native';
import type { Action, ImageValue, Switch } from '../../props';
import { getTextStyle } from '../../shared/getTextStyle';
import { Picture } from '../../shared/Picture';
import { TOUCH_SIZE, Touchable } from '../../shared/Touchable';
import { getImageSource } from '../Logo';
import { plain, type TextStyles } from '../look';
import { closeAndRun, type Close } from '../useSlide';

export interface ProfileOptions {
  enabled?: Switch;
  image?: ImageValue;
  rounding?: number;
  /** Stands beside the picture in the panel. */
  mobileText?: string;
  actions?: Action;
  dividerColor?: string;
  styles?: TextStyles<'mobileText'>;
}

const placeholder = require('./nav-title-image-placeholder.png') as number;

/**
 * Side of the picture at scale 1. The default rounding is half of it, which makes a circle.
 */
const SIZE = 40;

/** The picture, at a multiple of its size in the bar. */
function Portrait({ image, rounding = SIZE / 2, scale }: ProfileOptions & { scale: number }) {
  // The rounding grows with the size, so the shape stays the same: 40 with a rounding of 8 becomes
  // 80 with 16.
  const size = scale * SIZE;
  const style = { width: size, height: size, borderRadius: scale * rounding };
  return getImageSource(image)?.uri ? (
    <Picture image={image} width={size} height={size} icon="person" style={style} />
  ) : (
    <Image accessibilityLabel="" source={placeholder} style={style} />
  );
}

/** The user's picture at the end of a desktop's bar. */
export function ProfileImage(props: ProfileOptions) {
  if (!props.enabled) return null;
  return (
    <Touchable action={props.actions} label="Profile" ripple={null} style={styles.inBar}>
      <Portrait {...props} scale={1} />
    </Touchable>
  );
}

/** The user's picture and name at the head of the panel. */
export function ProfileBlock(props: ProfileOptions & { closeMobileMenu: Close }) {
  const { mobileText, dividerColor = plain.line } = props;
  if (!props.enabled) return null;
  // Size and weight come after the spread, so `styles.mobileText` can change the other text styles
  // but not these two.
  const textStyle = getTextStyle(
    { color: plain.ink },
    { ...props.styles?.mobileText, fontSize: 24, fontWeight: '500' },
  );
  return (
    <View style={[styles.block, { borderColor: dividerColor }]}>
      <Touchable
        action={closeAndRun(props.closeMobileMenu, props.actions)}
        label={mobileText || 'Profile'}
        ripple={null}
        style={styles.row}
      >
        <Portrait {...props} scale={2} />
        <Text numberOfLines={2} style={[textStyle, styles.name]}>
          {mobileText}
        </Text>
      </Touchable>
    </View>
  );
}

/**
 * In `inBar` the padding widens the touch area to TOUCH_SIZE, and a negative margin of the same
 * amount takes that room back, so the neighbours are spaced as if the box were 40 wide. A
 * TOUCH_SIZE of 48 would give 4 and -4.
 */
const styles = StyleSheet.create({
  inBar: { padding: (TOUCH_SIZE - SIZE) / 2, margin: (SIZE - TOUCH_SIZE) / 2 },
  block: {
    paddingTop: 14,
    paddingRight: 20,
    paddingBottom: 18,
    paddingLeft: 24,
    borderBottomWidth: 1,
  },
  row: { flexDirection: 'row', alignItems: 'center', gap: 18 },
  name: { flexShrink: 1 },
});
