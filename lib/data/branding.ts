import type { Branding } from '../types';
import { isRecord } from '../types/isRecord';

export const defaultBranding: Branding = {
  text: '#424242',
  fonts: { body: { family: 'default' }, heading: { family: 'default' } },
  primary: '#040404',
  secondary: '#ffffff',
  background: '#ffffff',
};

function parseHex(color: string): [number, number, number] | null {
  // Three digits are doubled, so '#04f' reads as 0, 68, 255. The alpha pair of an eight-digit
  // colour is matched but dropped.
  const digits = /^#([0-9a-f]{3}|[0-9a-f]{6})([0-9a-f]{2})?$/i.exec(color)?.[1];
  if (!digits) return null;
  const pairs = digits.length === 3 ? [...digits].map((d) => d + d) : digits.match(/../g);
  const [red = 0, green = 0, blue = 0] = (pairs ?? []).map((pair) => parseInt(pair, 16));
  return [red, green, blue];
}

/**
 * Takes each channel to 80 percent, so '#ffffff' becomes 'rgb(204, 204, 204)'. A colour that is
 * not hexadecimal comes back as it is.
 */
function darken(color: string): string {
  const parts = parseHex(color);
  return parts ? `rgb(${parts.map((part) => Math.round(part * 0.8)).join(', ')})` : color;
}

/** Black or white, whichever reads better on the colour. */
export function getContrastColor(color: string): string {
  // Colours like 'rgb(204, 204, 204)' are read by their numbers. One without digits, such as a
  // colour name, counts as white and so gets black.
  const parts = parseHex(color) ?? color.match(/[\d.]+/g)?.map(Number) ?? [255, 255, 255];
  const [red = 0, green = 0, blue = 0] = parts.map((part) => (part / 255) ** 2.2);
  const luminance = 0.2126 * red + 0.7152 * green + 0.0722 * blue;
  // The default text colour '#424242' comes to about 0.05 and gets white, while a grey of 128
  // comes to about 0.22 and gets black.
  return luminance > 0.18 ? '#000000' : '#ffffff';
}

const colors: Record<string, (branding: Branding) => string> = {
  '@primary': (branding) => branding.primary,
  '@primaryDark': (branding) => darken(branding.primary),
  '@secondary': (branding) => branding.secondary,
  '@secondaryDark': (branding) => darken(branding.secondary),
  '@text': (branding) => branding.text,
  '@background': (branding) => branding.background,
};

/** A font family that the platform knows; none for its default font. */
export function normalizeFontFamily(family: string | undefined, branding: Branding) {
  const fonts = { '@body': branding.fonts.body.family, '@heading': branding.fonts.heading.family };
  const name = family && family in fonts ? fonts[family as keyof typeof fonts] : family;
  return name === 'default' ? undefined : name;
}

/** The colour behind a branding token; any other colour is itself. */
export function normalizeColor(
  color: string,
  branding: Branding = defaultBranding,
  attributes: Record<string, unknown> = {},
): string {
  const contrastOf = color.startsWith('@contrast:') && attributes[color.slice('@contrast:'.length)];
  if (typeof contrastOf === 'string') {
    return getContrastColor(normalizeColor(contrastOf, branding));
  }
  return colors[color]?.(branding) ?? color;
}

/**
 * Weak keys let a result go together with its attributes. One branding is held for each object, so
 * a change of branding replaces the entry.
 */
const resolved = new WeakMap<object, { branding: Branding; attributes: object }>();

/**
 * The attributes with every branding token replaced by the app's colour or font. The same
 * attributes give the same result, so that components can compare by identity.
 */
export function normalizeAttributes<A extends object>(attributes: A, branding: Branding): A {
  const known = resolved.get(attributes);
  if (known?.branding === branding) return known.attributes as A;

  const normalize = (key: string, value: unknown): unknown => {
    if (key === 'fontFamily') return normalizeFontFamily(value as string | undefined, branding);
    if (typeof value === 'string' && value.startsWith('@')) {
      return normalizeColor(value, branding, attributes as Record<string, unknown>);
    }
    if (isRecord(value)) return normalizeAttributes(value, branding);
    return value;
  };
  const result = Object.fromEntries(
    Object.entries(attributes).map(([key, value]) => [key, normalize(key, value)]),
  ) as A;
  resolved.set(attributes, { branding, attributes: result });
  return result;
}
