/*
 * Tests sign-up, log-in, password resets and rate limits by requests to one shop that the tests
 * share. Accounts and counted guesses stay from one test to the next, so each test that signs
 * somebody up takes a new name. Mails are read from the outbox folder, and the database is used
 * directly where a test needs what is stored or has to move a time.
 */
import assert from 'node:assert/strict';
import { randomBytes } from 'node:crypto';
import { readdirSync, readFileSync, rmSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { after, before, test } from 'node:test';
import { tables } from '../../app/definition/tables';
import { name, sql } from '../database/sql';
import { openShop } from '../testing/shop';
import { hashPassword } from './passwords';
import { createToken, loadKey, readToken } from './tokens';

let shop: Awaited<ReturnType<typeof openShop>>;
before(async () => {
  shop = await openShop();
});
after(() => shop.close());

const enter = (body: object, address?: string) =>
  shop.send<{ token: string; temporary: boolean }>('POST', `${shop.base}/sessions`, {
    body,
    address,
  });

const logIn = (email: string, password: string, address?: string) =>
  enter({ email, password }, address);

const signUp = (body: Record<string, unknown>, query = {}, address?: string) =>
  shop.send('POST', `${shop.base}/tables/users`, { body, query, address });

test('an account has an address of its own, and a password that is never told', async () => {
  const account = { email: 'Anna@example.com', password: 'secret', full_name: 'Anna' };
  const { body } = await signUp(account);
  // The address comes back as it was typed, though log-in and the check for duplicates ignore its
  // case.
  assert.equal(body.email, account.email);
  assert.ok(!('password' in body));
  const [stored] = await shop.database.query<{ password: string }>(
    sql`select password from ${name(tables.users.tableId)}`,
  );
  assert.ok(stored && !stored.password.includes('secret'));

  assert.deepEqual((await signUp({ ...account, email: 'anna@EXAMPLE.com' })).body, {
    email: 'This email already has an account. Log in with it, or have a new password sent to you.',
  });
  assert.equal((await logIn('anna@example.com', 'secret')).body.temporary, false);
  // A password in the wrong case, an unknown address and an empty password are all answered alike.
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
  // The valid form was only checked: had it made the account, this log-in would succeed.
  assert.equal((await logIn('ben@example.com', 'x')).status, 401);
});

test('a forgotten password is replaced by way of a temporary one', async () => {
  const { id } = await shop.signUp('cara');
  const send = (path: string, body: object, token?: string) =>
    shop.send('POST', `${shop.base}/sessions/${path}`, { body, token });
  // Both addresses get the same answer; only the single mail in the outbox shows that one of them
  // is unknown.
  for (const email of ['cara@example.com', 'nobody@example.com']) {
    assert.equal((await send('forgot_password', { email, appName: 'KORVE' })).status, 200);
  }
  const [mail, ...others] = readdirSync(join(shop.dataDir, 'outbox'));
  assert.deepEqual(others, []);
  const file = join(shop.dataDir, 'outbox', mail ?? '');
  // The mail holds a password that works, so nobody but the file's owner may read it.
  assert.equal(statSync(file).mode & 0o777, 0o600);
  const { to, text } = JSON.parse(readFileSync(file, 'utf8'));
  assert.equal(to, 'cara@example.com');

  // The temporary password is the word after the last colon, at the very end of the text. A mail
  // that ends otherwise gives an empty string, and the log-in below fails.
  const temporary = /: (\w+)$/.exec(text)?.[1] ?? '';
  // Moves the end of every temporary log-in there is, so that the test need not wait for one to
  // run out.
  const expireIn = (time: string) =>
    shop.database.execute(`update temporary_logins set expires_at = now() + interval '${time}'`);
  await expireIn('-1 minute');
  assert.equal((await logIn(to, temporary)).status, 401);
  await expireIn('1 minute');
  const session = await logIn(to, temporary);
  assert.equal(session.body.temporary, true);
  const reset = { id, password: 'new' };
  assert.equal((await send('reset_password', reset)).status, 403);
  const resetWith = async (password: string) =>
    (await send('reset_password', { id, password }, session.body.token)).status;
  // The first answer may get lost, and the next try bring another password.
  assert.deepEqual([await resetWith('new'), await resetWith('newer')], [200, 200]);
  assert.equal((await logIn(to, 'new')).status, 401);
  assert.equal((await logIn(to, 'newer')).body.temporary, false);
  assert.equal((await logIn(to, "cara's secret")).status, 401);
});

test('a session that has ended, or never was, is told so even where guests may read', async () => {
  const { id, token } = await shop.signUp('dan');
  const [header, , signature] = token.split('.');
  const key = loadKey(shop.dataDir);
  // Dora's account stays, so tokens made from her claims cannot be refused for a missing account.
  // The first of them is accepted, which shows that the claims themselves are good.
  const claims = readToken((await shop.signUp('dora')).token, key);
  assert.ok(claims);
  assert.equal((await shop.list(tables.post, {}, createToken(claims, key))).status, 200);
  // The expiry lies centuries ahead, so that only the signature can give this payload away.
  const somebodyElse = Buffer.from(JSON.stringify({ userId: 1, exp: 1e10 })).toString('base64url');
  assert.equal((await shop.list(tables.post, {}, token)).status, 200);
  assert.equal((await shop.remove(tables.users, id, token)).status, 200);
  // The token of a deleted account gets 410, unlike the tokens below, which get 401.
  assert.equal((await shop.list(tables.post, {}, token)).status, 410);
  // Among these are good claims under another key, a changed payload with Dan's signature, the
  // same with none, and text that is no token.
  for (const ended of [
    createToken(claims, key, -1),
    createToken(claims, randomBytes(32)),
    [header, somebodyElse, signature].join('.'),
    [header, somebodyElse, ''].join('.'),
    'nonsense',
  ]) {
    assert.equal((await shop.list(tables.post, {}, ended)).status, 401);
  }
});

/** Asks for a temporary password, and reads the mail that is new. */
async function forget(email: string): Promise<{ to: string; password: string }> {
  const outbox = join(shop.dataDir, 'outbox');
  // With the old mails gone, the first file found below is the new one.
  rmSync(outbox, { recursive: true, force: true });
  await shop.send('POST', `${shop.base}/sessions/forgot_password`, { body: { email } });
  // Without a new mail the name is empty, and reading the folder as a file throws, which fails the
  // test.
  const [file = ''] = readdirSync(outbox);
  const { to, text } = JSON.parse(readFileSync(join(outbox, file), 'utf8'));
  return { to, password: /: (\w+)$/.exec(text)?.[1] ?? '' };
}

const reset = async (token: string) =>
  (
    await shop.send('POST', `${shop.base}/sessions/reset_password`, {
      body: { password: 'new' },
      token,
    })
  ).status;

/**
 * Guests may read posts, but a token that has ended is refused even there, so 200 means that the
 * session still holds.
 */
const holds = async (token: string) => (await shop.list(tables.post, {}, token)).status === 200;

test('a temporary password goes to the stored address, and ends when that changes', async () => {
  const { id, token } = await shop.signUp('emil');
  const { to, password } = await forget('EM\u0130L@example.com');
  assert.equal(to, 'emil@example.com');
  await shop.update(tables.users, id, [[tables.users.email, 'emil@example.org']], token);
  assert.equal((await logIn('emil@example.org', password)).status, 401);
});

test('only the session of a temporary password resets, and that ends the others', async () => {
  const thief = await shop.signUp('fay');
  const { to, password } = await forget('fay@example.com');
  // A second request must not end the first temporary password, which is the one used below.
  await forget(to);
  assert.equal(await reset(thief.token), 403);
  const { token } = (await logIn(to, password)).body;
  assert.equal(await reset(token), 200);
  const later = (await logIn(to, 'new')).body.token;
  // The session from before the reset ends; the one that did the reset and the one opened with the
  // new password go on.
  assert.deepEqual(await Promise.all([thief.token, token, later].map(holds)), [false, true, true]);
});

test('no session of the old password outlives it, however the two fall together', async () => {
  const { id, token } = await shop.signUp('gina');
  // Not awaited yet, so that the log-ins with the old password run while it is being changed.
  const change = shop.update(tables.users, id, [[tables.users.password, 'new']], token);
  const thieves = await Promise.all(
    Array.from({ length: 5 }, (_, n) => logIn('gina@example.com', "gina's secret", `10.0.0.1${n}`)),
  );
  assert.equal((await change).status, 200);
  const tokens = thieves.flatMap(({ status, body }) => (status === 200 ? body.token : []));
  // At least one log-in has to get in with the old password, or the check below would prove
  // nothing.
  assert.ok(tokens.length > 0);
  assert.deepEqual(
    await Promise.all(tokens.map(holds)),
    tokens.map(() => false),
  );
  // The session that made the change is the one that outlives it.
  assert.ok(await holds(token));
});

test('a request that is sent slowly has no more rights than its session has at its end', async () => {
  const { id, token } = await shop.signUp('hugo');
  const thief = (await logIn('hugo@example.com', "hugo's secret")).body.token;
  // The body is sent in two halves, "{" and "}". The password changes between them, so the session
  // is good when the request begins and has ended when it is complete.
  const { readable, writable } = new TransformStream<Uint8Array>();
  const answer = shop.fetch(shop.getPath(tables.post), {
    method: 'POST',
    headers: { Authorization: `Bearer ${thief}`, 'Content-Length': '2' },
    body: readable,
    duplex: 'half',
  } as RequestInit);
  const writer = writable.getWriter();
  await writer.write(new TextEncoder().encode('{'));
  await shop.update(tables.users, id, [[tables.users.password, 'new']], token);
  await writer.write(new TextEncoder().encode('}'));
  await writer.close();
  assert.equal((await answer).status, 401);
});

/**
 * Sends all guesses at once, each with another password: "0", "1" and so on.
 */
const guess = (count: number, who: object, getAddress: (n: number) => string) =>
  Promise.all(
    Array.from({ length: count }, (_, n) => enter({ ...who, password: `${n}` }, getAddress(n))),
  );

/**
 * 429 means that the guess was turned away by the rate limit; any other status counts as a
 * password that was checked.
 */
const countChecked = (answers: { status: number }[]) =>
  answers.filter(({ status }) => status !== 429).length;

test('guesses have to wait, and the owner gets in all the same', async () => {
  const { id, token } = await shop.signUp('ida');
  await shop.update(tables.users, id, [[tables.users.username, 'ida']], token);
  const { to, password } = await forget('ida@example.com');
  for (const who of [{ username: 'ida' }, { email: to }, { username: 'nobody' }]) {
    const checked = countChecked(await guess(30, who, () => '10.0.0.1'));
    // Five guesses from one address put forgotten_at 150 seconds ahead, past the 120 that another
    // one allows, so the sixth waits. The upper bound leaves room for a few that come free, one
    // every 30 seconds, on a slow machine. A name without an account is held to the same numbers.
    assert.ok(checked >= 5 && checked < 10, `${JSON.stringify(who)}: ${checked}`);
  }
  // Even the right password has to wait at the address that the guesses came from.
  assert.equal((await logIn(to, "ida's secret", '10.0.0.1')).status, 429);
  // Six in a row are one more than the burst of five, so a log-in that succeeds has to clear its
  // count.
  for (let time = 0; time < 6; time += 1) {
    assert.equal((await logIn(to, "ida's secret", '10.0.0.2')).status, 200);
  }
  assert.equal((await logIn(to, password, '10.0.0.1')).body.temporary, true);
});

const changePassword = (id: number, password: string, token: string, address: string) =>
  shop.send('PUT', shop.getPath(tables.users, id), { body: { password }, token, address });

test('whoever sends many passwords at once holds up nobody else', async () => {
  const [, { id, token }] = [await shop.signUp('kim'), await shop.signUp('kit')];
  let answered = 0;
  // Three requests that each bring a password to work on: a log-in, a sign-up and a change. The
  // crowd takes them in turn, 20 of each.
  const ways = [
    (n: number) => enter({ email: `crowd${n}@example.com`, password: 'x' }, '10.0.2.1'),
    (n: number) => signUp({ email: `crowd${n}@example.com`, password: 'x' }, {}, '10.0.2.1'),
    (n: number) => changePassword(id, `${n}`, token, '10.0.2.1'),
  ];
  const crowd = Array.from({ length: 60 }, async (_, n) => {
    await ways[n % ways.length]?.(n);
    answered += 1;
  });
  assert.equal((await logIn('kim@example.com', "kim's secret", '10.0.2.2')).status, 200);
  // Kim's log-in was sent after all 60, yet fewer than 20 of them may be answered before it.
  // Served in order of arrival, it would come last.
  assert.ok(answered < 20, `only after ${answered} others`);
  // Waits for the rest, so that their work does not slow down the next test.
  await Promise.all(crowd);
});

test('a password that waits to be stored keeps nobody from the database', async () => {
  await shop.signUp('lea');
  const { to, password } = await forget('lea@example.com');
  const { token } = (await logIn(to, password)).body;
  // Hashes run two at a time, so these thirty keep the reset waiting for its own.
  const hashing = Array.from({ length: 30 }, () => hashPassword('secret'));
  let isReset = false;
  const resetting = reset(token).then(() => (isReset = true));
  // Five reads have to be answered while the reset still waits. They would wait as well if it held
  // on to the database in the meantime.
  for (let n = 0; n < 5; n += 1) await shop.list(tables.post);
  assert.ok(!isReset);
  await Promise.all([resetting, ...hashing]);
});

test('of several sessions that change the password at once, one alone succeeds', async () => {
  const { id, token } = await shop.signUp('mia');
  const thief = (await logIn('mia@example.com', "mia's secret")).body.token;
  // Each session sets its own token as the password, so the two would store different ones.
  const change = async (who: string, address: string) =>
    (await changePassword(id, who, who, address)).status;
  const own = change(token, '10.0.3.1');
  const others = await Promise.all(Array.from({ length: 5 }, () => change(thief, '10.0.3.2')));
  // If the owner's change won, the other session has ended and its five tries all get 401. If the
  // other session won, it lives on, and all five of its changes succeed.
  const expected = (await own) === 200 ? 401 : 200;
  assert.deepEqual([...new Set(others)], [expected]);
});

test('a network of one household counts as one address', async () => {
  // The first four groups name the network. The second entry makes addresses such as
  // 2001:db8::a:b:c:7, where the double colon stands for two groups of zeros, so they too share
  // their first four: 2001:db8:0:0.
  for (const network of ['2001:db8:1:2', '2001:db8:']) {
    const answers = await guess(30, { username: 'neighbour' }, (n) => `${network}:a:b:c:${n}`);
    const checked = countChecked(answers);
    assert.ok(checked >= 5 && checked < 10, `${network}: ${checked}`);
  }
});

test('many addresses do not make many guesses', async () => {
  // Each guess has an address of its own, so the limit for one address stops none of them. What
  // holds them back is the common one, with a burst of 100 and one more every 6 seconds.
  const answers = await guess(200, { username: 'nobody else' }, (n) => `10.0.1.${n}`);
  const checked = countChecked(answers);
  assert.ok(checked >= 50 && checked < 150, String(checked));
});

async function getTime(run: () => Promise<unknown>): Promise<number> {
  const start = performance.now();
  await run();
  return performance.now() - start;
}

test('neither a refusal nor its time tells who has an account, and under which name', async () => {
  const { id, token } = await shop.signUp('jan');
  await shop.update(tables.users, id, [[tables.users.username, 'jan']], token);
  await guess(10, { email: 'jan@example.com' }, () => '10.0.0.3');
  // The guesses by email are used up at this address, but the user name is counted by itself. A
  // 429 here would tell that both belong to one person.
  assert.equal((await enter({ username: 'jan', password: '' }, '10.0.0.3')).status, 401);

  const addresses = ['10.0.0.4', '10.0.0.5', '10.0.0.6'];
  // Several log-ins at once make the time of hashing show more clearly, each from its own address
  // to stay within the limit.
  const ways: ((email: string) => Promise<unknown>)[] = [
    (email) => Promise.all(addresses.map((address) => logIn(email, '', address))),
    (email) => shop.send('POST', `${shop.base}/sessions/forgot_password`, { body: { email } }),
  ];
  for (const ask of ways) {
    const [known, unknown] = [
      await getTime(() => ask('jan@example.com')),
      await getTime(() => ask('no@example.com')),
    ];
    // A stranger's answer may be quicker, but has to take more than a third of the time: at 90 ms
    // for a known address, over 30 ms.
    assert.ok(unknown > known / 3, `${known} ms, but ${unknown} ms for a stranger`);
  }
});
