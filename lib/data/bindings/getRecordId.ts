import type { StoredRecord } from '../context';

/** The id of a record; a value without one, such as an image, is itself. */
export function getRecordId(value: unknown): unknown {
  if (typeof value !== 'object' || value === null) return value;
  const { id, _meta } = value as Partial<StoredRecord>;
  return _meta?.id ?? id ?? value;
}
