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
