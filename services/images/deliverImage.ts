import { mkdir, readFile, rename, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { isFileName } from '../isFileName';
import { getSize, render, type Drawing, type ImageRequest } from './drawing';
import { drawFile, getImageType, shrink } from './rasterImages';
import { readStored } from './uploads';

export interface ImageSources {
  /** Folders with stored pictures. */
  folders: string[];
  /** Keeps what has been drawn. */
  cache: string;
  /** Draws pictures that are stored nowhere, by their names. */
  draw(name: string): Promise<Drawing | undefined>;
}

interface DeliveredImage {
  data: Buffer;
  type: string;
}

/** Gives a picture from the cache, or has it drawn. */
async function keep(file: string, draw: () => Promise<Buffer>): Promise<DeliveredImage> {
  const type = 'image/png';
  const kept = await readFile(file).catch(() => undefined);
  if (kept) return { data: kept, type };
  const data = await draw();
  // Nobody reads a file that is half written.
  const draft = `${file}.${process.hrtime.bigint()}`;
  await writeFile(draft, data);
  await rename(draft, file);
  return { data, type };
}

const getFileName = (name: string, { width = 0, height = 0, isCropped }: ImageRequest): string =>
  `${name}.${width}x${height}${isCropped ? '.cropped' : ''}.png`;

/** A picture in the size asked for; nothing when there is no such picture. */
export async function deliverImage(
  name: string,
  request: ImageRequest,
  { folders, cache, draw }: ImageSources,
): Promise<DeliveredImage | undefined> {
  if (!isFileName(name)) return undefined;
  const file = join(cache, getFileName(name, request));
  await mkdir(cache, { recursive: true });
  const drawing = await draw(name);
  if (drawing) {
    return keep(file, async () => (await render(drawing, getSize(drawing, request))).asPng());
  }

  const stored = await Promise.all(folders.map((folder) => readStored(folder, name)));
  const data = stored.find((content) => content !== undefined);
  const type = data && getImageType(data);
  if (!data || !type) return undefined;
  // A smaller copy of a moving picture would stand still.
  if (type === 'image/gif' || (!request.width && !request.height)) return { data, type };
  return keep(file, async () => {
    const picture = drawFile(data);
    if (!picture) return data;
    const size = getSize(picture, request);
    return (await render(await shrink(picture, size), size)).asPng();
  });
}
