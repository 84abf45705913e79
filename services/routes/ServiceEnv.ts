import type { AppDefinition } from '../../lib/types';
import type { Database } from '../database/connect';
import type { Rights, Session } from '../database/rights';
import type { Schema } from '../database/schema';
import type { ImageSources } from '../images/deliverImage';

/** What all routes share. */
export interface Services {
  app: AppDefinition;
  database: Database;
  schema: Schema;
  rights: Rights;
  /** Signs the session tokens. */
  key: Buffer;
  /** Holds uploads, mails and the cache of drawn pictures. */
  dataDir: string;
  images: ImageSources;
}

export interface ServiceEnv {
  Variables: { session: Session };
}
