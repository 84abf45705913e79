import type { HttpBindings } from '@hono/node-server';
import type { AppDefinition } from '../../lib/types';
import type { Database } from '../database/connect';
import type { Rights, Session } from '../database/rights';
import type { Schema } from '../database/schema';
import type { Spool } from '../createSpool';
import type { ImageSources } from '../images/deliverImage';
import type { Disk } from '../watchDisk';
import type { createReceiver } from './receiveBody';

/** Does what an app's own action asks, and gives what later actions may read. */
export type CustomAction = (inputs: Record<string, unknown>, session: Session) => unknown;

/** What all routes share. */
export interface Services {
  app: AppDefinition;
  database: Database;
  schema: Schema;
  rights: Rights;
  /** Signs the session tokens. */
  key: Buffer;
  /** Has the bodies of one kind come in. */
  receive: ReturnType<typeof createReceiver>;
  /** Has large answers wait for slow phones. */
  spool: Spool;
  /** Holds uploads, mails and the cache of drawn pictures. */
  dataDir: string;
  /** The disk of that folder. */
  disk: Disk;
  images: ImageSources;
  customActions: ReadonlyMap<string, CustomAction>;
}

export interface ServiceEnv {
  Bindings: Partial<HttpBindings>;
  Variables: { session: Session };
}
