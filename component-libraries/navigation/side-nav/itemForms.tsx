import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { Touchable, type TouchableProps } from '../../shared/Touchable';
import type { Size } from './SideNavContext';

interface ItemProps {
  size: Size;
  touchable: TouchableProps;
  /** The colour of the fill or the line. */
  mark: string;
  rounding: number;
  icon: ReactNode;
  text: ReactNode;
}

/** A rounded fill: behind the whole row, or in a rail behind the icon alone. */
export function MenuItemFill({ size, touchable, mark, rounding, icon, text }: ItemProps) {
  const fill = { backgroundColor: mark, borderRadius: rounding };
  return size === 'small' ? (
    <Touchable {...touchable} ripple={null} style={styles.column}>
      <View style={[styles.iconFill, fill, { minHeight: text ? 30 : HEIGHT }]}>{icon}</View>
      {text}
    </Touchable>
  ) : (
    <Touchable {...touchable} style={[styles.row, styles.inset, fill]}>
      {icon}
      {text}
    </Touchable>
  );
}

/** A fill from edge to edge. */
const MenuItemFull = ({ size, touchable, mark, icon, text }: ItemProps) => (
  <Touchable {...touchable} style={[getBox(size), { backgroundColor: mark }]}>
    {icon}
    {text}
  </Touchable>
);

/** No fill, but a line at the menu's edge. */
const MenuItemLine = ({ size, touchable, mark, icon, text }: ItemProps) => (
  <Touchable {...touchable} style={getBox(size)}>
    {icon}
    {text}
    <LineIndicator color={mark} />
  </Touchable>
);

const LineIndicator = ({ color }: { color: string }) => (
  <View style={[styles.line, { backgroundColor: color }]} />
);

/** The ways to mark the active item. */
export const itemForms = {
  backgroundFill: MenuItemFill,
  fullWidthBackgroundFill: MenuItemFull,
  line: MenuItemLine,
};

const getBox = (size: Size) => [size === 'small' ? styles.column : styles.row, styles.padded];

const HEIGHT = 48;

const styles = StyleSheet.create({
  column: { minHeight: HEIGHT, alignItems: 'center', justifyContent: 'center' },
  row: { minHeight: HEIGHT, flexDirection: 'row', alignItems: 'center', paddingHorizontal: 24 },
  padded: { paddingVertical: 6 },
  inset: { marginHorizontal: 10, paddingHorizontal: 14 },
  iconFill: { width: 48, alignItems: 'center', justifyContent: 'center' },
  line: { position: 'absolute', right: 0, width: 6, height: HEIGHT, borderRadius: 3 },
});
