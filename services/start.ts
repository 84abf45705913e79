import { randomBytes } from 'node:crypto';
import { existsSync, mkdirSync } from 'node:fs';
import type { Server } from 'node:http';
import type { Socket } from 'node:net';
import { join, resolve } from 'node:path';
import { serve } from '@hono/node-server';
import type { AppDefinition } from '../lib/types';
import { keepSecret } from './accounts/keepSecret';
import { openFolder, openServer, type Database } from './database/connect';
import { createTables } from './database/createTables';
import { getSchema, type Schema } from './database/schema';
import { name, sql } from './database/sql';
import { demoAccounts } from './demo/people';
import { getPageDir } from './getPageDir';
import { createPayments } from './payments/createPayments';
import { rights } from './rights';
import type { CustomAction } from './routes/ServiceEnv';
import { createServer } from './server';
import { watchDisk } from './watchDisk';

const { PORT = '8080', DATA_DIR = '.data', APP_DEFINITION = 'app', DATABASE_URL } = process.env;

const MINUTE = 60_000;

// Libraries in native code ask for a report when they are loaded. With the network in it, the process
// would stand still while it looks up the name of each open connection.
if (process.report) Object.assign(process.report, { excludeNetwork: true });

/** The password of the demo accounts: made at the first start, and kept in the data folder. */
const loadDemoPassword = (dataDir: string): string =>
  keepSecret(join(dataDir, 'demo-password.txt'), () =>
    Buffer.from(randomBytes(6).toString('base64url')),
  ).toString();

/** Fills the database unless somebody has an account in it. */
async function prepareDemo(database: Database, schema: Schema, password: string): Promise<void> {
  const users = await database.query(sql`select from ${name(schema.usersTable)} limit 1`);
  if (users.length > 0) return;
  console.log('Making the demo shop, once ...');
  const { addDemo } = await import('./demo/addDemo');
  await addDemo(database, schema, password);
}

async function start(): Promise<void> {
  const { app, customActions } = (await import(resolve(APP_DEFINITION, 'index.ts'))) as {
    app: AppDefinition;
    customActions?: Record<string, CustomAction>;
  };
  const pageDir = getPageDir(APP_DEFINITION);
  const dataDir = resolve(DATA_DIR);
  // Orders, addresses and mails with passwords are nobody else's on this computer.
  mkdirSync(dataDir, { recursive: true, mode: 0o700 });
  const disk = watchDisk(dataDir);
  if (!disk.hasRoom()) throw new Error('Make room there, or set DATA_DIR to another disk.');
  const database = DATABASE_URL ? openServer(DATABASE_URL) : await openFolder(dataDir, disk);
  const schema = getSchema(app);
  await createTables(database, schema);
  const password = loadDemoPassword(dataDir);
  await prepareDemo(database, schema, password);

  const payments = createPayments(app.id, join(dataDir, 'outbox'));
  const { fetch } = createServer({
    app,
    schema,
    database,
    rights,
    customActions,
    payments: payments.routes,
    dataDir,
    disk,
    imagesDir: resolve('app/images'),
    // What draws is loaded with the first picture: the start must not wait for it.
    drawImage: async (name) => (await import('./demo/pictures/drawPicture')).drawPicture(name),
    pageDir: existsSync(pageDir) ? pageDir : undefined,
  });
  // The largest file takes a slow phone most of an hour.
  const serverOptions = { requestTimeout: 60 * MINUTE };
  const server = serve({ fetch, port: Number(PORT), serverOptions }, () => {
    console.log(`KORVE runs at http://localhost:${PORT}`);
    const { shopper, friend, moderator } = demoAccounts;
    console.log(`Demo account: ${shopper}, her friend: ${friend}, moderator: ${moderator}`);
    console.log(`Password of all three: ${password}`);
  });
  // Connections on which nothing moves for so long are lost, or held by somebody who means harm.
  (server as Server).setTimeout(5 * MINUTE);
  // Whoever sends more on one connection, without waiting for answers, means harm as well.
  (server as Server).maxRequestsPerSocket = 1000;
  server.on('dropRequest', (_request, socket: Socket) => socket.destroy());
  payments.attach(server as Server);

  async function stop(exitCode: number): Promise<void> {
    server.close();
    await database.close();
    process.exit(exitCode);
  }
  for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP']) process.on(signal, () => void stop(0));
  server.on('error', ({ message }) => {
    console.error(`${message}. Set PORT to another number.`);
    void stop(1);
  });
}

start().catch((error: unknown) => {
  console.error(error instanceof Error ? error.message : error);
  process.exit(1);
});
