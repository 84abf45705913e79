import { encode } from 'blurhash';
import sharp, { type Sharp } from 'sharp';
import type { ImageFile } from '../../lib/types';
import { render, type Drawing, type Size } from './drawing';

type Metadata = NonNullable<ImageFile['metadata']>;

const PREVIEW_WIDTH = 12;
/** Blurring takes its time for each point, and holds up all other requests. */
const HIGHEST_PREVIEW = 48;

const getPreviewSize = ({ width, height }: Size): Size => ({
  width: PREVIEW_WIDTH,
  height: Math.min(HIGHEST_PREVIEW, Math.max(1, Math.round((PREVIEW_WIDTH * height) / width))),
});

async function getBlurHash(preview: Sharp, { width, height }: Size): Promise<string> {
  const pixels = await preview.ensureAlpha().raw().toBuffer();
  return encode(new Uint8ClampedArray(pixels), width, height, 4, 4);
}

/** What a device shows of a picture before it arrives: its size, and its colours as a blur. */
export async function describeDrawing(drawing: Drawing): Promise<Metadata> {
  const { width, height } = drawing;
  const size = getPreviewSize(drawing);
  return { width, height, blurHash: await getBlurHash(await render(drawing, size), size) };
}

/** The same of a photo, as it was held when it was taken. Fails for a file that is no picture. */
export async function describePhoto(data: Buffer): Promise<Metadata> {
  const { width, height } = (await sharp(data).metadata()).autoOrient;
  const size = getPreviewSize({ width, height });
  const preview = sharp(data)
    .autoOrient()
    .resize({ ...size, fit: 'fill' });
  return { width, height, blurHash: await getBlurHash(preview, size) };
}
