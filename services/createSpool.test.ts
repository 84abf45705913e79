/*
 * Sends an answer of 20 MB to three readers that do not read yet, and checks how much of it waits
 * in memory, that it still arrives in full, and that the folder is empty afterwards.
 */
import assert from 'node:assert/strict';
import { once } from 'node:events';
import { mkdtempSync, readdirSync, rmSync } from 'node:fs';
import { connect, type AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { after, test } from 'node:test';
import { setTimeout as wait } from 'node:timers/promises';
import { serve, type HttpBindings } from '@hono/node-server';
import { Hono } from 'hono';
import { createSpool, LARGE } from './createSpool';
import { watchDisk } from './watchDisk';

const folder = mkdtempSync(join(tmpdir(), 'korve-'));
after(() => rmSync(folder, { recursive: true }));

test('an answer waits for a slow reader, and takes no memory meanwhile', async (t) => {
  const size = 20_000_000;
  const spool = createSpool(folder, watchDisk(folder));
  const answers: HttpBindings['outgoing'][] = [];
  const service = new Hono<{ Bindings: HttpBindings }>().get('/', async (c) => {
    answers.push(c.env.outgoing);
    return c.body(await spool.send('a'.repeat(size)));
  });
  const server = serve({ fetch: service.fetch, port: 0 });
  t.after(() => server.close());
  await once(server, 'listening');
  const { port } = server.address() as AddressInfo;
  // Bare sockets, as they can be paused: the system's buffers fill up, and the rest has to wait on
  // the side of the service.
  const sockets = Array.from({ length: 3 }, () => {
    const socket = connect(port, '127.0.0.1').pause();
    socket.write('GET / HTTP/1.1\r\nHost: shop\r\nConnection: close\r\n\r\n');
    return socket;
  });
  await wait(1000);
  assert.equal(answers.length, 3);
  // writableLength is what Node still holds in memory for this answer.
  for (const { writableLength } of answers) assert.ok(writableLength <= LARGE, `${writableLength}`);
  for (const socket of sockets) {
    let read = 0;
    // Iterating sets the paused socket going again, and Connection: close ends the loop. The
    // headers are counted too, so the sum must exceed size.
    for await (const piece of socket) read += (piece as Buffer).length;
    assert.ok(read > size, `${read}`);
  }
  assert.deepEqual(readdirSync(folder), []);
});
