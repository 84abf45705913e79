/*
 * Draws one record as a touch area that holds the picture and, where bottomBarText is enabled, a
 * bar with a title of up to two lines and a subtitle of one. The measures, the font and the frame
 * of the bar come from the list, the texts and their styles from the record. Being memoised, it
 * compares its props by reference, so a changed record has to arrive as a new object.
 */
import { memo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { TextAttributes } from '../../../lib/types';
import type { Action, ImageValue, ListItem, Switch } from '../../props';
import { getTextStyle } from '../../shared/getTextStyle';
import { Touchable } from '../../shared/Touchable';
import { getFrameStyle, type Frame } from '../shared/getFrameStyle';
import { ImageItem, type ImageOverlay } from './ImageItem';

/** One record of a horizontal image list. */
export interface ImageCardItem extends ListItem {
  image?: ImageValue;
  clickActions?: Action | null;
  imageOverlay?: ImageOverlay;
  bottomBarText?: {
    enabled?: Switch;
    bbTitle?: string;
    bbSubtitle?: string;
    styles?: { bbTitle?: TextAttributes; bbSubtitle?: TextAttributes };
  };
}

interface ImageCardProps {
  item: ImageCardItem;
  width: number;
  height: number;
  rounding: number;
  shadow?: Switch;
  bar?: Frame;
  font?: string;
}

/** A picture, with a name under it where the screen wants one. */
export const ImageCard = memo(function ImageCard(props: ImageCardProps) {
  const { item, width, height, rounding, shadow, bar, font } = props;
  // The default stands in only for an absent bottomBarText. A null would get through to the next
  // line, which cannot take it apart.
  const { image, clickActions, imageOverlay, bottomBarText = {} } = item;
  // The record's own styles are renamed to given, since styles is the style sheet at the end. An
  // empty bbTitle also counts as missing for the label, which then falls back to the title of the
  // overlay and at last to "Picture".
  const { enabled, bbTitle, bbSubtitle, styles: given } = bottomBarText;
  return (
    <Touchable
      action={clickActions}
      label={bbTitle || imageOverlay?.title || 'Picture'}
      ripple={null}
      style={{ width }}
    >
      <ImageItem
        image={image}
        width={width}
        height={height}
        rounding={rounding}
        shadow={shadow}
        overlay={imageOverlay}
      />
      {enabled && (
        <View style={[styles.bar, bar?.enabled && getFrameStyle(bar)]}>
          <Text
            numberOfLines={2}
            style={[getTextStyle({ ...titleStyle, fontFamily: font }, given?.bbTitle), styles.name]}
          >
            {bbTitle}
          </Text>
          {Boolean(bbSubtitle) && (
            <Text
              numberOfLines={1}
              style={[
                getTextStyle({ ...subtitleStyle, fontFamily: font }, given?.bbSubtitle),
                styles.name,
              ]}
            >
              {bbSubtitle}
            </Text>
          )}
        </View>
      )}
    </Touchable>
  );
});

/**
 * Only a base: the attributes of the record go to getTextStyle as its second argument.
 */
const titleStyle = { fontSize: 12, fontWeight: '500', color: '#424242' };
const subtitleStyle = { fontSize: 12, color: '#6b6b6b' };

const styles = StyleSheet.create({
  bar: { paddingTop: 6 },
  name: { textAlign: 'center' },
});
