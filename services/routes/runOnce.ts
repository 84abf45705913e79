const MOST_KEYS = 1000;

/**
 * Gives a function that runs a write once for each key. A phone that has lost the answer sends the
 * same key again, and gets what the first run gave.
 */
export function createRunOnce<T>() {
  const runs = new Map<string, Promise<T>>();
  return (key: string, run: () => Promise<T>): Promise<T> => {
    const result = runs.get(key) ?? run();
    runs.set(key, result);
    // What was refused has changed nothing, and may be tried again.
    result.catch(() => runs.delete(key));
    const [oldest] = runs.keys();
    if (runs.size > MOST_KEYS && oldest) runs.delete(oldest);
    return result;
  };
}
