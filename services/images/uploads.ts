import { randomUUID } from 'node:crypto';
import { mkdir, readFile, writeFile } from 'node:fs/promises';
import { extname, join } from 'node:path';
import sharp from 'sharp';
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

const MOST_POINTS = 120_000_000;

/** A photo without what its camera has noted in it, such as the place. It is turned upright first. */
async function removeNotes(data: Buffer): Promise<Buffer> {
  const photo = sharp(data, { animated: true, limitInputPixels: MOST_POINTS });
  const { exif, xmp, iptc, comments, format } = await photo.metadata();
  if (!exif && !xmp && !iptc && !comments) return data;
  const options = format === 'png' ? {} : { quality: 92 };
  return photo.autoOrient().keepIccProfile().toFormat(format, options).toBuffer();
}

async function readPhoto(sent: Buffer) {
  const data = await removeNotes(sent);
  return { data, metadata: await describePhoto(data) };
}

/** Stores a file, sent as base64, under a new name. */
export async function storeUpload(
  folder: string,
  filename: unknown,
  base64: unknown,
): Promise<Upload> {
  const sent = Buffer.from(typeof base64 === 'string' ? base64 : '', 'base64');
  if (typeof filename !== 'string' || sent.length === 0) {
    throw new Refusal('invalid', 'Please choose a file');
  }
  if (sent.length >= LARGEST_FILE) throw new Refusal('too large', 'Files must be less than 50 MB');

  const extension = extname(filename).toLowerCase();
  const isPicture = getImageType(sent) !== undefined;
  const photo = isPicture ? await readPhoto(sent).catch(() => undefined) : undefined;
  const { data = sent, metadata } = photo ?? {};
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
