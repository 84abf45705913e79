import { Pressable, StyleSheet, Text, View } from 'react-native';
import { useRuntime } from '../../context';
import { NAVIGATION_BACK } from '../../platformConstants';

/** Stands in for a screen that the app does not have. */
export function ErrorScreen({ message }: { message: string }) {
  const { navigate } = useRuntime();
  return (
    <View style={styles.screen}>
      <Text style={styles.message}>{message}</Text>
      <Pressable
        accessibilityRole="button"
        style={styles.back}
        onPress={() => navigate({ target: NAVIGATION_BACK })}
      >
        <Text style={styles.backText}>Go back</Text>
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: '#f4f3f1' },
  message: { fontSize: 24, color: '#424242' },
  back: { padding: 16, marginTop: 8 },
  backText: { fontSize: 16, color: '#424242', textDecorationLine: 'underline' },
});
