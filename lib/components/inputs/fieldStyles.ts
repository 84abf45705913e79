/*
 * Turns a field's attributes into two styles, one for its box and one for its text. Both fall back
 * on the same text color, so the focus ring matches the text even where no color is set.
 */
import type { TextStyle, ViewStyle } from 'react-native';
import type { BoxAttributes, TextAttributes } from '../../types';
import { getBoxStyles, getTextStyles } from '../styles';

export const PLACEHOLDER_COLOR = '#757575';

const DEFAULT_COLOR = '#424242';

interface FieldState {
  focused: boolean;
  /**
   * Changes the ring only together with a borderColor; without one the ring keeps the text color.
   */
  invalid?: boolean;
}

/** The box of a field that takes a value: white unless it says otherwise, with a ring in focus. */
export function getFieldStyles(
  attributes: BoxAttributes & TextAttributes & { height?: number; padding?: number },
  { focused, invalid }: FieldState,
): ViewStyle {
  const { color = DEFAULT_COLOR, borderColor, height, padding } = attributes;
  return {
    ...getBoxStyles({ ...attributes, backgroundColor: attributes.backgroundColor ?? '#ffffff' }),
    minHeight: height,
    paddingHorizontal: padding,
    outlineColor: (invalid && borderColor) || color,
    outlineOffset: -1,
    outlineStyle: 'solid',
    outlineWidth: focused ? 2 : 0,
  };
}

export function getFieldTextStyles(attributes: TextAttributes): TextStyle {
  const styles = getTextStyles({ ...attributes, color: attributes.color ?? DEFAULT_COLOR });
  // A font size of 15 gives 18.75, which is rounded to a line height of 19.
  return { ...styles, lineHeight: Math.round(styles.fontSize * 1.25) };
}
