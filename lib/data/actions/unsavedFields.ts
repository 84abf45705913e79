import type { AppStore } from '../context';
import { changeValue, getValue, resetValue } from '../slices/formInputs';

/** The fields that are ahead of the store, by their keys: each with the function that catches up. */
export const unsavedFields = new Map<string, () => void>();

/** What the user has left standing in each field since the last tap: its beginning, or all of it. */
const keptTexts = new Map<string, string>();

/** Notes what the user has left standing in a field, and how the store catches up with what is new. */
export function noteTyping(inputKey: string, left: string, save: () => void): void {
  unsavedFields.set(inputKey, save);
  const kept = keptTexts.get(inputKey);
  if (kept === undefined || left.length < kept.length) keptTexts.set(inputKey, left);
}

const catchUp = (): void => unsavedFields.forEach((save) => save());

/** Has the store hold what stands in all fields at this moment, which is that of a tap. */
export function saveTyping(): void {
  catchUp();
  keptTexts.clear();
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
    const kept = keptTexts.get(inputKey) ?? value;
    if (value.startsWith(before) && kept.startsWith(before)) {
      store.dispatch(changeValue(inputKey, value.slice(before.length)));
    }
  }
}
