import { memo, useDeferredValue, useMemo } from 'react';
import { ActivityIndicator, FlatList, StyleSheet, View } from 'react-native';
import { useScreen } from '../context';
import type { StoredRecord } from '../data/context';
import { bindingTypes, listTypes } from '../platformConstants';
import type { ListAttributes, ListObject, ScreenObject } from '../types';
import { ListItem, type ListItemProps } from './ListItem';
import type { ObjectProps } from './ObjectProps';

/**
 * Of lists this long only the rows near the visible part of the screen are drawn. It is the length of
 * one page: a shorter list does not grow while the user scrolls.
 */
const LONG = 20;

/** Draws its children once for each record, below each other or in columns. */
export function List({ object, bindingData, renderChildren }: ObjectProps<ListObject>) {
  const template = useTemplate(object);
  // Rows that replace others are drawn bit by bit: who types into a search field never waits for them.
  const drawn = useDeferredValue(bindingData);
  const records = Array.isArray(drawn) ? drawn : bindingData;
  if (!Array.isArray(records)) {
    const isList = object.dataBinding?.bindingType === bindingTypes.LIST;
    const isComing = records === undefined && isList;
    return isComing && <ActivityIndicator size="small" color="#999999" style={styles.wait} />;
  }
  if (!records.length || !template.length) return null;
  return <Rows list={object} {...{ template, records, renderChildren }} />;
}

interface RowsProps extends Omit<ListItemProps, 'record' | 'style'> {
  records: StoredRecord[];
}

const Rows = memo(function Rows({ records, ...props }: RowsProps) {
  const { attributes } = props.list;
  const { columns, box, line, cell } = useMemo(() => getGrid(attributes), [attributes]);
  const renderRow = (record: StoredRecord) => (
    <ListItem key={record.id} {...props} record={record} style={cell} />
  );
  return records.length >= LONG ? (
    <FlatList
      // A list cannot change its number of columns.
      key={columns}
      numColumns={columns}
      data={records}
      keyExtractor={({ id }) => String(id)}
      renderItem={({ item }) => renderRow(item)}
      initialNumToRender={8}
      maxToRenderPerBatch={4}
      windowSize={7}
      style={box}
      columnWrapperStyle={columns > 1 && line}
    />
  ) : (
    <View style={[box, columns > 1 && line]} pointerEvents="box-none">
      {records.map(renderRow)}
    </View>
  );
});

const noChildren: ScreenObject[] = [];

/** What each row draws: on screens with a fixed layout the list's first child only. */
function useTemplate({ children = noChildren }: ListObject): ScreenObject[] {
  const { isResponsive } = useScreen();
  return useMemo(() => (isResponsive ? children : children.slice(0, 1)), [children, isResponsive]);
}

/** Rows and columns stand apart by the row margin; the list's own edges keep none of it. */
function getGrid({ listType, columnCount = 1, rowMargin = 0, masonry }: ListAttributes) {
  const columns = listType === listTypes.GRID ? columnCount : 1;
  const side = columns > 1 ? rowMargin / 2 : 0;
  return {
    columns,
    box: { marginBottom: -rowMargin, marginHorizontal: -side },
    line: {
      flexDirection: 'row',
      flexWrap: 'wrap',
      alignItems: masonry ? 'flex-start' : 'stretch',
    },
    cell: {
      width: `${100 / columns}%`,
      flexGrow: 0,
      marginBottom: rowMargin,
      paddingHorizontal: side,
    },
  } as const;
}

const styles = StyleSheet.create({ wait: { paddingVertical: 10, alignSelf: 'center' } });
