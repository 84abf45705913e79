/** Red, green, blue and alpha of a colour in hexadecimal or rgb form; black for any other. */
function parseColor(color: string): [number, number, number, number] {
  if (!color.startsWith('#')) {
    const [red = 0, green = 0, blue = 0, alpha = 1] = color.match(/[\d.]+/g)?.map(Number) ?? [];
    return [red, green, blue, alpha];
  }
  const digits =
    color.length < 7 ? [...color.slice(1)].map((digit) => digit + digit).join('') : color.slice(1);
  const part = (index: number) => parseInt(digits.slice(index * 2, index * 2 + 2) || 'ff', 16);
  return [part(0), part(1), part(2), part(3) / 255];
}

/** The colour with another alpha. */
export function hexToRGBA(color: string, alpha: number): string {
  const [red, green, blue] = parseColor(color);
  return `rgba(${red}, ${green}, ${blue}, ${alpha})`;
}

export const isTransparent = (color: string): boolean =>
  color === 'transparent' || parseColor(color)[3] < 0.1;

/** Whether dark texts read better on the colour than light ones. */
export function isLight(color: string): boolean {
  const [red, green, blue] = parseColor(color).map((part) => (part / 255) ** 2.2);
  return 0.2126 * (red ?? 0) + 0.7152 * (green ?? 0) + 0.0722 * (blue ?? 0) > 0.4;
}
