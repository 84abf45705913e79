import assert from 'node:assert/strict';
import { randomBytes } from 'node:crypto';
import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { after, before, test } from 'node:test';
import { tables } from '../../app/definition/tables';
import { name, sql } from '../database/sql';
import { openShop } from '../testing/shop';
import { createToken, loadKey } from './tokens';

let shop: Awaited<ReturnType<typeof openShop>>;
before(async () => {
  shop = await openShop();
});
after(() => shop.close());

const logIn = (email: string, password: string) =>
  shop.send<{ token: string; temporary: boolean }>('POST', `${shop.base}/sessions`, {
    body: { email, password },
  });

const signUp = (body: Record<string, unknown>, query = {}) =>
  shop.send('POST', `${shop.base}/tables/users`, { body, query });

test('an account has an address of its own, and a password that is never told', async () => {
  const account = { email: 'Anna@example.com', password: 'secret', full_name: 'Anna' };
  const { body } = await signUp(account);
  assert.equal(body.email, account.email);
  assert.ok(!('password' in body));
  const [stored] = await shop.database.query<{ password: string }>(
    sql`select password from ${name(tables.users.tableId)}`,
  );
  assert.ok(stored && !stored.password.includes('secret'));

  assert.deepEqual((await signUp({ ...account, email: 'anna@EXAMPLE.com' })).body, {
    email: 'This email already has an account.',
  });
  assert.equal((await logIn('anna@example.com', 'secret')).body.temporary, false);
  for (const [email, password] of [
    ['anna@example.com', 'Secret'],
    ['nobody@example.com', 'secret'],
    ['anna@example.com', ''],
  ] as const) {
    assert.equal((await logIn(email, password)).status, 401);
  }
});

test('a form can have its values checked before they are sent', async () => {
  const body = { email: 'ben@example', password: '' };
  const { status, body: errors } = await signUp(body, { validateMode: 'true' });
  assert.equal(status, 400);
  assert.deepEqual(Object.keys(errors).sort(), ['email', 'password']);
  const valid = { email: 'ben@example.com', password: 'x' };
  assert.equal((await signUp(valid, { validateMode: 'true' })).status, 200);
  assert.equal((await logIn('ben@example.com', 'x')).status, 401);
});

test('a forgotten password is replaced by way of a temporary one', async () => {
  const { id } = await shop.signUp('cara');
  const send = (path: string, body: object, token?: string) =>
    shop.send('POST', `${shop.base}/sessions/${path}`, { body, token });
  for (const email of ['cara@example.com', 'nobody@example.com']) {
    assert.equal((await send('forgot_password', { email, appName: 'KORVE' })).status, 200);
  }
  const [mail, ...others] = readdirSync(join(shop.dataDir, 'outbox'));
  assert.deepEqual(others, []);
  const { to, text } = JSON.parse(readFileSync(join(shop.dataDir, 'outbox', mail ?? ''), 'utf8'));
  assert.equal(to, 'cara@example.com');

  const session = await logIn(to, /: (\w+)$/.exec(text)?.[1] ?? '');
  assert.equal(session.body.temporary, true);
  const reset = { id, password: 'new' };
  assert.equal((await send('reset_password', reset)).status, 403);
  assert.equal((await send('reset_password', reset, session.body.token)).status, 200);
  assert.equal((await send('reset_password', reset, session.body.token)).status, 403);
  assert.equal((await logIn(to, 'new')).body.temporary, false);
  assert.equal((await logIn(to, "cara's secret")).status, 401);
});

test('a session that has ended, or never was, is told so even where guests may read', async () => {
  const { id, token } = await shop.signUp('dan');
  const [header, , signature] = token.split('.');
  const somebodyElse = Buffer.from(JSON.stringify({ userId: 1, exp: 1e10 })).toString('base64url');
  assert.equal((await shop.list(tables.post, {}, token)).status, 200);
  assert.equal((await shop.remove(tables.users, id, token)).status, 200);
  for (const ended of [
    token,
    createToken(1, loadKey(shop.dataDir), -1),
    createToken(1, randomBytes(32)),
    [header, somebodyElse, signature].join('.'),
    [header, somebodyElse, ''].join('.'),
    'nonsense',
  ]) {
    assert.equal((await shop.list(tables.post, {}, ended)).status, 401);
  }
});
