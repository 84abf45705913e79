/*
 * Shows records as a grid of equally large tiles that fill the measured width. Once items are
 * there, ListFrame narrows them down and passes those found to ItemGrid, which draws each through
 * renderItem. Before that, placeholders of the same measures take their place, provided that
 * getFlags asks for them.
 */
import { useCallback } from 'react';
import { View } from 'react-native';
import type { LibraryProps } from '../../props';
import { useSize } from '../../shared/useSize';
import { getImageHeight, Cell, TILE_GAP, type ImageListItem, type TileLook } from './Cell';
import { gridStyle, ItemGrid } from '../shared/ItemGrid';
import { ListFrame, type ListSettings } from '../shared/ListFrame';
import { Placeholders } from '../shared/Placeholders';

interface ImageListProps
  extends ListSettings, Partial<Pick<LibraryProps, '_fonts' | '_height' | '_width' | 'getFlags'>> {
  /** Absent until the list has been loaded. */
  items?: ImageListItem[];
  columnCount?: number;
  imageStyles?: TileLook;
}

/**
 * What the search looks at: the text only, not the subtitle.
 */
const getTitle = (item: ImageListItem) => item.title?.text;

/** A grid of pictures, one for each record. */
export function ImageList(props: ImageListProps) {
  const { items, columnCount = 1, imageStyles, getFlags } = props;
  const { _fonts, _height = 0, _width = 390 } = props;
  const { width, measured } = useSize({ width: _width, height: _height });
  // Includes the gap on both sides: a width of 390 in two columns gives tiles of 195.
  const tileWidth = width / columnCount;
  const imageHeight = getImageHeight(imageStyles?.shape, tileWidth);
  // Cell has the gap as padding above and below its picture, so a square tile of 195 makes a row
  // of 199.
  const rowHeight = imageHeight + 2 * TILE_GAP;
  const font = _fonts?.body;
  // Compares imageStyles by reference. A caller that builds it anew on each drawing makes all
  // visible cells draw again.
  const renderItem = useCallback(
    ({ item }: { item: ImageListItem }) => (
      <Cell item={item} width={tileWidth} look={imageStyles} font={font} />
    ),
    [tileWidth, imageStyles, font],
  );
  // The placeholders fill whole rows: a _height of 854 with rows of 199 rounds to 4 rows, so 8
  // tiles in two columns. A _height of 0 still gives one row.
  return (
    <View {...measured}>
      {items ? (
        <ListFrame {...props} items={items} getText={getTitle} margin={TILE_GAP}>
          {(found) => (
            <ItemGrid
              items={found}
              columnCount={columnCount}
              renderItem={renderItem}
              rowHeight={rowHeight}
            />
          )}
        </ListFrame>
      ) : (
        getFlags?.().hasUpdatedLoadingStates && (
          <Placeholders
            count={columnCount * Math.max(1, Math.round(_height / rowHeight))}
            shape={{
              width: tileWidth - 2 * TILE_GAP,
              height: imageHeight,
              margin: TILE_GAP,
              borderRadius: imageStyles?.rounding,
            }}
            style={gridStyle}
          />
        )
      )}
    </View>
  );
}
