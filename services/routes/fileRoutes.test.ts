import assert from 'node:assert/strict';
import { once } from 'node:events';
import { existsSync, readdirSync } from 'node:fs';
import { connect, type AddressInfo } from 'node:net';
import { test } from 'node:test';
import { setTimeout as wait } from 'node:timers/promises';
import { serve } from '@hono/node-server';
import { openShop } from '../testing/shop';

const OPEN_FILES = '/proc/self/fd';
const skip = !existsSync(OPEN_FILES) && 'This system does not tell which files are open.';

test('several requests in one packet leave no file open', { skip }, async (t) => {
  const shop = await openShop();
  t.after(shop.close);
  const { token } = await shop.signUp('anna');
  const body = { filename: 'a.txt', data: 'a'.repeat(10_000_000) };
  const { url } = (await shop.send('POST', '/api/uploads', { body, token })).body;
  const server = serve({ fetch: shop.handle, port: 0 });
  t.after(() => server.close());
  await once(server, 'listening');
  const { port } = server.address() as AddressInfo;

  const before = readdirSync(OPEN_FILES).length;
  const socket = connect(port, '127.0.0.1').on('error', () => undefined);
  socket.write(`GET /uploads/${String(url)} HTTP/1.1\r\nHost: shop\r\n\r\n`.repeat(3));
  await wait(500);
  socket.destroy();
  await wait(300);
  assert.equal(readdirSync(OPEN_FILES).length, before);
});
