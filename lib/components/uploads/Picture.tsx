import { Image } from 'expo-image';
import { ActivityIndicator, StyleSheet, View } from 'react-native';

/** The picked picture as a whole, faded while it is on its way. */
export function Picture({ url, pending }: { url: string; pending: boolean }) {
  return (
    <View style={[StyleSheet.absoluteFill, styles.ground]}>
      <Image
        source={url}
        contentFit="contain"
        style={[StyleSheet.absoluteFill, pending && styles.pending]}
      />
      {pending && <ActivityIndicator color="#999999" style={StyleSheet.absoluteFill} />}
    </View>
  );
}

const styles = StyleSheet.create({
  ground: { backgroundColor: '#eeeeee' },
  pending: { opacity: 0.5 },
});
