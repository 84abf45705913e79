import { statfsSync } from 'node:fs';

const MEGABYTE = 1024 * 1024;

/** What stays free: the built-in database writes even while it is only read. */
const MARGIN = 128 * MEGABYTE;
/** What must be free before anything is saved again, so that it does not change to and fro. */
const ENOUGH = 160 * MEGABYTE;

/** Some file systems, such as those of networks, tell no size at all. */
function measure(folder: string): number {
  const { blocks, bavail, bsize } = statfsSync(folder);
  return blocks > 0 ? bavail * bsize : Infinity;
}

/** The disk that holds a folder. */
export interface Disk {
  /** In bytes. */
  getRoom(): number;
  /** Whether more may be saved. The owner is told when that changes. */
  hasRoom(): boolean;
}

export function watchDisk(folder: string, getRoom = () => measure(folder)): Disk {
  let isFull = false;
  function hasRoom(): boolean {
    const room = getRoom();
    const wasFull = isFull;
    isFull = room < (wasFull ? ENOUGH : MARGIN);
    if (isFull && !wasFull) {
      console.error(
        `The disk of ${folder} is nearly full: ${Math.floor(room / MEGABYTE)} MB are left. ` +
          `Nothing is saved until ${ENOUGH / MEGABYTE} MB are free.`,
      );
    }
    if (wasFull && !isFull) console.error(`The disk of ${folder} has room again.`);
    return !isFull;
  }
  return { getRoom, hasRoom };
}
