/*
 * Serves the records of the tables: listing, reading, creating, changing and deleting them, and
 * linking them to each other. Table names and ids from the path are resolved first, and what
 * cannot be resolved is answered as gone. Reads use the database directly, while writes pass
 * through one shared lane and run in a transaction. The values of a new or changed record are
 * prepared before that transaction is opened, so a refused one takes no place in the lane.
 */
import { rm } from 'node:fs/promises';
import { join } from 'node:path';
import { Hono, type Context as Request } from 'hono';
import { createLane } from '../createLane';
import { getRequestedAggregates, readAggregates } from '../database/aggregates';
import { createOnce } from '../database/createOnce';
import { linkRecords, unlinkRecords, type Link } from '../database/links';
import { getIncludes, getLimit, getListConditions, getPage, split } from '../database/listQuery';
import { readRecords } from '../database/readRecords';
import { getPublicSchema, getSeenConditions, type Context } from '../database/rights';
import { sql } from '../database/sql';
import { parseId } from '../database/values';
import { createRecord, deleteRecord, prepareWrite, updateRecord } from '../database/writeRecords';
import { Refusal } from '../refusal';
import { getNetwork } from './getNetwork';
import { readBody } from './readBody';
import type { ServiceEnv, Services } from './ServiceEnv';
import { takeTurns } from './takeTurns';

const gone = () => new Refusal('gone', 'This is no longer there');

/**
 * So many writes run at once: half of a server's connections. A write that waits for another one keeps
 * its connection meanwhile, and the other half is left to those who read.
 */
const WRITERS = 5;

