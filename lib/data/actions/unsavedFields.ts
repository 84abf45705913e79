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
  const isUntouched = ([inputId, value]: [string, unknown]) => getValue(state, inputId) === value;
  // All at once: everything on the screen looks at each change of the store.
  store.dispatch(resetValue(...[...used].filter(isUntouched).map(([inputId]) => inputId)));
  for (const [inputId, before] of used) {
    const value = getValue(store.getState(), inputId);
    if (typeof value === 'string' && typeof before === 'string' && value.startsWith(before)) {
      store.dispatch(changeValue(inputId, value.slice(before.length)));
    }
  }
}
