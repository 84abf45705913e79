import { Image } from 'expo-image';
import { useEffect, useState } from 'react';
import { PixelRatio, StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import type { ImageValue } from '../props';
import { getAverageColor } from './getAverageColor';
import { MaterialIcon } from './MaterialIcon';

interface PictureProps {
  image?: ImageValue | null;
  /** The largest size at which the picture is shown, in points: no more is loaded. */
  width: number;
  height: number;
  fit?: 'cover' | 'contain';
  /** Stands in for a missing picture. */
  icon?: string;
  label?: string;
  style?: StyleProp<ViewStyle>;
}

const DENSITY = Math.min(PixelRatio.get(), 2);
const STEP = 100;
const FADE = 200;

/** Pictures that have been on the screen: they come back without fading in again. */
const seen = new Set<string | number>();

/** A placeholder's icon for the shorter side of its box, from a chip to a full screen. */
const getIconSize = (side: number) => Math.min(48, 0.6 * side, Math.max(24, side / 4));

/** The address at which the image delivery network, whose addresses end so, gives another size. */
function getSizedUrl(address: string, width: number, height: number, crop: boolean) {
  if (!address.endsWith('?orient')) return address;
  // Whole steps let one picture serve lists of nearly the same width.
  const w = Math.ceil((width * DENSITY) / STEP) * STEP;
  const h = Math.max(1, Math.round((w * height) / width));
  return `${address}&w=${w}&h=${h}${crop ? '&fit=crop' : ''}`;
}

const FIRST_PAUSE = 3_000;

/** The picture that has failed. It is tried again after a pause, which doubles each time. */
function useBroken() {
  const [{ source, failures }, setState] = useState<{ source?: string | number; failures: number }>(
    { failures: 0 },
  );
  useEffect(() => {
    if (source === undefined) return undefined;
    const timer = setTimeout(
      () => setState({ failures: failures + 1 }),
      FIRST_PAUSE * 2 ** failures,
    );
    return () => clearTimeout(timer);
  }, [source, failures]);
  return [source, (failed: string | number) => setState({ source: failed, failures })] as const;
}

/** A picture on a ground of its own average colour, so that nothing jumps or flashes. */
export function Picture({ image, width, height, fit = 'cover', icon, label, style }: PictureProps) {
  const [broken, setBroken] = useBroken();
  const { uri, blurHash } = typeof image === 'object' && image ? image : { uri: image };
  const source = typeof uri === 'string' ? getSizedUrl(uri, width, height, fit === 'cover') : uri;
  const missing = !source || source === broken;
  const ground = blurHash ? getAverageColor(blurHash) : '#e9e9e9';
  return (
    <View
      style={[styles.box, fit === 'cover' && { backgroundColor: ground }, style]}
      pointerEvents="none"
    >
      {missing ? (
        <MaterialIcon name={icon} size={getIconSize(Math.min(width, height))} color="#b0b0b0" />
      ) : (
        <Image
          source={source}
          contentFit={fit}
          transition={seen.has(source) ? null : FADE}
          onLoad={() => seen.add(source)}
          onError={() => setBroken(source)}
          // Lists draw only what is near the screen, and it should be there when it comes in.
          loading="eager"
          cachePolicy="memory-disk"
          accessibilityLabel={label ?? ''}
          style={StyleSheet.absoluteFill}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  box: { overflow: 'hidden', alignItems: 'center', justifyContent: 'center' },
});
