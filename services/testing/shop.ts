/*
 * Builds a complete shop inside the test process and hands out functions that talk to it as a
 * client would. Each call to openShop makes its own data folder, database tables and server. The
 * helpers for tables turn handles and field values into a path and a JSON body, and pass through
 * send, which returns the status with the parsed answer. Whoever opens a shop has to close it, or
 * its folder and database stay open.
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { createApp } from '../../app/definition/app';
import { tables } from '../../app/definition/tables';
import type { FieldHandle, TableHandle } from '../../app/definition/tables/defineTable';
import { datasourceId } from '../../app/definition/tables/tableIds';
import type { ScreenDefinition } from '../../lib/types';
import { openFolder } from '../database/connect';
import { createTables } from '../database/createTables';
import { getSchema } from '../database/schema';
import { drawPicture } from '../demo/pictures/drawPicture';
import { rights } from '../rights';
import { createServer } from '../server';
import { watchDisk } from '../watchDisk';
import { openTestDatabase } from './openTestDatabase';

interface Sent {
  token?: string;
  body?: unknown;
  query?: Record<string, string>;
  /** Where it comes from. */
  address?: string;
}

/**
 * Refusals come back like this too, not as exceptions. Their body is then the reason as a string,
 * whatever T says, so a test should look at the status before it relies on the body.
 */
export interface Answer<T = Record<string, unknown>> {
  status: number;
  body: T;
}

export interface Person {
  id: number;
  token: string;
}

/** Field values by the fields that hold them. */
export type Fields = [field: FieldHandle, value: unknown][];

/**
 * An empty shop with all services, and ways to use them as the app does. With `getRoom` it has the
 * built-in database, on a disk with so many bytes left.
 */
export async function openShop(screen?: ScreenDefinition, getRoom?: () => number) {
  // Each shop gets a new folder, so shops open at the same time share no key or uploads.
  const dataDir = mkdtempSync(join(tmpdir(), 'korve-'));
  const disk = watchDisk(dataDir, getRoom);
  const database = getRoom ? await openFolder(dataDir, disk) : await openTestDatabase();
  const app = createApp(screen ? { [screen.id]: screen } : {});
  const schema = getSchema(app);
  await createTables(database, schema);
  // Without payments and a page folder, the server has no routes for these, and such paths get its
  // 404.
  const server = createServer({
    app,
    schema,
    database,
    rights,
    dataDir,
    disk,
    customActions: { add: ({ a, b }) => ({ sum: Number(a) + Number(b) }) },
    drawImage: async (name) => drawPicture(name),
  });

  // No port is opened: Hono runs the handlers directly. The last argument becomes c.env, which
  // gives the request a sender's address. It has no outgoing part, so the server's wait for a
  // socket is skipped.
  const request = async (path: string, init?: RequestInit, address = '127.0.0.1') =>
    server.request(path, init, { incoming: { socket: { remoteAddress: address } } });

  async function send<T = Record<string, unknown>>(
    method: string,
    path: string,
    { token, body, query, address }: Sent = {},
  ): Promise<Answer<T>> {
    // Only undefined means no body; null is sent as JSON.
    const init = {
      method,
      headers: token ? { Authorization: `Bearer ${token}` } : undefined,
      body: body === undefined ? undefined : JSON.stringify(body),
    };
    const answer = await request(`${path}?${new URLSearchParams(query)}`, init, address);
    // The answer must be JSON, or this rejects. For pictures and other files there is fetch, which
    // returns the response unread.
    return { status: answer.status, body: (await answer.json()) as T };
  }

  const base = `/api/databases/${datasourceId}`;
  // Compares with undefined so that an id of 0 still gets into the path.
  const getPath = ({ tableId }: TableHandle, id?: number) =>
    [base, 'tables', tableId, ...(id === undefined ? [] : [id])].join('/');
  // If a field is given twice, the later value wins.
  const toBody = (fields: Fields) =>
    Object.fromEntries(fields.map(([{ fieldId }, value]) => [fieldId, value]));

  return {
    dataDir,
    database,
    base,
    fetch: request,
    /** Serves what a server hands over. */
    handle: server.fetch,
    send,
    getPath,
    list: (table: TableHandle, query: Record<string, string> = {}, token?: string) =>
      send<Record<string, unknown>[]>('GET', getPath(table), { query, token }),
    read: (table: TableHandle, id: number, query: Record<string, string> = {}, token?: string) =>
      send('GET', getPath(table, id), { query, token }),
    create: (table: TableHandle, fields: Fields, token?: string) =>
      send<{ id: number }>('POST', getPath(table), { body: toBody(fields), token }),
    update: (table: TableHandle, id: number, fields: Fields, token?: string) =>
      send('PUT', getPath(table, id), { body: toBody(fields), token }),
    remove: (table: TableHandle, id: number, token?: string) =>
      send('DELETE', getPath(table, id), { token }),
    link: (field: FieldHandle, id: number, relatedId: number, token?: string) =>
      send('POST', `${base}/tables/${field.tableId}/${id}/${field.fieldId}`, {
        body: { id: relatedId },
        token,
      }),
    unlink: (field: FieldHandle, id: number, relatedId: number, token?: string) =>
      send('DELETE', `${base}/tables/${field.tableId}/${id}/${field.fieldId}/any/${relatedId}`, {
        token,
      }),
    // The account has to exist before the session is asked for, with the same email and password.
    // Both follow from the name, so a name serves once per shop.
    async signUp(name: string): Promise<Person> {
      const account = { email: `${name}@example.com`, password: `${name}'s secret` };
      const user = await send<{ id: number }>('POST', `${base}/tables/users`, {
        body: { ...account, full_name: name },
      });
      const session = await send<{ token: string }>('POST', `${base}/sessions`, { body: account });
      return { id: user.body.id, token: session.body.token };
    },
    /** Gives somebody what no request can. */
    async makeModerator({ id }: Person): Promise<void> {
      // The handle of a field knows its table as well, so both names in the statement come from
      // it.
      const { tableId, fieldId } = tables.users.isAdmin;
      await database.execute(`update "${tableId}" set "${fieldId}" = true where id = ${id}`);
    },
    // The database goes first: with getRoom it lives in this folder, which must not vanish while
    // it is open.
    async close(): Promise<void> {
      await database.close();
      rmSync(dataDir, { recursive: true });
    },
  };
}
