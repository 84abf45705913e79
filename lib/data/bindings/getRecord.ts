import type { RecordId } from '../../types';
import type { EvaluationContext } from '../context';
import type { StoredRecord } from '../model/StoredRecord';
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
 * into nested values, where a number is a position in a list. Gives nothing yet while the record is
 * still to be fetched, else null.
 */
export function getFieldValue(parent: unknown, fieldId: string): unknown {
  if (Array.isArray(parent)) {
    const [, position, rest] = /^(\d+)(?:\.(.+))?$/.exec(fieldId) ?? [];
    const item: unknown = parent[Number(position ?? 0)] ?? null;
    return position && !rest ? item : getFieldValue(item, rest ?? fieldId);
  }
  if (!isRecord(parent)) return parent === undefined ? undefined : null;
  if (parent[fieldId] !== undefined) return parent[fieldId];

  const { cells } = parent as { cells?: { fieldId: string; value: unknown }[] };
  if (cells) return cells.find((cell) => cell.fieldId === fieldId)?.value ?? null;

  const [first = '', ...rest] = fieldId.split('.');
  if (rest.length > 0) return getFieldValue(parent[first], rest.join('.'));
  return stubs.get(parent.id) === parent ? undefined : null;
}
