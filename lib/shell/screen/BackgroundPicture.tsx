import { Image } from 'expo-image';
import { StyleSheet } from 'react-native';
import { useRuntime } from '../../context';
import type { ScreenDefinition } from '../../types';
import { useFrameSize } from '../layout/Frame';

export function BackgroundPicture({ screen }: { screen: ScreenDefinition }) {
  const { getAssetURL } = useRuntime();
  const { width, height } = useFrameSize();
  if (!screen.backgroundImage) return null;
  return (
    <Image
      source={getAssetURL(screen.backgroundImage, { fit: 'crop', w: width, h: height })}
      contentFit={screen.backgroundSize ?? 'cover'}
      style={StyleSheet.absoluteFill}
    />
  );
}
