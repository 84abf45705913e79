/*
 * Draws the last row of a side menu: a picture or its placeholder, and the name beside it unless
 * the menu is a rail. Size and insets come from the context, and a press goes through useTap, so
 * it also closes a drawer. When this section is enabled, Side adds no bottom padding of its own
 * and relies on the padding set here.
 */
import { useContext } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { Action, ImageValue, Switch } from '../../props';
import { getTextStyle } from '../../shared/getTextStyle';
import { Picture } from '../../shared/Picture';
import { TOUCH_SIZE, Touchable } from '../../shared/Touchable';
import { getImageSource } from '../Logo';
import { plain, type TextStyles } from '../look';
import { ImagePlaceholder } from './pieces';
import { SideNavContext, useTap } from './SideNavContext';

export interface ProfileOptions {
  enabled?: Switch;
  image?: ImageValue;
  /**
   * In a rail it is not drawn but still labels the touch area; "Profile" stands in when it is
   * missing.
   */
  text?: string;
  /** Width and height of the picture. */
  size?: number;
  /**
   * A radius, not a share of the size: a picture of 40 becomes a circle at 20.
   */
  rounding?: number;
  backgroundColor?: string;
  enableDivider?: Switch;
  dividerColor?: string;
  actions?: Action;
  styles?: TextStyles<'text'>;
}

const PADDING = 14;

/** The user's picture and name at the foot of the menu. Its ground fills the bottom inset. */
export function Profile(props: ProfileOptions) {
  const { image, text, size = 14, rounding = 0, actions, dividerColor = plain.line } = props;
  const { size: menuSize, _layoutGuides } = useContext(SideNavContext);
  // Exists even without actions, so it is handed to Touchable only when there are some.
  const tap = useTap(actions);
  const isSmall = menuSize === 'small';
  // With a bottom inset of 16 the padding is 16 + 14 = 30, which keeps the row clear of the inset.
  const box = {
    paddingBottom: _layoutGuides.bottom + PADDING,
    paddingHorizontal: isSmall ? 0 : 24,
    backgroundColor: props.backgroundColor,
    borderTopWidth: props.enableDivider ? 1 : 0,
    borderColor: dividerColor,
  };
  // Used for picture and placeholder alike, so the row keeps its layout when there is no image
  // address.
  const shape = { width: size, height: size, borderRadius: rounding };
  const nameStyle = getTextStyle({ color: plain.ink, fontSize: 16 }, props.styles?.text);
  return (
    <View style={[styles.section, box]}>
      <Touchable
        action={actions && tap}
        label={text || 'Profile'}
        ripple={null}
        style={[styles.row, isSmall && styles.centered]}
      >
        {getImageSource(image)?.uri ? (
          <Picture
            image={image}
            width={size}
            height={size}
            icon="image"
            label={text}
            style={shape}
          />
        ) : (
          <ImagePlaceholder width={size} height={size} style={shape} />
        )}
        {text && !isSmall ? (
          <Text numberOfLines={1} style={[nameStyle, styles.name]}>
            {text}
          </Text>
        ) : null}
      </Touchable>
    </View>
  );
}

const styles = StyleSheet.create({
  section: { minHeight: 80, justifyContent: 'center', paddingTop: PADDING },
  row: { minHeight: TOUCH_SIZE, flexDirection: 'row', alignItems: 'center' },
  centered: { justifyContent: 'center' },
  name: { flex: 1, marginLeft: 16 },
});
