import type { Source } from '../../types';

/** The table of the record that a source leads to, or whose id it gives. */
export function getSourceTable(source: Source): { datasourceId: string; tableId: string } {
  if ('tableId' in source && source.tableId) {
    return { datasourceId: source.datasourceId ?? '', tableId: source.tableId };
  }
  return source.source ? getSourceTable(source.source) : { datasourceId: '', tableId: '' };
}
