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

/** When a process has begun, where the system tells: a later one may get its number. */
function getStart(processId: number): number | undefined {
  try {
    // The second value is a name in brackets, which may hold spaces.
    const [, values = ''] = readFileSync(`/proc/${processId}/stat`, 'utf8').split(') ');
    return Number(values.split(' ')[19]);
  } catch {
    return undefined;
  }
}

/** The process that holds a folder by this file, if it still runs. */
function getHolder(file: string): number | undefined {
  // Since the computer has started again, all processes are new.
  if (!existsSync(file) || statSync(file).mtimeMs < Date.now() - uptime() * 1000) return undefined;
  const [processId, start] = readFileSync(file, 'utf8').split(' ').map(Number);
  if (!processId || !isRunning(processId)) return undefined;
  return start && start !== getStart(processId) ? undefined : processId;
}

/** Keeps a second process out of a folder, which would damage the database; gives the way to unlock it. */
export function lockFolder(folder: string): () => void {
  const file = join(folder, 'process.pid');
  const holder = getHolder(file);
  if (holder) {
    throw new Error(
      `${folder} is in use by process ${holder}. Stop that one first, or set DATA_DIR to another folder.`,
    );
  }
  writeFileSync(file, `${process.pid} ${getStart(process.pid) ?? ''}`);
  return () => rmSync(file, { force: true });
}
