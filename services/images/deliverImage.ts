import sharp, { type Sharp } from 'sharp';
import { isFileName } from '../isFileName';
import { render, type Drawing, type Size } from './drawing';
import { getImageType } from './getImageType';
import type { PictureCache } from './pictureCache';
import { readStored } from './uploads';

export interface ImageSources {
  /** Folders with stored pictures. */
  folders: string[];
  cache: PictureCache;
  /** Draws pictures that are stored nowhere, by their names. */
  draw(name: string): Promise<Drawing | undefined>;
}

/** How a picture is asked for: without a side, that one follows from the other. */
interface ImageRequest extends Partial<Size> {
  /** The picture fills the size and loses what stands out; otherwise it fits into it. */
  isCropped: boolean;
}

interface DeliveredImage {
  data: Buffer;
  type: string;
}

/** Of a side that follows from the other one. */
const LONGEST_SIDE = 8192;

/** The size in which a drawing of this size answers a request. */
function getSize({ width, height }: Size, { width: w, height: h, isCropped }: ImageRequest): Size {
  if (w && h && isCropped) return { width: w, height: h };
  const scale = Math.min((w ?? Infinity) / width, (h ?? Infinity) / height);
  if (scale === Infinity) return { width, height };
  return { width: Math.ceil(width * scale), height: Math.ceil(height * scale) };
}

/** A picture in the size asked for; nothing when there is no such picture. */
export async function deliverImage(
  name: string,
  request: ImageRequest,
  { folders, cache, draw }: ImageSources,
): Promise<DeliveredImage | undefined> {
  if (!isFileName(name)) return undefined;
  const { width = 0, height = 0, isCropped } = request;
  const file = `${name}.${width}x${height}${isCropped ? '.cropped' : ''}.webp`;
  const keep = async (make: () => Promise<Sharp>): Promise<DeliveredImage> => ({
    type: 'image/webp',
    // More effort would take twice the time for a tenth of the size.
    data: await cache.get(file, async () => (await make()).webp({ effort: 2 }).toBuffer()),
  });
  const drawing = await draw(name);
  if (drawing) return keep(() => render(drawing, getSize(drawing, request)));

  const stored = await Promise.all(folders.map((folder) => readStored(folder, name)));
  const data = stored.find((content) => content !== undefined);
  const type = data && getImageType(data);
  if (!data || !type) return undefined;
  if (!width && !height) return { data, type };
  return keep(async () =>
    sharp(data, { animated: true })
      .autoOrient()
      .resize(width || LONGEST_SIDE, height || LONGEST_SIDE, {
        fit: isCropped && width && height ? 'cover' : 'inside',
        withoutEnlargement: true,
      }),
  );
}
