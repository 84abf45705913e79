import { describeFailure } from '../../data/protocol/failures';
import { postFile, type StoredFile } from '../../data/protocol/postFile';
import { getData, type PickedFile } from '../../data/services/getData';
import { tellFailedUpload, type UploadKind } from '../uploads/uploadIntoInput';
import type { Callback, CallbackHost } from './callbacks';

/** Uploads a picked file, and has only the stored one saved. */
export function handleFileUpload(
  type: UploadKind,
  save: (file: StoredFile) => ReturnType<Callback>,
  { getRuntime }: CallbackHost,
): Callback {
  return async (picked) => {
    const { getBaseURL, getStore } = getRuntime();
    try {
      const { filename, data } = await getData(picked as Partial<PickedFile>);
      const { tokens } = getStore().getState().auth;
      return await save((await postFile(getBaseURL(), tokens, filename, data)).data);
    } catch (failure) {
      console.error('ERROR UPLOADING FILE:', describeFailure(failure));
      tellFailedUpload(type, failure);
      return { failed: true };
    }
  };
}
