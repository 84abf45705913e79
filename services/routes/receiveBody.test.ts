import assert from 'node:assert/strict';
import { randomBytes } from 'node:crypto';
import { test } from 'node:test';
import { setTimeout as wait } from 'node:timers/promises';
import { Hono } from 'hono';
import { createToken } from '../accounts/tokens';
import { Refusal } from '../refusal';
import { createReceiver } from './receiveBody';

const key = randomBytes(32);

/** A service with room for 1000 bytes, half of them for one sender, and little patience. */
const receive = createReceiver(key, { memory: 1000, patience: 100 });
const service = new Hono()
  .use(receive({ largest: 400, growth: 1 }))
  .post('/', async (c) => c.text(await c.req.text()))
  .onError((error, c) => c.text('', error instanceof Refusal ? error.status : 500));

/** Sends a body, as a member or from an address. One that is held back lacks its end. */
async function send(size: number, sender: string | number, isHeld = false): Promise<number> {
  const body = new ReadableStream({
    start(controller) {
      controller.enqueue(new Uint8Array(isHeld ? size - 1 : size));
      if (!isHeld) controller.close();
    },
  });
  const userId = Number(sender);
  const token = userId ? createToken({ userId, passwordId: '' }, key) : '';
  const headers = { 'Content-Length': String(size), Authorization: `Bearer ${token}` };
  const request = { method: 'POST', body, headers, duplex: 'half' };
  const env = { incoming: { socket: { remoteAddress: userId ? '10.0.0.1' : sender } } };
  return (await service.request('/', request, env)).status;
}

test('bodies that are held back leave room for those of others, and lose theirs', async () => {
  const held = Array.from({ length: 9 }, () => send(200, '10.0.0.1', true));
  const others = [send(250, '10.0.0.2'), send(250, 7), send(20, '10.0.0.1')];
  assert.deepEqual(await Promise.race([Promise.all(others), wait(50)]), [200, 200, 200]);
  const statuses = await Promise.all(held);
  assert.deepEqual([...new Set(statuses)].sort(), [408, 503]);
  assert.equal(await send(400, '10.0.0.1'), 200);
});

test('a body that is too large, or does not tell its length, is refused at once', async () => {
  assert.equal(await send(401, '10.0.0.1'), 413);
  const headers = { 'Transfer-Encoding': 'chunked' };
  assert.equal((await service.request('/', { method: 'POST', body: 'a', headers })).status, 411);
});
