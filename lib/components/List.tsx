import { memo, useDeferredValue, useMemo, useState } from 'react';
import { ActivityIndicator, FlatList, ScrollView, StyleSheet, View } from 'react-native';
import { shallowEqual } from 'react-redux';
import { useRuntime, useScreen } from '../context';
import type { StoredRecord } from '../data/model/StoredRecord';
import { getManifest } from '../data/model/getManifest';
import { bindingTypes, listTypes, objectTypes } from '../platformConstants';
import type { AppDefinition, ListAttributes, ListObject, ObjectType, ScreenObject } from '../types';
import { hasRole } from './library/libraryProps';
import { isSameRecord, ListItem, type ListItemProps } from './ListItem';
import type { ObjectProps } from './ObjectProps';
import { useOlderRows } from './useOlderRows';
import { useOwnRow } from './useOwnRow';

/**
 * Of lists this long only the rows near the visible part of the screen are drawn. It is the length of
 * one page: a shorter list does not grow while the user scrolls.
 */
const LONG = 20;

/** So many rows of a long list are drawn before it has been measured. */
const FIRST_ROWS = 8;

const inputs = new Set<ObjectType>([
  objectTypes.INPUT,
  objectTypes.LOCATION_INPUT,
  objectTypes.SELECT,
  objectTypes.CHECKBOX,
  objectTypes.DATE_PICKER,
  objectTypes.IMAGE_UPLOAD,
  objectTypes.FILE_UPLOAD,
  objectTypes.FORM,
]);

/** A library component is an input where its object sets a prop that the user edits. */
const isInput = (object: ScreenObject, app: AppDefinition): boolean =>
  object.type === objectTypes.LIBRARY_COMPONENT
    ? (getManifest(app, object)?.props ?? []).some(
        (prop) => hasRole(prop, 'formValue') && prop.name in object.attributes,
      )
    : inputs.has(object.type);

/** What the user has entered goes with its input: rows that hold one stay drawn. */
const hasInput = (objects: ScreenObject[], app: AppDefinition): boolean =>
  objects.some((object) => isInput(object, app) || hasInput(object.children ?? [], app));

/** Draws its children once for each record, below each other or in columns. */
export function List({ object, bindingData, renderChildren }: ObjectProps<ListObject>) {
  const template = useTemplate(object);
  const own = useOwnRow(object);
  // Rows that replace others are drawn bit by bit: who types into a search field never waits for them.
  const drawn = useDeferredValue(bindingData);
  const records = Array.isArray(drawn) ? drawn : bindingData;
  if (!Array.isArray(records)) {
    const isList = object.dataBinding?.bindingType === bindingTypes.LIST;
    const isComing = records === undefined && isList;
    return isComing && <ActivityIndicator size="small" color="#999999" style={styles.wait} />;
  }
  if (!records.length || !template.length) return null;
  return <Rows list={object} {...own} {...{ template, records, renderChildren }} />;
}

interface RowsProps
  extends Omit<ListItemProps, 'record' | 'width' | 'style' | 'ref'>, ReturnType<typeof useOwnRow> {
  records: StoredRecord[];
}

/** Rows follow the changes of their records by themselves. */
const haveSameRows = ({ records: a, ...last }: RowsProps, { records: b, ...next }: RowsProps) =>
  shallowEqual(last, next) &&
  a.length === b.length &&
  a.every((record, index) => isSameRecord(record, b[index]));

const Rows = memo(function Rows(props: RowsProps) {
  const { records, list, template, written, ownRow, renderChildren } = props;
  const { attributes, dataBinding } = list;
  const { getApp, getComponent } = useRuntime();
  const { columns, frame, line, cell, ...grid } = useMemo(() => getGrid(attributes), [attributes]);
  const width = attributes.horizontal ? getRightEdge(template) : grid.width;
  // A short list that grows long keeps its rows, so that the screen does not jump.
  const [firstRows] = useState(records.length < LONG ? LONG : FIRST_ROWS);
  // A screen that starts at its end, as a chat does, has to know where that is.
  const drawsAll = getComponent().reverseScroll || hasInput(template, getApp());
  const box = useOlderRows(records, dataBinding?.options?.paginate);
  const isOwn = ({ _meta }: StoredRecord) => written !== undefined && _meta === written;
  const renderRow = (record: StoredRecord) => (
    <ListItem
      key={record.id}
      ref={isOwn(record) ? ownRow : undefined}
      {...{ list, template, record, width, renderChildren }}
      style={attributes.horizontal ? undefined : cell}
    />
  );
  if (attributes.horizontal) {
    return (
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        keyboardShouldPersistTaps="handled"
        contentContainerStyle={{ gap: attributes.rowMargin }}
      >
        {records.map(renderRow)}
      </ScrollView>
    );
  }
  return records.length >= LONG && !drawsAll ? (
    <FlatList
      // A list cannot change its number of columns.
      key={columns}
      numColumns={columns}
      data={records}
      keyExtractor={({ id }) => String(id)}
      renderItem={({ item }) => renderRow(item)}
      // The user is led to their own row: it has to be there, with all that stands above it.
      initialNumToRender={Math.max(firstRows, records.findIndex(isOwn) + 1)}
      maxToRenderPerBatch={4}
      windowSize={5}
      style={frame}
      columnWrapperStyle={columns > 1 && line}
    />
  ) : (
    <View style={[frame, columns > 1 && line]} pointerEvents="box-none" {...box}>
      {records.map(renderRow)}
    </View>
  );
}, haveSameRows);

const getRightEdge = (objects: ScreenObject[]) =>
  Math.max(...objects.map(({ attributes }) => attributes.x + attributes.width));

const noChildren: ScreenObject[] = [];

/** What each row draws: on screens with a fixed layout the list's first child only. */
function useTemplate({ children = noChildren }: ListObject): ScreenObject[] {
  const { isResponsive } = useScreen();
  return useMemo(() => (isResponsive ? children : children.slice(0, 1)), [children, isResponsive]);
}

/** Rows and columns stand apart by the row margin; the list's own edges keep none of it. */
function getGrid({ listType, columnCount = 1, rowMargin = 0, masonry, width }: ListAttributes) {
  const columns = listType === listTypes.GRID ? columnCount : 1;
  const side = columns > 1 ? rowMargin / 2 : 0;
  return {
    columns,
    width: (width - (columns - 1) * rowMargin) / columns,
    frame: { marginBottom: -rowMargin, marginHorizontal: -side },
    line: {
      flexDirection: 'row',
      flexWrap: 'wrap',
      alignItems: masonry ? 'flex-start' : 'stretch',
    },
    cell: {
      // Shares that are rounded up would push the last column into the next line.
      width: `${Math.floor(10_000 / columns) / 100}%`,
      flexGrow: 0,
      marginBottom: rowMargin,
      paddingHorizontal: side,
    },
  } as const;
}

const styles = StyleSheet.create({ wait: { paddingVertical: 10, alignSelf: 'center' } });
