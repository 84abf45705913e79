import type { Datasource, Table } from '../../types';

/** A table of a datasource. */
export interface TableRef {
  datasource?: Datasource;
  tableId?: string;
}

export const getTable = ({ datasource, tableId = '' }: TableRef): Table | undefined =>
  datasource?.type === 'plimb-backend' ? datasource.tables[tableId] : undefined;

/** Whether the service fetches the records of a table from elsewhere. */
export const isExternalCollection = (ref: TableRef): boolean => getTable(ref)?.type === 'api';

/** Whether a list can be asked for page by page: only the service's own tables can. */
export function hasPages(
  { datasourceId = '', tableId }: { datasourceId?: string; tableId?: string },
  { getDatasources }: { getDatasources(): Record<string, Datasource> },
): boolean {
  const datasource = getDatasources()[datasourceId];
  return datasource?.type !== 'api' && !isExternalCollection({ datasource, tableId });
}
