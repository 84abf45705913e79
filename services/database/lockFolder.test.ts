import assert from 'node:assert/strict';
import { spawn } from 'node:child_process';
import { existsSync, mkdtempSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { after, test } from 'node:test';
import { lockFolder } from './lockFolder';

const folder = mkdtempSync(join(tmpdir(), 'korve-'));
const file = join(folder, 'process.pid');
after(() => rmSync(folder, { recursive: true }));

const skip =
  !existsSync('/proc/self/stat') && 'This system does not tell when a process has begun.';

test('a killed process leaves its folder free, whoever has its number now', { skip }, () => {
  lockFolder(folder);
  const held = readFileSync(file, 'utf8');
  const other = spawn('sleep', ['60']);
  try {
    writeFileSync(file, held.replace(/^\d+/, String(other.pid)));
    lockFolder(folder)();
    assert(!existsSync(file));
  } finally {
    other.kill();
  }
});
