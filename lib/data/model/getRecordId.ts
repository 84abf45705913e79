import type { RecordId } from '../../types';
import type { StoredRecord } from './StoredRecord';

/** Whether a value can name a record. */
export const isRecordId = (value: unknown): value is RecordId =>
  typeof value === 'number' || (typeof value === 'string' && value !== '');

/** The id of a record; a value without one, such as an image, is itself. */
export function getRecordId(value: unknown): unknown {
  if (typeof value !== 'object' || value === null) return value;
  const { id, _meta } = value as Partial<StoredRecord>;
  return _meta?.id ?? id ?? value;
}
