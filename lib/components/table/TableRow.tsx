import { memo, useContext, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ListItemContext, RuntimeContext, useRuntime } from '../../context';
import type { StoredRecord } from '../../data/model/StoredRecord';
import type { TableObject } from '../../types';
import { ActionWrapper } from '../ActionWrapper';
import { getRowRuntime } from '../getRowRuntime';
import { Line } from './Line';
import type { Theme } from './makeTheme';
import { TableCell } from './TableCell';

interface TableRowProps {
  table: TableObject;
  record: StoredRecord;
  theme: Theme;
}

/** One record of a table: its cells read it, and a tap runs the table's actions on it. */
export const TableRow = memo(function TableRow({ table, record, theme }: TableRowProps) {
  const outer = useRuntime();
  const outerId = useContext(ListItemContext);
  const runtime = useMemo(() => getRowRuntime(outer, table, record), [outer, table, record]);
  const [hovering, setHovering] = useState(false);
  return (
    <RuntimeContext.Provider value={runtime}>
      <ListItemContext.Provider value={outerId ?? record.id}>
        <View
          role="row"
          onPointerEnter={({ nativeEvent }) => setHovering(nativeEvent.pointerType === 'mouse')}
          onPointerLeave={() => setHovering(false)}
        >
          {/* A row goes by what stands in it, not by the name of the table. */}
          <ActionWrapper object={{ actions: table.actions, link: table.link }}>
            <Line
              attributes={table.attributes}
              theme={theme}
              backgroundColor={theme.backgroundColor}
              cellRole="cell"
              renderCell={({ binding }) => <TableCell binding={binding} theme={theme} />}
            />
          </ActionWrapper>
          {hovering && <View style={[StyleSheet.absoluteFill, styles.rowHover]} />}
        </View>
      </ListItemContext.Provider>
    </RuntimeContext.Provider>
  );
});

const styles = StyleSheet.create({
  // It lies over the row, whose frozen cell has a ground of its own.
  rowHover: { backgroundColor: 'rgba(128, 128, 128, 0.07)', pointerEvents: 'none' },
});
