/** The colours in which the shop sells things, and in which its pictures are drawn. */
export const colors = {
  Black: '#2b2a2e',
  Ivory: '#efe6d8',
  Grey: '#9b9ca3',
  Sand: '#d3b592',
  Camel: '#b98a5a',
  Rust: '#a5522f',
  Red: '#c8383a',
  Burgundy: '#7c2338',
  Coral: '#f0816b',
  Blush: '#e9b3ae',
  Mustard: '#d9a53a',
  Olive: '#7d7f4a',
  Sage: '#a3b59b',
  Forest: '#2f5d4a',
  Teal: '#2f8086',
  Sky: '#9cc3dd',
  Denim: '#4c6f97',
  Navy: '#2a3a5e',
  Lilac: '#b9a7d3',
  Plum: '#6b3f69',
} as const;

export type ColorName = keyof typeof colors;

type Channels = [red: number, green: number, blue: number];

const parse = (color: string): Channels =>
  [1, 3, 5].map((start) => parseInt(color.slice(start, start + 2), 16)) as Channels;

const format = (channels: number[]): string =>
  `#${channels.map((value) => Math.round(value).toString(16).padStart(2, '0')).join('')}`;

/** A colour on the way from one to another. */
export function mix(from: string, to: string, share: number): string {
  const target = parse(to);
  return format(parse(from).map((value, index) => value + ((target[index] ?? 0) - value) * share));
}

export const isColor = (name: string): name is ColorName => Object.hasOwn(colors, name);

/** Paints a drawing in one colour, and keeps its light and shadow. */
export function paint(drawing: string, name: ColorName): string {
  const color: string = colors[name];
  const dark = mix(color, '#0f081a', 0.62);
  const light = mix(color, '#ffffff', 0.5);
  const shades = [dark, mix(dark, color, 0.55), color, mix(color, light, 0.45), light, light];
  return drawing.replace(/#[0-9a-f]{6}\b/gi, (old) => {
    const [red, green, blue] = parse(old);
    const brightness = (4 * (0.35 * red + 0.45 * green + 0.2 * blue)) / 255;
    const [from = dark, to = light] = shades.slice(Math.floor(brightness));
    return mix(from, to, brightness % 1);
  });
}
