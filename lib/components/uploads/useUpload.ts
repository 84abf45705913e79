import { useRuntime } from '../../context';
import { describeFailure, getErrorMessage, isRefused } from '../../data/protocol/failures';
import { showAlert } from '../../data/services/alert';
import { isPending, uploadFile, uploadImage } from '../../data/slices/formInputs';
import { useInput } from '../inputs/useInput';
import { errorUploadingFileMessages, errorUploadingImageMessages } from '../messages/alerts';
import { getLocalizedText } from '../messages/getLocalizedText';
import { showFilePicker } from './showFilePicker';
import { showImagePicker } from './showImagePicker';

const kinds = {
  image: { pick: showImagePicker, upload: uploadImage, failure: errorUploadingImageMessages },
  file: { pick: showFilePicker, upload: uploadFile, failure: errorUploadingFileMessages },
};

/** An input whose value is a file of the user's, uploaded as soon as it is picked. */
export function useUpload(objectId: string, kind: keyof typeof kinds) {
  const runtime = useRuntime();
  const { inputId, value, change } = useInput(objectId);
  const { pick, upload, failure } = kinds[kind];

  const choose = async () => {
    try {
      const picked = await pick();
      if (!picked) return;
      const { filename, data, uri } = picked;
      const store = runtime.getStore();
      await store.dispatch(upload(runtime.getBaseURL(), inputId, filename, data, uri));
    } catch (error) {
      console.warn('ERROR UPLOADING FILE:', describeFailure(error));
      const { title, body } = getLocalizedText(failure);
      showAlert({ title, message: (isRefused(error) && getErrorMessage(error)) || body });
    }
  };
  return { value, pending: isPending(value), choose, clear: () => change(null) };
}
