import type { RecordId } from '../../types';
import type { EvaluationContext, StoredRecord } from '../context';
import { getItemById } from '../slices/dataSelectors';
import { isRecordId } from '../model/getRecordId';
import { getTableId, isRecord } from '../model/sources';

/** One for each id, so that whoever compares records by identity sees no change. */
const stubs = new Map<unknown, StoredRecord>();

function getStub(id: RecordId): StoredRecord {
  const stub = stubs.get(id) ?? { id };
  stubs.set(id, stub);
  return stub;
}

/**
 * The record with an id: null without an id and for a record that is gone, and a record of the id
 * alone until it has been fetched.
 */
export function getRecord(
  source: { tableId?: string; collectionId?: string },
  id: unknown,
  { state }: Pick<EvaluationContext, 'state'>,
): StoredRecord | null {
  if (!isRecordId(id)) return null;
  const record = getItemById(state, getTableId(source), id);
  return record === undefined ? getStub(id) : record;
}

/**
 * A field of a record or of a location, or of the first record of a list. A dotted field id leads
 * into nested values. Gives nothing yet while the record is still to be fetched, else null.
 */
export function getFieldValue(parent: unknown, fieldId: string): unknown {
  const record: unknown = Array.isArray(parent) ? (parent[0] ?? null) : parent;
  if (!isRecord(record)) return record === undefined ? undefined : null;
  if (record[fieldId] !== undefined) return record[fieldId];

  const { cells } = record as { cells?: { fieldId: string; value: unknown }[] };
  if (cells) return cells.find((cell) => cell.fieldId === fieldId)?.value ?? null;

  const [first = '', ...rest] = fieldId.split('.');
  if (rest.length > 0) return getFieldValue(record[first], rest.join('.'));
  return stubs.get(record.id) === record ? undefined : null;
}
