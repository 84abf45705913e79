import { sourceTypes } from '../../platformConstants';
import type { FieldWrite } from '../../types';
import { findSources } from '../dependencies/actionSources';
import { postFile } from '../protocol/postFile';
import type { ActionRun } from './ActionRun';

/** A file of the device, as a library component hands it to its action. */
interface PickedFile {
  data: string;
  filename?: string;
  uri?: string;
}

const isPickedFile = (value: unknown): value is PickedFile =>
  typeof value === 'object' && value !== null && 'data' in value && !('url' in value);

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
    const filename = value.filename ?? value.uri?.split('/').pop() ?? 'file';
    const url = runtime.getBaseURL();
    const { data } = await postFile(url, state.auth.tokens, filename, value.data);
    storedArguments.set(argumentIndex, data);
    found = true;
  }
  return found;
}
