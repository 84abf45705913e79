/*
 * Opens the system's document picker and turns the chosen document into a name, an address and
 * base64 contents. The size is checked before the contents are read, so a document known to be too
 * large is not loaded.
 */
import { getDocumentAsync } from 'expo-document-picker';
import { showAlert } from '../../data/services/alert';
import type { PickedFile } from '../../data/services/getData';
import { readFile } from '../../data/services/readFile';
import { dataLimit } from '../../platformConstants';
import { fileTooLargeMessages } from '../messages/alerts';
import { getLocalizedText } from '../messages/getLocalizedText';
import { closeMessages } from '../messages/labels';

/** Lets the user choose a document; nothing when it is too large or they change their mind. */
export async function showFilePicker(): Promise<PickedFile | undefined> {
  const file = (await getDocumentAsync({ base64: false })).assets?.[0];
  if (!file) return undefined;
  // A file of exactly the limit is refused; one whose size is not given counts as 0 and passes.
  if ((file.size ?? 0) >= dataLimit) {
    const { title, body } = getLocalizedText(fileTooLargeMessages);
    const close = { text: getLocalizedText(closeMessages).body, style: 'cancel' } as const;
    showAlert({ title, message: body, buttons: [close] });
    return undefined;
  }
  return { filename: file.name, uri: file.uri, data: await readFile(file) };
}
