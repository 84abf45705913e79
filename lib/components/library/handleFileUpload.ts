import { describeFailure } from '../../data/protocol/failures';
import { postFile, type StoredFile } from '../../data/protocol/postFile';
import { showAlert } from '../../data/services/alert';
import { errorUploadingFileMessages, errorUploadingImageMessages } from '../messages/alerts';
import { getLocalizedText } from '../messages/getLocalizedText';
import type { PickedFile } from '../uploads/showImagePicker';
import type { Callback, CallbackHost } from './callbacks';

const messages = { file: errorUploadingFileMessages, image: errorUploadingImageMessages };

export const isStoredType = (type: string): type is keyof typeof messages => type in messages;

/** Uploads a picked file, and has only the stored one saved. */
export function handleFileUpload(
  type: keyof typeof messages,
  save: (file: StoredFile) => ReturnType<Callback>,
  { getRuntime }: CallbackHost,
): Callback {
  return async (picked) => {
    const { getBaseURL, getStore } = getRuntime();
    const { filename, data } = picked as PickedFile;
    try {
      const { tokens } = getStore().getState().auth;
      return await save((await postFile(getBaseURL(), tokens, filename, data)).data);
    } catch (failure) {
      console.warn('ERROR UPLOADING FILE:', describeFailure(failure));
      const { title, body } = getLocalizedText(messages[type]);
      showAlert({ title, message: body });
      return { failed: true };
    }
  };
}
