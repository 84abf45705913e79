/*
 * Sends streamed bodies through the receiver to a small service, and checks that slow or long
 * requests leave room for others and that unsuitable bodies are refused. Held bodies and the
 * handler of "/long" wait for the same promise, so one call of release lets all of them finish. It
 * resolves once for the whole run, so nothing can be held after that.
 */
import assert from 'node:assert/strict';
import { randomBytes } from 'node:crypto';
import { mkdtempSync, readdirSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { after, test } from 'node:test';
import { Hono } from 'hono';
import { createToken } from '../accounts/tokens';
import { createSpool, LARGE } from '../createSpool';
import { Refusal } from '../refusal';
import { watchDisk } from '../watchDisk';
import { createReceiver } from './receiveBody';

const folder = mkdtempSync(join(tmpdir(), 'korve-'));
after(() => rmSync(folder, { recursive: true }));
const key = randomBytes(32);

let release = (): void => undefined;
const isReleased = new Promise<void>((resolve) => (release = resolve));
let working = 0;

/** A service with memory for ten large bodies, half of it for one sender. */
const receive = createReceiver(key, createSpool(folder, watchDisk(folder)), 10 * LARGE);
/**
 * With 10 × LARGE of memory and a growth of 1, the receiver's own bound is 5 × LARGE, so the 4 ×
 * LARGE given here decides.
 */
const service = new Hono()
  .use(receive({ largest: 4 * LARGE, growth: 1 }))
  .post('/', async (c) => c.text(String((await c.req.text()).length)))
  .post('/long', async (c) => {
    working += 1;
    await isReleased;
    return c.text('');
  })
  .onError((error, c) => c.text('', error instanceof Refusal ? error.status : 500));

/** Sends a body, as a member or from an address. The end of one that is held back comes later. */
async function send(size: number, sender: string | number, { path = '/', isHeld = false } = {}) {
  const body = new ReadableStream({
    async start(controller) {
      controller.enqueue(new Uint8Array(size - 1));
      if (isHeld) await isReleased;
      controller.enqueue(new Uint8Array(1));
      controller.close();
    },
  });
  const userId = Number(sender);
  const token = userId ? createToken({ userId, passwordId: '' }, key) : '';
  const headers = { 'Content-Length': String(size), Authorization: `Bearer ${token}` };
  const request = { method: 'POST', body, headers, duplex: 'half' };
  const env = { incoming: { socket: { remoteAddress: userId ? '10.0.0.1' : sender } } };
  const answer = await service.request(path, request, env);
  return answer.ok ? Number(await answer.text()) : answer.status;
}

test('neither slow bodies nor long work keep those of others out', { timeout: 9000 }, async () => {
  const size = 2 * LARGE;
  const senders = Array.from({ length: 30 }, (_, index) => 1 + (index % 3));
  // Bodies of 2 × LARGE go through the spool, while those of exactly LARGE are read into memory.
  const sizes = senders.map((_, index) => (index % 2 ? size : LARGE));
  const held = senders.map((sender, index) => send(sizes[index] ?? 0, sender, { isHeld: true }));
  assert.equal(await send(size, 1), size);

  const long = senders.map(() => send(size, 1, { path: '/long' }));
  // Two bodies of 2 × LARGE fit into the 5 × LARGE that one sender may take, and a third would
  // make 6. The held bodies take no share yet, as they are read to their end before they ask for
  // memory.
  while (working < 2) await new Promise(setImmediate);
  assert.equal(await send(size, 2), size);
  assert.equal(working, 2);
  release();
  assert.deepEqual(await Promise.all(held), sizes);
  // The empty answer of "/long" is read as 0, whereas a refusal would show its status.
  assert.deepEqual(new Set(await Promise.all(long)), new Set([0]));
  assert.deepEqual(readdirSync(folder), []);
});

test('a body that is too large, or does not tell its length, is refused at once', async () => {
  assert.equal(await send(4 * LARGE + 1, '10.0.0.1'), 413);
  const headers = { 'Transfer-Encoding': 'chunked' };
  assert.equal((await service.request('/', { method: 'POST', body: 'a', headers })).status, 411);
});
