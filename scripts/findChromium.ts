import { execFileSync } from 'node:child_process';
import { accessSync, constants } from 'node:fs';
import { delimiter, join } from 'node:path';

/** The first of these programs that there is. */
function findOnPath(...names: string[]): string | undefined {
  const folders: string[] = (process.env.PATH ?? '').split(delimiter);
  return names
    .flatMap((name) => folders.map((folder) => join(folder, name)))
    .find((path) => {
      try {
        accessSync(path, constants.X_OK);
        return true;
      } catch {
        return false;
      }
    });
}

const findBrowser = () => findOnPath('chromium', 'chromium-browser', 'google-chrome');

/** The browser for the journeys: CHROMIUM_PATH, one on the PATH, or a newly installed one. */
export function findChromium(): string {
  const found = process.env.CHROMIUM_PATH ?? findBrowser();
  if (found) return found;
  const missing = new Error('Found no chromium. Install it, or set CHROMIUM_PATH to its program.');
  if (!findOnPath('apt-get')) throw missing;
  console.log('Installing chromium for the tests in a browser.');
  const asRoot = process.getuid?.() === 0 ? [] : ['sudo'];
  const run = (...command: string[]) => {
    const [program = '', ...args] = [...asRoot, ...command];
    execFileSync(program, args, { stdio: 'inherit' });
  };
  run('apt-get', 'update', '-qq');
  run('apt-get', 'install', '-y', '-qq', 'chromium');
  const installed = findBrowser();
  if (!installed) throw missing;
  return installed;
}
