import { back, go, type Tap } from '../../builder/actions';
import { appBar, tabNavigator, type BarIcon, type Tab } from '../../builder/library';
import { line, section, wide, type Part } from '../../builder/parts';
import type { Content } from '../../builder/values';

const tabs = {
  home: { label: 'Home', icon: 'home', action: go('home', 'none') },
  category: { label: 'Category', icon: 'menu', action: go('category', 'none') },
  social: { label: 'Social', icon: 'group', action: go('sns', 'none') },
  cart: { label: 'Cart', icon: 'shopping-cart', action: go('cartTab', 'none') },
  myPage: { label: 'My Page', icon: 'account-box', action: go('myAccount', 'none') },
} satisfies Record<string, Tab>;

type TabKey = keyof typeof tabs;

interface TabBarSettings extends Partial<Record<TabKey, Tap>> {
  active: TabKey;
  /** Another name for the last tab. */
  myPageLabel?: string;
}

/** The five hubs at the foot of a screen. The active tab does nothing, unless it is given a tap. */
export function tabBar({ active, myPageLabel, ...taps }: TabBarSettings): Part {
  const keys = Object.keys(tabs) as TabKey[];
  const shown = keys.map((key): Tab => {
    const { action, ...tab } = tabs[key];
    const label = (key === 'myPage' && myPageLabel) || tab.label;
    return { ...tab, label, action: taps[key] ?? (key === active ? undefined : action) };
  });
  return tabNavigator('tabBar', shown, `tab${keys.indexOf(active)}`);
}

export const homeIcon: BarIcon = { icon: 'home', action: go('home', 'none') };

/** The title of a screen, and the way back. */
export const backBar = (title: Content, ...right: BarIcon[]): Part =>
  appBar('appBar', { title, left: { icon: 'arrow-back', action: back() }, right });

/** The strip at the foot of a screen that holds its main button; 80 points high. */
export const actionBar = (parts: Part[]): Part =>
  section('actionBar', wide(80), { backgroundColor: '@background' }, [
    line('divider', wide(1)),
    ...parts,
  ]);
