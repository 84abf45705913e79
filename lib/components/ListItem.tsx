import { memo, useContext, useMemo } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { ListItemContext, RuntimeContext, useRuntime, useStoreValue } from '../context';
import type { StoredRecord } from '../data/context';
import { getNewest } from '../data/slices/dataSelectors';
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
}

/**
 * One row of a list: what stands in it reads its record and acts on it, and a tap runs the list's
 * actions. A row is drawn again only when its own record has changed.
 */
export const ListItem = memo(function ListItem(props: ListItemProps) {
  const { list, template, record: listed, width, renderChildren, style } = props;
  // A change of its record shows at once; the list around it follows when there is time.
  const record = useStoreValue((state) => getNewest(state, listed));
  const outer = useRuntime();
  const outerId = useContext(ListItemContext);
  const runtime = useMemo(() => getRowRuntime(outer, list, record), [outer, list, record]);
  return (
    <RuntimeContext.Provider value={runtime}>
      <ListItemContext.Provider value={outerId ?? record.id}>
        <ActionWrapper object={list} hitSlop={0} style={style}>
          {renderChildren(template, width)}
        </ActionWrapper>
      </ListItemContext.Provider>
    </RuntimeContext.Provider>
  );
});
