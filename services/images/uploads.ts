/*
 * Takes a file that a member sends, checks it, has pictures prepared by the studio and stores the
 * result under a random name. Checks and preparation come first and may overlap between uploads;
 * only the look at the free room, the writing and the note run one at a time.
 */
import { randomUUID } from 'node:crypto';
import { mkdir, rm, writeFile } from 'node:fs/promises';
import { extname, join } from 'node:path';
import { dataLimit } from '../../lib/platformConstants';
import type { ImageFile } from '../../lib/types';
import { createLane } from '../createLane';
import { noRoom, Refusal } from '../refusal';
import type { Disk } from '../watchDisk';
import { getImageType } from './getImageType';
import { make } from './studio';

/** An uploaded file, as records hold it. */
export interface Upload extends ImageFile {
  filename: string;
  size: number;
}

/**
 * Names that promise a picture. Such a file is refused unless the studio has described it, so an
 * .avif, whose bytes getImageType does not know, is not stored.
 */
const PICTURE = /^\.(avif|bmp|gif|heic|heif|jpe?g|png|tiff?|webp)$/;

// One after another: each finds the room that the one before has left.
const inTurn = createLane(1);

/** Stores a file, sent as base64, under a new name, which `note` is told. Without room it leaves nothing. */
export async function storeUpload(
  folder: string,
  sender: number,
  { filename, data: base64 }: Record<string, unknown>,
  disk: Disk,
  note: (name: string) => Promise<unknown>,
): Promise<Upload> {
  const sent = Buffer.from(typeof base64 === 'string' ? base64 : '', 'base64');
  if (typeof filename !== 'string' || sent.length === 0) {
    throw new Refusal('invalid', 'Please choose a file');
  }
  if (sent.length >= dataLimit) throw new Refusal('too large', 'Files must be less than 50 MB');

  const extension = extname(filename).toLowerCase();
  const isPicture = getImageType(sent) !== undefined;
  // A failure only leaves the metadata out here; the check below turns that into a refusal.
  const photo = isPicture ? await make('prepare', sender, sent).catch(() => undefined) : undefined;
  const { data = sent, metadata } = photo ?? {};
  if (!metadata && (isPicture || PICTURE.test(extension))) {
    throw new Refusal('invalid', 'This picture cannot be read. Please choose a JPEG or a PNG.');
  }
  // Me.JPG gives .jpg; a name without an extension, or with an odd one, gives .bin.
  const suffix = /^\.[a-z0-9]{1,8}$/.test(extension) ? extension : '.bin';
  const url = `${randomUUID().replaceAll('-', '')}${suffix}`;
  await inTurn(async () => {
    if (!disk.hasRoom()) throw noRoom();
    await mkdir(folder, { recursive: true });
    try {
      await writeFile(join(folder, url), data);
      await note(url);
    } catch (error) {
      // Whether writing or noting has failed, no file stays behind that nobody has noted.
      await rm(join(folder, url), { force: true });
      throw error;
    }
  });
  return { url, filename, size: data.length, metadata };
}
