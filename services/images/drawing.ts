import { renderAsync } from '@resvg/resvg-js';

/** SVG content in a canvas of its own. */
export interface Drawing {
  width: number;
  height: number;
  content: string;
}

export interface Size {
  width: number;
  height: number;
}

/** How a picture is asked for: without a side, that one follows from the other. */
export interface ImageRequest {
  width?: number;
  height?: number;
  /** The picture fills the size and loses what stands out; otherwise it fits into it. */
  isCropped?: boolean;
}

/** The size in which a picture of this size answers a request. */
export function getSize(
  { width, height }: Size,
  { width: w, height: h, isCropped }: ImageRequest,
): Size {
  if (w && h && isCropped) return { width: w, height: h };
  const scale = Math.min((w ?? Infinity) / width, (h ?? Infinity) / height);
  if (scale === Infinity) return { width, height };
  return { width: Math.ceil(width * scale), height: Math.ceil(height * scale) };
}

const fontFiles = [
  '300Light/Ubuntu_300Light',
  '500Medium/Ubuntu_500Medium',
  '700Bold/Ubuntu_700Bold',
].map((file) => require.resolve(`@expo-google-fonts/ubuntu/${file}.ttf`));

/** Draws a picture in this size, as PNG or as its pixels. */
export const render = (
  { width, height, content }: Drawing,
  size: Size,
): ReturnType<typeof renderAsync> =>
  renderAsync(
    `<svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink"
      width="${size.width}" height="${size.height}" viewBox="0 0 ${width} ${height}"
      preserveAspectRatio="xMidYMid slice">${content}</svg>`,
    { font: { fontFiles, loadSystemFonts: false, defaultFontFamily: 'Ubuntu' } },
  );
