import { createTurns } from '../createTurns';
import { isFileName } from '../isFileName';
import { Refusal } from '../refusal';
import type { Drawing, Size } from './drawing';
import type { PictureCache } from './pictureCache';
import { findStored, type StoredFile } from './storedFiles';
import { make } from './studio';
import type { Sizing } from './studioJobs';

export interface ImageSources {
  /** Folders with stored pictures. */
  folders: string[];
  cache: PictureCache;
  /** Draws pictures that are stored nowhere, by their names. */
  draw(name: string): Promise<Drawing | undefined>;
}

/** The size in which a drawing of this size answers a request. */
function getSize({ width, height }: Size, { width: w, height: h, isCropped }: Sizing): Size {
  if (w && h && isCropped) return { width: w, height: h };
  const scale = Math.min((w ?? Infinity) / width, (h ?? Infinity) / height);
  if (scale === Infinity) return { width, height };
  return { width: Math.ceil(width * scale), height: Math.ceil(height * scale) };
}

function refuse(error: unknown): never {
  console.error(error);
  throw new Refusal('invalid', 'This picture cannot be made in this size');
}

// There are millions of sizes: those of one picture hold up no other.
const inTurn = createTurns();

/**
 * A picture in the size asked for, as WebP, or the stored file itself when no size is; nothing when
 * there is no such picture. The asker is a guest's network: browsers ask for pictures without a session.
 */
export async function deliverImage(
  name: string,
  sizing: Sizing,
  asker: string,
  { folders, cache, draw }: ImageSources,
): Promise<Buffer | StoredFile | undefined> {
  if (!isFileName(name)) return undefined;
  const { width = 0, height = 0, isCropped } = sizing;
  const file = `${name}.${width}x${height}${isCropped ? '.cropped' : ''}.webp`;
  const getMade = (run: () => Promise<Buffer>) =>
    inTurn(`${asker} ${name}`, () => cache.get(file, run)).catch(refuse);
  const drawing = await draw(name);
  if (drawing) return getMade(() => make('draw', asker, drawing, getSize(drawing, sizing)));
  const found = await Promise.all(folders.map((folder) => findStored(folder, name)));
  const stored = found.find((candidate) => candidate !== undefined);
  if (!stored?.imageType) return undefined;
  if (!width && !height) return stored;
  return getMade(() => make('resize', asker, stored.path, sizing));
}
