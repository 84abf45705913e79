import { useLayoutEffect, useRef, useState } from 'react';
import type { LayoutChangeEvent, View } from 'react-native';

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
    if (box?.offsetWidth) follow({ width: box.offsetWidth, height: box.offsetHeight });
  }, []);
  const onLayout = (event: LayoutChangeEvent) => follow(event.nativeEvent.layout);
  return { ...size, measured: { ref, onLayout } };
}
