import { Fragment, type ReactElement } from 'react';
import { FlatList, useWindowDimensions, View } from 'react-native';
import type { ListItem } from '../../props';

interface ItemGridProps<T extends ListItem> {
  items: T[];
  columnCount?: number;
  /** Draws one item. It stays the same function as long as all items look the same. */
  renderItem: (info: { item: T; index: number }) => ReactElement;
  /** Where all rows are equally high, a long list knows its length at once. */
  rowHeight?: number;
  /** Else the height of a low row: what fills the screen is drawn at once. */
  lowRow?: number;
}

/**
 * Of lists this long only what is near the screen is drawn. It is the length of one page: a shorter
 * list does not grow while the user scrolls.
 */
const LONG_LIST = 20;

/** Lines of items. What has been measured is rounded, and the last item of a line must still fit. */
export const gridStyle = { flexDirection: 'row', flexWrap: 'wrap', marginRight: -1 } as const;

/** Items in rows and columns, scrolling with the screen around them. */
export function ItemGrid<T extends ListItem>(props: ItemGridProps<T>) {
  const { items, columnCount = 1, renderItem, rowHeight, lowRow = rowHeight ?? 200 } = props;
  const { height } = useWindowDimensions();
  if (items.length < LONG_LIST) {
    return (
      <View style={columnCount > 1 && gridStyle}>
        {items.map((item, index) => (
          <Fragment key={item.id}>{renderItem({ item, index })}</Fragment>
        ))}
      </View>
    );
  }
  return (
    <FlatList
      // A list cannot change its number of columns.
      key={columnCount}
      data={items}
      numColumns={columnCount}
      keyExtractor={({ id }) => String(id)}
      renderItem={renderItem}
      getItemLayout={
        rowHeight
          ? (_, index) => ({ length: rowHeight, offset: rowHeight * index, index })
          : undefined
      }
      initialNumToRender={Math.ceil(height / lowRow)}
      windowSize={5}
      maxToRenderPerBatch={3}
    />
  );
}
