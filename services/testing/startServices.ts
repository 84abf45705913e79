import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { createServer } from 'node:net';
import { demoAccounts } from '../demo/people';

export async function getFreePort(): Promise<number> {
  const server = createServer().listen(0);
  await once(server, 'listening');
  const address = server.address();
  server.close();
  return typeof address === 'object' && address ? address.port : 0;
}

interface Place {
  /** A free one, unless it is given. */
  port?: number;
  /** The folder of an app definition that stands in for the app's own. */
  definition?: string;
  /** A database server in place of the built-in one. That of the developer's own shop is never used. */
  databaseURL?: string;
}

/** Starts the services as `npm start` does. Fails with what they print if they end. */
export async function startServices(dataDir: string, place: Place = {}) {
  const { port = await getFreePort(), definition = 'app', databaseURL = '' } = place;
  const service = spawn(process.execPath, ['--import', 'tsx', 'services/start.ts'], {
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
