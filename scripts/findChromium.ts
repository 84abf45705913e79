import { execFileSync } from 'node:child_process';
import { accessSync, constants } from 'node:fs';
import { delimiter, join } from 'node:path';

const NAMES = ['chromium', 'chromium-browser', 'google-chrome'];

function findOnPath(): string | undefined {
  const folders: string[] = (process.env.PATH ?? '').split(delimiter);
  return folders
    .flatMap((folder) => NAMES.map((name) => join(folder, name)))
    .find((path) => {
      try {
        accessSync(path, constants.X_OK);
        return true;
      } catch {
        return false;
      }
    });
}

/** The browser for the journeys: CHROMIUM_PATH, one on the PATH, or a newly installed one. */
export function findChromium(): string {
  const found = process.env.CHROMIUM_PATH ?? findOnPath();
  if (found) return found;
  console.log('Installing chromium for the tests in a browser.');
  const asRoot = process.getuid?.() === 0 ? [] : ['sudo'];
  const run = (...command: string[]) => {
    const [program = '', ...args] = [...asRoot, ...command];
    execFileSync(program, args, { stdio: 'inherit' });
  };
  run('apt-get', 'update', '-qq');
  run('apt-get', 'install', '-y', '-qq', 'chromium');
  const installed = findOnPath();
  if (!installed) throw new Error('Found no chromium. Set CHROMIUM_PATH to its program.');
  return installed;
}
