/*
 * Checks the disk guard at three depths: inside a running shop whose free room is a variable of
 * the test, at the start of the real services in a child process, and directly on a folder. The
 * first test needs its order, since each change of room builds on the state that the one before
 * left.
 */
import assert from 'node:assert/strict';
import { existsSync, mkdtempSync, readdirSync, rmSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { test } from 'node:test';
import { post } from '../app/definition/tables/social';
import { openShop } from './testing/shop';
import { startServices } from './testing/startServices';
import { watchDisk } from './watchDisk';

const MEGABYTE = 1024 * 1024;

test('a shop whose disk is nearly full is only read, until there is room again', async (t) => {
  const told = t.mock.method(console, 'error', () => undefined);
  let room = 1000 * MEGABYTE;
  const shop = await openShop(undefined, () => room);
  t.after(shop.close);
  const { token } = await shop.signUp('anna');
  const write = () => shop.create(post, [], token);
  const upload = () =>
    shop.send('POST', '/api/uploads', { body: { filename: 'a.txt', data: 'aaaa' }, token });
  // Keeps writing until the wanted status comes, as a change of room need not show in the very
  // next answer.
  const become = async (status: number) => {
    while ((await write()).status !== status)
      await new Promise((resolve) => setTimeout(resolve, 50));
  };

  assert.equal((await upload()).status, 200);
  // 100 MB is below the margin of 128, and the later 1000 MB is above the 160 needed to leave the
  // full state.
  room = 100 * MEGABYTE;
  await become(503);
  const text = 'Nothing can be saved right now. Please try again later.';
  for (const refused of [await write(), await upload()]) assert.equal(refused.body, text);
  // The one file is from the first upload, so the refused one left nothing behind.
  assert.equal(readdirSync(join(shop.dataDir, 'uploads')).length, 1);
  assert.equal((await shop.list(post, {}, token)).status, 200);
  assert.equal((await shop.fetch('/images/badge.20.png')).status, 200);
  // Several writes were refused by now, but only the change to full is printed.
  assert.equal(told.mock.callCount(), 1);

  room = 1000 * MEGABYTE;
  await become(200);
  assert.equal((await upload()).status, 200);
});

test('a start without room says what is missing', async (t) => {
  const folder = mkdtempSync(join(tmpdir(), 'korve-'));
  t.after(() => rmSync(folder, { recursive: true }));
  const fullDisk = join(folder, 'fullDisk.cjs');
  // One block in total keeps this from counting as a disk without a size, and 0 * 1 bytes free
  // gives the "0 MB" expected below.
  const size = JSON.stringify({ blocks: 1, bavail: 0, bsize: 1 });
  writeFileSync(fullDisk, `require('fs').statfsSync = () => (${size});`);
  t.after(() => delete process.env.NODE_OPTIONS);
  // startServices hands its own environment to the child, where Node loads this script before the
  // services import statfsSync.
  process.env.NODE_OPTIONS = `--require=${fullDisk}`;
  await assert.rejects(startServices(folder), /nearly full: 0 MB are left/);
});

// Such a folder reports zero blocks, which measure turns into Infinity.
test('a disk that tells no size counts as free', { skip: !existsSync('/proc') }, () => {
  assert.ok(watchDisk('/proc').hasRoom());
});
