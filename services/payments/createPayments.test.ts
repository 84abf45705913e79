/*
 * Runs the payment routes against one ledger and one temporary outbox shared by all tests here,
 * first by direct requests to the Hono app, then over real HTTP servers for the status channel.
 * Payments are checked by their answers, and the table of cases also by the number of files they
 * leave. Each socket test opens its own server and closes it at the end.
 */
import assert from 'node:assert/strict';
import { randomUUID } from 'node:crypto';
import { once } from 'node:events';
import { mkdtempSync, readdirSync, rmSync } from 'node:fs';
import { createServer } from 'node:http';
import type { AddressInfo } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { after, test } from 'node:test';
import { queryObjects } from 'node:v8';
import { Namespace } from 'socket.io';
import { io } from 'socket.io-client';
import { createPayments } from './createPayments';

const outbox = mkdtempSync(join(tmpdir(), 'korve-'));
after(() => rmSync(outbox, { recursive: true }));
const { routes, attach } = createPayments('app', outbox);

/**
 * Gets a new card token and spends it, as a token works once. The card number passes the checksum:
 * its doubled 4s and plain 2s give eight times 10, so 80. Without a key the server makes one up,
 * so the payment counts as new.
 */
async function pay(fields: Record<string, string>, idempotencyKey?: string) {
  const card = { 'card[number]': '4242424242424242', 'card[exp_month]': '12' };
  const token = await routes.request('/v1/tokens', {
    method: 'POST',
    headers: { Authorization: 'Bearer pk_test_1' },
    body: new URLSearchParams({ ...card, 'card[exp_year]': '90', 'card[cvc]': '123' }),
  });
  const { id } = (await token.json()) as { id: string };
  return routes.request('/processstripepymt', {
    method: 'POST',
    headers: idempotencyKey ? { 'Idempotency-Key': idempotencyKey } : {},
    body: new URLSearchParams({ app_id: 'app', stripeToken: id, ...fields }),
  });
}

/**
 * A plan costs 1999 cents a unit, so a quantity of 0.001 comes to 1.999 and is above the smallest
 * amount; it fails for not being whole, as Infinity does.
 */
const cases: [fields: Record<string, string>, status: number][] = [
  [{ amount: '59.97' }, 200],
  [{ amount: String(0.1 + 0.2) }, 200],
  [{ planId: 'plan', quantity: '3' }, 200],
  [{ planId: 'plan' }, 200],
  [{ amount: 'Infinity' }, 402],
  [{ amount: '1e300' }, 402],
  [{ amount: '0.001' }, 402],
  [{ amount: '-5' }, 402],
  [{ planId: 'plan', quantity: '0.001' }, 402],
  [{ planId: 'plan', quantity: 'Infinity' }, 402],
];

for (const [fields, status] of cases) {
  test(`${JSON.stringify(fields)} ${status === 200 ? 'is charged' : 'is turned down'}`, async () => {
    const before = readdirSync(outbox).length;
    assert.equal((await pay(fields)).status, status);
    assert.equal(readdirSync(outbox).length - before, status === 200 ? 1 : 0);
  });
}

test('a payment that is sent again is answered as before, unless thousands came after it', async () => {
  const payOnce = async () => (await pay({ amount: '5' }, 'once')).json();
  const answer = await payOnce();
  assert.deepEqual(await payOnce(), answer);
  // Declined payments take a place among the 5000 kept answers too, so these push out 'once'
  // without filling the outbox.
  for (let others = 0; others < 5000; others += 1) await pay({ amount: '0' }, String(others));
  assert.notDeepEqual(await payOnce(), answer);
});

async function listen() {
  const server = createServer().listen(0);
  attach(server);
  await once(server, 'listening');
  const { port } = server.address() as AddressInfo;
  return { server, address: `http://localhost:${port}` };
}

test('a connection has one channel, which is freed when it closes', { timeout: 9000 }, async () => {
  const { server, address } = await listen();
  const join = () => io(`${address}/payments/${randomUUID()}`);
  // Counts the living namespaces after a garbage collection; the same number at the end shows that
  // the channel's own was let go.
  const before = queryObjects(Namespace);
  // Both sockets share one connection, as the client opens one per host, so the second is refused.
  const [first, second] = [join(), join()];
  // Both may be told in one message.
  await Promise.all([
    new Promise<void>((resolve) => first.on('connect', resolve)),
    new Promise<void>((resolve) => second.on('connect_error', () => resolve())),
  ]);
  first.close();
  second.close();
  server.close();
  await once(server, 'close');
  assert.equal(queryObjects(Namespace), before);
});

test('what a listener says is not kept', async () => {
  const { server, address } = await listen();
  const path = `${address}/socket.io/?EIO=4&transport=polling`;
  const { sid } = JSON.parse((await (await fetch(path)).text()).slice(1)) as { sid: string };
  const session = `${path}&sid=${sid}`;
  const heard = fetch(session);
  const said = await fetch(session, { method: 'POST', body: 'a'.repeat(500_000) });
  assert.equal(said.status, 413);
  await heard;
  server.close();
});
