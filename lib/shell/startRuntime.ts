import { I18nManager } from 'react-native';
import { initTimings } from '../data/services/renderTimings';
import { installLocale } from './installLocale';
import { mendNestedLists } from './mendNestedLists';

const VERSION = '1.0.0';

/** What happens once, before anything is drawn. */
export function startRuntime(): void {
  console.info(`Runtime ${VERSION}`);
  initTimings();
  // Objects are placed from the left edge, whatever the language.
  try {
    I18nManager.allowRTL(false);
    I18nManager.forceRTL(false);
  } catch (failure) {
    console.error('Error on disable RTL mirroring', failure);
  }
  installLocale();
  mendNestedLists();
}
