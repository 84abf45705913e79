import { tooMuch } from './refusal';

const DEEPEST = 32;

/** Far more than a form holds. A file's worth of them would take half a minute, and all others wait. */
const MOST_VALUES = 50_000;

/** How many values a text may hold, counted by what stands before each; it stops above the most. */
function countValues(text: string): number {
  let count = 0;
  for (const mark of ['[', '{', ',']) {
    let index = text.indexOf(mark);
    for (; index >= 0 && count <= MOST_VALUES; index = text.indexOf(mark, index + 1)) count += 1;
  }
  return count;
}

/** Whether a value can be walked through and turned into a text without failing. */
const isHarmless = (value: unknown, depth = 0): boolean =>
  typeof value !== 'object' ||
  value === null ||
  (depth < DEEPEST &&
    !Object.hasOwn(value, 'toString') &&
    Object.values(value).every((member) => isHarmless(member, depth + 1)));

/** JSON from outside; nothing where it cannot be read. */
export function parseJson(text: string): unknown {
  if (countValues(text) > MOST_VALUES) throw tooMuch();
  try {
    const value: unknown = JSON.parse(text);
    return isHarmless(value) ? value : undefined;
  } catch {
    return undefined;
  }
}
