/*
 * Draws one item of a side menu, with its text beside the icon in a panel or drawer and below it
 * in a rail. The menu's size comes from the context, the look from the style that all items share,
 * and the content from the item's own options. The active and hovered states are turned into two
 * colours, one for icon and text and one for the mark. The finished pieces then go to one of the
 * itemForms, which receives the touch handling as well.
 */
import { useContext } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import type { Action, Switch } from '../../props';
import { getIconLabel } from '../../shared/getIconLabel';
import { getTextStyle } from '../../shared/getTextStyle';
import { MaterialIcon } from '../../shared/MaterialIcon';
import { plain, type TextStyles } from '../look';
import { itemForms, MenuItemFill } from './itemForms';
import { Divider, type DividerOptions } from './pieces';
import { SideNavContext, useTap } from './SideNavContext';
import { useHover } from './useHover';

/** What all items of a menu share. */
export interface MenuStyle extends DividerOptions {
  /** The name of the active item's group. */
  activeMenuItem?: string;
  activeIndicatorStyle?: keyof typeof itemForms;
  activeBackgroundColor?: string;
  activeBackgroundRounding?: number;
  activeMenuItemColor?: string;
  /**
   * Colours the icon and text of the active item in the "line" form; the line itself takes
   * activeLineFillColor.
   */
  activeMenuItemLineColor?: string;
  activeLineFillColor?: string;
  inactiveMenuItemColor?: string;
  inactiveMenuItemHovercolor?: string;
  menuIconSize?: number;
  /**
   * The margin above and below each item, not the gap between icon and text.
   */
  menuIconSpacing?: number;
  /**
   * Matters in a rail only, as the other sizes show the text in any case.
   */
  smallSideMenuItemText?: Switch;
}

export interface ItemOptions {
  enabled?: Switch;
  icon?: string;
  text?: string;
  actions?: Action;
  styles?: TextStyles<'text'>;
}

/** The colour of an item's icon and text, and that of its fill or its line. */
function getColors(style: MenuStyle, isActive: boolean, isHovered: boolean) {
  // An inactive item has its mark in every form, but transparent until it is hovered. An active
  // item ignores the hover.
  if (!isActive) {
    const { inactiveMenuItemColor = plain.faint, inactiveMenuItemHovercolor = plain.hover } = style;
    return {
      color: inactiveMenuItemColor,
      mark: isHovered ? inactiveMenuItemHovercolor : 'transparent',
    };
  }
  const { activeMenuItemLineColor = plain.ink, activeLineFillColor = plain.ink } = style;
  const { activeMenuItemColor = plain.ink, activeBackgroundColor = plain.fill } = style;
  // Any style but "line" takes the colours of the fill, which matches the fallback to MenuItemFill
  // below.
  return style.activeIndicatorStyle === 'line'
    ? { color: activeMenuItemLineColor, mark: activeLineFillColor }
    : { color: activeMenuItemColor, mark: activeBackgroundColor };
}

/** One item in the form that its menu has chosen, and the divider below it. */
export function MenuItem(props: ItemOptions & { style: MenuStyle; isActive: boolean }) {
  const { icon, text, style, isActive } = props;
  const { activeIndicatorStyle = 'backgroundFill', menuIconSize = 24 } = style;
  const { size } = useContext(SideNavContext);
  const action = useTap(props.actions);
  const { isHovered, handlers } = useHover();

  const isSmall = size === 'small';
  const showText = !isSmall || Boolean(style.smallSideMenuItemText);
  const { color, mark } = getColors(style, isActive, isHovered);
  const own = props.styles?.text;
  // Colour and size are passed as overrides of the item's own text style. An own fontSize of 20
  // stays 20 in a panel but becomes 10 in a rail; a missing size or 0 becomes 16.
  const textStyle = getTextStyle(own ?? {}, {
    color,
    fontSize: isSmall ? 10 : own?.fontSize || 16,
  });
  const Item = itemForms[activeIndicatorStyle] ?? MenuItemFill;
  return (
    <>
      <View
        style={[
          styles.item,
          showText && styles.withText,
          { marginVertical: style.menuIconSpacing },
        ]}
      >
        <View {...handlers}>
          <Item
            size={size}
            touchable={{
              action,
              role: 'tab',
              selected: isActive,
              label: text || getIconLabel(icon),
            }}
            mark={mark}
            rounding={style.activeBackgroundRounding ?? 8}
            icon={icon ? <MaterialIcon name={icon} size={menuIconSize} color={color} /> : null}
            text={
              showText && (
                <Text numberOfLines={1} style={[textStyle, isSmall ? styles.below : styles.beside]}>
                  {text}
                </Text>
              )
            }
          />
        </View>
      </View>
      <Divider of={style} />
    </>
  );
}

/**
 * paddingBottom wins over paddingVertical, so an item with text has 8 above and 12 below, and a
 * bare icon has 8 on both sides.
 */
const styles = StyleSheet.create({
  item: { paddingVertical: 8 },
  withText: { paddingBottom: 12 },
  below: { maxWidth: '100%', marginTop: 2, paddingHorizontal: 10 },
  beside: { flex: 1, paddingLeft: 12 },
});
