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

/** Draws a picture in this size. What stands out is cut off. */
export async function render(
  { content, ...box }: Drawing,
  { width, height }: Size,
): Promise<Sharp> {
  const { pixels } = await renderAsync(
    `<svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink"
      width="${width}" height="${height}" viewBox="0 0 ${box.width} ${box.height}"
      preserveAspectRatio="xMidYMid slice">${content}</svg>`,
    { font: { fontFiles, loadSystemFonts: false, defaultFontFamily: 'Ubuntu' } },
  );
  return sharp(pixels, { raw: { width, height, channels: 4, premultiplied: true } });
}
