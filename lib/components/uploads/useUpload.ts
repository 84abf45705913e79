import { useRuntime } from '../../context';
import { describeFailure } from '../../data/protocol/failures';
import { showAlert } from '../../data/services/alert';
import { isPending } from '../../data/slices/formInputs';
import { useInput } from '../inputs/useInput';
import { showFilePicker } from './showFilePicker';
import { showImagePicker } from './showImagePicker';
import { uploadIntoInput, type UploadKind } from './uploadIntoInput';

const kinds = {
  image: { pick: showImagePicker, logLine: 'ERROR:' },
  file: { pick: showFilePicker, logLine: 'ERROR UPLOADING FILE:' },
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
  const { inputKey, value, change } = useInput(objectId);
  const { pick, logLine } = kinds[kind];

  const choose = async () => {
    const picked = await pick().catch(tellFailedPick);
    if (picked) await uploadIntoInput(kind, inputKey, picked, logLine, runtime);
  };
  return { value, pending: isPending(value), choose, clear: () => change(null) };
}
