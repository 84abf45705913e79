import { ActivityIndicator, StyleSheet, View } from 'react-native';

/** Fills the app while it restores what it has saved. */
export function Loading() {
  return (
    <View style={styles.screen}>
      <ActivityIndicator size="large" color="#999999" />
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
