import type { PGlite } from '@electric-sql/pglite';
import type { Disk } from '../watchDisk';

const SECOND = 1000;
const MINUTE = 60 * SECOND;

/** Its log grows by pieces of this size. */
const LOG_PIECE = 16 * 1024 * 1024;

/**
 * Does for a database inside this process what a server does by itself, and keeps it from writing
 * where the disk is nearly full: with no room for its log it would never answer again. Gives the way
 * to end that.
 */
export function keepUp(database: PGlite, disk?: Disk): () => void {
  let isWritable = true;

  async function watchRoom(): Promise<void> {
    if (!disk || disk.hasRoom() === isWritable) return;
    isWritable = !isWritable;
    await database.exec(`set default_transaction_read_only = ${isWritable ? 'off' : 'on'}`);
  }

  /** The log may be what fills the disk, so this goes on while there is any room to do it. */
  async function shortenLog(): Promise<void> {
    if (!disk || disk.getRoom() > LOG_PIECE) await database.exec('checkpoint');
  }

  /** Without it searches stop using their indexes as the tables grow. */
  async function tidyUp(): Promise<void> {
    if (isWritable) await database.exec('vacuum analyze');
  }

  const timers = (
    [
      [watchRoom, SECOND],
      [shortenLog, MINUTE],
      [tidyUp, 60 * MINUTE],
    ] as const
  ).map(([run, interval]) => setInterval(() => void run().catch(console.error), interval).unref());
  return () => timers.forEach(clearInterval);
}
