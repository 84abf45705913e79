/*
 * Measures its width, divides it into columns and draws a ListCard for each item that ListFrame
 * lets through. ListFrame gets all items and hands the found ones to its child function, which
 * passes them to ItemGrid. While the items are absent, one row of placeholders takes their place.
 */
import { useCallback } from 'react';
import { StyleSheet, View } from 'react-native';
import type { LibraryProps } from '../../props';
import { useSize } from '../../shared/useSize';
import { ItemGrid } from '../shared/ItemGrid';
import { CARD_GAP, ListCard, type CardListItem, type CardLook } from './ListCard';
import { ListFrame, type ListSettings } from '../shared/ListFrame';
import { Placeholders } from '../shared/Placeholders';

interface CardListProps
  extends ListSettings, Partial<Pick<LibraryProps, '_fonts' | '_height' | '_width'>> {
  /** Absent until the list has been loaded. */
  items?: CardListItem[];
  columnCount?: number;
  cardStyles?: CardLook;
}

/**
 * Gives ListFrame the text of an item, which is undefined for a card without a title.
 */
const getTitle = (item: CardListItem) => item.title?.text;

/** Cards in columns. */
export function CardList(props: CardListProps) {
  const { items, columnCount = 1, cardStyles, _fonts, _height = 0, _width = 390 } = props;
  const { width, measured } = useSize({ width: _width, height: _height });
  // The grid sticks out by CARD_GAP on both sides, and the columns share that wider room. A width
  // of 390 in 2 columns gives (390 + 12) / 2 = 201 for a cell and 189 for the card in it; two
  // cards and the 12 between them make 390 again.
  const cardWidth = (width + 2 * CARD_GAP) / columnCount;
  const font = _fonts?.body;
  const renderItem = useCallback(
    ({ item }: { item: CardListItem }) => (
      <ListCard item={item} width={cardWidth} look={cardStyles} font={font} />
    ),
    [cardWidth, cardStyles, font],
  );
  // An empty list still goes to ListFrame, as only an absent one counts as loading. A placeholder
  // for a cell of 201 is 189 wide and 301.5 high.
  return (
    <View {...measured}>
      {items ? (
        <ListFrame {...props} items={items} getText={getTitle} margin={0}>
          {(found) => (
            <View style={styles.grid}>
              <ItemGrid items={found} columnCount={columnCount} renderItem={renderItem} />
            </View>
          )}
        </ListFrame>
      ) : (
        <Placeholders
          count={columnCount}
          shape={{
            width: cardWidth - 2 * CARD_GAP,
            height: cardWidth * 1.5,
            margin: CARD_GAP,
            borderRadius: cardStyles?.rounding,
          }}
          style={[styles.grid, styles.loading]}
        />
      )}
    </View>
  );
}

// The first and the last card of a row end where the list does.
const styles = StyleSheet.create({
  grid: { margin: -CARD_GAP },
  loading: { flexDirection: 'row' },
});
