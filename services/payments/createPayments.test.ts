import assert from 'node:assert/strict';
import { mkdtempSync, readdirSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { after, test } from 'node:test';
import { createPayments } from './createPayments';

const outbox = mkdtempSync(join(tmpdir(), 'korve-'));
after(() => rmSync(outbox, { recursive: true }));
const { routes } = createPayments('app', outbox);

async function pay(fields: Record<string, string>) {
  const card = { 'card[number]': '4242424242424242', 'card[exp_month]': '12' };
  const token = await routes.request('/v1/tokens', {
    method: 'POST',
    headers: { Authorization: 'Bearer pk_test_1' },
    body: new URLSearchParams({ ...card, 'card[exp_year]': '90', 'card[cvc]': '123' }),
  });
  const { id } = (await token.json()) as { id: string };
  return routes.request('/processstripepymt', {
    method: 'POST',
    body: new URLSearchParams({ app_id: 'app', stripeToken: id, ...fields }),
  });
}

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
