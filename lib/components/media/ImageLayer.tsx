import { Image } from 'expo-image';
import { useMemo, useState } from 'react';
import { StyleSheet, type ImageStyle, type LayoutChangeEvent, type ViewStyle } from 'react-native';
import { useRuntime, useScreen } from '../../context';
import type { AssetSource } from '../../data/slices/images';
import { addImageLoaded, isImageLoaded } from '../../data/slices/images';
import { getBlur } from './getBlur';
import { applyImgixParameters, type ImageFit, type Picture } from './getPicture';

interface ImageLayerProps {
  picture: Picture;
  /** The size of the box as designed; the picture is asked for in that size. */
  box: { width: number; height: number };
  /** Without one the picture fills the box that it stands in. */
  place?: ViewStyle;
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
  const source = applyImgixParameters(picture.source, size, fit, runtime);
  const entrance = useEntrance(source, picture.blurHash);
  const { deviceType } = useScreen();

  const handleLayout = ({ nativeEvent: { layout } }: LayoutChangeEvent) => {
    if (layout.width > size.width * GROWTH || layout.height > size.height * GROWTH) {
      setSize({ width: layout.width, height: layout.height });
    }
  };
  return (
    <Image
      source={source}
      contentFit={fit}
      placeholderContentFit={fit}
      {...entrance}
      loading="eager"
      // A row that scrolls back into view has its picture in the first frame.
      cachePolicy="memory-disk"
      accessibilityLabel={rest.accessibilityLabel ?? ''}
      // On phones boxes are about as large as designed, and measuring takes time.
      onLayout={deviceType === 'mobile' ? undefined : handleLayout}
      style={[
        (rest.place as ImageStyle) ?? StyleSheet.absoluteFill,
        { borderRadius: rest.borderRadius },
      ]}
    />
  );
}

/** A picture comes in over a blurred one when it is seen for the first time, and at once after that. */
function useEntrance(source: AssetSource, blurHash: string | undefined) {
  const { getStore, getFlags } = useRuntime();
  return useMemo(() => {
    const store = getStore();
    if (!getFlags().hasImageBlurhash || isImageLoaded(store.getState(), source)) return {};
    return {
      placeholder: blurHash ? getBlur(blurHash) : undefined,
      transition: FADE,
      onLoad: () => void store.dispatch(addImageLoaded(source)),
    };
  }, [blurHash, getFlags, getStore, source]);
}
