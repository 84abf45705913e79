/*
 * Reads the picked file, posts it with the session's tokens and gives what the server stored to
 * `save`; a failure in any of these steps is logged, told and returned as `{ failed: true }`.
 */
import type { RuntimeGetters } from '../../data/context';
import { describeFailure } from '../../data/protocol/failures';
import { postFile, type StoredFile } from '../../data/protocol/postFile';
import { getData, type PickedFile } from '../../data/services/getData';
import { tellFailedUpload, type UploadKind } from '../uploads/uploadIntoInput';

/** Uploads a picked file, and has only the stored one saved. */
export async function handleFileUpload(
  kind: UploadKind,
  picked: Partial<PickedFile>,
  save: (file: StoredFile) => Promise<{ failed: boolean } | void>,
  { getBaseURL, getStore }: RuntimeGetters,
): Promise<{ failed: boolean } | void> {
  try {
    const { filename, data } = await getData(picked);
    const { tokens } = getStore().getState().auth;
    // The `await` keeps a rejection of `save` inside this `try`; a bare return would let it pass
    // by the catch.
    return await save((await postFile(getBaseURL(), tokens, filename, data)).data);
  } catch (failure) {
    console.error('ERROR UPLOADING FILE:', describeFailure(failure));
    tellFailedUpload(kind, failure);
    return { failed: true };
  }
}
