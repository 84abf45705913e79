const LENGTH = 25;

/**
 * An id that follows from the names of a thing: 25 lower-case letters and digits. Typed texts and
 * fetched lists are kept under such ids, so they must not depend on the place of a line.
 */
export function makeId(...names: string[]): string {
  const text = names.join('/');
  let id = '';
  for (let part = 0; id.length < LENGTH; part += 1) {
    // FNV-1a, with another start for each part.
    let hash = 0x811c9dc5 ^ part;
    for (let index = 0; index < text.length; index += 1) {
      hash = Math.imul(hash ^ text.charCodeAt(index), 0x01000193);
    }
    // Mixes the last letters into all bits.
    hash = Math.imul(hash ^ (hash >>> 16), 0x45d9f3b);
    id += ((hash ^ (hash >>> 15)) >>> 0).toString(36).padStart(6, '0').slice(-6);
  }
  return id.slice(0, LENGTH);
}

/** An input's id follows from its name alone: what is typed stays when it gets another wrapper. */
export const getInputId = (screen: string, name: string): string => makeId(screen, 'input', name);
