import { useEffect, useLayoutEffect, useState } from 'react';
import { Animated, Platform, StyleSheet, View } from 'react-native';
import type { ImageValue, LibraryProps } from '../props';
import { Picture } from '../shared/Picture';
import { useSize } from '../shared/useSize';
import { createZoomGestures } from './createZoomGestures';

interface ImageZoomProps extends Partial<
  Pick<LibraryProps, '_height' | '_setScrollEnabled' | '_width'>
> {
  image?: ImageValue;
  maxZoom?: number;
  resizeMode?: 'contain' | 'cover';
  backgroundColor?: string;
}

/** The picture is loaded large enough to stay sharp up to this magnification. */
const SHARP_ZOOM = 3;

/** A picture that can be magnified with two fingers or a double tap, and moved with one. */
export function ImageZoom(props: ImageZoomProps) {
  const { image, maxZoom = 10, resizeMode = 'contain', backgroundColor = '#fff' } = props;
  const { _height = 0, _width = 390, _setScrollEnabled } = props;
  const { width, height, measured } = useSize({ width: _width, height: _height });
  const [{ configure, handlers, transform }] = useState(createZoomGestures);
  useLayoutEffect(() => {
    // A finger on the magnified picture moves the picture, not the screen.
    const onZoom = (isMagnified: boolean) => _setScrollEnabled?.(!isMagnified);
    configure({ width, height, maxZoom, onZoom });
  }, [configure, width, height, maxZoom, _setScrollEnabled]);
  useEffect(() => () => _setScrollEnabled?.(true), [_setScrollEnabled]);
  return (
    <View style={[styles.box, { backgroundColor }]} {...measured} {...handlers}>
      {image && (
        <Animated.View style={[styles.picture, { transform }]} pointerEvents="none">
          <Picture
            image={image}
            fit={resizeMode}
            width={width * SHARP_ZOOM}
            height={height * SHARP_ZOOM}
            label="Picture"
            style={styles.picture}
          />
        </Animated.View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  // Two fingers magnify the picture, not the browser's page.
  box: {
    flexGrow: 1,
    height: '100%',
    overflow: 'hidden',
    ...Platform.select<object>({ web: { touchAction: 'pan-y' } }),
  },
  picture: { flex: 1 },
});
