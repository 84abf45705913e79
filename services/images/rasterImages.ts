import { Resvg } from '@resvg/resvg-js';
import { render, type Drawing, type Size } from './drawing';

/** Pictures are recognised by their first bytes, whatever their name says. */
const signatures: [type: string, pattern: RegExp][] = [
  ['image/png', /^\x89PNG\r\n\x1a\n/],
  ['image/jpeg', /^\xff\xd8\xff/],
  ['image/gif', /^GIF8[79]a/],
  ['image/webp', /^RIFF[^]{4}WEBP/],
];

/** The media type of a picture; nothing for any other file. */
export function getImageType(data: Buffer): string | undefined {
  const start = data.toString('latin1', 0, 16);
  return signatures.find(([, pattern]) => pattern.test(start))?.[0];
}

/**
 * How the camera was held, from 1 (upright) to 8. A JPEG says it in its Exif part, in entry 0x0112 of
 * the first directory.
 */
function getOrientation(data: Buffer): number {
  const start = data.subarray(0, 65_536).indexOf('Exif\0\0', 0, 'latin1') + 6;
  if (start < 6 || getImageType(data) !== 'image/jpeg') return 1;
  const isLittle = data.toString('latin1', start, start + 2) === 'II';
  const read = (offset: number, size: number) =>
    isLittle ? data.readUIntLE(start + offset, size) : data.readUIntBE(start + offset, size);
  try {
    const directory = read(4, 4);
    for (let index = 0; index < read(directory, 2); index += 1) {
      const entry = directory + 2 + 12 * index;
      if (read(entry, 2) === 0x0112) return read(entry + 8, 2);
    }
  } catch {
    // A directory that leads out of the file tells nothing.
  }
  return 1;
}

/** What puts a picture upright, by orientation, for its stored width and height. */
const turns: Record<number, (width: number, height: number) => number[]> = {
  2: (width) => [-1, 0, 0, 1, width, 0],
  3: (width, height) => [-1, 0, 0, -1, width, height],
  4: (_, height) => [1, 0, 0, -1, 0, height],
  5: () => [0, 1, 1, 0, 0, 0],
  6: (_, height) => [0, 1, -1, 0, height, 0],
  7: (width, height) => [0, -1, -1, 0, height, width],
  8: (width) => [0, -1, 1, 0, 0, width],
};

const draw = (data: Buffer): string =>
  `<image href="data:${getImageType(data)};base64,${data.toString('base64')}"/>`;

/** A picture as a drawing, upright; nothing for a file that is none. */
export function drawFile(data: Buffer): Drawing | undefined {
  if (!getImageType(data)) return undefined;
  const image = draw(data);
  const box = new Resvg(`<svg xmlns="http://www.w3.org/2000/svg">${image}</svg>`).innerBBox();
  if (!box) return undefined;
  const orientation = getOrientation(data);
  const turn = turns[orientation]?.(box.width, box.height) ?? [1, 0, 0, 1, 0, 0];
  const [width, height] = orientation > 4 ? [box.height, box.width] : [box.width, box.height];
  return { width, height, content: `<g transform="matrix(${turn.join(' ')})">${image}</g>` };
}

/** Halves a picture until it is less than twice the size: a longer step would skip pixels. */
export async function shrink(drawing: Drawing, size: Size): Promise<Drawing> {
  const [width, height] = [drawing.width, drawing.height].map((side) => Math.ceil(side / 2));
  if (!width || !height || width < size.width || height < size.height) return drawing;
  const half = (await render(drawing, { width, height })).asPng();
  return shrink({ width, height, content: draw(half) }, size);
}
