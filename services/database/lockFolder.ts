import { existsSync, readFileSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { uptime } from 'node:os';
import { join } from 'node:path';

function isRunning(processId: number): boolean {
  try {
    return processId !== process.pid && process.kill(processId, 0);
  } catch {
    return false;
  }
}

/** The process that has left this file; 0 if the computer has started since and counts anew. */
function getHolder(file: string): number {
  if (!existsSync(file)) return 0;
  const isOld = statSync(file).mtimeMs < Date.now() - uptime() * 1000;
  return isOld ? 0 : Number(readFileSync(file, 'utf8'));
}

/** Keeps a second process out of a folder, which would damage the database; gives the way to unlock it. */
export function lockFolder(folder: string): () => void {
  const file = join(folder, 'process.pid');
  const holder = getHolder(file);
  if (holder && isRunning(holder)) {
    throw new Error(
      `${folder} is in use by process ${holder}. Stop that one first, or set DATA_DIR to another folder.`,
    );
  }
  writeFileSync(file, String(process.pid));
  return () => rmSync(file, { force: true });
}
