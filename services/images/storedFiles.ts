import { open } from 'node:fs/promises';
import { join } from 'node:path';
import { isFileName } from '../isFileName';
import { getImageType } from './getImageType';

export interface StoredFile {
  path: string;
  size: number;
  /** The media type, if it is a picture. */
  imageType?: string;
}

/** A stored file, of which only the beginning is read. No name leads out of the folder. */
export async function findStored(folder: string, name: string): Promise<StoredFile | undefined> {
  if (!isFileName(name)) return undefined;
  const path = join(folder, name);
  const file = await open(path).catch(() => undefined);
  if (!file) return undefined;
  try {
    const { buffer } = await file.read(Buffer.alloc(16));
    return { path, size: (await file.stat()).size, imageType: getImageType(buffer) };
  } finally {
    await file.close();
  }
}
