import { Image } from 'expo-image';
import { StyleSheet, useWindowDimensions } from 'react-native';
import { useRuntime } from '../../context';
import type { ScreenDefinition } from '../../types';

export function BackgroundPicture({ screen }: { screen: ScreenDefinition }) {
  const { getAssetURL } = useRuntime();
  const { width, height } = useWindowDimensions();
  if (!screen.backgroundImage) return null;
  return (
    <Image
      source={getAssetURL(screen.backgroundImage, { fit: 'crop', w: width, h: height })}
      contentFit={screen.backgroundSize ?? 'cover'}
      style={StyleSheet.absoluteFill}
    />
  );
}
