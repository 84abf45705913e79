import { mkdirSync, readdirSync, statSync } from 'node:fs';
import { readFile, rename, rm, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import type { Disk } from '../watchDisk';

const LARGEST_CACHE = 200 * 1024 * 1024;
/** What a file takes on a disk at the least. */
const BLOCK = 4096;

/** Keeps made pictures in a folder. When it is full, those not asked for longest make room. */
export function createPictureCache(folder: string, disk: Disk, capacity = LARGEST_CACHE) {
  mkdirSync(folder, { recursive: true });
  /** The one that was last asked for stands last. */
  const sizes = new Map<string, number>();
  /** What several people ask for at once is made once. */
  const inWork = new Map<string, Promise<Buffer>>();
  let total = 0;

  function note(file: string, size: number): void {
    forget(file);
    sizes.set(file, Math.max(BLOCK, size));
    total += Math.max(BLOCK, size);
  }

  function forget(file: string): void {
    total -= sizes.get(file) ?? 0;
    sizes.delete(file);
  }

  async function drop(file: string): Promise<void> {
    forget(file);
    await rm(join(folder, file), { force: true });
  }

  for (const file of readdirSync(folder)) note(file, statSync(join(folder, file)).size);

  async function write(file: string, data: Buffer): Promise<Buffer> {
    if (!disk.hasRoom()) return data;
    const path = join(folder, file);
    // Nobody reads a file that is half written.
    const draft = `${path}.${process.hrtime.bigint()}`;
    await writeFile(draft, data);
    await rename(draft, path);
    return data;
  }

  function add(file: string, make: () => Promise<Buffer>): Promise<Buffer> {
    const made =
      inWork.get(file) ??
      make()
        .then((data) => write(file, data))
        .finally(() => inWork.delete(file));
    inWork.set(file, made);
    return made;
  }

  return {
    async get(file: string, make: () => Promise<Buffer>): Promise<Buffer> {
      const data =
        (await readFile(join(folder, file)).catch(() => undefined)) ?? (await add(file, make));
      note(file, data.length);
      for (const oldest of sizes.keys()) {
        if (total <= capacity) break;
        await drop(oldest);
      }
      return data;
    },

    /** Drops a picture in all its sizes. */
    async remove(name: string): Promise<void> {
      await Promise.all([...sizes.keys()].filter((file) => file.startsWith(`${name}.`)).map(drop));
    },
  };
}

export type PictureCache = ReturnType<typeof createPictureCache>;
