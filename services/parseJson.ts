const DEEPEST = 32;

/** Whether a value can be walked through and turned into a text without failing. */
const isHarmless = (value: unknown, depth = 0): boolean =>
  typeof value !== 'object' ||
  value === null ||
  (depth < DEEPEST &&
    !Object.hasOwn(value, 'toString') &&
    Object.values(value).every((member) => isHarmless(member, depth + 1)));

/** JSON from outside; nothing where it cannot be read. */
export function parseJson(text: string): unknown {
  try {
    const value: unknown = JSON.parse(text);
    return isHarmless(value) ? value : undefined;
  } catch {
    return undefined;
  }
}
