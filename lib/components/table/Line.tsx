/*
 * Lays out the cells of one table line, while the caller supplies their contents and their role.
 * Since header and rows share this layout, their columns line up.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { TableAttributes, TableColumn } from '../../types';
import { getWidth, MIN_ROW_HEIGHT, type Theme } from './makeTheme';
import { FrozenCell } from './TableScroll';

interface LineProps {
  attributes: TableAttributes;
  theme: Theme;
  backgroundColor: string;
  cellRole: 'cell' | 'columnheader';
  renderCell(column: TableColumn): ReactNode;
}

/** One cell for each column, side by side: the header, or a row. */
export function Line({ attributes, theme, backgroundColor, cellRole, renderCell }: LineProps) {
  const { borderColor } = theme;
  return (
    <View style={[styles.line, { backgroundColor, borderColor }]}>
      {attributes.columns.map((column, index) => {
        const isFrozen = index === 0 && attributes.freezeFirstColumn;
        const Cell = isFrozen ? FrozenCell : View;
        // The width is both the starting size and the share of spare room, so columns keep their
        // proportions: widths of 100 and 200 in a line of 600 grow to 200 and 400.
        const size = { flexBasis: getWidth(column), flexGrow: getWidth(column) };
        // The frozen cell repeats the line's background, because a transparent one would let cells
        // that scroll beneath it show through.
        const frozen = isFrozen && [styles.frozen, { backgroundColor, borderColor }];
        return (
          // Labels may repeat.
          <Cell key={index} role={cellRole} style={[styles.cell, size, frozen]}>
            {renderCell(column)}
          </Cell>
        );
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  line: { borderBottomWidth: 1, flexDirection: 'row', minHeight: MIN_ROW_HEIGHT },
  cell: { alignItems: 'center', flexDirection: 'row', minWidth: 0, paddingHorizontal: 12 },
  frozen: { borderRightWidth: 1, boxShadow: '4px 0 4px -2px rgba(0, 0, 0, 0.05)' },
});
