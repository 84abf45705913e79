import { Platform, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { borderStyles, backgroundStyle } from '../platformConstants';
import type { BoxAttributes, Shadow, TextAttributes } from '../types';

export function getShadowStyles(shadow: Shadow | undefined): ViewStyle {
  if (!shadow?.enabled) return {};
  const { x = 0, y = 2, size = 8, color = 'rgba(0, 0, 0, 0.12)' } = shadow;
  return { boxShadow: [{ offsetX: x, offsetY: y, blurRadius: size, color }] };
}

/** Background, border, corners and shadow of an object's box. */
export function getBoxStyles(attributes: BoxAttributes): ViewStyle {
  const filled = attributes.backgroundStyle !== backgroundStyle.NONE;
  const framed = attributes.borderStyle !== borderStyles.NONE && attributes.borderWidth;
  return {
    ...(filled && { backgroundColor: attributes.backgroundColor }),
    ...(framed && { borderWidth: attributes.borderWidth, borderColor: attributes.borderColor }),
    borderRadius: attributes.borderRadius,
    ...(attributes.squareBottom && { borderBottomLeftRadius: 0, borderBottomRightRadius: 0 }),
    ...getShadowStyles(attributes.shadow),
  };
}

/** The smallest side of a box that a finger meets easily. */
export const TOUCH_SIZE = 44;

const DEFAULT_FONT_SIZE = 14;

export function getTextStyles(attributes: TextAttributes): TextStyle & { fontSize: number } {
  const { fontSize = DEFAULT_FONT_SIZE } = attributes;
  return {
    color: attributes.color,
    fontSize,
    lineHeight: Math.round(fontSize * 1.4),
    fontFamily: attributes.fontFamily,
    fontWeight: attributes.fontWeight as TextStyle['fontWeight'],
    fontStyle: attributes.fontStyle,
    textAlign: attributes.textAlignment,
    textDecorationLine: attributes.textDecoration,
  };
}

export const sharedStyles = StyleSheet.create({
  pressed: { opacity: 0.7 },
  // React Native for browsers lets long words run out of their box.
  longWords: { ...Platform.select<object>({ web: { overflowWrap: 'anywhere' } }) },
  // A browser shows by the dots that the text of a field goes on.
  longValue: { ...Platform.select<object>({ web: { textOverflow: 'ellipsis' } }) },
});
