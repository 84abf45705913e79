import { existsSync, mkdirSync, renameSync, rmSync } from 'node:fs';
import { join } from 'node:path';
import { setImmediate as nextTurn } from 'node:timers/promises';
import { PGlite, types as pgliteTypes } from '@electric-sql/pglite';
import { pg_trgm } from '@electric-sql/pglite/contrib/pg_trgm';
import { query as write } from '@electric-sql/pglite/template';
import { Pool, types as pgTypes } from 'pg';
import type { Disk } from '../watchDisk';
import { keepUp } from './keepUp';
import { lockFolder } from './lockFolder';
import type { Sql } from './sql';

export interface Queries {
  query<Row = Record<string, unknown>>(statement: Sql): Promise<Row[]>;
}

export interface Database extends Queries {
  /** So many lists are best read at once. */
  readers: number;
  /** Runs several statements that take no values. */
  execute(script: string): Promise<void>;
  /** Keeps all that was written when `run` ends well, and nothing otherwise. */
  transaction<T>(run: (queries: Queries) => Promise<T>): Promise<T>;
  close(): Promise<void>;
}

/** What both drivers hand to a statement: the text and its values. */
type Send = (text: string, values: unknown[]) => Promise<{ rows: unknown[] }>;

const createQueries = (send: Send): Queries => ({
  async query<Row>(statement: Sql) {
    const { query, params } = write`${statement}`;
    return (await send(query, params)).rows as Row[];
  },
});

/**
 * Instants as ISO texts, days as they are: records are sent as JSON. Both databases write instants in
 * UTC, as "0013-05-01 00:00:00+00", whose first years JavaScript reads only in its own form.
 */
const parsers: Record<number, (text: string) => string> = {
  [pgliteTypes.TIMESTAMPTZ]: (text) => new Date(`${text.replace(' ', 'T')}:00`).toISOString(),
  [pgliteTypes.DATE]: (text) => text,
};

/** The files of a database. A first start that is broken off must not leave half of them. */
async function prepareFiles(folder: string): Promise<string> {
  const [files, draft] = [join(folder, 'database'), join(folder, 'database.new')];
  if (!existsSync(files)) {
    rmSync(draft, { recursive: true, force: true });
    await (await PGlite.create(draft)).close();
    renameSync(draft, files);
  }
  return files;
}

/**
 * A database inside this process, kept in a folder; without one it lives in memory. What it has
 * answered outlives the process, but not a power cut: it never waits for the disk. While that
 * is nearly full, it is only read.
 */
export async function openFolder(folder?: string, disk?: Disk): Promise<Database> {
  if (folder) mkdirSync(folder, { recursive: true });
  const unlock = folder ? lockFolder(folder) : () => undefined;
  const database = await PGlite.create({
    dataDir: folder && (await prepareFiles(folder)),
    extensions: { pg_trgm },
    parsers,
    // It would keep eight times as much of its log, to write over it again.
    startParams: [...PGlite.defaultStartParams, '-c', 'max_wal_size=128MB'],
  });
  const endUpkeep = keepUp(database, disk);
  // Statements keep the process busy: between them it must get to accept connections and send files.
  const inTurns = (target: Pick<PGlite, 'query'>) =>
    createQueries((text, values) => nextTurn().then(() => target.query(text, values)));
  return {
    readers: 1,
    ...inTurns(database),
    async execute(script) {
      await database.exec(script);
    },
    transaction: (run) => database.transaction((transaction) => run(inTurns(transaction))),
    async close() {
      endUpkeep();
      await database.close();
      unlock();
    },
  };
}

/** A database server. Only scripts and transactions may take longer than anybody waits for a list. */
export function openServer(connectionString: string): Database {
  const pool = new Pool({
    connectionString,
    statement_timeout: 5000,
    options: '-c timezone=UTC',
    types: { getTypeParser: (id, format) => parsers[id] ?? pgTypes.getTypeParser(id, format) },
  });
  // A connection that breaks fails its statement and is replaced: it must not end the process.
  const ignore = () => undefined;
  pool.on('error', ignore).on('connect', (client) => client.on('error', ignore));
  return {
    readers: 8,
    ...createQueries((text, values) => pool.query(text, values)),
    async execute(script) {
      const client = await pool.connect();
      try {
        await client.query('set statement_timeout = 0');
        await client.query(script);
      } finally {
        // The next one to use this connection gets a fresh one.
        client.release(true);
      }
    },
    async transaction(run) {
      const client = await pool.connect();
      try {
        await client.query('begin; set local statement_timeout = 0');
        const result = await run(createQueries((text, values) => client.query(text, values)));
        await client.query('commit');
        return result;
      } catch (error) {
        await client.query('rollback').catch(ignore);
        throw error;
      } finally {
        client.release();
      }
    },
    close: () => pool.end(),
  };
}
