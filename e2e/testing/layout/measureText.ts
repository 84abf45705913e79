import type { TextStyle } from 'react-native';

interface TextLook extends Pick<TextStyle, 'fontSize' | 'lineHeight'> {
  /** The most lines that are shown; all without it. */
  numberOfLines?: number;
}

/** Letters are half as wide as high; icons and emoji are square. */
const countHalves = (text: string) =>
  [...text].reduce((halves, letter) => halves + (letter > '\u2e80' ? 2 : 1), 0);

/** The size of a text in a room of some width: rough, but it tells a line from a paragraph. */
export function measureText(text: string, look: TextLook, room: number) {
  const { fontSize = 14, lineHeight = fontSize * 1.2, numberOfLines = Infinity } = look;
  const lengths = text.split('\n').map(countHalves);
  // An icon fits into a box of its own size, which may have lost a part of a pixel.
  const perLine = Math.max(1, Math.round((2 * room) / fontSize - 0.4));
  const lines = lengths.reduce((sum, length) => sum + Math.max(1, Math.ceil(length / perLine)), 0);
  return {
    width: Math.min(room, (Math.max(...lengths) * fontSize) / 2),
    height: lineHeight * Math.min(lines, numberOfLines),
  };
}
