import '@formatjs/intl-locale/polyfill.js';
import '@formatjs/intl-pluralrules/polyfill.js';
import '@formatjs/intl-relativetimeformat/polyfill.js';
import { getLocales } from 'expo-localization';

/** Loads the rules of a language; a module is read only when its line runs. */
const languages: Record<string, () => void> = {
  en: () => {
    require('@formatjs/intl-pluralrules/locale-data/en.js');
    require('@formatjs/intl-relativetimeformat/locale-data/en.js');
  },
  es: () => {
    require('@formatjs/intl-pluralrules/locale-data/es.js');
    require('@formatjs/intl-relativetimeformat/locale-data/es.js');
  },
  fr: () => {
    require('@formatjs/intl-pluralrules/locale-data/fr.js');
    require('@formatjs/intl-relativetimeformat/locale-data/fr.js');
  },
  ja: () => {
    require('@formatjs/intl-pluralrules/locale-data/ja.js');
    require('@formatjs/intl-relativetimeformat/locale-data/ja.js');
  },
  zh: () => {
    require('@formatjs/intl-pluralrules/locale-data/zh.js');
    require('@formatjs/intl-relativetimeformat/locale-data/zh.js');
  },
  ru: () => {
    require('@formatjs/intl-pluralrules/locale-data/ru.js');
    require('@formatjs/intl-relativetimeformat/locale-data/ru.js');
  },
  de: () => {
    require('@formatjs/intl-pluralrules/locale-data/de.js');
    require('@formatjs/intl-relativetimeformat/locale-data/de.js');
  },
  pt: () => {
    require('@formatjs/intl-pluralrules/locale-data/pt.js');
    require('@formatjs/intl-relativetimeformat/locale-data/pt.js');
  },
  hi: () => {
    require('@formatjs/intl-pluralrules/locale-data/hi.js');
    require('@formatjs/intl-relativetimeformat/locale-data/hi.js');
  },
  id: () => {
    require('@formatjs/intl-pluralrules/locale-data/id.js');
    require('@formatjs/intl-relativetimeformat/locale-data/id.js');
  },
  he: () => {
    require('@formatjs/intl-pluralrules/locale-data/he.js');
    require('@formatjs/intl-relativetimeformat/locale-data/he.js');
  },
  ko: () => {
    require('@formatjs/intl-pluralrules/locale-data/ko.js');
    require('@formatjs/intl-relativetimeformat/locale-data/ko.js');
  },
  it: () => {
    require('@formatjs/intl-pluralrules/locale-data/it.js');
    require('@formatjs/intl-relativetimeformat/locale-data/it.js');
  },
  ar: () => {
    require('@formatjs/intl-pluralrules/locale-data/ar.js');
    require('@formatjs/intl-relativetimeformat/locale-data/ar.js');
  },
  nl: () => {
    require('@formatjs/intl-pluralrules/locale-data/nl.js');
    require('@formatjs/intl-relativetimeformat/locale-data/nl.js');
  },
  sr: () => {
    require('@formatjs/intl-pluralrules/locale-data/sr.js');
    require('@formatjs/intl-relativetimeformat/locale-data/sr.js');
  },
  uz: () => {
    require('@formatjs/intl-pluralrules/locale-data/uz.js');
    require('@formatjs/intl-relativetimeformat/locale-data/uz.js');
  },
};

/**
 * Numbers, dates and time zones come from the phone's own data, in its language and zone. What its
 * engine lacks is installed here: times such as "yesterday", and the plural rules that they need.
 */
export function installLocale(): void {
  // The tag, because the language code of older phones is "iw" for Hebrew and "in" for Indonesian.
  const [language = 'en'] = getLocales()[0]?.languageTag.split('-') ?? [];
  languages.en?.();
  languages[language]?.();
}
