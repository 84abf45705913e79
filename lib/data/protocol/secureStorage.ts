/** A key-value store for secrets, which the platform encrypts where it can. */
export interface SecureStorage {
  getKeys(): Promise<string[]>;
  get(key: string): Promise<string | null>;
  set(key: string, value: string): Promise<void>;
  remove(key: string): Promise<void>;
}

/** A browser has no such store: the page's own storage is the best there is. */
export const secureStorage: SecureStorage = {
  getKeys: async () => Object.keys(localStorage),
  get: async (key) => localStorage.getItem(key),
  set: async (key, value) => localStorage.setItem(key, value),
  remove: async (key) => localStorage.removeItem(key),
};
