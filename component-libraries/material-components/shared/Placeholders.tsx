import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';

interface PlaceholdersProps {
  count: number;
  /** Size, corners and margins of each. */
  shape: ViewStyle;
  style?: StyleProp<ViewStyle>;
}

/** Grey shapes in the places of the items that are still loading. */
export const Placeholders = ({ count, shape, style }: PlaceholdersProps) => (
  <View style={style} accessible role="progressbar" aria-label="Loading">
    {Array.from({ length: count }, (_, index) => (
      <View key={index} style={[styles.shape, shape]} />
    ))}
  </View>
);

const styles = StyleSheet.create({ shape: { backgroundColor: '#f2f2f2' } });
