/*
 * Draws the enabled items of a side menu between dividers: one stands above the list, and each
 * item brings the one below it. The active item comes from the props, so a tap alone does not move
 * the mark.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { MenuItem, type ItemOptions, type MenuStyle } from './MenuItem';
import { Divider } from './pieces';

/**
 * Side passes in all its sections, and only these keys are read, in this order.
 */
const itemKeys = [
  'menuItem1',
  'menuItem2',
  'menuItem3',
  'menuItem4',
  'menuItem5',
  'menuItem6',
] as const;

export interface MenuOptions extends Partial<Record<(typeof itemKeys)[number], ItemOptions>> {
  menuStyle?: MenuStyle;
}

/** The items that are switched on. They scroll where the screen is too short for them. */
export const Menu = ({ menuStyle = {}, ...items }: MenuOptions) => (
  <View style={styles.menu}>
    <Divider of={menuStyle} />
    <ScrollView role="tablist">
      {itemKeys
        .filter((key) => items[key]?.enabled)
        .map((key) => (
          <MenuItem
            key={key}
            {...items[key]}
            style={menuStyle}
            isActive={menuStyle.activeMenuItem === key}
          />
        ))}
    </ScrollView>
  </View>
);

const styles = StyleSheet.create({ menu: { flex: 1 } });
