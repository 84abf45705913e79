/*
 * Draws a list as a grid that scrolls sideways, with a header, the rows of the current page and,
 * for lists fetched in pages, controls below. The bound records go through usePages, which cuts
 * out one page and tells whether more may follow. One theme, remade only when the attributes
 * change, serves header, rows and controls alike. All hooks run before the early return for an
 * object without a list, because React needs the same hooks on every render.
 */
import { useMemo } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { useRuntime } from '../../context';
import type { StoredRecord } from '../../data/model/StoredRecord';
import { getList } from '../../data/model/sources';
import { hasPages } from '../../data/model/tables';
import type { TableObject } from '../../types';
import type { ObjectProps } from '../ObjectProps';
import { EmptyState } from './EmptyState';
import { getWidth, makeTheme, MIN_ROW_HEIGHT } from './makeTheme';
import { Failure, PaginationControls } from './PaginationControls';
import { TableHeader } from './TableHeader';
import { TableRow } from './TableRow';
import { TableScroll } from './TableScroll';
import { usePages } from './usePages';

const PAGE_SIZE = 10;

/** Draws the records of a list in rows and columns, one page at a time. */
export function Table({ object, bindingData }: ObjectProps<TableObject>) {
  const { attributes } = object;
  const runtime = useRuntime();
  const list = getList(object.dataBinding?.source);
  const records: StoredRecord[] = Array.isArray(bindingData) ? bindingData : [];
  // What is fetched from elsewhere comes in one piece, and stands on one page.
  const isManuallyPaginated = list && hasPages(list, runtime);
  // With paging, a missing or zero pageSize becomes 10. Without it the page is as long as the
  // list, so 37 records make one page of 37, and `|| 1` keeps usePages from dividing by zero when
  // there are none.
  const pageSize = isManuallyPaginated ? attributes.pageSize || PAGE_SIZE : records.length || 1;
  const pages = usePages(object, records, pageSize);
  const theme = useMemo(() => makeTheme(attributes), [attributes]);
  if (!list) return null;

  const { rows } = pages;
  // Two columns without a width and one of 100 make a grid of 160 + 160 + 100 = 420.
  const width = attributes.columns.reduce((sum, column) => sum + getWidth(column), 0);
  // On a short last page the arrows stay under the finger.
  const minHeight = pages.currentPage > 0 ? (1 + pageSize) * MIN_ROW_HEIGHT : undefined;
  const renderEmptyState = () => {
    // Failure has to be asked first: a failed request leaves goesOn as it was, so the spinner
    // would otherwise hide it.
    if (pages.failed) return <Failure theme={theme} />;
    // Undefined data counts as waiting, and so does an empty page while more may come. Null or an
    // empty array with nothing to follow gets the empty state.
    if (bindingData === undefined || pages.goesOn) return <ActivityIndicator color="#999999" />;
    return <EmptyState attributes={attributes} />;
  };
  return (
    <View style={[theme.tableContainer, styles.table]}>
      <TableScroll scrollEnabled={rows.length > 0}>
        <View
          role="table"
          accessibilityLabel={attributes.accessibilityLabel}
          style={[styles.grid, { width, minHeight }]}
        >
          <TableHeader table={object} theme={theme} />
          {rows.map((record) => (
            <TableRow key={record.id} table={object} record={record} theme={theme} />
          ))}
        </View>
      </TableScroll>
      {rows.length === 0 && (
        <View style={[styles.status, { minHeight: attributes.height }]}>{renderEmptyState()}</View>
      )}
      {isManuallyPaginated && <PaginationControls pages={pages} theme={theme} />}
    </View>
  );
}

const styles = StyleSheet.create({
  table: { overflow: 'hidden' },
  grid: { flexGrow: 1 },
  status: { alignItems: 'center', gap: 4, justifyContent: 'center', padding: 16 },
});
