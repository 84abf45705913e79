/*
 * Fills the screen with its background image, asking for the asset at the size of the frame and
 * placing it by the screen's settings, or draws nothing if it has none.
 */
import { Image } from 'expo-image';
import { StyleSheet } from 'react-native';
import { useRuntime } from '../../context';
import type { ScreenDefinition } from '../../types';
import { useFrameSize } from '../layout/Frame';

/**
 * Percentages work as in CSS: 100% from the left puts the picture's right edge on the frame's
 * right edge, so "right" can be given as a left value.
 */
const shares = { left: '0%', top: '0%', center: '50%', right: '100%', bottom: '100%' };

export function BackgroundPicture({ screen }: { screen: ScreenDefinition }) {
  const { getAssetURL } = useRuntime();
  const { width, height } = useFrameSize();
  // The hooks stand above this return because React needs them called in the same order at each
  // render.
  if (!screen.backgroundImage) return null;
  return (
    <Image
      source={getAssetURL(screen.backgroundImage, { fit: 'crop', w: width, h: height })}
      contentFit={screen.backgroundSize ?? 'cover'}
      contentPosition={{
        left: shares[screen.backgroundPositionX ?? 'center'],
        top: shares[screen.backgroundPositionY ?? 'center'],
      }}
      accessibilityLabel=""
      style={StyleSheet.absoluteFill}
    />
  );
}
