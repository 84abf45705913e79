import type { TextStyle } from 'react-native';
import type { TextAttributes } from '../../lib/types';

/** A text's own style with what its screen has changed, and a line height that suits the size. */
export function getTextStyle(own: TextAttributes, changed?: TextAttributes): TextStyle {
  const { textAlignment, fontWeight, fontSize = 14, ...rest } = { ...own, ...changed };
  return {
    ...rest,
    fontSize,
    lineHeight: Math.round(fontSize * 1.35),
    fontWeight: fontWeight as TextStyle['fontWeight'],
    textAlign: textAlignment,
  };
}
