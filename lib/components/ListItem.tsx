import { memo, useContext, useMemo, type Ref } from 'react';
import type { StyleProp, View, ViewStyle } from 'react-native';
import { shallowEqual } from 'react-redux';
import { ListItemContext, RuntimeContext, useRuntime } from '../context';
import type { StoredRecord } from '../data/model/StoredRecord';
import type { ListObject, ScreenObject } from '../types';
import { ActionWrapper } from './ActionWrapper';
import { getRowRuntime } from './getRowRuntime';
import type { ObjectProps } from './ObjectProps';

export interface ListItemProps {
  list: ListObject;
  /** The objects that the row draws. */
  template: ScreenObject[];
  record: StoredRecord;
  /** The width of a row, as designed. */
  width: number;
  renderChildren: ObjectProps['renderChildren'];
  style: StyleProp<ViewStyle>;
  ref?: Ref<View>;
}

/** Whether both are the same record of the store, though perhaps with other values. */
export const isSameRecord = (a: StoredRecord, b?: StoredRecord): boolean =>
  a === b || (a._meta !== undefined && a._meta === b?._meta);

/**
 * One row of a list: what stands in it reads its record and acts on it, and a tap runs the list's
 * actions. When the record changes, only the objects that show the change are drawn again.
 */
export const ListItem = memo(
  function ListItem({ list, template, record, width, renderChildren, ...box }: ListItemProps) {
    const outer = useRuntime();
    const outerId = useContext(ListItemContext);
    const runtime = useMemo(() => getRowRuntime(outer, list, record), [outer, list, record]);
    return (
      <RuntimeContext.Provider value={runtime}>
        <ListItemContext.Provider value={outerId ?? record.id}>
          <ActionWrapper object={list} hitSlop={0} {...box}>
            {renderChildren(template, width)}
          </ActionWrapper>
        </ListItemContext.Provider>
      </RuntimeContext.Provider>
    );
  },
  ({ record: a, ...last }, { record: b, ...next }) =>
    isSameRecord(a, b) && shallowEqual(last, next),
);
