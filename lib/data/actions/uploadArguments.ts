import { sourceTypes } from '../../platformConstants';
import type { FieldWrite } from '../../types';
import { findSources } from '../dependencies/actionSources';
import { isRecord } from '../model/sources';
import { postFile } from '../protocol/postFile';
import { getData, type PickedFile } from '../services/getData';
import type { ActionRun } from './ActionRun';

/** Whether a library component has handed its action a file of the device, not one that is stored. */
const isPickedFile = (value: unknown): value is Partial<PickedFile> =>
  isRecord(value) &&
  (typeof value.data === 'string' || typeof value.uri === 'string') &&
  !('url' in value);

/** The stored files of picked ones: a second try writes the same file. */
const uploaded = new WeakMap<object, unknown>();

/**
 * Uploads the files among the arguments that fields write, and puts the stored files in their place.
 * Tells whether there were any.
 */
export async function uploadArguments(fields: FieldWrite[], run: ActionRun): Promise<boolean> {
  const { runtime, getContext, storedArguments } = run;
  const { state, getActionArguments } = getContext();
  let found = false;
  for (const { argumentIndex } of findSources(fields, sourceTypes.ACTION_ARGUMENT)) {
    const value = getActionArguments?.(argumentIndex);
    if (!isPickedFile(value)) continue;
    if (!uploaded.has(value)) {
      const { filename, data } = await getData(value);
      const stored = await postFile(runtime.getBaseURL(), state.auth.tokens, filename, data);
      uploaded.set(value, stored.data);
    }
    storedArguments.set(argumentIndex, uploaded.get(value));
    found = true;
  }
  return found;
}
