/** A key-value store for secrets, which the platform encrypts where it can. */
export interface SecureStorage {
  getKeys(): Promise<string[]>;
  get(key: string): Promise<string | null>;
  set(key: string, value: string): Promise<void>;
  remove(key: string): Promise<void>;
  /** Tells which key another page of the app has changed, or that it may be any. */
  watch(onChange: (key?: string | null) => void): () => void;
}

/** A browser has no such store: the page's own storage is the best there is. */
export const secureStorage: SecureStorage = {
  getKeys: async () => Object.keys(localStorage),
  get: async (key) => localStorage.getItem(key),
  set: async (key, value) => localStorage.setItem(key, value),
  remove: async (key) => localStorage.removeItem(key),
  watch(onChange) {
    const handleChange = ({ key }: StorageEvent) => onChange(key);
    // A page that the browser has kept while another was open hears of nothing in between.
    const handleReturn = ({ persisted }: PageTransitionEvent) => persisted && onChange();
    window.addEventListener('storage', handleChange);
    window.addEventListener('pageshow', handleReturn);
    return () => {
      window.removeEventListener('storage', handleChange);
      window.removeEventListener('pageshow', handleReturn);
    };
  },
};
