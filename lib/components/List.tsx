import { useMemo } from 'react';
import { ActivityIndicator, FlatList, StyleSheet, View } from 'react-native';
import { useScreen } from '../context';
import type { StoredRecord } from '../data/context';
import { bindingTypes, listTypes } from '../platformConstants';
import type { ListObject, ScreenObject } from '../types';
import { ListItem, type ListItemProps } from './ListItem';
import type { ObjectProps } from './ObjectProps';

/** Longer lists draw only the rows near the visible part of the screen. */
const LONG = 20;

const noChildren: ScreenObject[] = [];

/** Draws its children once for each record, below each other or in columns. */
export function List({ object, bindingData, renderChildren }: ObjectProps<ListObject>) {
  const { attributes, dataBinding, children = noChildren } = object;
  const { listType, columnCount = 1, rowMargin = 0, masonry } = attributes;
  const columns = listType === listTypes.GRID ? columnCount : 1;
  const { isResponsive } = useScreen();
  // On screens with a fixed layout a row draws the list's first child only.
  const template = useMemo(
    () => (isResponsive ? children : children.slice(0, 1)),
    [children, isResponsive],
  );
  const lines = useMemo(() => getLines(bindingData, columns), [bindingData, columns]);

  if (!lines) {
    const isComing = bindingData === undefined && dataBinding?.bindingType === bindingTypes.LIST;
    return isComing && <ActivityIndicator size="small" color="#999999" style={styles.wait} />;
  }
  if (!lines.length || !template.length) return null;

  const row = { list: object, template, renderChildren };
  const renderLine = (line: StoredRecord[]) => (
    <Line
      key={getKey(line)}
      records={line}
      columns={columns}
      margin={rowMargin}
      masonry={masonry}
      row={row}
    />
  );
  // The margin below the last row belongs to no gap.
  const style = { marginBottom: -rowMargin };
  const isLong = dataBinding?.options?.paginate || lines.length > LONG;
  return isLong ? (
    <FlatList
      data={lines}
      keyExtractor={getKey}
      renderItem={({ item }) => renderLine(item)}
      style={style}
    />
  ) : (
    <View style={style} pointerEvents="box-none">
      {lines.map(renderLine)}
    </View>
  );
}

/** The records that stand side by side; nothing while there is no list yet. */
function getLines(records: unknown, columns: number): StoredRecord[][] | undefined {
  if (!Array.isArray(records)) return undefined;
  return Array.from({ length: Math.ceil(records.length / columns) }, (_, line) =>
    records.slice(line * columns, (line + 1) * columns),
  );
}

const getKey = ([first]: StoredRecord[]) => String(first?.id);

interface LineProps {
  records: StoredRecord[];
  columns: number;
  margin: number;
  /** The rows of a line keep their own heights. */
  masonry?: boolean;
  row: Omit<ListItemProps, 'record'>;
}

function Line({ records, columns, margin, masonry, row }: LineProps) {
  const cells = Array.from({ length: columns }, (_, column) => records[column]);
  return (
    <View
      pointerEvents="box-none"
      style={[styles.line, { marginBottom: margin, gap: margin }, masonry && styles.masonry]}
    >
      {cells.map((record, column) => (
        <View key={record?.id ?? `empty ${column}`} style={styles.cell} pointerEvents="box-none">
          {record && <ListItem {...row} record={record} />}
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  line: { flexDirection: 'row' },
  masonry: { alignItems: 'flex-start' },
  cell: { flexGrow: 1, flexShrink: 1, flexBasis: 0, minWidth: 0 },
  wait: { paddingVertical: 10, alignSelf: 'center' },
});
