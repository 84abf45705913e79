/*
 * Puts load on the shop, or on single parts of it, and checks that one heavy user, picture or text
 * does not crowd out the rest. Several tests start a pile of work without awaiting it, do
 * something small, and check that this did not have to wait for the pile. They await the pile at
 * the end, so that it does not run on into the next test. The tests that need a shop share one,
 * with anna signed up.
 */
import assert from 'node:assert/strict';
import { readdirSync } from 'node:fs';
import { readFile } from 'node:fs/promises';
import { join } from 'node:path';
import { monitorEventLoopDelay } from 'node:perf_hooks';
import { after, before, test } from 'node:test';
import sharp, { type Sharp } from 'sharp';
import { users } from '../app/definition/tables/users';
import { hashPassword } from './accounts/passwords';
import { createPictureCache } from './images/pictureCache';
import { openShop, type Person } from './testing/shop';
import { watchDisk } from './watchDisk';

let shop: Awaited<ReturnType<typeof openShop>>;
let anna: Person;

before(async () => {
  shop = await openShop();
  anna = await shop.signUp('anna');
});
after(() => shop.close());

const paint = (width: number, height: number) =>
  sharp({ create: { width, height, channels: 3, background: 'red' } });

async function upload(filename: string, picture: Sharp) {
  const body = { filename, data: (await picture.toBuffer()).toString('base64') };
  return shop.send<{ url: string }>('POST', '/api/uploads', { body, token: anna.token });
}

test('a picture like a thread holds nobody up', async () => {
  const delay = monitorEventLoopDelay();
  delay.enable();
  await upload('thread.png', paint(1, 120_000).png());
  // Leaves the monitor time to take a sample after the upload, as a blocked loop shows up in the
  // next one. It counts in nanoseconds, hence the 1e6 below.
  await new Promise((resolve) => setTimeout(resolve, 20));
  assert.ok(delay.max / 1e6 < 2000, `${delay.max / 1e6} ms`);
});

test('a photo is handed out upright, and without the place where it was taken', async () => {
  const gps = { IFD3: { GPSLatitudeRef: 'N', GPSLatitude: '51/1 30/1 0/1' } };
  // Orientation 6 means that the picture has to be turned by a quarter to be seen upright, so 40
  // by 20 as stored must come out as 20 by 40.
  const { url } = (
    await upload(
      'home.jpg',
      paint(40, 20).withMetadata({ orientation: 6 }).withExifMerge(gps).jpeg(),
    )
  ).body;
  for (const path of [`/uploads/${url}`, `/images/${url}`, `/images/${url}?w=20`]) {
    const { exif, width, height } = await sharp(
      await (await shop.fetch(path)).arrayBuffer(),
    ).metadata();
    assert.deepEqual({ exif, width, height }, { exif: undefined, width: 20, height: 40 });
  }
});

test('texts, answers and filters have their bounds', async () => {
  const people = [anna, ...(await Promise.all(['ben', 'cara', 'dan'].map(shop.signUp)))];
  const tell = ({ id, token }: Person, length: number) =>
    shop.update(
      users,
      id,
      [
        [users.bio, 'a'.repeat(length)],
        [users.following, people.map((other) => other.id).filter((other) => other !== id)],
      ],
      token,
    );
  // From here on four people follow the other three and have 20,000 letters each. Five steps of
  // following make 4 * 3^5 = 972 records at the last step alone, with over 19 million letters.
  for (const person of people) assert.equal((await tell(person, 20_000)).status, 200);
  const path = (steps: number) => Array(steps).fill(users.following.fieldId).join('.');
  const answers = [
    await tell(anna, 900_000),
    await shop.list(users, { include: path(5) }),
    await shop.list(users, { filter: `${users.tableId}.${anna.id}.${path(300)}` }),
    await shop.list(users, { include: path(1), filter: `${users.tableId}.${anna.id}.${path(3)}` }),
  ];
  assert.deepEqual(
    answers.map(({ status }) => status),
    [400, 400, 400, 200],
  );
});

test('many sizes of one picture leave room for all other pictures', async () => {
  const { url } = (await upload('red.png', paint(100, 100).png())).body;
  const get = async (path: string) => (await shop.fetch(`/images/${path}`)).status;
  // These are started, not awaited, before the other pictures and an upload ask for their share.
  const sizes = Array.from({ length: 530 }, (_, index) => get(`${url}?w=${index + 1}`));
  const others = Array.from({ length: 20 }, (_, index) => get(`badge.${index}.png?w=40`));
  assert.equal((await upload('blue.png', paint(50, 50).png())).status, 200);
  assert.deepEqual(new Set(await Promise.all(others)), new Set([200]));
  assert.deepEqual(new Set(await Promise.all(sizes)), new Set([200]));
});

test('whoever reads much at once waits for those who read little', async () => {
  let read = 0;
  const lists = Array.from({ length: 100 }, async () => {
    await shop.send('GET', shop.getPath(users), { address: '10.0.0.1' });
    read += 1;
  });
  assert.equal((await shop.list(users)).status, 200);
  // The single list was asked for last and still has its answer before 20 of the hundred have
  // theirs.
  assert.ok(read < 20, `${read}`);
  await Promise.all(lists);
});

test('many passwords at once hold up no file', async () => {
  let hashed = 0;
  const hashing = Array.from({ length: 40 }, () =>
    hashPassword('secret').then(() => (hashed += 1)),
  );
  // Reading a file takes a thread of Node's pool. Were the hashes to fill it, the file would come
  // after them.
  await readFile(__filename);
  assert.ok(hashed < 20, `${hashed}`);
  await Promise.all(hashing);
});

test('a full cache drops the picture that was not asked for longest', async () => {
  const folder = join(shop.dataDir, 'small');
  const cache = createPictureCache(folder, watchDisk(folder), 25_000);
  // Two pictures of 10,000 bytes fit into 25,000. As a is asked for again before c comes, b is the
  // one to go.
  for (const name of ['a', 'b', 'a', 'c']) await cache.get(name, async () => Buffer.alloc(10_000));
  assert.deepEqual(readdirSync(folder), ['a', 'c']);
});
