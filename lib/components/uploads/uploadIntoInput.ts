import type { RuntimeGetters } from '../../data/context';
import { describeFailure, getErrorMessage } from '../../data/protocol/failures';
import { showAlert } from '../../data/services/alert';
import { getData, type PickedFile } from '../../data/services/getData';
import { uploadFile, uploadImage } from '../../data/slices/formInputs';
import { errorUploadingFileMessages, errorUploadingImageMessages } from '../messages/alerts';
import { getLocalizedText } from '../messages/getLocalizedText';

const kinds = {
  image: { upload: uploadImage, messages: errorUploadingImageMessages },
  file: { upload: uploadFile, messages: errorUploadingFileMessages },
};

export type UploadKind = keyof typeof kinds;

export const isStoredType = (type: string): type is UploadKind => type in kinds;

/** Tells that a file has not been stored, in the service's words if it has any. */
export function tellFailedUpload(kind: UploadKind, failure: unknown): void {
  const { title, body } = getLocalizedText(kinds[kind].messages);
  showAlert({ title, message: getErrorMessage(failure) || body });
}

/**
 * Uploads a picked file into an input, where it counts as on its way until it is stored. `logLine`
 * stands in the log before a failure.
 */
export async function uploadIntoInput(
  kind: UploadKind,
  inputKey: string,
  picked: Partial<PickedFile>,
  logLine: string,
  { getBaseURL, getStore }: RuntimeGetters,
): Promise<{ failed: boolean } | void> {
  try {
    const { filename, data } = await getData(picked);
    const { upload } = kinds[kind];
    await getStore().dispatch(upload(getBaseURL(), inputKey, filename, data, picked.uri ?? ''));
  } catch (failure) {
    console.warn(logLine, describeFailure(failure));
    tellFailedUpload(kind, failure);
    return { failed: true };
  }
}
