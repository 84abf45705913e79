import { useState } from 'react';
import { Platform, type ViewProps } from 'react-native';

/** Whether the pointer is over the box that is given `handlers`. On a phone it never is. */
export function useHover() {
  const [isHovered, setIsHovered] = useState(false);
  const endHover = () => setIsHovered(false);
  const handlers: ViewProps =
    Platform.OS === 'web'
      ? { onPointerEnter: () => setIsHovered(true), onPointerLeave: endHover }
      : {};
  return { isHovered, endHover, handlers };
}
