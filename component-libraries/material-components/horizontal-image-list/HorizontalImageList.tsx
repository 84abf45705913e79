/*
 * Draws a horizontal strip of equally large pictures. The settings of the list are boiled down to
 * one width, height and rounding, which reach every ImageItem through renderItem and go to
 * ImageScrollView as its shape as well.
 */
import { useCallback } from 'react';
import type { Fonts, Switch } from '../../props';
import type { EmptyListProps } from '../shared/EmptyListWrapper';
import type { Frame } from '../shared/getFrameStyle';
import { ImageItem, type StripItem } from './ImageItem';
import { ImageScrollView, type StripSizes } from '../shared/ImageScrollView';

interface HorizontalImageListProps extends StripSizes {
  imageList?: StripItem[];
  /** Shape 1 is a portrait, any other a square. */
  imageChild?: { imageSize?: number; imageRounding?: number; shadow?: Switch; shape?: number };
  imageSpacing?: number;
  bottomBarStyle?: Frame;
  listEmptyState?: EmptyListProps;
  _fonts?: Fonts;
}

/** Pictures side by side. */
export function HorizontalImageList(props: HorizontalImageListProps) {
  const { imageList, imageChild = {}, imageSpacing = 8, bottomBarStyle, _fonts } = props;
  const { imageSize = 120, imageRounding = 0, shadow, shape } = imageChild;
  // With the default size of 120, shape 1 gives a height of 180, any other shape 120.
  const height = shape === 1 ? imageSize * 1.5 : imageSize;
  const font = _fonts?.body;
  // Depends on the single values out of imageChild, not on the object, because its default is a
  // new object on each drawing and would give a new function each time.
  const renderItem = useCallback(
    ({ item }: { item: StripItem }) => (
      <ImageItem
        item={item}
        width={imageSize}
        height={height}
        rounding={imageRounding}
        shadow={shadow}
        bar={bottomBarStyle}
        font={font}
      />
    ),
    [imageSize, height, imageRounding, shadow, bottomBarStyle, font],
  );
  // The strip never gets lower than its pictures: at a picture height of 180, a _height of 150
  // still gives 180, one of 240 gives 240.
  return (
    <ImageScrollView
      items={imageList}
      renderItem={renderItem}
      spacing={imageSpacing}
      height={Math.max(height, props._height ?? 0)}
      shape={{ width: imageSize, height, borderRadius: imageRounding }}
      listEmptyState={props.listEmptyState}
      sizes={props}
    />
  );
}
