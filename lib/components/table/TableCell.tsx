/*
 * Turns the binding of a column into the content of one cell. TableCell reads the value with
 * useValue and picks a component from a map by data type. Texts, numbers, dates, locations and
 * files all end in PlainCell, some after a conversion, while images and booleans draw content of
 * their own.
 */
import MaterialIcons from '@expo/vector-icons/MaterialIcons';
import type { ComponentType } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { useRuntime, useValue } from '../../context';
import { getBindingDataType } from '../../data/bindings/getBindingDataType';
import { dataTypes } from '../../platformConstants';
import type { Binding, DataType, ImageFile, LocationValue, TableColumn } from '../../types';
import { formatLocation } from '../formatLocation';
import { getFieldPicture, getPlaceholder } from '../media/getPicture';
import { ImageLayer } from '../media/ImageLayer';
import { sharedStyles } from '../styles';
import type { Theme } from './makeTheme';

interface CellProps {
  /** With the format of its binding applied. */
  value: unknown;
  binding: Pick<Binding, 'format' | 'options'>;
  theme: Theme;
}

/**
 * A binding without a textLength counts as singleLine. The undefined of noMax leaves the text
 * without a limit.
 */
const lineLimits = { singleLine: 1, multiLine: 2, noMax: undefined };

/**
 * Sizes both the outer View and the box handed to ImageLayer, so the two have to stay one value.
 */
const PICTURE = { width: 32, height: 32 };

/**
 * Zero is drawn as 0, but null, undefined and objects become an empty text. Numbers, dates,
 * locations and filenames come without `lines`, so they may wrap freely.
 */
function PlainCell({ value, theme, lines }: CellProps & { lines?: number }) {
  return (
    <Text numberOfLines={lines} style={[theme.cellText, styles.text]}>
      {typeof value === 'string' || typeof value === 'number' ? value : ''}
    </Text>
  );
}

const TextCell = (cell: CellProps) => (
  <PlainCell {...cell} lines={lineLimits[cell.binding.format?.textLength ?? 'singleLine']} />
);

const LocationCell = (cell: CellProps) => (
  <PlainCell {...cell} value={formatLocation(cell.value as LocationValue | null)} />
);

/**
 * The value stands after the spread so that the filename replaces the file object. A null file
 * gives undefined, which PlainCell draws as nothing.
 */
const FileCell = (cell: CellProps) => (
  <PlainCell {...cell} value={(cell.value as ImageFile | null)?.filename} />
);

/**
 * Only a strict true gets the check mark; for 1 or "true" the comparison yields false, which React
 * does not draw.
 */
const BooleanCell = ({ value, theme }: CellProps) =>
  value === true && (
    <MaterialIcons name="check" size={24} color={theme.color} role="img" aria-label="Yes" />
  );

/**
 * The placeholder is asked for only when the field yields no picture. With neither, the View still
 * takes up its 32 by 32.
 */
function ImageCell({ value, binding }: CellProps) {
  const runtime = useRuntime();
  const picture = getFieldPicture(value, runtime) ?? getPlaceholder(binding.options, runtime);
  return (
    <View style={PICTURE}>
      {picture && <ImageLayer picture={picture} box={PICTURE} borderRadius={4} />}
    </View>
  );
}

const cells: Partial<Record<DataType, ComponentType<CellProps>>> = {
  [dataTypes.TEXT]: TextCell,
  [dataTypes.NUMBER]: PlainCell,
  [dataTypes.DATE]: PlainCell,
  [dataTypes.DATE_ONLY]: PlainCell,
  [dataTypes.LOCATION]: LocationCell,
  [dataTypes.FILE]: FileCell,
  [dataTypes.IMAGE]: ImageCell,
  [dataTypes.BOOLEAN]: BooleanCell,
};

/** What a column reads of its row's record. A value of any other type leaves the cell empty. */
export function TableCell({ binding, theme }: Pick<TableColumn, 'binding'> & { theme: Theme }) {
  const value = useValue(binding);
  // An image binding is an image by its kind, so getBindingDataType is consulted only for the
  // other kinds.
  const Cell =
    cells[binding.type === 'imageBinding' ? dataTypes.IMAGE : getBindingDataType(binding)];
  return Cell && <Cell value={value} binding={binding} theme={theme} />;
}

const styles = StyleSheet.create({
  text: { flexShrink: 1, marginVertical: 10, ...sharedStyles.longWords },
});
