/*
 * Shows placeholders until the items have come, then hands them to ListFrame, which adds header,
 * search and empty state. ListFrame calls back with the items that the search leaves, and ItemGrid
 * draws those through renderItem. An absent list and an empty one are thus different cases: the
 * first is still loading, the second has loaded with nothing in it.
 */
import { useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import type { LibraryProps } from '../../props';
import { getFrameStyle, type Frame } from '../shared/getFrameStyle';
import { ItemGrid } from '../shared/ItemGrid';
import { ListFrame, type ListSettings } from '../shared/ListFrame';
import { ListRow, LOW_ROW, ROW_PADDING, type SimpleListItem } from './ListRow';
import { Placeholders } from '../shared/Placeholders';

interface SimpleListProps extends ListSettings, Partial<Pick<LibraryProps, '_fonts' | '_height'>> {
  /** Absent until the list has been loaded. */
  items?: SimpleListItem[];
  dividerType?: string;
  dividerColor?: string;
  background?: Frame;
}

/** Of a row with a picture, about. */
const ROW_HEIGHT = 72;

/**
 * The search looks at the first line only; words in the second line find nothing.
 */
const getTitle = (item: SimpleListItem) => item.firstLine?.text;

/** Rows of text, each with a picture before it and an icon after it where the screen wants them. */
export function SimpleList(props: SimpleListProps) {
  const { items, dividerType = 'inset', dividerColor = '#e0e0e0', background } = props;
  const { _fonts, _height = 0 } = props;
  const font = _fonts?.body;
  // Stays the same function between renders, so that a long list's FlatList is not made to redraw
  // its rows. A further value used inside must join the dependencies, or rows would keep the old
  // one. The index counts the found items, so the topmost row has no divider during a search
  // either.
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
  if (!items) {
    // A height of 300 gives floor(300 / 72) = 4 placeholders; with no known height the result
    // would be 0, and the lower bound makes it 1.
    const count = Math.max(1, Math.floor(_height / ROW_HEIGHT));
    return <Placeholders count={count} shape={styles.loading} />;
  }
  // Tests all items, not the found ones: an empty list stands without a frame, while a search
  // without results keeps it.
  const framed = items.length > 0 && background?.enabled;
  return (
    <View style={framed && [styles.framed, getFrameStyle(background)]}>
      <ListFrame {...props} items={items} getText={getTitle} margin={ROW_PADDING}>
        {(found) => <ItemGrid items={found} renderItem={renderItem} lowRow={LOW_ROW} />}
      </ListFrame>
    </View>
  );
}

/**
 * A placeholder is 56 high with margins of 8 above and below, which makes up the 72 that the count
 * is based on.
 */
const styles = StyleSheet.create({
  framed: { paddingVertical: 8 },
  loading: {
    height: ROW_HEIGHT - 16,
    marginVertical: 8,
    marginHorizontal: ROW_PADDING,
    borderRadius: 4,
  },
});
