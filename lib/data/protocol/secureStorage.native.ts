import { deleteItemAsync, getItemAsync, setItemAsync } from 'expo-secure-store';
import type { SecureStorage } from './secureStorage';

/** The phone's store lists no keys: this entry does. */
const INDEX = 'KEYS';

const getKeys = async (): Promise<string[]> => JSON.parse((await getItemAsync(INDEX)) ?? '[]');

// One change after the other, so that none overwrites the index of another.
let lastChange = Promise.resolve();

function change(key: string, isHeld: boolean, write: () => Promise<void>): Promise<void> {
  const next = lastChange.then(async () => {
    await write();
    const others = (await getKeys()).filter((other) => other !== key);
    await setItemAsync(INDEX, JSON.stringify(isHeld ? [...others, key] : others));
  });
  lastChange = next.catch(() => undefined);
  return next;
}

/** The phone's encrypted storage. */
export const secureStorage: SecureStorage = {
  getKeys,
  get: (key) => getItemAsync(key),
  set: (key, value) => change(key, true, () => setItemAsync(key, value)),
  remove: (key) => change(key, false, () => deleteItemAsync(key)),
};
