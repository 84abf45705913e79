import { Image } from 'expo-image';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import type { AssetSource } from '../../data/slices/images';

/** The picked picture as a whole, faded while it is on its way. */
export function Picture({ url, pending }: { url: AssetSource; pending: boolean }) {
  return (
    <View style={[StyleSheet.absoluteFill, styles.ground]}>
      <Image
        source={url}
        contentFit="contain"
        accessibilityLabel=""
        style={[StyleSheet.absoluteFill, pending && styles.pending]}
      />
      {pending && <ActivityIndicator color="#ffffff" style={styles.disc} />}
    </View>
  );
}

const styles = StyleSheet.create({
  ground: { alignItems: 'center', backgroundColor: '#eeeeee', justifyContent: 'center' },
  // A spinner alone is lost on most pictures.
  disc: { backgroundColor: 'rgba(0, 0, 0, 0.6)', borderRadius: 18, height: 36, width: 36 },
  pending: { opacity: 0.5 },
});
