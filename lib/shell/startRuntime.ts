import { I18nManager } from 'react-native';
import { isPWA } from '../data/services/isPWA';
import { initTimings } from '../data/services/renderTimings';
import { installLocale } from './installLocale';
import { mendKeys } from './mendKeys';
import { mendNestedLists } from './mendNestedLists';

const VERSION = '1.0.0';

/** What happens once, before anything is drawn. */
export function startRuntime(): void {
  console.info(`Runtime ${VERSION}`);
  initTimings();
  // Scripts that are not part of the app ask by this name.
  Object.assign(globalThis, { isPWA });
  // Objects are placed from the left edge, whatever the language.
  try {
    I18nManager.allowRTL(false);
    I18nManager.forceRTL(false);
  } catch (failure) {
    console.error('Error on disable RTL mirroring', failure);
  }
  installLocale();
  mendNestedLists();
  mendKeys();
}
