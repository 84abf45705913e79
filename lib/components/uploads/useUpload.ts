import { useRuntime } from '../../context';
import { describeFailure } from '../../data/protocol/failures';
import { showAlert } from '../../data/services/alert';
import { isPending, uploadFile, uploadImage } from '../../data/slices/formInputs';
import { useInput } from '../inputs/useInput';
import { showFilePicker } from './showFilePicker';
import { showImagePicker } from './showImagePicker';
import { tellFailedUpload, type UploadKind } from './tellFailedUpload';

const kinds = {
  image: { pick: showImagePicker, upload: uploadImage, logLine: 'ERROR:' },
  file: { pick: showFilePicker, upload: uploadFile, logLine: 'ERROR UPLOADING FILE:' },
};

/** Only the device knows why nothing could be picked. */
function tellFailedPick(failure: unknown): undefined {
  const message = describeFailure(failure);
  console.warn('error:', message);
  showAlert({ title: 'Error', message });
}

/** An input whose value is a file of the user's, uploaded as soon as it is picked. */
export function useUpload(objectId: string, kind: UploadKind) {
  const runtime = useRuntime();
  const { inputId, value, change } = useInput(objectId);
  const { pick, upload, logLine } = kinds[kind];

  const choose = async () => {
    const picked = await pick().catch(tellFailedPick);
    if (!picked) return;
    const { filename, data, uri } = picked;
    try {
      const store = runtime.getStore();
      await store.dispatch(upload(runtime.getBaseURL(), inputId, filename, data, uri));
    } catch (failure) {
      console.warn(logLine, describeFailure(failure));
      tellFailedUpload(kind, failure);
    }
  };
  return { value, pending: isPending(value), choose, clear: () => change(null) };
}
