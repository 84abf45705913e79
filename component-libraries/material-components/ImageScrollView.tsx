import type { ReactElement } from 'react';
import { FlatList, View } from 'react-native';
import type { ListItem } from '../props';
import { EmptyListWrapper, type EmptyListProps } from './EmptyListWrapper';

interface ImageScrollViewProps<T extends ListItem> {
  /** Absent until the list has been loaded: its room is kept free. */
  items?: T[];
  renderItem: (info: { item: T }) => ReactElement;
  spacing: number;
  /** Of one item. */
  height: number;
  /** Room above and below the items for what reaches beyond them, such as a shadow. */
  bleed?: number;
  listEmptyState?: EmptyListProps;
}

/** Items side by side in a row that scrolls sideways. */
export function ImageScrollView<T extends ListItem>(props: ImageScrollViewProps<T>) {
  const { items, renderItem, spacing, height, bleed = 4, listEmptyState } = props;
  if (!items) return <View style={{ height }} />;
  if (!items.length) return <EmptyListWrapper {...listEmptyState} />;
  return (
    <FlatList
      horizontal
      showsHorizontalScrollIndicator={false}
      data={items}
      keyExtractor={({ id }) => String(id)}
      renderItem={renderItem}
      contentContainerStyle={{ gap: spacing, paddingVertical: bleed, paddingHorizontal: 1 }}
      style={{ marginVertical: -bleed }}
    />
  );
}
