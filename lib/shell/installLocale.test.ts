/*
 * Removes four Intl formats, lets installLocale() put getters in their place and checks that using
 * them brings German texts.
 */
import { installLocale } from './installLocale';

jest.mock('expo-localization', () => ({ getLocales: () => [{ languageTag: 'de-AT' }] }));

test("what the engine lacks is installed when it is first used, in the phone's language", () => {
  const names = ['PluralRules', 'RelativeTimeFormat', 'ListFormat', 'DisplayNames'];
  const getDescriptors = () => names.map((name) => Object.getOwnPropertyDescriptor(Intl, name));
  names.forEach((name) => Reflect.deleteProperty(Intl, name));
  console.info = jest.fn();
  installLocale();
  // A getter's descriptor has no value, so finding one would mean that a format was installed
  // before its first use.
  expect(getDescriptors().some((descriptor) => descriptor?.value)).toBe(false);

  expect(new Intl.RelativeTimeFormat('de-AT', { numeric: 'auto' }).format(-1, 'day')).toBe(
    'gestern',
  );
  expect(new Intl.ListFormat('de-AT').format(['Mantel', 'Schal', 'Hut'])).toBe(
    'Mantel, Schal und Hut',
  );
  expect(new Intl.DisplayNames('de-AT', { type: 'region' }).of('KR')).toBe('Südkorea');
  // Three formats were used, but the region's data is announced once.
  expect(jest.mocked(console.info).mock.calls).toEqual([['Loaded "de-AT" locale data']]);
});
