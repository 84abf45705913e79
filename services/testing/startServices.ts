import { spawn } from 'node:child_process';
import { randomInt } from 'node:crypto';
import { once } from 'node:events';
import { createServer } from 'node:net';
import { demoAccounts } from '../demo/people';

/** A free port below those of outgoing connections: one of these could take it before the service does. */
export async function getFreePort(): Promise<number> {
  const port = randomInt(10_000, 32_000);
  const server = createServer().listen(port);
  const isFree = await once(server, 'listening').then(
    () => true,
    () => false,
  );
  server.close();
  return isFree ? port : getFreePort();
}

interface Place {
  /** A free one, unless it is given. */
  port?: number;
  /** The folder of an app definition that stands in for the app's own. */
  definition?: string;
  /** A database server in place of the built-in one. That of the developer's own shop is never used. */
  databaseURL?: string;
}

/** The runner ends a test file that hangs: no service may outlive it. */
const running = new AbortController();
process.once('SIGTERM', () => {
  running.abort();
  process.exit(1);
});

/** Starts the services as `npm start` does. Fails with what they print if they end. */
export async function startServices(dataDir: string, place: Place = {}) {
  const { port = await getFreePort(), definition = 'app', databaseURL = '' } = place;
  const service = spawn(process.execPath, ['--import', 'tsx', 'services/start.ts'], {
    signal: running.signal,
    env: {
      ...process.env,
      PORT: String(port),
      DATA_DIR: dataDir,
      APP_DEFINITION: definition,
      DATABASE_URL: databaseURL,
    },
  });
  let output = '';
  for (const stream of [service.stdout, service.stderr]) {
    stream.on('data', (data: Buffer) => (output += data.toString()));
  }
  while (!output.includes('Password')) {
    if (service.exitCode !== null) throw new Error(output);
    await new Promise((resolve) => setTimeout(resolve, 50));
  }
  const [, password] = /Password of all three: (\S+)/.exec(output) ?? [];
  if (!password) throw new Error(output);
  const { shopper, friend, moderator } = demoAccounts;
  const accounts = {
    account: { email: shopper, password },
    friend: { email: friend, password },
    moderator: { email: moderator, password },
  };
  return { service, port, address: `http://localhost:${port}`, ...accounts };
}
