import type { ReactElement } from 'react';
import { FlatList, StyleSheet, View, type ViewStyle } from 'react-native';
import type { LibraryProps, ListItem } from '../../props';
import { useSize } from '../../shared/useSize';
import { EmptyListWrapper, type EmptyListProps } from './EmptyListWrapper';
import { Placeholders } from './Placeholders';

interface ImageScrollViewProps<T extends ListItem> {
  /** Absent until the list has been loaded. */
  items?: T[];
  renderItem: (info: { item: T }) => ReactElement;
  spacing: number;
  /** The room that the list keeps while it is loading, and what stands there for each item. */
  height: number;
  shape: ViewStyle;
  /** Room above and below the items for what reaches beyond them, such as a shadow. */
  bleed?: number;
  listEmptyState?: EmptyListProps;
  /** The sizes that the list's component has received. */
  sizes: StripSizes;
}

export type StripSizes = Partial<Pick<LibraryProps, '_height' | '_screenWidth' | '_width'>>;

/** A row as wide as the screen starts as far from its edge as most texts do. */
const SCREEN_MARGIN = 16;

/** Items side by side in a row that scrolls sideways. */
export function ImageScrollView<T extends ListItem>(props: ImageScrollViewProps<T>) {
  const { items, renderItem, spacing, height, shape, bleed = 4, listEmptyState } = props;
  const { _width = 0, _screenWidth = Infinity } = props.sizes;
  const { width, measured } = useSize({ width: _width, height });
  const margin = width >= _screenWidth ? SCREEN_MARGIN : 0;
  // Names and shadows reach half the way to a neighbour, also at the ends of the row.
  const reach = margin ? 0 : spacing / 2;
  if (items && !items.length) return <EmptyListWrapper {...listEmptyState} />;
  return (
    <View {...measured}>
      {items ? (
        <FlatList
          horizontal
          showsHorizontalScrollIndicator={false}
          keyboardShouldPersistTaps="handled"
          data={items}
          keyExtractor={({ id }) => String(id)}
          renderItem={renderItem}
          contentContainerStyle={{
            gap: spacing,
            paddingVertical: bleed,
            paddingHorizontal: margin + reach,
          }}
          style={{ marginVertical: -bleed, marginHorizontal: -reach }}
        />
      ) : (
        <Placeholders
          count={8}
          shape={shape}
          style={[styles.loading, { height, gap: spacing, paddingHorizontal: margin }]}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ loading: { flexDirection: 'row', overflow: 'hidden' } });
