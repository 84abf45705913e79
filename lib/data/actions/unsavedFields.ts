import type { AppStore } from '../context';
import { changeValue, getValue, resetValue } from '../slices/formInputs';

/** The fields that are ahead of the store, by their keys: each with the function that catches up. */
export const unsavedFields = new Map<string, () => void>();

/** Has the store hold what stands in all fields at this moment. */
export const saveTyping = (): void => unsavedFields.forEach((save) => save());

/** Takes what actions have used out of the inputs. What the user has typed since then stays. */
export function takeOut(store: AppStore, used: ReadonlyMap<string, unknown>): void {
  if (used.size === 0) return;
  saveTyping();
  const state = store.getState();
  const isUntouched = ([inputKey, value]: [string, unknown]) => getValue(state, inputKey) === value;
  // All at once: everything on the screen looks at each change of the store.
  store.dispatch(resetValue(...[...used].filter(isUntouched).map(([inputKey]) => inputKey)));
  for (const [inputKey, before] of used) {
    const value = getValue(store.getState(), inputKey);
    if (typeof value === 'string' && typeof before === 'string' && value.startsWith(before)) {
      store.dispatch(changeValue(inputKey, value.slice(before.length)));
    }
  }
}
