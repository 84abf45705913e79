import { Keyboard } from 'react-native';
import { hasLink, type Group } from '../data/actions/kinds';
import type { RuntimeGetters } from '../data/context';

/** What follows a run: the screen that the user sees by now fetches what has changed. */
export function showChanges(groups: Group[], { setDirty, isOpen }: RuntimeGetters): void {
  setDirty();
  // Who has left may be typing elsewhere.
  if (isOpen() && groups.some(hasLink)) Keyboard.dismiss();
}
