import { useLayoutEffect, useRef } from 'react';
import { useRuntime } from '../../context';
import type { StoredRecord } from '../../data/model/StoredRecord';
import { getValue, resetValue, setDefaultValue } from '../../data/slices/formInputs';
import { dataTypes } from '../../platformConstants';
import type { FormObject } from '../../types';
import { getOwnInputKey } from '../inputs/useInput';
import { getFieldInputKey } from './fieldObjects';

/** A field of a record; the records of external collections hold records, named with dots. */
const readField = (record: StoredRecord, fieldId: string): unknown =>
  record[fieldId] ??
  fieldId
    .split('.')
    .reduce<unknown>((value, key) => (value as StoredRecord | null | undefined)?.[key], record);

/** Shows in a form the record that it changes. A field follows the record until the user changes it. */
export function useRecordValues(
  form: FormObject,
  record: StoredRecord | undefined,
  isBusy: boolean,
): void {
  const runtime = useRuntime();
  const hasOpened = useRef(false);
  useLayoutEffect(() => {
    if (!record || isBusy) return;
    const { dispatch, getState } = runtime.getStore();
    // What has been left in the fields was meant for the record whose id stands beside them.
    const recordKey = getOwnInputKey(form.id, runtime);
    const isAnother = getValue(getState(), recordKey) !== record.id;
    dispatch(setDefaultValue(recordKey, record.id));
    for (const field of form.attributes.fields.filter(({ type }) => type !== dataTypes.PASSWORD)) {
      const key = getFieldInputKey(form, field, runtime);
      if (isAnother) dispatch(resetValue(key));
      const isFirst = !hasOpened.current;
      dispatch(setDefaultValue(key, readField(record, field.fieldId), { isFirst }));
    }
    hasOpened.current = true;
  }, [form, isBusy, record, runtime]);
}
