import type { DocumentPickerAsset } from 'expo-document-picker';

/** The contents of a picked file, as base64. */
export const readFile = ({ file }: Pick<DocumentPickerAsset, 'uri' | 'file'>): Promise<string> =>
  new Promise((resolve, reject) => {
    const reader = new FileReader();
    reader.onerror = () => reject(reader.error ?? new Error('The file cannot be read.'));
    // The address begins with the kind of the data.
    reader.onload = () => resolve(String(reader.result).split(',')[1] ?? '');
    reader.readAsDataURL(file ?? new Blob());
  });
