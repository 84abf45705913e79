import { stringify } from 'qs';
import type { Datasource, RecordId } from '../../types';
import { encodeURL } from './urls';

/** The keys and addresses of an external collection, with their templates filled in. */
export interface ExternalQuery {
  auth?: object[];
  endpoints?: Record<string, object>;
}

/** What the address of a table's records, or of one record, is made of. */
export interface URLOptions {
  datasourceId: string;
  datasource?: Datasource;
  tableId?: string;
  /** The record; without one the address is that of the list. */
  id?: RecordId | null;
  /** A relation of the record, for links. */
  fieldId?: string;

  appId?: string;
  /** The screen that asks, and its bindings. */
  componentId?: string;
  bindingIds?: string[];
  appVersion?: string;
  /** The service only checks the values that are sent. */
  validateMode?: boolean;
  /** Paths of relations whose records come along. */
  includes?: string[];

  // Lists only.
  filter?: string | null;
  counts?: string[];
  sort?: string | null;
  sortReference?: string;
  limit?: number | null;
  offset?: number;
  columnFilter?: string;
  apiFilter?: string;

  external?: ExternalQuery;
}

/** The address of a table's records, of one record, or of a relation of that record. */
export function buildURL(baseURL: string, options: URLOptions): string {
  const { datasourceId, tableId, id, fieldId, includes = [] } = options;
  const path = [baseURL, 'databases', datasourceId, 'tables', tableId];
  const query = {
    appId: options.appId,
    componentId: options.componentId,
    bindingIds: options.bindingIds?.join(','),
    imageMeta: true,
    evaluateBindings: true,
    version: options.appVersion || undefined,
    validateMode: options.validateMode || undefined,
    ...options.external,
  };
  const hasRecord = id !== undefined && id !== null && id !== '';
  if (hasRecord) {
    // The id may come out of a link.
    path.push(encodeURL(String(id)));
    if (fieldId) path.push(fieldId);
  }
  const specific = hasRecord
    ? { include: includes.length > 0 ? includes.join(',') : undefined }
    : getListQuery(options);
  return `${path.join('/')}?${stringify({ ...query, ...specific })}`;
}

const getListQuery = (options: URLOptions) => ({
  filter: options.filter || undefined,
  include: (options.includes ?? []).join(','),
  counts: options.counts?.join(','),
  sort: options.sort || undefined,
  sortReference: options.sortReference || undefined,
  limit: options.limit || undefined,
  offset: options.offset || undefined,
  column_filter: options.columnFilter || undefined,
  api_filter: options.apiFilter || undefined,
});
