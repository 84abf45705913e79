import assert from 'node:assert/strict';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { after, test } from 'node:test';
import { lockFolder } from './lockFolder';

const folder = mkdtempSync(join(tmpdir(), 'korve-'));
after(() => rmSync(folder, { recursive: true }));

test('a folder has one user at a time, also where the next one has the same process number', () => {
  const unlock = lockFolder(folder);
  assert.throws(() => lockFolder(folder), /is in use/);
  unlock();
  lockFolder(folder)();
});
