import { sourceTypes } from '../../platformConstants';
import type { ActionArgumentSource, FieldWrite } from '../../types';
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

/** The arguments that fields read, at any depth. */
function getArgumentIndexes(fields: FieldWrite[]): number[] {
  const indexes = new Set<number>();
  JSON.stringify(fields, (_, part: Partial<ActionArgumentSource> | null) => {
    if (part?.type === sourceTypes.ACTION_ARGUMENT) indexes.add(part.argumentIndex ?? 0);
    return part;
  });
  return [...indexes];
}

/**
 * Uploads the files among the arguments that fields write, and puts the stored files in their place.
 * Tells whether there were any.
 */
export async function uploadArguments(fields: FieldWrite[], run: ActionRun): Promise<boolean> {
  const { runtime, getContext, storedArguments } = run;
  const { state, getActionArguments } = getContext();
  let found = false;
  for (const index of getArgumentIndexes(fields)) {
    const value = getActionArguments?.(index);
    if (!isPickedFile(value)) continue;
    const filename = value.filename ?? value.uri?.split('/').pop() ?? 'file';
    const url = runtime.getBaseURL();
    storedArguments.set(index, (await postFile(url, state.auth.tokens, filename, value.data)).data);
    found = true;
  }
  return found;
}
