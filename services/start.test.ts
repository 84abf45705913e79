import assert from 'node:assert/strict';
import { spawn, type ChildProcess } from 'node:child_process';
import { once } from 'node:events';
import { mkdtempSync, rmSync } from 'node:fs';
import { createServer } from 'node:net';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { after, test } from 'node:test';
import { post } from '../app/definition/tables/social';
import { datasourceId } from '../app/definition/tables/tableIds';

const dataDir = mkdtempSync(join(tmpdir(), 'korve-'));
const started: ChildProcess[] = [];
after(() => {
  for (const process of started) process.kill('SIGKILL');
  rmSync(dataDir, { recursive: true });
});

async function getFreePort(): Promise<number> {
  const server = createServer().listen(0);
  await once(server, 'listening');
  const address = server.address();
  server.close();
  return typeof address === 'object' && address ? address.port : 0;
}

/** Starts the services as `npm start` does, and gives what they print. */
function run(port: number) {
  const service = spawn(process.execPath, ['--import', 'tsx', 'services/start.ts'], {
    env: { ...process.env, PORT: String(port), DATA_DIR: dataDir },
  });
  started.push(service);
  let output = '';
  for (const stream of [service.stdout, service.stderr]) {
    stream.on('data', (data: Buffer) => (output += data.toString()));
  }
  return { service, getOutput: () => output };
}

async function start(port: number) {
  const { service, getOutput } = run(port);
  while (!getOutput().includes('Password')) {
    if (service.exitCode !== null) throw new Error(getOutput());
    await new Promise((resolve) => setTimeout(resolve, 50));
  }
  const [, email] = /Demo account: (\S+),/.exec(getOutput()) ?? [];
  const [, password] = /Password of both: (\S+)/.exec(getOutput()) ?? [];
  return { service, account: { email, password } };
}

test('a killed process loses no write that it has answered', async () => {
  const port = await getFreePort();
  const base = `http://localhost:${port}/api/databases/${datasourceId}`;
  const send = async <T>(method: string, path: string, body?: object, token?: string) => {
    const headers = { Authorization: `Bearer ${token}` };
    const answer = await fetch(base + path, { method, headers, body: JSON.stringify(body) });
    assert.equal(answer.status, 200);
    return (await answer.json()) as T;
  };

  const first = await start(port);
  const { token } = await send<{ token: string }>('POST', '/sessions', first.account);
  const answered: number[] = [];
  const write = async (): Promise<void> => {
    const body = { [post.caption.fieldId]: 'Still here' };
    const { id } = await send<{ id: number }>('POST', `/tables/${post.tableId}`, body, token);
    answered.push(id);
    return write();
  };
  const writing = Promise.allSettled(Array.from({ length: 10 }, write));
  while (answered.length < 200) await new Promise((resolve) => setTimeout(resolve, 1));
  first.service.kill('SIGKILL');
  await writing;

  const second = await start(port);
  assert.deepEqual(second.account, first.account);
  for (const id of answered) await send('GET', `/tables/${post.tableId}/${id}`, undefined, token);

  const third = run(await getFreePort());
  await once(third.service, 'exit');
  assert.match(third.getOutput(), /is in use by process/);
});
