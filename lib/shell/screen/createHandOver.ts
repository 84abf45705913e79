import type { Dependency } from '../../data/dependencies/getDependencies';

type Fetch = (request: Dependency) => void;

/** Passes requests from a screen to the objects that send them themselves. */
export function createHandOver() {
  const requests = new Map<string, Dependency>();
  const takers = new Map<Fetch, string>();
  return {
    handOver(objectId: string, request: Dependency): void {
      requests.set(objectId, request);
      takers.forEach((id, fetch) => id === objectId && fetch(request));
    },
    /** An object that is drawn after the screen's pass gets the request of that pass at once. */
    takeOverRequest(objectId: string, fetch: Fetch): () => void {
      takers.set(fetch, objectId);
      const request = requests.get(objectId);
      if (request) fetch(request);
      return () => void takers.delete(fetch);
    },
  };
}
