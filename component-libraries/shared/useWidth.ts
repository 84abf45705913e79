import { useLayoutEffect, useRef, useState } from 'react';
import type { LayoutChangeEvent, View } from 'react-native';

/** The drawn width of a box, known before its first picture is shown. */
export function useWidth(expected: number) {
  const ref = useRef<View>(null);
  const [width, setWidth] = useState(expected);
  const follow = (measured: number | undefined) => measured && setWidth(measured);
  useLayoutEffect(() => void follow(ref.current?.offsetWidth), []);
  const onLayout = (event: LayoutChangeEvent) => void follow(event.nativeEvent.layout.width);
  return { width, measured: { ref, onLayout } };
}
