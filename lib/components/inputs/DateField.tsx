/*
 * Draws a date field for the browser: a styled box around an `input` element. The date makes a
 * round trip, as `toFieldDate` turns it into the element's text and `readDate` turns what the user
 * enters into a date for `onChange`. The date stays with the parent, and the only state here is
 * the focus.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { dataTypes } from '../../platformConstants';
import type { DatePickerAttributes } from '../../types';
import { readDate, toFieldDate, type DateType } from './dates';
import { getFieldStyles, getFieldTextStyles, PLACEHOLDER_COLOR } from './fieldStyles';

export interface DateFieldProps {
  attributes: DatePickerAttributes;
  type: DateType;
  date: Date | undefined;
  /**
   * An undefined date stands for an empty field.
   */
  onChange(date: Date | undefined): void;
  invalid?: boolean;
}

/** The browser's own date field, in a box like a text field's. */
export function DateField({ attributes, type, date, onChange, invalid }: DateFieldProps) {
  const { accessibilityLabel, placeholder, placeholderColor = PLACEHOLDER_COLOR } = attributes;
  // Sets the look of the box and also the text color: the placeholder color applies just while the
  // field is empty and without focus.
  const [focused, setFocused] = useState(false);
  const text = getFieldTextStyles(attributes);
  return (
    <View style={[getFieldStyles(attributes, { focused, invalid }), styles.box]}>
      <Text style={[text, styles.fill, !date && !focused && { color: placeholderColor }]}>
        <input
          type={type === dataTypes.DATE_ONLY ? 'date' : 'datetime-local'}
          aria-label={accessibilityLabel ?? placeholder}
          aria-invalid={invalid}
          value={date ? toFieldDate(date, type) : ''}
          onChange={(event) => onChange(readDate(event.target.value))}
          onFocus={() => setFocused(true)}
          onBlur={() => setFocused(false)}
          // The return key would send the page's form, which the browser knows no address for.
          onKeyDown={(event) => event.key === 'Enter' && event.preventDefault()}
          style={{ ...field, padding: `0 ${attributes.padding ?? 0}px` }}
        />
      </Text>
    </View>
  );
}

/**
 * Takes away the browser's own look. Through `inherit` the element gets its font and color from
 * the `Text` around it, which is how the placeholder color reaches it.
 */
const field = {
  background: 'none',
  border: 0,
  color: 'inherit',
  font: 'inherit',
  outline: 'none',
  boxSizing: 'border-box',
  height: '100%',
  width: '100%',
} as const;

const styles = StyleSheet.create({ box: { flexGrow: 1 }, fill: StyleSheet.absoluteFill });
