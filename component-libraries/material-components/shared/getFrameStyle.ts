/*
 * Turns a screen's box settings into a style, in which border and shadow appear only when their
 * switches are on.
 */
import type { ViewStyle } from 'react-native';
import type { Switch } from '../../props';

/** Ground and border of a box, as screens set them. */
export interface Frame {
  enabled?: Switch;
  backgroundColor?: string;
  border?: Switch;
  borderColor?: string;
  borderSize?: number;
  rounding?: number;
  shadow?: Switch;
}

/**
 * Does not look at enabled, so a caller has to test that before it applies the style.
 */
export function getFrameStyle(frame: Frame): ViewStyle {
  return {
    backgroundColor: frame.backgroundColor,
    borderRadius: frame.rounding,
    ...(frame.border && { borderWidth: frame.borderSize ?? 1, borderColor: frame.borderColor }),
    ...(frame.shadow && { boxShadow: '0 1px 4px rgba(0, 0, 0, 0.15)' }),
  };
}
