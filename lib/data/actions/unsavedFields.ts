import type { AppStore } from '../context';
import { changeValue, getValue, resetValue } from '../slices/formInputs';

/** The fields that are ahead of the store, by their keys: each with the function that catches up. */
export const unsavedFields = new Map<string, () => void>();

/** The shortest text that has stood in each field since the last tap. */
const shortestTexts = new Map<string, string>();

/** Notes what the user has made of a field's text, and how the store then catches up. */
export function noteTyping(inputKey: string, text: string, save: () => void): void {
  unsavedFields.set(inputKey, save);
  const shortest = shortestTexts.get(inputKey);
  if (shortest === undefined || text.length < shortest.length) shortestTexts.set(inputKey, text);
}

const catchUp = (): void => unsavedFields.forEach((save) => save());

/** Has the store hold what stands in all fields at this moment, which is that of a tap. */
export function saveTyping(): void {
  catchUp();
  shortestTexts.clear();
}

/**
 * Takes what actions have used out of the inputs. What the user has typed since then stays: what
 * follows the used text, or everything where that text was deleted in between.
 */
export function takeOut(store: AppStore, used: ReadonlyMap<string, unknown>): void {
  if (used.size === 0) return;
  catchUp();
  const state = store.getState();
  const isUntouched = ([inputKey, value]: [string, unknown]) => getValue(state, inputKey) === value;
  // All at once: everything on the screen looks at each change of the store.
  store.dispatch(resetValue(...[...used].filter(isUntouched).map(([inputKey]) => inputKey)));
  for (const [inputKey, before] of used) {
    const value = getValue(store.getState(), inputKey);
    if (typeof value !== 'string' || typeof before !== 'string') continue;
    const texts = [value, shortestTexts.get(inputKey) ?? value];
    if (texts.every((text) => text.startsWith(before))) {
      store.dispatch(changeValue(inputKey, value.slice(before.length)));
    }
  }
}
