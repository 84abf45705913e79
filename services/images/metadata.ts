import { encode } from 'blurhash';
import type { ImageFile } from '../../lib/types';
import { render, type Drawing } from './drawing';

const PREVIEW_WIDTH = 24;

/** What a device shows of a picture before it arrives: its size, and its colours as a blur. */
export async function getMetadata(drawing: Drawing): Promise<ImageFile['metadata']> {
  const { width, height } = drawing;
  const preview = {
    width: PREVIEW_WIDTH,
    height: Math.max(1, Math.round((PREVIEW_WIDTH * height) / width)),
  };
  const { pixels } = await render(drawing, preview);
  const blurHash = encode(new Uint8ClampedArray(pixels), preview.width, preview.height, 4, 4);
  return { width, height, blurHash };
}
