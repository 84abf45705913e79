import { randomUUID } from 'node:crypto';
import { open, rm } from 'node:fs/promises';
import { join } from 'node:path';
import { Readable } from 'node:stream';
import { noRoom } from './refusal';
import type { Disk } from './watchDisk';

/** In bytes. What is larger waits for slow phones in a file: they hold up nobody, and take no memory. */
export const LARGE = 128 * 1024;

/** Keeps in files what comes or goes slowly. They have no names, and are gone when they have been read. */
export function createSpool(folder: string, disk: Disk) {
  async function store(pieces: Iterable<string | Uint8Array> | AsyncIterable<Uint8Array>) {
    const path = join(folder, `${randomUUID()}.part`);
    const file = await open(path, 'wx+', 0o600);
    try {
      await rm(path);
      for await (const piece of pieces) {
        if (!disk.hasRoom()) throw noRoom();
        await file.appendFile(piece);
      }
      return file.createReadStream({ start: 0 });
    } catch (error) {
      await file.close();
      throw error;
    }
  }

  return {
    store,

    /** The body of an answer. */
    async send<Data extends string | Uint8Array>(data: Data): Promise<Data | ReadableStream> {
      if (data.length <= LARGE || !disk.hasRoom()) return data;
      return Readable.toWeb(await store([data])) as ReadableStream;
    },
  };
}

export type Spool = ReturnType<typeof createSpool>;
