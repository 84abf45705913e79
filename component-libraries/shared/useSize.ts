import { useLayoutEffect, useRef, useState } from 'react';
import { Platform, type LayoutChangeEvent, type View } from 'react-native';

interface Size {
  width: number;
  height: number;
}

/** The drawn size of a box, known before it is first seen. */
export function useSize(expected: Size) {
  const ref = useRef<View>(null);
  const [size, setSize] = useState(expected);
  const follow = ({ width, height }: Size) =>
    setSize((last) =>
      !width || (last.width === width && last.height === height) ? last : { width, height },
    );
  useLayoutEffect(() => {
    const box = ref.current;
    // Phones measure at once, and in parts of a point; browsers do neither.
    if (Platform.OS !== 'web') box?.measure((_x, _y, width, height) => follow({ width, height }));
    else if (box) follow({ width: box.offsetWidth, height: box.offsetHeight });
  }, []);
  const onLayout = (event: LayoutChangeEvent) => follow(event.nativeEvent.layout);
  return { ...size, measured: { ref, onLayout } };
}
