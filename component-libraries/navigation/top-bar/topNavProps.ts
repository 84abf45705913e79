/*
 * Gathers the options of the bar's parts into the props of the whole, and adds the `menu` that
 * TopNav builds before it hands over to one of the two forms.
 */
import type { LibraryProps } from '../../props';
import type { AdditionalOptions } from './AdditionalNavigation';
import type { BarOptions } from './Bar';
import type { ItemKey, ItemOptions, MenuItemsProps, MenuOptions } from './MenuItems';
import type { ProfileOptions } from './ProfileImage';
import type { TitleOptions } from './Title';

type HostProps = '_deviceType' | '_fonts' | '_layoutGuides' | '_screenHeight' | 'topScreen';

/**
 * The record gives each item key a prop of its own, and `Partial` makes these and the host's props
 * optional.
 */
export interface TopNavProps
  extends BarOptions, Partial<Record<ItemKey, ItemOptions> & Pick<LibraryProps, HostProps>> {
  title?: TitleOptions;
  menuItems?: MenuOptions;
  profileImage?: ProfileOptions;
  additionalNavigation?: AdditionalOptions;
}

/** What each form of the bar is drawn from. */
export interface FormProps extends TopNavProps {
  menu: MenuItemsProps;
}