/** The records of the tables, and the links between them. */
export function createRecordRoutes(services: Services) {
  const { app, database, schema, rights, dataDir, images, spool } = services;
  // Made once, when the routes are built. Conditions and pages of a list are worked out against
  // this schema, while includes and the records themselves use the full one.
  const listed = getPublicSchema(schema, rights);

  // These queries run outside any transaction. A write replaces them with its own, so a step that
  // must be undone with the rest has to use the context handed to it instead of calling this
  // again.
  const getContext = (c: Request<ServiceEnv>): Context => ({
    queries: database,
    schema,
    rights,
    session: c.get('session'),
  });

  // The content type is set by hand because c.body, unlike c.json, does not add it.
  const sendRecords = async (c: Request<ServiceEnv>, records: object): Promise<Response> =>
    c.body(await spool.send(JSON.stringify(records)), 200, { 'Content-Type': 'application/json' });

  // All writes of these routes share this lane, whatever their table. Each is entered under its
  // member, or under the network of a guest.
  const inTurn = createLane(WRITERS);

  /** Runs a write that is kept whole or not at all. */
  const write = <T>(c: Request<ServiceEnv>, run: (context: Context) => Promise<T>): Promise<T> =>
    inTurn(
      () => database.transaction((queries) => run({ ...getContext(c), queries })),
      c.get('session')?.userId ?? getNetwork(c),
    );

  // Signing up creates a record in "users", whatever the id of that table is.
  function getTable(c: Request<ServiceEnv>): string {
    const table = c.req.param('table') ?? '';
    const tableId = table === 'users' ? schema.usersTable : table;
    if (!schema.tables.has(tableId)) throw new Refusal('gone', 'There is no such table');
    return tableId;
  }

  function getRecordId(c: Request<ServiceEnv>): number {
    const id = parseId(c.req.param('id'));
    if (id === undefined) throw gone();
    return id;
  }

  const getLink = (c: Request<ServiceEnv>, relatedId: unknown): Link => {
    const id = parseId(relatedId);
    if (id === undefined) throw gone();
    const fieldId = c.req.param('field') ?? '';
    return { tableId: getTable(c), id: getRecordId(c), fieldId, relatedIds: [id] };
  };

  // A password takes long to store.
  const storeInTurn = takeTurns();

  return new Hono<ServiceEnv>()
    .get('/:table', async (c) => {
      const [tableId, query, context] = [getTable(c), c.req.query(), getContext(c)];
      const conditions = getListConditions({ ...context, schema: listed }, tableId, query);
      const page = getPage({ ...context, schema: listed }, tableId, query);
      // A request for aggregates is answered with computed values instead of records. They are
      // bound to the page only if the query has a limit; otherwise the empty fragment adds no
      // bound.
      const requested = getRequestedAggregates(app, query.componentId, split(query.bindingIds));
      if (requested) {
        const limited = query.limit ? page : sql``;
        return c.json(await readAggregates(tableId, requested, conditions, limited, context));
      }
      const options = {
        page,
        includes: getIncludes(schema, tableId, query),
        counts: split(query.counts),
        occurrence: { rows: getLimit(query), isRepeated: false },
      };
      return sendRecords(c, await readRecords(tableId, conditions, context, options));
    })
    .get('/:table/:id', async (c) => {
      const [tableId, context] = [getTable(c), getContext(c)];
      // A record that fails the seen conditions is not found, and so gets the same answer as one
      // that does not exist.
      const conditions = [
        sql`record.id = ${getRecordId(c)}`,
        ...getSeenConditions(tableId, context),
      ];
      const includes = getIncludes(schema, tableId, c.req.query());
      const [record] = await readRecords(tableId, conditions, context, { includes });
      if (!record) throw gone();
      return sendRecords(c, record);
    })
    .on(['POST', 'PUT'], ['/:table', '/:table/:id'], async (c, next) => {
      // This has to be registered before the handlers that create and update, since Hono runs
      // matching handlers in that order. The body may be read here and again later because Hono
      // keeps its text. Only a write to the users' table with a password waits for its turn.
      const hasPassword = getTable(c) === schema.usersTable && 'password' in (await readBody(c));
      return hasPassword ? storeInTurn(c, next) : next();
    })
    .post('/:table', async (c) => {
      const [tableId, body] = [getTable(c), await readBody(c)];
      const check = () => prepareWrite(tableId, undefined, body, getContext(c));
      if (c.req.query('validateMode')) {
        await check();
        return c.json({});
      }
      const key = c.req.header('Idempotency-Key');
      // The note is written with the queries of the transaction, so that it and the record are
      // kept or undone together. Written separately, it could outlive a record that was rolled
      // back.
      const record = await createOnce(tableId, key, getContext(c), async (note) => {
        const values = await check();
        return write(c, async (context) => {
          const created = await createRecord(tableId, values, context);
          await note?.(created, context.queries);
          return created;
        });
      });
      return c.json(record);
    })
    .put('/:table/:id', async (c) => {
      const [tableId, id] = [getTable(c), getRecordId(c)];
      const values = await prepareWrite(tableId, id, await readBody(c), getContext(c));
      if (c.req.query('validateMode')) return c.json({});
      return c.json(await write(c, (context) => updateRecord(tableId, id, values, context)));
    })
    .delete('/:table/:id', async (c) => {
      // Files are removed after the write has finished, because a failed transaction would restore
      // the record but not its files. A file that is already absent does not stop the loop, thanks
      // to force.
      const files = await write(c, (context) => deleteRecord(getTable(c), getRecordId(c), context));
      for (const file of files) {
        await rm(join(dataDir, 'uploads', file), { force: true });
        await images.cache.remove(file);
      }
      return c.json({});
    })
    .post('/:table/:id/:field', async (c) => {
      const { id } = await readBody(c);
      await write(c, (context) => linkRecords(getLink(c, id), context));
      return c.json({});
    })
    .delete('/:table/:id/:field/:relatedTable/:relatedId', async (c) => {
      // Resolved before the write begins, so a malformed id takes neither a place in the lane nor
      // a connection.
      const link = getLink(c, c.req.param('relatedId'));
      await write(c, (context) => unlinkRecords(link, context));
      return c.json({});
    });
}
