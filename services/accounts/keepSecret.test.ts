/*
 * Takes loadKey through an empty key file, which it has to fill, and a second call, which has to
 * give the same key.
 */
import assert from 'node:assert/strict';
import { mkdtempSync, rmSync, statSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { after, test } from 'node:test';
import { loadKey } from './tokens';

const folder = mkdtempSync(join(tmpdir(), 'korve-'));
after(() => rmSync(folder, { recursive: true }));

test('a secret is made once, for its owner alone, and an empty file holds none', () => {
  writeFileSync(join(folder, 'session.key'), '');
  const key = loadKey(folder);
  assert.equal(key.length, 32);
  assert.deepEqual(loadKey(folder), key);
  // The mask leaves out the bits for the kind of file, and keeps those for access.
  assert.equal(statSync(join(folder, 'session.key')).mode & 0o777, 0o600);
});
