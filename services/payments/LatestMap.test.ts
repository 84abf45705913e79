/*
 * Fills a map to its limit of 5000, then shows that setting '1' again drops nothing, while 'new'
 * pushes out '0'.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { LatestMap } from './LatestMap';

test('an entry that is set anew is the latest, and takes no place from another', () => {
  const map = new LatestMap<number>();
  for (let entry = 0; entry < 5000; entry += 1) map.set(String(entry), entry);
  map.set('1', 1);
  assert.equal(map.size, 5000);
  map.set('new', 1);
  assert.deepEqual([map.has('0'), map.has('1'), map.size], [false, true, 5000]);
});
