import assert from 'node:assert/strict';
import { readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { after, before, test } from 'node:test';
import { images } from '../../app/definition/images';
import { openShop, type Person } from '../testing/shop';
import { getImageType } from './rasterImages';

let shop: Awaited<ReturnType<typeof openShop>>;
let anna: Person;
before(async () => {
  shop = await openShop();
  anna = await shop.signUp('anna');
});
after(() => shop.close());

const upload = (filename: string, data: Buffer, token?: string) =>
  shop.send('POST', '/api/uploads', { body: { filename, data: data.toString('base64') }, token });

const download = async (path: string) => {
  const answer = await shop.fetch(path);
  return { answer, data: Buffer.from(await answer.arrayBuffer()) };
};

/** Width and height, as a PNG begins with them. */
const getSize = (data: Buffer) => [data.readUInt32BE(16), data.readUInt32BE(20)];

/** The photo as a camera stores it that was held upright: lying, with a note to turn it. */
function getPhoto(): Buffer {
  const photo = readFileSync(join('app/images', images.signInPhoto));
  const exif = Buffer.from(
    'ffe100224578696600004d4d002a00000008000101120003000000010006000000000000',
    'hex',
  );
  return Buffer.concat([photo.subarray(0, 2), exif, photo.subarray(2)]);
}

test('a photo is delivered upright, in the size asked for', async () => {
  const { status, body } = await upload('Me.JPG', getPhoto(), anna.token);
  assert.equal(status, 200);
  const { width, height, blurHash } = body.metadata as Record<string, unknown>;
  assert.deepEqual([body.filename, width, height], ['Me.JPG', 1950, 900]);
  assert.match(String(blurHash), /^.{36}$/);

  const address = `/images/${String(body.url)}?orient`;
  assert.equal(getImageType((await download(address)).data), 'image/jpeg');
  const sizes: [query: string, size: number[]][] = [
    ['&w=200&h=200&fit=crop', [200, 200]],
    ['&w=390', [390, 180]],
    ['&w=390&h=90', [195, 90]],
  ];
  for (const [query, size] of sizes) {
    assert.deepEqual(getSize((await download(address + query)).data), size);
  }
});

test('only pictures are delivered as pictures, and no file acts as a page', async () => {
  const fake = await upload('cat.png', Buffer.from('<script>alert(1)</script>'), anna.token);
  assert.equal(fake.status, 400);
  const { body } = await upload('cat.html', Buffer.from('<script>alert(1)</script>'), anna.token);
  assert.equal((await download(`/images/${String(body.url)}`)).answer.status, 404);
  const { answer, data } = await download(`/uploads/${String(body.url)}`);
  assert.equal(data.toString(), '<script>alert(1)</script>');
  assert.match(String(answer.headers.get('Content-Disposition')), /^attachment/);
});

test('guests upload nothing', async () => {
  assert.equal((await upload('me.jpg', getPhoto())).status, 401);
});

test('no path leads out of the folder', async () => {
  writeFileSync(join(shop.dataDir, 'secret.txt'), 'secret');
  // A drawn picture is kept under its name.
  await download('/images/badge.20.%2F..%2F..%2Fescaped.png');
  assert.deepEqual(
    readdirSync(shop.dataDir).filter((file) => file.includes('escaped')),
    [],
  );
  for (const path of [
    '../secret.txt',
    '..%2fsecret.txt',
    '%2e%2e%2fsecret.txt',
    'x/../../secret.txt',
  ]) {
    for (const folder of ['uploads', 'images']) {
      const { answer, data } = await download(`/${folder}/${path}`);
      assert.equal(answer.status, 404);
      assert.ok(!data.includes('secret'));
    }
  }
});

test('too much at once is refused', async () => {
  const body = JSON.stringify({ text: 'x'.repeat(2 * 1024 * 1024) });
  const answer = await shop.fetch(`${shop.base}/sessions`, { method: 'POST', body });
  assert.equal(answer.status, 413);
});
