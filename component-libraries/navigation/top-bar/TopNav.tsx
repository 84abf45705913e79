import { useState } from 'react';
import { DesktopBar } from './DesktopBar';
import { itemKeys } from './MenuItems';
import { MobileBar } from './MobileBar';
import type { TopNavProps } from './topNavProps';

/** The top bar: it holds its menu on a desktop, and opens it as a panel on other devices. */
export function TopNav(props: TopNavProps) {
  const { _deviceType: variant = 'mobile', menuItems = {}, _fonts } = props;
  const [activeMenuItem, setActiveMenuItem] = useState(menuItems.defaultActiveMenuItem);
  const items = itemKeys.map((key) => ({ ...props[key], key }));
  const Form = variant === 'desktop' ? DesktopBar : MobileBar;
  return (
    <Form
      {...props}
      menu={{ menuItems, variant, items, activeMenuItem, setActiveMenuItem, _fonts }}
    />
  );
}
