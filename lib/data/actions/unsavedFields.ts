import type { AppStore } from '../context';
import { changeValue, getValue, resetValue } from '../slices/formInputs';

/** The fields that are ahead of the store, by their keys: each with the function that catches up. */
export const unsavedFields = new Map<string, () => void>();

/** The shortest text that has stood in each field since the last tap. */
const shortest = new Map<string, string>();

/** Notes what stands in a field now, and how the store catches up with it. */
export function noteTyping(inputKey: string, text: string, save: () => void): void {
  unsavedFields.set(inputKey, save);
  if (text.length < (shortest.get(inputKey)?.length ?? Infinity)) shortest.set(inputKey, text);
}

const catchUp = (): void => unsavedFields.forEach((save) => save());

/** Has the store hold what stands in all fields at this moment, which is that of a tap. */
export function saveTyping(): void {
  catchUp();
  shortest.clear();
}

/**
 * Takes what actions have used out of the inputs. What the user has typed since then stays: what
 * follows the used text, or everything where that text was deleted in between.
 */
export function takeOut(store: AppStore, used: ReadonlyMap<string, unknown>): void {
  if (used.size === 0) return;
  catchUp();
  const untouched: string[] = [];
  for (const [inputKey, before] of used) {
    const value = getValue(store.getState(), inputKey);
    const least = shortest.get(inputKey);
    if (value === before) {
      // The same text, typed anew, is another one.
      if (least !== '' || !before) untouched.push(inputKey);
    } else if (typeof value === 'string' && typeof before === 'string') {
      const hasStayed = value.startsWith(before) && (least ?? before).startsWith(before);
      if (hasStayed) store.dispatch(changeValue(inputKey, value.slice(before.length)));
    }
  }
  // All at once: everything on the screen looks at each change of the store.
  store.dispatch(resetValue(...untouched));
}
