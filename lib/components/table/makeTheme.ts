/*
 * Resolves the attributes of a table into the colours and styles that its parts share, and holds
 * the measures for rows and columns.
 */
import type { TextStyle } from 'react-native';
import type { TableAttributes, TableColumn } from '../../types';
import { getBoxStyles, getTextStyles } from '../styles';

/**
 * From the second page on, Table reserves this for each row and the header: with 10 rows, 11 × 44
 * = 484.
 */
export const MIN_ROW_HEIGHT = 44;

const DEFAULT_WIDTH = 160;

export const getWidth = ({ width = DEFAULT_WIDTH }: TableColumn): number => width;

/** The look of a table, with the defaults for what its object does not say. */
export function makeTheme(attributes: TableAttributes) {
  const { backgroundColor = '#ffffff', borderColor = '#cccccc', color = '#424242' } = attributes;
  // These fall back on the resolved body colours, so setting only `color` recolours the header
  // too.
  const { headerBackgroundColor = backgroundColor, headerColor = color } = attributes;
  // The resolved colour comes last, or an undefined one in the attributes would undo the default.
  const cellText: TextStyle = getTextStyles({
    fontSize: 13,
    fontWeight: '500',
    ...attributes,
    color,
  });
  return {
    backgroundColor,
    borderColor,
    color,
    tableContainer: getBoxStyles({ ...attributes, backgroundColor, borderColor }),
    headerBackground: { backgroundColor: headerBackgroundColor },
    headerText: { ...cellText, color: headerColor, fontWeight: '700' } satisfies TextStyle,
    cellText,
  };
}

export type Theme = ReturnType<typeof makeTheme>;
