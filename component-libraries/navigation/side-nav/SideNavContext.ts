import { createContext, useContext } from 'react';
import { Platform } from 'react-native';
import type { LayoutGuides } from '../../../lib/data/context';
import type { Action } from '../../props';
import { NO_INSETS } from '../look';
import { closeAndRun, SLIDE_TIME, type Close } from '../useSlide';

/** A bar with a drawer, a rail, or a panel. */
export type Size = 'top' | 'small' | 'medium';

interface SideNavState {
  size: Size;
  /** Only in the drawer. */
  closeDrawer?: Close;
  _layoutGuides: LayoutGuides;
}

export const SideNavContext = createContext<SideNavState>({
  size: 'medium',
  _layoutGuides: NO_INSETS,
});

export function menuWidth(size: Size) {
  if (size === 'top') return '100%';
  return size === 'small' ? 90 : 290;
}

/** The tap of a part of the menu: it closes the drawer, if it stands in one, and runs its action. */
export function useTap(actions: Action | undefined): Action {
  const { closeDrawer } = useContext(SideNavContext);
  return closeAndRun(closeDrawer, async () => {
    // A browser draws the slide and the next screen on one thread.
    if (closeDrawer && Platform.OS === 'web') {
      await new Promise((resolve) => setTimeout(resolve, SLIDE_TIME));
    }
    return actions?.();
  });
}
