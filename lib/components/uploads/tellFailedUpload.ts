import { getErrorMessage } from '../../data/protocol/failures';
import { showAlert } from '../../data/services/alert';
import { errorUploadingFileMessages, errorUploadingImageMessages } from '../messages/alerts';
import { getLocalizedText } from '../messages/getLocalizedText';

const messages = { image: errorUploadingImageMessages, file: errorUploadingFileMessages };

export type UploadKind = keyof typeof messages;

/** Tells that a file has not been stored, in the service's words if it has any. */
export function tellFailedUpload(kind: UploadKind, failure: unknown): void {
  const { title, body } = getLocalizedText(messages[kind]);
  showAlert({ title, message: getErrorMessage(failure) || body });
}
