import '@formatjs/intl-locale/polyfill.js';
import { getLocales } from 'expo-localization';
import {
  displayNames,
  listPatterns,
  pluralRules,
  relativeTimes,
  type LocaleData,
} from './localeData';

/** The formats that a phone's engine may lack: what installs each, and its data. */
const formats: Record<string, [install: () => unknown, data: LocaleData]> = {
  PluralRules: [() => require('@formatjs/intl-pluralrules/polyfill-force.js'), pluralRules],
  RelativeTimeFormat: [
    // It needs the plural rules, and does not ask for them in a way that would install them.
    () => [Intl.PluralRules, require('@formatjs/intl-relativetimeformat/polyfill-force.js')],
    relativeTimes,
  ],
  ListFormat: [() => require('@formatjs/intl-listformat/polyfill-force.js'), listPatterns],
  DisplayNames: [() => require('@formatjs/intl-displaynames/polyfill-force.js'), displayNames],
};

/**
 * Numbers, dates and time zones come from the phone's own data, in its language and zone. A format
 * that its engine lacks is installed when it is first asked for, so that the start waits for none.
 */
export function installLocale(): void {
  // The tag, because the language code of older phones is "iw" for Hebrew and "in" for Indonesian.
  const tag = getLocales()[0]?.languageTag ?? 'en-US';
  const [language = 'en', part] = tag.split('-');
  const tags = [`${language}-${part}`, language, 'en'];
  let isTold = false;

  for (const [name, [install, data]] of Object.entries(formats)) {
    if (name in Intl) continue;
    Object.defineProperty(Intl, name, {
      configurable: true,
      get() {
        Reflect.deleteProperty(Intl, name);
        install();
        for (const known of tags) data[known]?.();
        // What differs in a region is worth knowing where a date or a name reads oddly.
        if (!isTold && part && tag in data) {
          console.info(`Loaded "${tag}" locale data`);
          isTold = true;
        }
        return Reflect.get(Intl, name);
      },
    });
  }
}
