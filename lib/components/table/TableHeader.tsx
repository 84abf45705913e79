import MaterialIcons from '@expo/vector-icons/MaterialIcons';
import { StyleSheet, Text, View } from 'react-native';
import { getList, isSource } from '../../data/model/sources';
import type { Sort, TableColumn, TableObject } from '../../types';
import { Line } from './Line';
import type { Theme } from './makeTheme';

const arrows = {
  asc: { name: 'arrow-upward', 'aria-label': 'Sorted ascending' },
  desc: { name: 'arrow-downward', 'aria-label': 'Sorted descending' },
} as const;

/** The direction in which the rows are sorted by a column, if they are. */
function getDirection({ binding }: TableColumn, sort: Sort | undefined) {
  const source = binding.type === 'binding' && binding.source;
  // A field of a related record may have the same id, such as the day of its creation.
  const isOwnField = isSource(source) && source.type === 'field' && !source.source.source;
  return isOwnField && source.fieldId === sort?.fieldId ? (sort.direction ?? 'asc') : undefined;
}

/** The labels of the columns. An arrow tells by which one the rows are sorted. */
export function TableHeader({ table, theme }: { table: TableObject; theme: Theme }) {
  const sort = getList(table.dataBinding?.source)?.sort;
  const renderCell = (column: TableColumn) => {
    const direction = getDirection(column, sort);
    return (
      <>
        <Text style={[theme.headerText, styles.label]}>{column.label}</Text>
        {direction && (
          <MaterialIcons
            {...arrows[direction]}
            role="img"
            size={16}
            color={theme.headerText.color}
            style={styles.arrow}
          />
        )}
      </>
    );
  };
  return (
    <View role="row">
      <Line
        attributes={table.attributes}
        theme={theme}
        {...theme.headerBackground}
        cellRole="columnheader"
        renderCell={renderCell}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  label: { flexShrink: 1, marginVertical: 10 },
  arrow: { marginLeft: 8 },
});
