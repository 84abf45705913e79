import { once } from 'node:events';
import { join } from 'node:path';
import { Hono } from 'hono';
import { cors } from 'hono/cors';
import type { AppDefinition } from '../lib/types';
import { getSession } from './accounts/sessions';
import { loadKey } from './accounts/tokens';
import { createLane } from './createLane';
import { createSpool } from './createSpool';
import type { Database } from './database/connect';
import type { Rights } from './database/rights';
import type { Schema } from './database/schema';
import type { ImageSources } from './images/deliverImage';
import { createPictureCache } from './images/pictureCache';
import { noRoom, Refusal } from './refusal';
import { createFileRoutes, createImageRoutes, createUploadRoute } from './routes/fileRoutes';
import { getNetwork } from './routes/getNetwork';
import { createPageRoutes } from './routes/pageRoutes';
import {
  createAnalyticsRoutes,
  createNotificationRoutes,
  createPlatformRoutes,
} from './routes/platformRoutes';
import { createRecordRoutes } from './routes/recordRoutes';
import type { CustomAction, ServiceEnv, Services } from './routes/ServiceEnv';
import { createReceiver } from './routes/receiveBody';
import { createSessionRoutes } from './routes/sessionRoutes';
import type { Disk } from './watchDisk';

interface ServerOptions {
  app: AppDefinition;
  /** Of the tables, which the database must hold. */
  schema: Schema;
  database: Database;
  rights: Rights;
  /** Keeps the session key, uploads, mails and drawn pictures. */
  dataDir: string;
  /** The disk of that folder. */
  disk: Disk;
  /** Holds the app's own pictures. */
  imagesDir?: string;
  /** Draws pictures that are stored nowhere, by their names. */
  drawImage?: ImageSources['draw'];
  /** Holds the app as built for browsers. */
  pageDir?: string;
  payments?: Hono;
  /** By their ids. */
  customActions?: Record<string, CustomAction>;
}

/** What the database's complaints, by their codes, mean for whoever has sent the request. */
const complaints: [code: RegExp, refusal: Refusal][] = [
  // Two people have asked for the same name at the same moment.
  [/^23505$/, new Refusal('invalid', 'This is taken')],
  // Somebody has just deleted what the record leads to.
  [/^23503$/, new Refusal('gone', 'This is no longer there')],
  // A value that no column can hold.
  [/^22/, new Refusal('invalid', 'The request cannot be read')],
  // A statement that has taken too long.
  [/^57014$/, new Refusal('invalid', 'This takes too long. Please ask for less at once.')],
  // The disk is full, or nearly so.
  [/^(25006|53100|ENOSPC)$/, noRoom()],
  // A name that no index can hold.
  [/^54/, new Refusal('invalid', 'That is too long')],
];

function getRefusal(error: Error): Refusal | undefined {
  if (error instanceof Refusal) return error;
  const code = 'code' in error ? String(error.code) : '';
  return complaints.find(([pattern]) => pattern.test(code))?.[1];
}

const UPLOADS = '/api/uploads';

/** JSON of many small values takes thirty times its size once it is read. */
const RECORD = { largest: 1024 * 1024, growth: 30 };

/** The platform's network services in one: database, files, pictures, notifications, analytics. */
export function createServer(options: ServerOptions): Hono<ServiceEnv> {
  const { app, schema, database, rights, dataDir, disk, imagesDir, pageDir } = options;
  const key = loadKey(dataDir);
  const spool = createSpool(dataDir, disk);
  const services: Services = {
    app,
    database,
    schema,
    rights,
    key,
    receive: createReceiver(key, spool),
    spool,
    dataDir,
    disk,
    customActions: new Map(Object.entries(options.customActions ?? {})),
    images: {
      folders: [join(dataDir, 'uploads'), ...(imagesDir ? [imagesDir] : [])],
      cache: createPictureCache(join(dataDir, 'pictures'), disk),
      draw: options.drawImage ?? (async () => undefined),
    },
  };

  const server = new Hono<ServiceEnv>();
  server.use(cors(), async (c, next) => {
    // A request that has come before the answer to the last one (pipelining) waits for its turn. It opens
    // nothing until then: if the connection closes, nobody would tell it.
    if (c.env.outgoing?.socket === null) await once(c.env.outgoing, 'socket');
    return c.env.outgoing?.socket?.destroyed ? c.body(null) : next();
  });
  // Bodies come before their sessions are looked up: one may end while a body is on its way. Only
  // files wait until it is known who sends them.
  const receiveRecord = services.receive(RECORD);
  server.use((c, next) => (c.req.path === UPLOADS ? next() : receiveRecord(c, next)));
  server.use('/api/*', async (c, next) => {
    const context = { queries: database, schema, key };
    c.set('session', await getSession(c.req.header('Authorization'), rights, context));
    await next();
  });
  server.use(async (c, next) => {
    await next();
    c.header('X-Content-Type-Options', 'nosniff');
  });

  const databasePath = `/api/databases/${schema.datasourceId}`;
  // Whoever asks for many large lists at once waits for them, and nobody else does.
  const readInTurn = createLane(database.readers);
  server.get(`${databasePath}/*`, (c, next) =>
    readInTurn(next, c.get('session')?.userId ?? getNetwork(c)),
  );
  server.route(`${databasePath}/tables`, createRecordRoutes(services));
  server.route(`${databasePath}/sessions`, createSessionRoutes(services));
  server.route(UPLOADS, createUploadRoute(services));
  server.route('/api', createPlatformRoutes(services));
  server.route('/notifications', createNotificationRoutes(services));
  server.route('/analytics', createAnalyticsRoutes());
  server.route('/uploads', createFileRoutes(services));
  server.route('/images', createImageRoutes(services));
  if (options.payments) server.route('/payments', options.payments);
  if (pageDir) server.route('/', createPageRoutes(pageDir));

  server.notFound((c) => c.json('There is nothing here', 404));
  server.onError((error, c) => {
    const refusal = getRefusal(error);
    if (refusal) return c.json(refusal.reason, refusal.status);
    console.error(error);
    return c.json('Something went wrong. Please try again.', 500);
  });
  return server;
}
