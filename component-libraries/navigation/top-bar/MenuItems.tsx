/*
 * Draws the enabled items as tabs and marks the active one. The choice is held by the caller: a
 * tap reports its key through `setActiveMenuItem`, and the new `activeMenuItem` comes back as a
 * prop. One drawing function serves both layouts, which differ in the style sheet that `look`
 * points to and in the size of the icon.
 */
import { StyleSheet, Text, View } from 'react-native';
import type { DeviceType } from '../../../lib/types';
import type { Action, Fonts, Switch } from '../../props';
import { getIconLabel } from '../../shared/getIconLabel';
import { MaterialIcon } from '../../shared/MaterialIcon';
import { TOUCH_SIZE, Touchable } from '../../shared/Touchable';
import { plain } from '../look';
import { closeAndRun, type Close } from '../useSlide';

/**
 * The order here is the order on the screen, as TopNav maps over this list to build `items`. Each
 * name is also the prop that holds the item's options, and `ItemKey` is derived from the list, so
 * a new entry widens the props too.
 */
export const itemKeys = [
  'firstMenuItem',
  'secondMenuItem',
  'thirdMenuItem',
  'fourthMenuItem',
  'fifthMenuItem',
] as const;

export type ItemKey = (typeof itemKeys)[number];

export interface ItemOptions {
  enabled?: Switch;
  icon?: string;
  text?: string;
  actions?: Action;
}

export interface MenuOptions {
  defaultActiveMenuItem?: ItemKey;
  /** Where the items stand in a desktop's bar. */
  alignment?: 'left' | 'center' | 'right';
  mobileMenuIconColor?: string;
  activeColor?: string;
  activeBackgroundColor?: string;
  inactiveColor?: string;
}

export interface MenuItemsProps {
  menuItems: MenuOptions;
  variant: DeviceType;
  items: (ItemOptions & { key: ItemKey })[];
  /**
   * Undefined, or the key of an item that is not enabled, leaves no item marked.
   */
  activeMenuItem?: ItemKey;
  setActiveMenuItem: (key: ItemKey) => void;
  closeMobileMenu?: Close;
  _fonts?: Fonts;
}

/** Texts of up to so many letters stay whole in a crowded bar. */
const SHORT_TEXT = 8;

/** The items: side by side in a desktop's bar, one below the other in the panel. */
export function MenuItems(props: MenuItemsProps) {
  const { menuItems, variant, items, activeMenuItem, setActiveMenuItem, _fonts } = props;
  const { activeColor = plain.ink, inactiveColor = plain.faint } = menuItems;
  const { activeBackgroundColor = plain.fill } = menuItems;
  // Compared by identity further down to choose the icon's size, 20 in the bar and 24 in the
  // panel, so it must stay one of these two objects and not a merged copy.
  const look = variant === 'desktop' ? inBar : inPanel;

  function drawItem({ key, icon, text, actions }: MenuItemsProps['items'][number]) {
    const isActive = key === activeMenuItem;
    const color = isActive ? activeColor : inactiveColor;
    // The item is marked before its action runs, so the mark does not wait for a slow action. As
    // the whole of this goes through `closeAndRun`, a tap on a panel that is already closing
    // neither marks the item nor acts.
    const choose: Action = async () => {
      setActiveMenuItem(key);
      return actions?.();
    };
    // Only longer texts may shrink: "Settings" has 8 letters and keeps its width, "Dashboard" has
    // 9 and can be cut short with an ellipsis.
    return (
      <Touchable
        key={key}
        role="tab"
        label={text || getIconLabel(icon)}
        selected={isActive}
        action={closeAndRun(props.closeMobileMenu, choose)}
        style={[
          styles.item,
          look.item,
          isActive && { backgroundColor: activeBackgroundColor },
          text && text.length > SHORT_TEXT ? styles.yielding : null,
        ]}
      >
        {icon ? <MaterialIcon name={icon} size={look === inBar ? 20 : 24} color={color} /> : null}
        {text ? (
          <Text
            numberOfLines={1}
            style={[styles.text, look.text, { color, fontFamily: _fonts?.body }]}
          >
            {text}
          </Text>
        ) : null}
      </Touchable>
    );
  }

  // Items are filtered before they are drawn, so a disabled one leaves no gap in the list.
  return (
    <View role="tablist" style={look.list}>
      {items.filter(({ enabled }) => enabled).map(drawItem)}
    </View>
  );
}

const styles = StyleSheet.create({
  item: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 12, borderRadius: 8 },
  yielding: { flexShrink: 1 },
  text: { flexShrink: 1, fontWeight: '500' },
});

const inBar = StyleSheet.create({
  list: { flexDirection: 'row', flexShrink: 1, maxWidth: '100%', gap: 4 },
  item: { minWidth: TOUCH_SIZE, height: TOUCH_SIZE, gap: 8 },
  text: { fontSize: 15 },
});

const inPanel = StyleSheet.create({
  list: { padding: 12, gap: 4 },
  item: { height: 56, gap: 16 },
  text: { fontSize: 18 },
});
