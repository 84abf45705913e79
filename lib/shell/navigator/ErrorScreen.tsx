import { StyleSheet, Text, View } from 'react-native';

/** Stands in for a screen that the app does not have. */
export function ErrorScreen({ message }: { message: string }) {
  return (
    <View style={styles.screen}>
      <Text style={styles.message}>{message}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center', backgroundColor: '#f4f3f1' },
  message: { fontSize: 24, color: '#424242' },
});
