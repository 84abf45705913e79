import { closeSync, openSync } from 'node:fs';
import { join } from 'node:path';
import { tryLock } from 'fs-native-extensions';

/**
 * Keeps a second process out of a folder, which would damage the database; gives the way to unlock it.
 * It is the system that locks the file, for all containers alike, until this process ends in any way.
 */
export function lockFolder(folder: string): () => void {
  const file = openSync(join(folder, 'process.lock'), 'a');
  const unlock = () => closeSync(file);
  let reason =
    'is in use by another process. Stop that one first, or set DATA_DIR to another folder.';
  try {
    if (tryLock(file)) return unlock;
  } catch {
    // Each kind of disk, such as those of networks, fails with another error.
    reason =
      'is on a disk without file locks, which keep other processes out. Set DATA_DIR to a folder on a disk of this computer.';
  }
  unlock();
  throw new Error(`${folder} ${reason}`);
}
