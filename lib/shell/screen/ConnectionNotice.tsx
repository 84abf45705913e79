import { StyleSheet, Text, View } from 'react-native';
import { useAnnouncement } from '../../data/services/useAnnouncement';

/** Most screens have a bar at the top, whose icons must stay in sight. */
const BELOW_BAR = 64;

const TEXT = 'No connection. Trying again…';

/** Says why a screen stays empty or out of date, until a later try gets through. */
export function ConnectionNotice({ top }: { top: number }) {
  useAnnouncement(TEXT);
  return (
    <View style={[styles.notice, { top: Math.max(0, top) + BELOW_BAR }]} accessibilityRole="alert">
      <Text style={styles.text}>{TEXT}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  notice: {
    position: 'absolute',
    zIndex: 1,
    alignSelf: 'center',
    paddingHorizontal: 16,
    paddingVertical: 10,
    borderRadius: 20,
    backgroundColor: '#2b2b2b',
    pointerEvents: 'none',
  },
  text: { color: '#ffffff', fontSize: 13 },
});
