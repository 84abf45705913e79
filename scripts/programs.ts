/*
 * Looks programs up on the PATH, and installs a missing one through apt-get. Installing relies on
 * the same lookup to tell whether the machine has apt-get at all, and throws the caller's error
 * where it has not.
 */
import { execFileSync } from 'node:child_process';
import { accessSync, constants } from 'node:fs';
import { delimiter, join } from 'node:path';

/** The first of these programs that there is. */
export function findOnPath(...names: string[]): string | undefined {
  const folders: string[] = (process.env.PATH ?? '').split(delimiter);
  // Names go before folders: each folder is tried for the first name before the second is looked
  // for.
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

/** Installs a package of Debian's; elsewhere it fails with what to do instead. */
export function install(name: string, missing: Error): void {
  if (!findOnPath('apt-get')) throw missing;
  console.log(`Installing ${name} for the tests.`);
  const asRoot = process.getuid?.() === 0 ? [] : ['sudo'];
  const run = (...command: string[]) => {
    // sudo may drop the caller's environment, so env sets the variable behind it.
    const [program = '', ...args] = [
      ...asRoot,
      'env',
      'DEBIAN_FRONTEND=noninteractive',
      ...command,
    ];
    execFileSync(program, args, { stdio: 'inherit' });
  };
  run('apt-get', 'update', '-qq');
  run('apt-get', 'install', '-y', '-qq', name);
}
