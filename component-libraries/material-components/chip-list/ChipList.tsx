/*
 * Draws a strip of chips, each with an optional picture, its lines of text and an optional icon on
 * the right. ChipList drops the items that would show nothing and gives the others to
 * ImageScrollView together with a memoised render function. The strip and each Chip work out the
 * same bleed from the same size, so the strip knows how far the touch areas reach beyond the
 * chips.
 */
import { memo, useCallback, useMemo } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { TextAttributes } from '../../../lib/types';
import type { Action, Fonts, ImageValue, ListItem, Switch } from '../../props';
import { isLight } from '../../shared/colors';
import { getTextStyle } from '../../shared/getTextStyle';
import { MaterialIcon } from '../../shared/MaterialIcon';
import { Picture } from '../../shared/Picture';
import { TOUCH_SIZE, Touchable } from '../../shared/Touchable';
import type { EmptyListProps } from '../shared/EmptyListWrapper';
import { getFrameStyle } from '../shared/getFrameStyle';
import { ImageScrollView, type StripSizes } from '../shared/ImageScrollView';

interface ChipItem extends ListItem {
  clickActions?: Action | null;
  text?: { title?: string; styles?: { title?: TextAttributes } };
  image?: { enabled?: Switch; image?: ImageValue; imageRounding?: number };
}

interface ChipLook {
  backgroundColor?: string;
  border?: Switch;
  borderColor?: string;
  borderWidth?: number;
  /** The chips' height. */
  chipSize?: number;
  rounding?: number;
  shadow?: Switch;
}

interface ChipListProps extends StripSizes {
  /** Absent until the list has been loaded. */
  imageList?: ChipItem[];
  chipStyles?: ChipLook;
  /**
   * One icon for the whole list. While it is enabled no chip counts as empty, so even items
   * without text and picture are shown.
   */
  rightIcon?: { enabled?: Switch; icon?: string; iconColor?: string };
  imageSpacing?: number;
  listEmptyState?: EmptyListProps;
  _fonts?: Fonts;
}

/**
 * At this height a chip's picture is 24 high.
 */
const DEFAULT_SIZE = 32;
/** Smaller pictures show nothing. */
const SMALLEST_PICTURE = 20;

/** How far a chip can be touched above and below its own height. */
const getBleed = (chipSize: number) => Math.max(4, (TOUCH_SIZE - chipSize) / 2);

/** Short texts side by side, such as tags. */
export function ChipList(props: ChipListProps) {
  // An absent list stays undefined through the filter below, so ImageScrollView still gets
  // something other than an empty list while loading.
  const { imageList, chipStyles, rightIcon, imageSpacing = 8, listEmptyState, _fonts } = props;
  const size = chipStyles?.chipSize ?? DEFAULT_SIZE;
  const font = _fonts?.body;
  // What shows nothing takes no room either, nor a stop of the Tab key.
  const shown = useMemo(
    () =>
      imageList?.filter(({ text, image }) => text?.title || image?.enabled || rightIcon?.enabled),
    [imageList, rightIcon?.enabled],
  );
  // Depends on the whole rightIcon object, where the filter needs only its switch, because the
  // chips draw its icon and colour too.
  const renderItem = useCallback(
    ({ item }: { item: ChipItem }) => (
      <Chip item={item} look={chipStyles} rightIcon={rightIcon} font={font} />
    ),
    [chipStyles, rightIcon, font],
  );
  return (
    <ImageScrollView
      items={shown}
      renderItem={renderItem}
      spacing={imageSpacing}
      height={size}
      shape={{ width: 80, height: size, borderRadius: chipStyles?.rounding }}
      bleed={getBleed(size)}
      listEmptyState={listEmptyState}
      sizes={props}
    />
  );
}

interface ChipProps extends Pick<ChipListProps, 'rightIcon'> {
  item: ChipItem;
  look?: ChipLook;
  font?: string;
}

/**
 * The padding widens the touch area above and below, and the equal negative margin takes that room
 * back. With a bleed of 8 a chip of 32 can be touched over a height of 48 and still takes 32 in
 * the row.
 */
const Chip = memo(function Chip({ item, look = {}, rightIcon, font }: ChipProps) {
  // The background colour gets its default here because the text colour is chosen by it as well as
  // the frame.
  const { chipSize: size = DEFAULT_SIZE, borderWidth, backgroundColor = '#f2f2f2' } = look;
  // A chip with only a picture or an icon has no text, and the empty object keeps the reads of its
  // title valid; its label is then 'Tag'.
  const { text = {}, image } = item;
  // At least 4, even for chips that are higher than TOUCH_SIZE.
  const bleed = getBleed(size);
  // A chip of 32 gets a picture of 24. For a chip of 24 the sum gives 16, which is raised to 20;
  // as the size is only a minimum height, the chip then grows to 26 with its padding of 3 above
  // and below.
  const side = Math.max(SMALLEST_PICTURE, size - 8);
  // Only the base style: getTextStyle gets the item's own title attributes next to it, for each
  // line of the title.
  const own = {
    fontSize: 13,
    fontWeight: '500',
    fontFamily: font,
    color: isLight(backgroundColor) ? '#424242' : '#fff',
  };
  return (
    <Touchable
      action={item.clickActions}
      label={text.title || 'Tag'}
      ripple={null}
      style={{ paddingVertical: bleed, marginVertical: -bleed, borderRadius: look.rounding }}
    >
      <View
        style={[
          styles.chip,
          { minHeight: size, minWidth: size },
          getFrameStyle({ ...look, backgroundColor, borderSize: borderWidth }),
        ]}
      >
        {image?.enabled && (
          <Picture
            image={image.image}
            icon="image"
            width={side}
            height={side}
            style={{ width: side, height: side, marginLeft: -8, borderRadius: image.imageRounding }}
          />
        )}
        <View style={styles.lines}>
          {text.title?.split('\n').map((line, index) => (
            <Text key={index} numberOfLines={1} style={getTextStyle(own, text.styles?.title)}>
              {line}
            </Text>
          ))}
        </View>
        {rightIcon?.enabled && (
          <MaterialIcon name={rightIcon.icon} size={18} color={rightIcon.iconColor} />
        )}
      </View>
    </Touchable>
  );
});

/**
 * The picture's left margin of -8 leaves 4 of the 12 padding, as much as a chip of 32 has above
 * and below its picture of 24. Each line of a title is cut on its own at a width of 220.
 */
const styles = StyleSheet.create({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    paddingHorizontal: 12,
    paddingVertical: 3,
  },
  lines: { maxWidth: 220 },
});
