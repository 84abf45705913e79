import AsyncStorage from '@react-native-async-storage/async-storage';
import type { Store } from 'redux';
import { watchTabs } from './otherTabs';
import { secureStorage } from './secureStorage';
import { holdTokens } from './tokens';

type Tokens = Record<string, string>;

/** Under this and the datasource id a session token is kept on the device. */
const TOKEN_KEY = 'SESSION_TOKEN-';

const STORED_TOKEN = new RegExp(`^${TOKEN_KEY}(\\w+)$`);

/** Finds the sessions of the last run. When the storage fails, those read until then count. */
export async function readTokens(): Promise<Tokens> {
  const tokens: Tokens = {};
  const read = async (key: string, get: (key: string) => Promise<string | null>) => {
    const [, id] = STORED_TOKEN.exec(key) ?? [];
    const token = id && !tokens[id] && (await get(key));
    if (!token) return false;
    tokens[id] = token;
    return true;
  };
  try {
    for (const key of await secureStorage.getKeys()) await read(key, secureStorage.get);
    // Earlier versions of the app kept their sessions in the open.
    for (const key of await AsyncStorage.getAllKeys()) {
      if (await read(key, (open) => AsyncStorage.getItem(open))) await AsyncStorage.removeItem(key);
    }
  } catch (failure) {
    console.warn('Could not read the stored sessions:', failure);
  }
  return tokens;
}

/** Gives the sessions on the device whenever another tab has changed them. */
export const watchTokens = (onChange: (tokens: Tokens) => void): (() => void) =>
  watchTabs(async (key) => {
    if (!key || STORED_TOKEN.test(key)) onChange(await readTokens());
  });

/**
 * Mirrors the session tokens of a store to where requests read them, and to the device. As the first
 * to hear of a change it is done before anybody else can send a request.
 */
export function keepTokens(
  store: Pick<Store<{ auth: { tokens: Tokens } }>, 'getState' | 'subscribe'>,
): void {
  let held: Readonly<Tokens> = store.getState().auth.tokens;
  holdTokens(held);
  store.subscribe(() => {
    const { tokens } = store.getState().auth;
    if (tokens === held) return;
    const before = held;
    held = tokens;
    holdTokens(tokens);
    for (const id of Object.keys({ ...before, ...tokens })) {
      const key = TOKEN_KEY + id;
      const token = tokens[id];
      if (token === before[id]) continue;
      const change = token ? secureStorage.set(key, token) : secureStorage.remove(key);
      // A session that cannot be saved lasts until the app ends.
      change.catch(() => undefined);
    }
  });
}
