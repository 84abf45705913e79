import { Image } from 'expo-image';
import { useMemo, useState } from 'react';
import { StyleSheet, type LayoutChangeEvent } from 'react-native';
import { useRuntime, useScreen } from '../context';
import type { AssetSource } from '../data/context';
import { addImageLoaded, isImageLoaded } from '../data/slices/images';
import { getBlur } from './getBlur';
import { getSizedSource, type ImageFit, type Picture } from './getPicture';

interface ImageLayerProps {
  picture: Picture;
  /** The size of the box as designed; the picture is asked for in that size. */
  box: { width: number; height: number };
  fit?: ImageFit;
  borderRadius?: number;
  accessibilityLabel?: string;
}

const FADE = 250;

/** A box that grew by more than this share needs a larger picture. */
const GROWTH = 1.25;

/**
 * A picture that fills the box it stands in. Until it has arrived a blurred one stands there; a
 * picture that has been seen in this run shows at once.
 */
export function ImageLayer({ picture, box, fit = 'cover', ...rest }: ImageLayerProps) {
  const runtime = useRuntime();
  const [size, setSize] = useState(box);
  const source = getSizedSource(picture.source, size, fit, runtime);
  const isFirstTime = useFirstTime(source);
  const { deviceType } = useScreen();

  const handleLayout = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    if (layout.width > size.width * GROWTH || layout.height > size.height * GROWTH) {
      setSize({ width: layout.width, height: layout.height });
    }
  };
  return (
    <Image
      source={source}
      placeholder={isFirstTime && picture.blurHash ? getBlur(picture.blurHash) : undefined}
      placeholderContentFit={fit}
      transition={isFirstTime ? FADE : null}
      contentFit={fit}
      loading="eager"
      accessibilityLabel={rest.accessibilityLabel}
      // On phones boxes are about as large as designed, and measuring takes time.
      onLayout={deviceType === 'mobile' ? undefined : handleLayout}
      onLoad={() => runtime.getStore().dispatch(addImageLoaded(source))}
      style={[StyleSheet.absoluteFill, { borderRadius: rest.borderRadius }]}
    />
  );
}

/** Whether a picture had not been seen yet when it came here. */
function useFirstTime(source: AssetSource): boolean {
  const { getStore, getFlags } = useRuntime();
  return useMemo(
    () => Boolean(getFlags().hasImageBlurhash) && !isImageLoaded(getStore().getState(), source),
    [getFlags, getStore, source],
  );
}
