import type { AppStore } from '../context';
import { changeValue, getValue, resetValue } from '../slices/formInputs';

/** The fields that are ahead of the store, by their keys: each with the function that catches up. */
export const unsavedFields = new Map<string, () => void>();

/** Has the store hold what stands in all fields at this moment. */
export const saveTyping = (): void => unsavedFields.forEach((save) => save());

/** Takes what an action has used out of an input. What the user has typed since then stays. */
export function takeOut(store: AppStore, inputId: string, used: unknown): void {
  saveTyping();
  const value = getValue(store.getState(), inputId);
  if (value === used) {
    store.dispatch(resetValue(inputId));
  } else if (typeof value === 'string' && typeof used === 'string' && value.startsWith(used)) {
    store.dispatch(changeValue(inputId, value.slice(used.length)));
  }
}
