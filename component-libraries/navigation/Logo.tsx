import { useEffect, useState } from 'react';
import { Image } from 'react-native';
import type { ImageValue } from '../props';
import { Picture } from '../shared/Picture';

export type LogoValue = ImageValue | ImageValue[] | null;

interface ImageSource {
  uri?: string | number;
  cache?: 'force-cache';
}

/** A logo as a source record; of a list, the first. */
export function getImageSource(value: LogoValue | undefined): ImageSource | undefined {
  if (Array.isArray(value)) return getImageSource(value[0]);
  if (!value) return undefined;
  return typeof value === 'object' ? value : { uri: value, cache: 'force-cache' };
}

interface Size {
  width: number;
  height: number;
}

interface Limits {
  maxWidth: number;
  maxHeight: number;
}

/** The size at which a picture fills its limits; 150 x 48 while its own size is not known. */
export function calculateAspectRatio({ width, height, maxWidth, maxHeight }: Size & Limits): Size {
  const ratio = Math.min(maxWidth / width, maxHeight / height);
  const scale = (side: number, unknown: number) =>
    Number.isNaN(side * ratio) ? unknown : Math.round(side * ratio);
  return { width: scale(width, 150), height: scale(height, 48) };
}

/** A picture's own size, which is 0 x 0 until it is known. */
function useImageDimensions(uri: ImageSource['uri']): Size {
  const [size, setSize] = useState({ width: 0, height: 0 });
  useEffect(() => {
    if (typeof uri !== 'string') return undefined;
    let isWanted = true;
    Image.getSize(
      uri,
      (width, height) => isWanted && setSize({ width, height }),
      (failure) => console.log('Error Fetching Image Dimensions', failure),
    );
    return () => {
      isWanted = false;
    };
  }, [uri]);
  // A phone knows the size of what ships with the app.
  return (typeof uri === 'number' && Image.resolveAssetSource?.(uri)) || size;
}

/** A logo as wide as its shape asks. It takes the same height before and after it has come. */
export function Logo(props: Limits & { source: ImageSource; label?: string }) {
  const { source, label, maxWidth, maxHeight } = props;
  const { width } = calculateAspectRatio({
    ...useImageDimensions(source.uri),
    maxWidth,
    maxHeight,
  });
  return (
    <Picture
      image={source}
      width={maxWidth}
      height={maxHeight}
      fit="contain"
      icon="image"
      label={label || 'Logo'}
      style={{ width: Math.min(width, maxWidth), height: maxHeight, maxWidth: '100%' }}
    />
  );
}
