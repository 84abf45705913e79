/*
 * Draws one record of the strip as a column: a touch area with the picture and its names, then a
 * text button. The overlay lies over the picture but is a sibling of the touch area, so its icons
 * keep their own taps. Each part appears only if its own switch in the record is on, while the
 * sizes, the font and the frame are the same for the whole strip.
 */
import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { TextAttributes } from '../../../lib/types';
import type { Action, ImageValue, ListItem, Switch } from '../../props';
import { getTextStyle } from '../../shared/getTextStyle';
import { Picture } from '../../shared/Picture';
import { Touchable } from '../../shared/Touchable';
import { Button } from '../buttons/Button';
import { getFrameStyle, type Frame } from '../shared/getFrameStyle';
import { Overlay, type ImageOverlay } from './Overlay';

interface BarText {
  enabled?: Switch;
  bbTitle?: string;
  bbSubtitle?: string;
  /** "above" sets the subtitle over the title, anything else under it. */
  bbSubtitlePos?: string;
  styles?: { bbTitle?: TextAttributes; bbSubtitle?: TextAttributes };
}

/** One record of a horizontal image list. */
export interface StripItem extends ListItem {
  /**
   * Every field may be missing; a record without any of them still draws a Picture, labelled
   * "Picture".
   */
  image?: ImageValue;
  clickActions?: Action | null;
  imageOverlay?: ImageOverlay;
  bottomBarText?: BarText;
  bottomBarButtons?: {
    enabled?: Switch;
    text?: string;
    icon?: string;
    color?: string;
    onPress?: Action | null;
  };
}

interface ImageItemProps {
  item: StripItem;
  width: number;
  /**
   * The height of the picture alone; the names and the button add theirs below it.
   */
  height: number;
  rounding: number;
  shadow?: Switch;
  bar?: Frame;
  font?: string;
}

/** A picture, with what its screen sets over it and under it. */
export const ImageItem = memo(function ImageItem(props: ImageItemProps) {
  // The component is memoised and compares these props by reference. A record or bar changed in
  // place would not be drawn again.
  const { item, width, height, rounding, shadow, bar, font } = props;
  const { image, clickActions, imageOverlay, bottomBarText, bottomBarButtons: button } = item;
  // Tells the controls of different records apart for people who hear them. With the title "Coat"
  // the picture is called "Coat" and a button "Buy" becomes "Buy Coat"; the icons get the name as
  // their subject. It is used even where the bar that shows it is switched off.
  const name = bottomBarText?.bbTitle || imageOverlay?.title;
  // Shared by the picture and the overlay. Both start at the top left of the same View, so equal
  // measures make them cover each other exactly.
  const box = { width, height, borderRadius: rounding };
  // Falsy when the bar has no style that is switched on, which React Native takes as no style. The
  // names and the button each get this frame around them.
  const frame = bar?.enabled && getFrameStyle(bar);
  // What has a tap of its own stands beside the picture's touch area, not inside it.
  return (
    <View style={{ width }}>
      <Touchable
        action={clickActions}
        label={name || 'Picture'}
        ripple={null}
        style={styles.content}
      >
        <Picture
          image={image}
          icon="image"
          width={width}
          height={height}
          style={[box, shadow && styles.shadow]}
        />
        {bottomBarText?.enabled && (
          <View style={[styles.bar, frame]}>
            <Names {...bottomBarText} font={font} />
          </View>
        )}
      </Touchable>
      {imageOverlay?.enabled && <Overlay {...imageOverlay} box={box} subject={name} />}
      {button?.enabled && (
        <View style={frame}>
          <Button
            type="text"
            text={button.text}
            icon={button.icon}
            primaryColor={button.color}
            action={button.onPress}
            accessibilityLabel={[button.text, name].filter(Boolean).join(' ')}
          />
        </View>
      )}
    </View>
  );
});

/**
 * Returns a fragment, so the texts become direct children of the bar and follow its layout.
 */
function Names({
  bbTitle,
  bbSubtitle,
  bbSubtitlePos,
  styles: given,
  font,
}: BarText & { font?: string }) {
  // Boolean turns an empty subtitle into false, so that no bare string ends up among the elements.
  // The centring comes last in the style and so wins over an alignment set by the record.
  const subtitle = Boolean(bbSubtitle) && (
    <Text
      numberOfLines={1}
      style={[getTextStyle({ ...subtitleStyle, fontFamily: font }, given?.bbSubtitle), styles.name]}
    >
      {bbSubtitle}
    </Text>
  );
  // The subtitle is built once and placed at one of two spots; this flag makes sure that it never
  // shows at both.
  const isAbove = bbSubtitlePos === 'above';
  return (
    <>
      {isAbove && subtitle}
      <Text
        numberOfLines={2}
        style={[getTextStyle({ ...titleStyle, fontFamily: font }, given?.bbTitle), styles.name]}
      >
        {bbTitle}
      </Text>
      {!isAbove && subtitle}
    </>
  );
}

const titleStyle = { fontSize: 12, fontWeight: '500', color: '#424242' };
const subtitleStyle = { fontSize: 12, color: '#6b6b6b' };

const styles = StyleSheet.create({
  shadow: { boxShadow: '0 1px 4px rgba(0, 0, 0, 0.2)' },
  // The buttons of a row stand in one line, however long its names are.
  content: { flexGrow: 1 },
  bar: { paddingTop: 6 },
  name: { textAlign: 'center' },
});
