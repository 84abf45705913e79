import { StyleSheet, View } from 'react-native';
import { getTileHeight } from './ImageTile';

interface TilePlaceholdersProps {
  columnCount: number;
  /** Of one tile. */
  width: number;
  /** The room to fill, with at least one row. */
  height: number;
}

/** Empty tiles in the places of the pictures that are still loading. */
export function TilePlaceholders({ columnCount, width, height }: TilePlaceholdersProps) {
  const tileHeight = getTileHeight('portrait', width);
  const count = columnCount * Math.max(1, Math.round(height / tileHeight));
  return (
    <View style={styles.grid} accessible role="progressbar" aria-label="Loading">
      {Array.from({ length: count }, (_, index) => (
        <View key={index} style={[styles.tile, { width, height: tileHeight }]}>
          <View style={styles.picture} />
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap' },
  tile: { padding: 2 },
  picture: { flex: 1, borderRadius: 3, backgroundColor: '#f2f2f2' },
});
