import { Pressable, StyleSheet } from 'react-native';
import { useRuntime } from '../../context';
import { NAVIGATION_BACK } from '../../platformConstants';

/** The room beside a card or a sheet, in which the screen below shows: a tap there goes back. */
export function Beside() {
  const { navigate } = useRuntime();
  // Screen readers and keyboards have the card's own control.
  return (
    <Pressable
      testID="beside"
      accessible={false}
      tabIndex={-1}
      style={styles.beside}
      onPress={() => navigate({ target: NAVIGATION_BACK })}
    />
  );
}

const styles = StyleSheet.create({ beside: { flexGrow: 1, minHeight: 44, cursor: 'auto' } });
