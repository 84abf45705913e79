/** Runs a command beside a PostgreSQL server of its own, which TEST_DATABASE_URL names. */
import { execFileSync, spawnSync } from 'node:child_process';
import { chownSync, existsSync, mkdtempSync, readdirSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { dirname, join } from 'node:path';
import { getFreePort } from '../services/testing/startServices';
import { findOnPath, install } from './programs';

const DEBIAN = '/usr/lib/postgresql';

/**
 * Debian keeps initdb in a folder for each version, off the PATH, so that place is searched before
 * the PATH is.
 */
function findInitdb(): string | undefined {
  const versions = existsSync(DEBIAN) ? readdirSync(DEBIAN) : [];
  const installed = versions.map((version) => join(DEBIAN, version, 'bin/initdb')).find(existsSync);
  return installed ?? findOnPath('initdb');
}

function findPrograms(): string {
  const missing = new Error('Found no PostgreSQL. Install it, and put its initdb on the PATH.');
  if (!findInitdb()) install('postgresql', missing);
  // Looked for again, since the installation may just have put it there.
  const initdb = findInitdb();
  if (!initdb) throw missing;
  return dirname(initdb);
}

async function runBeside([program = '', ...args]: string[]): Promise<number> {
  const [programs, port] = [findPrograms(), await getFreePort()];
  const folder = mkdtempSync(join(tmpdir(), 'korve-postgres-'));
  // The server refuses to run as root: it runs as nobody then.
  const user = process.getuid?.() === 0 ? { uid: 65_534, gid: 65_534 } : undefined;
  // mkdtempSync opens the folder to its creator alone, so the user that the server runs as has to
  // own it.
  if (user) chownSync(folder, user.uid, user.gid);
  const run = (name: string, ...options: string[]) =>
    execFileSync(join(programs, name), ['-D', 'data', ...options], { ...user, cwd: folder });

  run('initdb', '-U', 'korve', '--auth=trust', '--encoding=UTF8', '--locale=C.UTF-8');
  // The socket goes into the folder of this run too, so the server needs no rights to the system's
  // usual place for it.
  const settings = `-p ${port} -k ${folder} -c listen_addresses=127.0.0.1 -c max_connections=300`;
  // With --wait this returns once the server is ready, so the command can connect at once.
  run('pg_ctl', 'start', '--wait', '-l', 'log', '-o', settings);
  try {
    const TEST_DATABASE_URL = `postgres://korve@127.0.0.1:${port}/postgres`;
    const env = { ...process.env, TEST_DATABASE_URL };
    // The status is null when the command could not start or was ended by a signal; both count as
    // a failure.
    return spawnSync(program, args, { stdio: 'inherit', env }).status ?? 1;
  } finally {
    // The data is deleted next, so the server may stop without writing it out, but it must stop
    // before its folder goes.
    run('pg_ctl', 'stop', '-m', 'immediate');
    rmSync(folder, { recursive: true });
  }
}

void runBeside(process.argv.slice(2)).then(process.exit);
