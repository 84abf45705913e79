import { existsSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

function isRunning(processId: number): boolean {
  try {
    return processId !== process.pid && process.kill(processId, 0);
  } catch {
    return false;
  }
}

/** Keeps a second process out of a folder, which would damage the database; gives the way to unlock it. */
export function lockFolder(folder: string): () => void {
  const file = join(folder, 'process.pid');
  const holder = existsSync(file) ? Number(readFileSync(file, 'utf8')) : 0;
  if (holder && isRunning(holder)) {
    throw new Error(
      `${folder} is in use by process ${holder}. Stop that one first, or set DATA_DIR to another folder.`,
    );
  }
  writeFileSync(file, String(process.pid));
  return () => rmSync(file, { force: true });
}
