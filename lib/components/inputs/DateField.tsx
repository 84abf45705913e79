import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { dataTypes } from '../../platformConstants';
import type { DatePickerAttributes } from '../../types';
import { parseDate, toFieldDate, type DateType } from './dates';
import { getFieldStyles, getFieldTextStyles } from './fieldStyles';

export interface DateFieldProps {
  attributes: DatePickerAttributes;
  type: DateType;
  date: Date | undefined;
  onChange(date: Date | undefined): void;
  invalid?: boolean;
}

/** The browser's own date field, in a box like a text field's. */
export function DateField({ attributes, type, date, onChange, invalid }: DateFieldProps) {
  const [focused, setFocused] = useState(false);
  const { color, fontFamily = 'inherit', fontSize } = getFieldTextStyles(attributes);
  return (
    <View style={[getFieldStyles(attributes, { focused, invalid }), styles.box]}>
      <input
        type={type === dataTypes.DATE_ONLY ? 'date' : 'datetime-local'}
        aria-label={attributes.accessibilityLabel ?? attributes.placeholder}
        aria-invalid={invalid}
        value={date ? toFieldDate(date, type) : ''}
        onChange={(event) => onChange(parseDate(event.target.value))}
        onFocus={() => setFocused(true)}
        onBlur={() => setFocused(false)}
        style={{ ...field, color: String(color), fontFamily, fontSize }}
      />
    </View>
  );
}

const field = { background: 'none', border: 0, flexGrow: 1, outline: 'none', padding: 0 };

const styles = StyleSheet.create({ box: { flexGrow: 1 } });
