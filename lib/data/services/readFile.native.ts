/*
 * Gives a picked file's contents as base64, read from its address alone.
 */
import type { DocumentPickerAsset } from 'expo-document-picker';
import { File } from 'expo-file-system';

export const readFile = ({ uri }: Pick<DocumentPickerAsset, 'uri' | 'file'>): Promise<string> =>
  new File(uri).base64();
