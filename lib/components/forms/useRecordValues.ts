import { useLayoutEffect, useRef } from 'react';
import { useRuntime } from '../../context';
import type { StoredRecord } from '../../data/context';
import { setValues } from '../../data/slices/formInputs';
import { dataTypes } from '../../platformConstants';
import type { FormObject, RecordId } from '../../types';
import { getFieldInputId } from './fieldObjects';

/** A field of a record; the records of external collections hold records, named with dots. */
const readField = (record: StoredRecord, fieldId: string): unknown =>
  record[fieldId] ??
  fieldId
    .split('.')
    .reduce<unknown>((value, key) => (value as StoredRecord | null | undefined)?.[key], record);

/**
 * Fills a form with the record that it changes, once it is there. Later changes of that record do
 * not replace what the user has typed.
 */
export function useRecordValues(form: FormObject, record: StoredRecord | undefined): void {
  const runtime = useRuntime();
  const loaded = useRef<RecordId>(undefined);
  useLayoutEffect(() => {
    if (!record || loaded.current === record.id) return;
    loaded.current = record.id;
    const fields = form.attributes.fields.filter(({ type }) => type !== dataTypes.PASSWORD);
    const values = fields.map((field) => [
      getFieldInputId(form, field, runtime),
      readField(record, field.fieldId),
    ]);
    runtime.getStore().dispatch(setValues(Object.fromEntries(values)));
  }, [form, record, runtime]);
}
