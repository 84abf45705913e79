import type { RuntimeGetters } from '../../data/context';
import { describeFailure } from '../../data/protocol/failures';
import { postFile, type StoredFile } from '../../data/protocol/postFile';
import { getData, type PickedFile } from '../../data/services/getData';
import { uploadFile, uploadImage } from '../../data/slices/formInputs';
import { tellFailedUpload, type UploadKind } from '../uploads/tellFailedUpload';
import type { Callback, CallbackHost } from './callbacks';

const uploads = { file: uploadFile, image: uploadImage };

export const isStoredType = (type: string): type is UploadKind => type in uploads;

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

/** Uploads a picked file into an input, where it counts as on its way until it is stored. */
export async function uploadIntoInput(
  type: UploadKind,
  key: string,
  picked: Partial<PickedFile>,
  { getBaseURL, getStore }: RuntimeGetters,
): ReturnType<Callback> {
  try {
    const { filename, data } = await getData(picked);
    const upload = uploads[type](getBaseURL(), key, filename, data, picked.uri ?? '');
    await getStore().dispatch(upload);
    return undefined;
  } catch (failure) {
    console.warn('error uploading file:', describeFailure(failure));
    tellFailedUpload(type, failure);
    return { failed: true };
  }
}
