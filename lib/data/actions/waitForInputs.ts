import { DEBOUNCE_TIME } from '../../platformConstants';
import type { AppStore } from '../context';
import { getValue, isPending } from '../slices/formInputs';
import { saveTyping } from './unsavedFields';

/**
 * Waits until the inputs of an action have their final values: what has just been typed, and uploads
 * that are on their way. Fails when an upload does.
 */
export async function waitForInputs(store: AppStore, inputIds: string[]): Promise<void> {
  if (inputIds.length === 0) return;
  inputIds.forEach(saveTyping);
  const typing = new Promise((resolve) => setTimeout(resolve, DEBOUNCE_TIME));
  await Promise.all([typing, ...inputIds.map((inputId) => waitForUpload(store, inputId))]);
}

function waitForUpload(store: AppStore, inputId: string): Promise<void> {
  let upload = getValue(store.getState(), inputId);
  if (!isPending(upload)) return Promise.resolve();
  return new Promise((resolve, reject) => {
    const unsubscribe = store.subscribe(() => {
      const value = getValue(store.getState(), inputId);
      const before = isPending(upload) ? upload.before : undefined;
      upload = value;
      if (isPending(value)) return;
      unsubscribe();
      if (value === undefined || value === before) reject(new Error('An upload has failed.'));
      else resolve();
    });
  });
}
