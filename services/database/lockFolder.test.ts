/*
 * Checks that a folder's lock keeps out a second user until it is released, and that a failing
 * lock call gives a helpful error.
 */
import assert from 'node:assert/strict';
import { mkdtempSync, rmSync } from 'node:fs';
import { createRequire } from 'node:module';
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
  // Throws if the first unlock has not freed the folder, and frees it again at once.
  lockFolder(folder)();
});

test('a disk without locks is told as such, with what to do', (t) => {
  const locks = createRequire(__filename)('fs-native-extensions') as { tryLock: () => boolean };
  // It is replaced on the module object that require caches and shares, and the test context
  // restores it afterwards.
  t.mock.method(locks, 'tryLock', () => {
    throw new Error('Unknown system error -37');
  });
  assert.throws(() => lockFolder(folder), /without file locks.* Set DATA_DIR/);
});
