import { renderAsync } from '@resvg/resvg-js';
import sharp, { type Sharp } from 'sharp';

export interface Size {
  width: number;
  height: number;
}

/** SVG content in a canvas of its own. */
export interface Drawing extends Size {
  content: string;
}

const fontFiles = [
  '300Light/Ubuntu_300Light',
  '500Medium/Ubuntu_500Medium',
  '700Bold/Ubuntu_700Bold',
].map((file) => require.resolve(`@expo-google-fonts/ubuntu/${file}.ttf`));

/** Of a whole picture: somewhat more than a phone shows. */
const MOST_POINTS = 2_400_000;

/**
 * Draws a picture in this size, or in the same shape where that would be too large. It is always drawn
 * whole, and what stands out is cut off afterwards: the renderer ends its process when a shadow or a
 * mask falls outside of the canvas.
 */
export async function render({ content, ...box }: Drawing, size: Size): Promise<Sharp> {
  const wanted = Math.max(size.width / box.width, size.height / box.height);
  const scale = Math.min(wanted, Math.sqrt(MOST_POINTS / (box.width * box.height)));
  const resize = (side: number, by: number) => Math.max(1, Math.round(side * by));
  const [width, height] = [resize(box.width, scale), resize(box.height, scale)];
  const { pixels } = await renderAsync(
    `<svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink"
      width="${width}" height="${height}" viewBox="0 0 ${box.width} ${box.height}"
      preserveAspectRatio="none">${content}</svg>`,
    { font: { fontFiles, loadSystemFonts: false, defaultFontFamily: 'Ubuntu' } },
  );
  return sharp(pixels, { raw: { width, height, channels: 4, premultiplied: true } }).resize(
    resize(size.width, scale / wanted),
    resize(size.height, scale / wanted),
  );
}
