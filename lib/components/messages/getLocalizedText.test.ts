/*
 * Gives getLocalizedText a device language through a mocked expo-localization: one that the table
 * has, one that it lacks, a former code, and none.
 */
import { getLocales, type Locale } from 'expo-localization';
import { getLocalizedText } from './getLocalizedText';
import { takePhotoMessages } from './labels';

jest.mock('expo-localization');

test.each([
  ['pt', 'Tirar Foto'],
  ['nl', 'Take Photo'],
  ['iw', 'צלם תמונה'],
  [null, 'Take Photo'],
])('a device with the language %s shows "%s"', (languageCode, text) => {
  jest.mocked(getLocales).mockReturnValue([{ languageCode } as Locale]);
  expect(getLocalizedText(takePhotoMessages).body).toBe(text);
});
