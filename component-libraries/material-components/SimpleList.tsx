/*
 * Shows items as rows of text in a single column, inside an optional frame. ListFrame gets the
 * items with their first lines as text and passes the ones to draw to ItemGrid, which draws each
 * through renderItem.
 */
import { useCallback } from 'react';
import { View } from 'react-native';
import type { Fonts } from '../props';
import { getFrameStyle, type Frame } from './getFrameStyle';
import { ItemGrid } from './ItemGrid';
import { ListFrame, type ListSettings } from './ListFrame';
import { ListRow, type SimpleListItem } from './ListRow';

interface SimpleListProps extends ListSettings {
  /** Absent until the list has been loaded. */
  items?: SimpleListItem[];
  dividerType?: string;
  dividerColor?: string;
  background?: Frame;
  _fonts?: Fonts;
}

const getTitle = (item: SimpleListItem) => item.firstLine?.text;

/** Rows of text, each with a picture before it and an icon after it where the screen wants them. */
export function SimpleList(props: SimpleListProps) {
  const { items, dividerType = 'inset', dividerColor = '#e0e0e0', background, _fonts } = props;
  const font = _fonts?.body;
  // The first row gets no divider, so three rows carry two.
  const renderItem = useCallback(
    ({ item, index }: { item: SimpleListItem; index: number }) => (
      <ListRow
        item={item}
        dividerType={index === 0 ? 'none' : dividerType}
        dividerColor={dividerColor}
        font={font}
      />
    ),
    [dividerType, dividerColor, font],
  );
  // This return has to stay below useCallback, because React needs the same hooks in the same
  // order on each render, with or without items.
  if (!items) return null;
  // The frame depends on the full list, not on the found rows, so it remains when ListFrame passes
  // on none of them. An empty list is drawn without it.
  return (
    <View style={items.length > 0 && background?.enabled && getFrameStyle(background)}>
      <ListFrame {...props} items={items} getText={getTitle}>
        {(found) => <ItemGrid items={found} renderItem={renderItem} />}
      </ListFrame>
    </View>
  );
}
