import { getLocales } from 'expo-localization';

type Language =
  'en' | 'es' | 'fr' | 'ja' | 'zh' | 'ru' | 'de' | 'pt' | 'hi' | 'id' | 'he' | 'ko' | 'it' | 'ar';

export type Labels = Record<Language, { body: string }>;
export type Alerts = Record<Language, { title: string; body: string }>;

// Some phones still give the codes that these two languages once had.
const formerCodes: Record<string, Language> = { iw: 'he', in: 'id' };

/** The short code of the device's language. */
export function getUserLanguageCode(): string {
  const code = getLocales()[0]?.languageCode ?? 'en';
  return formerCodes[code] ?? code;
}

/** The entry of a table in the device's language, else in English. */
export function getLocalizedText<T>(table: Record<Language, T>): T {
  const code = getUserLanguageCode();
  return code in table ? table[code as Language] : table.en;
}
