import type { RecordId } from '../../types';

/** A row of a table, as the store keeps it: field values under their field ids. */
export interface StoredRecord {
  id: RecordId;
  /** Where the record comes from. */
  _meta?: { datasourceId: string; tableId?: string; collectionId?: string; id: RecordId };
  [fieldId: string]: unknown;
}
