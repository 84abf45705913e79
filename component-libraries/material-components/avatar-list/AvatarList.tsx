/*
 * Shows pictures of one size in a strip, each with an optional name and tap action. AvatarList
 * turns its settings into a memoised render function and a picture shape for ImageScrollView,
 * which also gets the items and the spacing. Each Avatar makes its box wider than its picture and
 * takes the extra back with negative margins, so names can reach into the gaps without pushing the
 * pictures apart.
 */
import { memo, useCallback } from 'react';
import { StyleSheet, Text } from 'react-native';
import type { TextAttributes } from '../../../lib/types';
import type { Action, Fonts, ImageValue, ListItem, Switch } from '../../props';
import { getTextStyle } from '../../shared/getTextStyle';
import { Picture } from '../../shared/Picture';
import { Touchable } from '../../shared/Touchable';
import type { EmptyListProps } from '../shared/EmptyListWrapper';
import { ImageScrollView, type StripSizes } from '../shared/ImageScrollView';

interface AvatarItem extends ListItem {
  image?: ImageValue;
  avatarClickActions?: Action | null;
  textChild?: {
    enabled?: Switch;
    title?: string;
    /** 0 sets the name over the picture, any other number under it. */
    textPos?: number;
    styles?: { title?: TextAttributes };
  };
}

interface AvatarLook {
  imageSize?: number;
  imageRounding?: number;
  /** Whether a picture is cut to fill its shape, or shown whole. */
  cropMenu?: 'cover' | 'contain';
  background?: Switch;
  backgroundColor?: string;
  borderBool?: Switch;
  borderColor?: string;
  borderSize?: number;
}

interface AvatarListProps extends StripSizes {
  /** Absent until the list has been loaded. */
  imageList?: AvatarItem[];
  imageChild?: AvatarLook;
  imageSpacing?: number;
  listEmptyState?: EmptyListProps;
  _fonts?: Fonts;
}

const DEFAULT_SIZE = 60;

/** Small pictures side by side, each with its name under it. */
export function AvatarList(props: AvatarListProps) {
  const { imageList, imageChild, imageSpacing = 16, listEmptyState, _fonts, _height = 0 } = props;
  // Avatar falls back to the same constant, so the strip's height and the pictures agree when no
  // size is set.
  const size = imageChild?.imageSize ?? DEFAULT_SIZE;
  const font = _fonts?.body;
  // Avatar is memoised, so this function must hand it the same props as long as nothing has
  // changed. imageChild is compared by identity: a look object built anew on every render would
  // have every avatar drawn again.
  const renderItem = useCallback(
    ({ item }: { item: AvatarItem }) => (
      <Avatar item={item} look={imageChild} spacing={imageSpacing} font={font} />
    ),
    [imageChild, imageSpacing, font],
  );
  // The strip takes the larger of picture and given height: a size of 60 with a _height of 90
  // gives 90, which leaves room for names, and without a _height it is 60.
  return (
    <ImageScrollView
      items={imageList}
      renderItem={renderItem}
      spacing={imageSpacing}
      height={Math.max(size, _height)}
      shape={{ width: size, height: size, borderRadius: imageChild?.imageRounding }}
      listEmptyState={listEmptyState}
      sizes={props}
    />
  );
}

interface AvatarProps {
  item: AvatarItem;
  look?: AvatarLook;
  /** Free space between two avatars, over which long names may reach. */
  spacing: number;
  font?: string;
}

/**
 * With a size of 60 and a spacing of 16 the box is 76 wide, and margins of -8 on both sides let it
 * take only 60 of the row. A name has 72 of that width, as 2 of padding go on each side.
 */
const Avatar = memo(function Avatar({ item, look = {}, spacing, font }: AvatarProps) {
  const { imageSize: size = DEFAULT_SIZE, imageRounding, background, borderBool } = look;
  // Without a textChild, enabled is undefined and no name is drawn. The title still serves as the
  // label for screen readers when its display is switched off.
  const { enabled, title, textPos, styles: given } = item.textChild ?? {};
  return (
    <Touchable
      action={item.avatarClickActions}
      label={title || 'Picture'}
      ripple={null}
      style={[
        styles.avatar,
        textPos === 0 && styles.nameFirst,
        { width: size + spacing, marginHorizontal: -spacing / 2 },
      ]}
    >
      <Picture
        image={item.image}
        icon="image"
        fit={look.cropMenu}
        width={size}
        height={size}
        style={[
          { width: size, height: size, borderRadius: imageRounding },
          background && { backgroundColor: look.backgroundColor },
          borderBool && { borderWidth: look.borderSize ?? 1, borderColor: look.borderColor },
        ]}
      />
      {enabled && Boolean(title) && (
        <Text
          numberOfLines={2}
          style={[getTextStyle({ ...nameStyle, fontFamily: font }, given?.title), styles.name]}
        >
          {title}
        </Text>
      )}
    </Touchable>
  );
});

const nameStyle = { fontSize: 12, fontWeight: '500', color: '#424242' };

/**
 * In the name's style list the centring comes after the item's own attributes, so these can't
 * change the alignment.
 */
const styles = StyleSheet.create({
  avatar: { alignItems: 'center', gap: 6, paddingHorizontal: 2 },
  nameFirst: { flexDirection: 'column-reverse' },
  name: { textAlign: 'center' },
});
