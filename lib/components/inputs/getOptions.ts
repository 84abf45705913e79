import type { StoredRecord } from '../../data/model/StoredRecord';
import { getRecordId } from '../../data/model/getRecordId';
import type { BindingOptions } from '../../types';

export interface Option {
  value: unknown;
  label: string;
}

/** The choices that a list of records gives, in its order. A record without a label shows its id. */
export function getOptions(records: unknown, options: BindingOptions = {}): Option[] {
  const { labelField, valueField } = options;
  if (!Array.isArray(records) || !labelField) return [];
  return records.map((record: StoredRecord) => {
    const value = valueField ? record[valueField] : getRecordId(record);
    const label = record[labelField] ?? '';
    return { value, label: String(label === '' ? value : label) };
  });
}
