/*
 * Ties a date field to the form value of its object: `readDate` turns the stored value into a date
 * for the field, and `toStoredDate` turns a pick back. An emptied field is stored as null.
 */
import { dataTypes } from '../../platformConstants';
import type { DatePickerObject } from '../../types';
import { ActionWrapper } from '../ActionWrapper';
import type { ObjectProps } from '../ObjectProps';
import { DateField } from './DateField';
import { readDate, toStoredDate } from './dates';
import { useInput } from './useInput';

/** Picks a day, or a day and a time. */
export function DatePicker({ object, invalid }: ObjectProps<DatePickerObject>) {
  const { attributes } = object;
  const { value, change } = useInput(object.id);
  // An object that sets no style asks for a day and a time.
  const type = attributes.datePickerStyle ?? dataTypes.DATE;
  return (
    <ActionWrapper object={object}>
      <DateField
        attributes={attributes}
        type={type}
        date={readDate(value)}
        onChange={(date) => change(date ? toStoredDate(date, type) : null)}
        invalid={invalid}
      />
    </ActionWrapper>
  );
}
