import type { DocumentPickerAsset } from 'expo-document-picker';

/** The contents of a picked file, as base64. */
export async function readFile({
  uri,
  file,
}: Pick<DocumentPickerAsset, 'uri' | 'file'>): Promise<string> {
  const blob = file ?? (await (await fetch(uri)).blob());
  return new Promise((resolve, reject) => {
    const reader = new FileReader();
    reader.onerror = () => reject(reader.error ?? new Error('The file cannot be read.'));
    // The address begins with the kind of the data.
    reader.onload = () => resolve(String(reader.result).split(',')[1] ?? '');
    reader.readAsDataURL(blob);
  });
}
