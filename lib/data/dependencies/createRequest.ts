import type { RecordId } from '../../types';
import { evaluateBinding } from '../bindings/evaluateBinding';
import type { ListSource } from '../model/sources';
import type { EvaluationContext } from '../context';
import { getReferencePoint } from '../filters/applySort';
import { buildColumnFilter, getAPIFilter, hasDeviceConditions } from '../filters/buildColumnFilter';
import { isExternalCollection } from '../model/tables';
import type { FetchDescription } from '../slices/dataState';

/** One request to the database service, for all bindings that ask for the same. */
export interface Dependency extends FetchDescription {
  /** The record; null for a list. */
  id: RecordId | null;
  bindingId: string[];
  includes: string[];
  counts: string[];
  limit: number | null;
  /** Fetch again every few seconds. */
  listenForChanges: boolean;
  /** Fetch page by page. */
  paginate: boolean;
  /** The table that fetches the list itself, as its pages are turned. */
  pagedBy?: string;
  /** The service fetches the records from elsewhere. */
  isExternalCollection: boolean;
  /** The record is the signed-in user's: the analytics service is told who that is. */
  isCurrentUser?: boolean;
  /** The address of another request rests on this one. */
  fetchFirst?: boolean;
}

interface Origin {
  datasourceId?: string;
  tableId?: string;
  collectionId?: string;
  endpointId?: string;
}

/** The request for a record. */
export function createRecordRequest(
  { datasourceId = '', tableId, collectionId, endpointId }: Origin,
  id: RecordId | null,
  { getApp, getDatasources, getParams }: EvaluationContext,
): Dependency {
  const datasource = getDatasources()[datasourceId];
  return {
    datasourceId,
    tableId,
    collectionId,
    endpointId,
    id,
    isExternalCollection: isExternalCollection({ datasource, tableId }),
    includes: [],
    counts: [],
    limit: null,
    listenForChanges: false,
    paginate: false,
    bindingId: [],
    routeParams: getParams(),
    appId: getApp().id,
  };
}

/** The request for a list; the filter tells of which record it is a relation. */
export function createListRequest(
  list: ListSource,
  filter: string | null,
  context: EvaluationContext,
): Dependency {
  const { sort, options = {} } = list;
  const point = sort && getReferencePoint(sort, context, evaluateBinding);
  const params = Object.entries(('params' in options && options.params) || {});
  return {
    ...createRecordRequest(list, null, context),
    filter,
    sort: sort ? `${sort.direction === 'desc' ? '-' : ''}${sort.fieldId}` : null,
    sortReference: point ? `${point.latitude},${point.longitude}` : '',
    limit: options.limit && !hasDeviceConditions(options.filter) ? Number(options.limit) : null,
    columnFilter: buildColumnFilter(options.filter, context, evaluateBinding),
    apiFilter: getAPIFilter(options.queryParams, context, evaluateBinding),
    apiParams: Object.fromEntries(
      params.map(([name, value]) => [name, evaluateBinding(value, context)]),
    ),
  };
}

/** Requests with the same key are sent as one. The service sums up lists in requests of their own. */
export function getDependencyKey(request: Dependency, isAggregate: boolean): string {
  const { datasourceId, tableId, collectionId, endpointId, id } = request;
  const { filter, columnFilter, apiFilter, sort, isExternalCollection: isExternal } = request;
  const path = [datasourceId, tableId ?? collectionId, endpointId, id];
  const parts = [filter, columnFilter, apiFilter, sort, isAggregate && !isExternal && 'aggregate'];
  const address = path.filter((part) => (part ?? '') !== '').join('.');
  return [address, ...parts.filter(Boolean)].join('?');
}
