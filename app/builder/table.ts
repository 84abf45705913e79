import { objectTypes } from '../../lib/platformConstants';
import type { Format } from '../../lib/types';
import type { Tap } from './actions';
import type { Box, Part } from './parts';
import { colors } from './theme';
import type { Content, Read } from './values';

/** What each row shows under a heading: `tableColumn('Price', 96, currency(row(product.price)))`. */
export const tableColumn = (
  label: string,
  width: number,
  value: Read,
  textLength?: Format['textLength'],
) => ({
  label,
  width,
  binding: textLength ? { ...value, format: { type: 'none', ...value.format, textLength } } : value,
});

interface TableSettings {
  columns: ReturnType<typeof tableColumn>[];
  /** The first column stays in its place while the others scroll sideways. */
  freezeFirstColumn?: boolean;
  pageSize?: number;
  /** What stands in a table without records, in a room as high as its box. */
  empty?: { title: Content; body?: Content };
  accessibilityLabel?: string;
}

/** Records in rows and columns, one page at a time. A tap acts on the record of its row. */
export const table = (
  name: string,
  box: Box,
  records: Read,
  { empty, ...settings }: TableSettings,
  tap?: Tap,
): Part => ({
  type: objectTypes.TABLE,
  name,
  box,
  attributes: {
    ...{ borderColor: colors.divider, borderRadius: 8, borderWidth: 1, color: '@text' },
    ...{ headerBackgroundColor: colors.surface, headerColor: '@primary' },
    ...settings,
    emptyStateTitleText: empty?.title,
    emptyStateBodyText: empty?.body,
  },
  list: records,
  tap,
});
