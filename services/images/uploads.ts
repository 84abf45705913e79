import { randomUUID } from 'node:crypto';
import { mkdir, readFile, writeFile } from 'node:fs/promises';
import { extname, join } from 'node:path';
import { isFileName } from '../isFileName';
import { Refusal } from '../refusal';
import type { ImageFile } from '../../lib/types';
import { getImageType } from './getImageType';
import { describePhoto } from './metadata';

/** An uploaded file, as records hold it. */
export interface Upload extends ImageFile {
  filename: string;
  size: number;
}

export const LARGEST_FILE = 50 * 1024 * 1024;

const PICTURE = /^\.(avif|bmp|gif|heic|heif|jpe?g|png|tiff?|webp)$/;

/** Stores a file, sent as base64, under a new name. */
export async function storeUpload(
  folder: string,
  filename: unknown,
  base64: unknown,
): Promise<Upload> {
  const data = Buffer.from(typeof base64 === 'string' ? base64 : '', 'base64');
  if (typeof filename !== 'string' || data.length === 0) {
    throw new Refusal('invalid', 'Please choose a file');
  }
  if (data.length >= LARGEST_FILE) throw new Refusal('too large', 'Files must be less than 50 MB');

  const extension = extname(filename).toLowerCase();
  const isPicture = getImageType(data) !== undefined;
  const metadata = isPicture ? await describePhoto(data).catch(() => undefined) : undefined;
  if (!metadata && (isPicture || PICTURE.test(extension))) {
    throw new Refusal('invalid', 'This picture cannot be read. Please choose a JPEG or a PNG.');
  }
  const suffix = /^\.[a-z0-9]{1,8}$/.test(extension) ? extension : '.bin';
  const url = `${randomUUID().replaceAll('-', '')}${suffix}`;
  await mkdir(folder, { recursive: true });
  await writeFile(join(folder, url), data);
  return { url, filename, size: data.length, metadata };
}

/** The contents of a stored file. No name leads out of the folder. */
export async function readStored(folder: string, name: string): Promise<Buffer | undefined> {
  if (!isFileName(name)) return undefined;
  return readFile(join(folder, name)).catch(() => undefined);
}
