/*
 * Starts the services as a process of their own, kills them in the middle of writing and starts
 * them again on the same folder. What was answered before the kill must still be there afterwards:
 * records, the session, the demo account, and the answer kept under an idempotency key.
 */
import assert from 'node:assert/strict';
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { after, test } from 'node:test';
import { post } from '../app/definition/tables/social';
import { datasourceId } from '../app/definition/tables/tableIds';
import { startServices } from './testing/startServices';

const dataDir = mkdtempSync(join(tmpdir(), 'korve-'));
after(() => rmSync(dataDir, { recursive: true }));

async function send<T>(
  address: string,
  method: string,
  path: string,
  token?: string,
  body?: object,
  headers = {},
) {
  // The extra headers go out only together with a token.
  const answer = await fetch(`${address}/api/databases/${datasourceId}${path}`, {
    method,
    headers: token ? { ...headers, Authorization: `Bearer ${token}` } : {},
    body: JSON.stringify(body),
  });
  assert.equal(answer.status, 200);
  return (await answer.json()) as T;
}

test('a killed process loses no write that it has answered, and repeats none', async () => {
  const first = await startServices(dataDir);
  const records = `/tables/${post.tableId}`;
  const logIn = ['POST', '/sessions', undefined, first.account] as const;
  const session = await send<{ token: string }>(first.address, ...logIn);

  const key = { 'Idempotency-Key': 'once' };
  const createOnce = (address: string) => send(address, 'POST', records, session.token, {}, key);
  const created = await createOnce(first.address);

  const answered: number[] = [];
  // Each writer goes on until the kill makes its request fail. An id is noted only once its answer
  // has arrived, so writes cut off halfway are not expected later.
  const write = async (): Promise<void> => {
    const body = { [post.caption.fieldId]: 'Still here' };
    const { id } = await send<{ id: number }>(first.address, 'POST', records, session.token, body);
    answered.push(id);
    return write();
  };
  // allSettled takes in the ten failures that the kill causes; Promise.all would reject and end
  // the test.
  const writing = Promise.allSettled(Array.from({ length: 10 }, write));
  while (answered.length < 200) await new Promise((resolve) => setTimeout(resolve, 1));
  first.service.kill('SIGKILL');
  await writing;

  const second = await startServices(dataDir);
  assert.deepEqual(second.account, first.account);
  for (const id of answered) await send(second.address, 'GET', `${records}/${id}`, session.token);
  // The same key brings back the first answer, with the same id, instead of a second record.
  assert.deepEqual(await createOnce(second.address), created);

  // Needs the second process still running, as it is what holds the folder.
  await assert.rejects(startServices(dataDir), /is in use by another process/);
  second.service.kill('SIGKILL');
});
