import { StyleSheet, Text, View } from 'react-native';

/** Says why a screen stays empty or out of date, until a later try gets through. */
export function ConnectionNotice({ top }: { top: number }) {
  return (
    <View style={[styles.notice, { top: Math.max(8, top + 8) }]} accessibilityRole="alert">
      <Text style={styles.text}>No connection to the shop. Trying again…</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  notice: {
    position: 'absolute',
    alignSelf: 'center',
    paddingHorizontal: 16,
    paddingVertical: 10,
    borderRadius: 20,
    backgroundColor: '#2b2b2b',
    pointerEvents: 'none',
  },
  text: { color: '#ffffff', fontSize: 13 },
});
