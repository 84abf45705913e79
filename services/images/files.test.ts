/*
 * Sends files to an opened shop and fetches them again, to check what is stored, what is delivered
 * and what is refused. The tests share one shop and one member, anna, whose token marks an upload
 * as hers; without a token it comes from a guest. Most go through the two helpers for sending and
 * fetching, while the test of slow bodies builds its own requests to see when a body is read.
 */
import assert from 'node:assert/strict';
import { readdirSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { after, before, test } from 'node:test';
import sharp from 'sharp';
import { images } from '../../app/definition/images';
import { post } from '../../app/definition/tables/social';
import { openShop, type Person } from '../testing/shop';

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

/** The photo of a camera that was held upright: lying, with a note to turn it. */
const photo = sharp(join('app/images', images.signInPhoto))
  .withMetadata({ orientation: 6 })
  .toBuffer();

/**
 * Its first bytes match no picture signature, so the name decides: as cat.png it is refused, as
 * cat.svg it is stored unchanged.
 */
const markup = Buffer.from(
  '<svg xmlns="http://www.w3.org/2000/svg"><script>alert(1)</script></svg>',
);

test('a photo is delivered upright, in the size asked for', async () => {
  const { status, body } = await upload('Me.JPG', await photo, anna.token);
  assert.equal(status, 200);
  const { width, height, blurHash } = body.metadata as Record<string, unknown>;
  // The pixels are stored as 900 by 1950, and orientation 6 swaps the sides. The extension is
  // compared in lower case, but the filename comes back as it was sent.
  assert.deepEqual([body.filename, width, height], ['Me.JPG', 1950, 900]);
  // A hash of 4 by 4 components has 36 characters: 6 for the head and the average colour, and 2
  // for each of the other 15.
  assert.match(String(blurHash), /^.{36}$/);

  const address = `/images/${String(body.url)}?orient`;
  // With one side the other follows: 390 / 1950 × 900 = 180. With both but no crop the smaller
  // scale wins: 90 / 900 = 0.1 gives 195 by 90. A width of 2000 enlarges nothing.
  const sizes: [query: string, size: number[]][] = [
    ['', [1950, 900]],
    ['&w=200&h=200&fit=crop', [200, 200]],
    ['&w=390', [390, 180]],
    ['&w=390&h=90', [195, 90]],
    ['&w=2000', [1950, 900]],
  ];
  for (const [query, size] of sizes) {
    const { width, height } = await sharp((await download(address + query)).data).metadata();
    assert.deepEqual([width, height], size);
  }
});

test('only pictures are delivered as pictures, and no file acts as a page', async () => {
  // The first bytes still tell a picture, so it is refused even without an extension, once the
  // studio fails to read the rest.
  const half = (await photo).subarray(0, 5000);
  for (const [filename, data] of [
    ['cat.png', markup],
    ['cat.jpg', half],
    ['cat', half],
  ] as const) {
    assert.equal((await upload(filename, data, anna.token)).status, 400);
  }
  for (const filename of ['cat.html', 'cat.svg', 'cat.ico']) {
    const { body } = await upload(filename, markup, anna.token);
    assert.equal((await download(`/images/${String(body.url)}`)).answer.status, 404);
    const { answer, data } = await download(`/uploads/${String(body.url)}`);
    assert.deepEqual(data, markup);
    // As an attachment the file is saved by a browser instead of being opened, so the script in it
    // does not run on the shop's pages.
    assert.match(String(answer.headers.get('Content-Disposition')), /^attachment/);
  }
});

test('a record keeps the preview of its picture only where phones can draw it', async () => {
  const { body: file } = await upload('me.jpg', await photo, anna.token);
  const store = async (value: object) => {
    const { body } = await shop.create(post, [[post.image, value]], anna.token);
    return (await shop.read(post, body.id)).body[post.image.fieldId];
  };
  assert.deepEqual(await store(file), file);
  const { metadata, ...bare } = file;
  // One unusable field costs the record the whole metadata, while the rest of the file stays as it
  // was.
  const broken = { ...(metadata as object), blurHash: 'nonsense' };
  assert.deepEqual(await store({ ...bare, metadata: broken }), bare);
});

test('guests upload nothing', async () => {
  assert.equal((await upload('me.jpg', await photo)).status, 401);
});

/** A body that comes piece by piece, and the number of pieces that have been taken. */
function createSlowBody() {
  const taken = { count: 0 };
  let finish = (): void => undefined;
  const isFinished = new Promise<void>((resolve) => (finish = resolve));
  // Without a buffer of its own the stream calls pull only when somebody reads, so the count shows
  // what the server has really taken. The second pull waits for finish; together the pieces make
  // {}.
  const stream = new ReadableStream(
    {
      async pull(controller) {
        taken.count += 1;
        if (taken.count > 1) await isFinished;
        controller.enqueue(new TextEncoder().encode(taken.count > 1 ? '}' : '{'));
        if (taken.count > 1) controller.close();
      },
    },
    { highWaterMark: 0 },
  );
  // A promise runs its function at once, so finish already is the resolve of isFinished here and
  // no longer the empty one.
  return { stream, taken, finish };
}

test('the file of a guest is not even read, and one that is stuck holds up no other', async () => {
  const send = ({ stream }: ReturnType<typeof createSlowBody>, headers = {}) => {
    const request = { method: 'POST', body: stream, duplex: 'half', headers };
    return shop.fetch('/api/uploads', request);
  };
  const [guests, stuck] = [createSlowBody(), createSlowBody()];
  assert.equal((await send(guests)).status, 401);
  assert.equal(guests.taken.count, 0);

  const sent = send(stuck, { Authorization: `Bearer ${anna.token}` });
  // Waits until the server is in the middle of the stuck body; otherwise the next upload might
  // simply come before it.
  while (stuck.taken.count === 0) await new Promise(setImmediate);
  assert.equal((await upload('next.txt', Buffer.from('x'), anna.token)).status, 200);
  stuck.finish();
  // The body has arrived whole as {}, which names no file, so storeUpload refuses it as invalid.
  assert.equal((await sent).status, 400);
});

test('no path leads out of the folder', async () => {
  writeFileSync(join(shop.dataDir, 'secret.txt'), 'secret');
  // A drawn picture is kept under its name.
  await download('/images/badge.20.%2F..%2F..%2Fescaped.png');
  assert.deepEqual(
    readdirSync(shop.dataDir).filter((file) => file.includes('escaped')),
    [],
  );
  // Plain, encoded and nested ways up, and a name of 310 characters, where isFileName allows 200.
  for (const path of [
    '../secret.txt',
    '..%2fsecret.txt',
    '%2e%2e%2fsecret.txt',
    'x/../../secret.txt',
    `badge.${'1'.repeat(300)}.png`,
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
  // The text is plain ASCII, so its length is also its number of bytes: 2,097,152 and 11 around
  // them.
  const request = { method: 'POST', body, headers: { 'Content-Length': String(body.length) } };
  const answer = await shop.fetch(`${shop.base}/sessions`, request);
  assert.equal(answer.status, 413);
});
