import type { Source } from '../../types';

/** The table of the record, or of the records, that a source leads to. */
export const getSourceTable = (source: Source): { datasourceId: string; tableId: string } => ({
  datasourceId: source.datasourceId ?? '',
  tableId: ('tableId' in source && source.tableId) || '',
});
