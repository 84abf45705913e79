import { go } from '../../builder/actions';
import { onlyOn, type Part } from '../../builder/parts';
import { tabBar } from './bars';

export type Tabs = Omit<Parameters<typeof tabBar>[0], 'active'>;

/** The tab bar of the community, with the tabs that lead elsewhere on one of its screens. */
export const socialTabs = (tabs: Tabs = {}): Part =>
  onlyOn(
    ['mobile', 'tablet'],
    tabBar({ active: 'social', myPage: go('myProfile', 'none'), ...tabs }),
  );

/** From the inner pages the shop's tabs slide in. */
export const slidingTabs: Tabs = { home: go('home', 'float_right'), category: go('category') };

/** Below the hub, the active tab leads back up to it. */
export const toHub: Tabs = { social: go('sns', 'none') };
