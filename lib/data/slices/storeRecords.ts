import equal from 'fast-deep-equal';
import type { RecordId } from '../../types';
import type { StoredRecord } from '../model/StoredRecord';
import type { Tables } from './dataState';
import type { Row, Told } from './readRows';

function differs(fields: Row, held: StoredRecord): boolean {
  for (const name in fields) if (name !== 'id' && !equal(fields[name], held[name])) return true;
  return false;
}

/**
 * Lays what is told over the records held. What that does not change stays the same object, so that
 * nothing that shows it is drawn again.
 */
export function storeRecords(tables: Tables, told: Told[]): Tables {
  const changed: Record<string, Record<RecordId, StoredRecord | null>> = {};
  for (const { tableKey, id, fields, origin } of told) {
    const held = (changed[tableKey] ?? tables[tableKey])?.[id];
    if (fields ? held && !differs(fields, held) : held === null) continue;
    const { datasourceId, tableId, collectionId } = origin;
    const _meta = held?._meta ?? { datasourceId, tableId, collectionId, id };
    changed[tableKey] ??= { ...tables[tableKey] };
    changed[tableKey][id] = fields && { ...held, ...fields, id, _meta };
  }
  return Object.keys(changed).length > 0 ? { ...tables, ...changed } : tables;
}
