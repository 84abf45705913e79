import { objectTypes } from '../../lib/platformConstants';
import type { FormFieldStyles } from '../../lib/types';
import type { FieldHandle, TableHandle } from '../definition/tables/defineTable';
import { datasourceId } from '../definition/tables/tableIds';
import type { Tap } from './actions';
import type { Box, Part } from './parts';
import { colors } from './theme';
import type { Content, Read } from './values';

interface FieldSettings {
  placeholder?: string;
  required?: boolean;
  multiline?: boolean;
  /** For a phone number, and for an e-mail address that is not the account's own. */
  inputType?: 'email' | 'phone';
  /** Stands before the text of a location field. */
  icon?: string;
  /** The records that a relation field offers, and the field that names them. */
  options?: Read;
  labels?: FieldHandle;
}

export const field = (handle: FieldHandle, label: string, settings: FieldSettings = {}) => {
  const { options, labels, required, ...rest } = settings;
  return {
    handle,
    fieldId: handle.fieldId,
    type: handle.type,
    label,
    ...(options && { placeholder: 'Select...' }),
    ...rest,
    ...(required && { required, requiredText: 'This field is required.' }),
    ...(options && { binding: { ...options, options: { labelField: labels?.fieldId } } }),
  };
};

export type Field = ReturnType<typeof field>;

/** A value that the form writes without asking for it. */
export const hidden = (handle: FieldHandle, value: Content) => ({
  handle,
  fieldId: handle.fieldId,
  type: handle.type,
  value,
});

interface FormSettings {
  /** Creates a record, signs in, signs up, or updates the record given. */
  does: 'new' | 'login' | 'signup' | Read;
  table: TableHandle;
  fields: Field[];
  hiddenFields?: ReturnType<typeof hidden>[];
  submit: string;
  submitColors?: { backgroundColor: string; color: string };
  /** What follows a successful submit. */
  then?: Tap;
}

const fieldStyles: FormFieldStyles = {
  inputs: {
    fontSize: 16,
    padding: 12,
    borderRadius: 8,
    borderColor: colors.border,
    backgroundColor: '#ffffff',
    color: '@text',
    accentColor: '@primary',
    errorColor: colors.error,
  },
  labels: { fontSize: 14, fontWeight: '500', color: '@text' },
};

const toStored = (entry: object) => ({ ...entry, handle: undefined });

export const form = (name: string, box: Box, settings: FormSettings): Part => ({
  type: objectTypes.FORM,
  name,
  box,
  attributes: {
    reference: settings.does,
    collection: { datasourceId, tableId: settings.table.tableId },
    fields: settings.fields.map(toStored),
    hiddenFields: settings.hiddenFields?.map(toStored) ?? [],
    fieldStyles,
    submitButton: {
      text: settings.submit,
      action: settings.then,
      backgroundColor: '@primary',
      color: '@secondary',
      borderRadius: 6,
      fontWeight: '500',
      padding: 14,
      ...settings.submitColors,
    },
  },
  writes: {
    tableId: settings.table.tableId,
    fields: [...settings.fields, ...(settings.hiddenFields ?? [])].map(({ handle }) => handle),
  },
  ...(typeof settings.does !== 'string' && { list: settings.does }),
});
