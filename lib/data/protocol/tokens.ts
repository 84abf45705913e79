import { decode } from 'js-base64';
import type { AppDefinition } from '../../types';

/** What a session token says about its user. */
export interface TokenPayload {
  /** The record of a user of the database. */
  userId?: number | string;
  /** Users of an external user source. */
  id?: string;
  authToken?: string;
}

let tokens: Readonly<Record<string, string>> = {};

/** Keeps the tokens where requests find them. Only the store's session keeper calls this. */
export function holdTokens(held: Readonly<Record<string, string>>): void {
  tokens = held;
}

/**
 * The session token of a datasource, outside the store: components redraw by `getAuthToken`. With an
 * app definition, no id stands for the app's first datasource.
 */
export function unsafeGetToken(
  datasourceId?: string | null,
  app?: Pick<AppDefinition, 'datasources'>,
): string | undefined {
  const id = datasourceId || (app && Object.keys(app.datasources)[0]);
  return id ? tokens[id] : undefined;
}

function readPayload(token: string | undefined): TokenPayload | undefined {
  try {
    const payload: unknown = JSON.parse(decode(token?.split('.')[1] ?? ''));
    return payload && typeof payload === 'object' ? payload : undefined;
  } catch {
    return undefined;
  }
}

let last: { token?: string; payload?: TokenPayload } = {};

/** What a token says, without a check of its signature; nothing for a text that is no token. */
export function getPayload(token: string | undefined): TokenPayload | undefined {
  // Whatever shows something of the user asks at every change of the store.
  if (token !== last.token) last = { token, payload: readPayload(token) };
  return last.payload;
}

/** Tells the user of one session from that of another; nothing for a guest. */
export function getUserId(token: string | undefined): TokenPayload['userId'] {
  const { userId, id } = getPayload(token) ?? {};
  return userId ?? id;
}
