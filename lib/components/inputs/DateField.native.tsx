/*
 * Draws a date field as a pressable box and asks for the date in Android's own dialogs. A press
 * runs `pickDate`, which hands the answer to `onChange`. The field keeps no date itself: it shows
 * a new one when that comes back in through `date`.
 */
import MaterialIcons from '@expo/vector-icons/MaterialIcons';
import { DateTimePickerAndroid } from '@react-native-community/datetimepicker';
import { Keyboard, Pressable, StyleSheet, Text } from 'react-native';
import { dataTypes } from '../../platformConstants';
import { removeMessages } from '../messages/labels';
import { getLocalizedText } from '../messages/getLocalizedText';
import type { DateFieldProps } from './DateField';
import { getFieldStyles, getFieldTextStyles, PLACEHOLDER_COLOR } from './fieldStyles';

const dayParts = { year: 'numeric', month: 'short', day: 'numeric' } as const;

/**
 * Keyed by the values that `type` can have, so the field looks its format up directly.
 */
const formats = {
  [dataTypes.DATE]: { ...dayParts, hour: 'numeric', minute: '2-digit' },
  [dataTypes.DATE_ONLY]: dayParts,
} as const;

/** Opens the phone's own dialogs: one for the day and, where a time is asked for, one for it. */
function pickDate({ type, date, onChange }: DateFieldProps) {
  Keyboard.dismiss();
  DateTimePickerAndroid.open({
    mode: 'date',
    value: date ?? new Date(),
    neutralButton: date && { label: getLocalizedText(removeMessages).body },
    // Reports that there is no date, which empties the field. The button is offered just when a
    // date is set, since `date &&` leaves it out otherwise.
    onNeutralButtonPress: () => onChange(undefined),
    onValueChange: (_, day) => {
      // A day alone is the final answer. With a time, nothing is reported yet: the second dialog
      // starts from the picked day, and `onChange` waits for its answer. Whoever leaves that
      // dialog without one keeps the old date.
      if (type === dataTypes.DATE_ONLY) onChange(day);
      else {
        const onTime = (_event: unknown, time: Date) => onChange(time);
        DateTimePickerAndroid.open({ mode: 'time', value: day, onValueChange: onTime });
      }
    },
  });
}

/** Shows the picked date in a box like a text field's. */
export function DateField(props: DateFieldProps) {
  const { attributes, type, date, invalid } = props;
  const { placeholder = '', placeholderColor = PLACEHOLDER_COLOR } = attributes;
  const text = getFieldTextStyles(attributes);
  // An undefined locale means the device's own. Without a date the placeholder takes its place, or
  // an empty text.
  const content = date?.toLocaleString(undefined, formats[type]) ?? placeholder;
  return (
    <Pressable
      role="button"
      aria-label={attributes.accessibilityLabel ?? placeholder}
      accessibilityValue={{ text: content }}
      onPress={() => pickDate(props)}
      style={({ pressed }) => [
        getFieldStyles(attributes, { focused: pressed, invalid }),
        styles.box,
      ]}
    >
      <Text numberOfLines={1} style={[text, styles.text, !date && { color: placeholderColor }]}>
        {content}
      </Text>
      <MaterialIcons name="event" size={20} color={text.color} />
    </Pressable>
  );
}

const styles = StyleSheet.create({
  box: { alignItems: 'center', flexDirection: 'row', flexGrow: 1 },
  text: { flexGrow: 1, flexShrink: 1 },
});
