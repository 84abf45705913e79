import { describeFailure } from '../../data/protocol/failures';
import { postFile, type StoredFile } from '../../data/protocol/postFile';
import { showAlert } from '../../data/services/alert';
import { errorUploadingFileMessages, errorUploadingImageMessages } from '../messages/alerts';
import { getLocalizedText } from '../messages/getLocalizedText';
import { readFile } from '../uploads/readFile';
import type { PickedFile } from '../uploads/showImagePicker';
import type { Callback, CallbackHost } from './callbacks';

const messages = { file: errorUploadingFileMessages, image: errorUploadingImageMessages };

export const isStoredType = (type: string): type is keyof typeof messages => type in messages;

/** Components hand over what they have of a file: perhaps no more than where it lies. */
async function getData({ filename, data, uri = '' }: Partial<PickedFile>) {
  if (data === undefined && !uri) throw new Error('The file has no contents.');
  const name = uri.slice(uri.lastIndexOf('/') + 1);
  return [filename ?? name, data ?? (await readFile({ uri }))] as const;
}

/** Uploads a picked file, and has only the stored one saved. */
export function handleFileUpload(
  type: keyof typeof messages,
  save: (file: StoredFile) => ReturnType<Callback>,
  { getRuntime }: CallbackHost,
): Callback {
  return async (picked) => {
    const { getBaseURL, getStore } = getRuntime();
    try {
      const file = await getData(picked as Partial<PickedFile>);
      const { tokens } = getStore().getState().auth;
      return await save((await postFile(getBaseURL(), tokens, ...file)).data);
    } catch (failure) {
      console.warn('ERROR UPLOADING FILE:', describeFailure(failure));
      const { title, body } = getLocalizedText(messages[type]);
      showAlert({ title, message: body });
      return { failed: true };
    }
  };
}
