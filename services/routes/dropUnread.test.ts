/*
 * Runs a real server with room for 30 million waiting bytes and two clients that at first read
 * nothing, to see which answer is given up.
 */
import assert from 'node:assert/strict';
import { once } from 'node:events';
import { connect, type AddressInfo } from 'node:net';
import { test } from 'node:test';
import { serve } from '@hono/node-server';
import { Hono } from 'hono';
import { dropUnread } from './dropUnread';

test('answers that nobody reads make room', { timeout: 9000 }, async () => {
  const service = new Hono()
    .use(dropUnread(30_000_000))
    .get('/:size', (c) => c.text('a'.repeat(Number(c.req.param('size')))));
  const server = serve({ fetch: service.fetch, port: 0 });
  await once(server, 'listening');
  const { port } = server.address() as AddressInfo;

  const ask = (size: number) => {
    const socket = connect(port, '127.0.0.1').pause();
    socket.write(`GET /${size} HTTP/1.1\r\nHost: shop\r\nConnection: close\r\n\r\n`);
    return socket;
  };
  const [large, small] = [ask(40_000_000), ask(20_000_000)];
  const read = async (socket: typeof large) => {
    let size = 0;
    for await (const piece of socket) size += (piece as Buffer).length;
    return size;
  };
  // Long enough for the check that runs each second: of some 60 million bytes it drops the larger
  // answer, and the 20 million left fit.
  await new Promise((resolve) => setTimeout(resolve, 2000));
  const sizes = await Promise.all([large, small].map((socket) => read(socket).catch(() => 0)));
  // The raw socket counts headers too, so a complete small answer exceeds 20 million.
  assert.ok((sizes[0] ?? 0) < 40_000_000 && (sizes[1] ?? 0) > 20_000_000, sizes.join());
  server.close();
});
