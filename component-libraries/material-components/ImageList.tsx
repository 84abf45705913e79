/*
 * Shows items as a grid of picture tiles whose size follows from the measured width. ListFrame
 * receives the items with their titles and hands back the ones to draw, which ItemGrid lays out
 * through renderItem. Until the items arrive, placeholders stand in if the flag for them is set,
 * and otherwise nothing does.
 */
import { useCallback } from 'react';
import { View } from 'react-native';
import type { LibraryProps } from '../props';
import { useSize } from '../shared/useSize';
import { getTileHeight, ImageTile, type ImageListItem } from './ImageTile';
import { ItemGrid } from './ItemGrid';
import { ListFrame, type ListSettings } from './ListFrame';
import { TilePlaceholders } from './TilePlaceholders';

interface ImageListProps
  extends ListSettings, Partial<Pick<LibraryProps, '_fonts' | '_height' | '_width' | 'getFlags'>> {
  /** Absent until the list has been loaded. */
  items?: ImageListItem[];
  columnCount?: number;
}

const getTitle = (item: ImageListItem) => item.title?.text;

/** A grid of pictures, such as a shop's products. */
export function ImageList(props: ImageListProps) {
  const { items, columnCount = 1, _fonts, _height = 0, _width = 390, getFlags } = props;
  const { width, measured } = useSize({ width: _width, height: _height });
  // A width of 390 in 2 columns gives tiles of 195. The column count must be at least 1.
  const tileWidth = width / columnCount;
  const font = _fonts?.body;
  // Stays the same function until tile width or font changes, so other renders do not hand
  // ItemGrid a new one.
  const renderItem = useCallback(
    ({ item }: { item: ImageListItem }) => <ImageTile item={item} width={tileWidth} font={font} />,
    [tileWidth, font],
  );
  // The row height is taken from the shape of the first item found and holds for the whole grid.
  // The item is read with ?. because the found list can be empty.
  return (
    <View {...measured}>
      {items ? (
        <ListFrame {...props} items={items} getText={getTitle}>
          {(found) => (
            <ItemGrid
              items={found}
              columnCount={columnCount}
              renderItem={renderItem}
              rowHeight={getTileHeight(found[0]?.imageStyles?.shape, tileWidth)}
            />
          )}
        </ListFrame>
      ) : (
        getFlags?.().hasUpdatedLoadingStates && (
          <TilePlaceholders columnCount={columnCount} width={tileWidth} height={_height} />
        )
      )}
    </View>
  );
}
