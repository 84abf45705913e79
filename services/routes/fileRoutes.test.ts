/*
 * Fetches an uploaded file over real sockets, to test connections that are used again or broken
 * off. For each test serveFile opens a shop of its own, uploads a file of zeros and leaves the
 * closing to the test's after hooks.
 */
import assert from 'node:assert/strict';
import { once } from 'node:events';
import { existsSync, readdirSync } from 'node:fs';
import { Agent, get, type IncomingMessage } from 'node:http';
import { connect, type AddressInfo } from 'node:net';
import { text } from 'node:stream/consumers';
import { test, type TestContext } from 'node:test';
import { setTimeout as wait } from 'node:timers/promises';
import { serve } from '@hono/node-server';
import { openShop } from '../testing/shop';

const OPEN_FILES = '/proc/self/fd';
/**
 * Becomes false where the folder exists, so the test runs; elsewhere the text is the reason for
 * skipping.
 */
const skip = !existsSync(OPEN_FILES) && 'This system does not tell which files are open.';

/** Serves a stored file of so many bytes. */
async function serveFile(t: TestContext, size: number) {
  const shop = await openShop();
  t.after(shop.close);
  const { token } = await shop.signUp('anna');
  const body = { filename: 'a.txt', data: Buffer.alloc(size).toString('base64') };
  const { url } = (await shop.send('POST', '/api/uploads', { body, token })).body;
  const server = serve({ fetch: shop.handle, port: 0 });
  t.after(() => server.close());
  await once(server, 'listening');
  return { port: (server.address() as AddressInfo).port, path: `/uploads/${String(url)}` };
}

test('a connection brings one file after the other', async (t) => {
  const file = await serveFile(t, 300_000);
  const agent = new Agent({ keepAlive: true, maxSockets: 1 });
  t.after(() => agent.destroy());
  for (let i = 0; i < 100; i += 1) {
    const [answer] = (await once(get({ ...file, agent }), 'response')) as [IncomingMessage];
    // Reading to the end also frees the agent's single socket, without which the next request
    // would wait forever.
    assert.equal((await text(answer)).length, 300_000);
  }
});

test('several requests in one packet leave no file open', { skip }, async (t) => {
  const { port, path } = await serveFile(t, 7_500_000);
  const before = readdirSync(OPEN_FILES).length;
  // Breaks off twice: once with nothing read, once as soon as the first piece arrives, with two
  // more requests still queued behind.
  for (const isRead of [false, true]) {
    const socket = connect(port, '127.0.0.1').on('error', () => undefined);
    socket.write(`GET ${path} HTTP/1.1\r\nHost: shop\r\n\r\n`.repeat(3));
    await (isRead ? once(socket, 'data') : wait(500));
    socket.destroy();
    await wait(300);
  }
  assert.equal(readdirSync(OPEN_FILES).length, before);
});
