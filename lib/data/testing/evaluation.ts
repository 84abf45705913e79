import { encodeURI } from 'js-base64';
import { applyMiddleware, combineReducers, legacy_createStore as createStore } from 'redux';
import promise from 'redux-promise-middleware';
import { thunk } from 'redux-thunk';
import type {
  AppDefinition,
  Binding,
  DataSource,
  DataType,
  FieldSource,
  RecordId,
  RelationSource,
  Source,
} from '../../types';
import type { AppStore, EvaluationContext } from '../context';
import type { Dependency } from '../dependencies/createRequest';
import type { RouteParams } from '../model/Route';
import type { StoredRecord } from '../model/StoredRecord';
import { setAuthToken } from '../slices/auth';
import { reducers } from '../state';
import { shop } from './shop';

// ── Sources of the shop ───────────────────────────────────────────────────────────────────────────

const fromTable = (tableId: string, selector?: DataSource['selector']): DataSource => ({
  type: 'data',
  dataType: selector ? 'object' : 'list',
  datasourceId: 'shop',
  tableId,
  selector,
});

export const me = fromTable('users', { type: 'CURRENT_USER_SELECTOR' });
export const route = (tableId: string) => fromTable(tableId, { type: 'ROUTE_PARAM_SELECTOR' });
export const row = (tableId: string, listObjectId = 'list') =>
  fromTable(tableId, { type: 'LIST_ITEM_SELECTOR', listObjectId });

/** The records of a table, or with a parent those behind its relation field. */
export const table = (tableId: string, more: Partial<DataSource> = {}): DataSource => ({
  ...fromTable(tableId),
  ...more,
});

export const field = (
  source: Source,
  fieldId: string,
  dataType: DataType = 'text',
): FieldSource => ({
  type: 'field',
  dataType,
  fieldId,
  source,
});

export const relation = (
  source: Source,
  fieldId: string,
  tableId: string,
  more: Partial<RelationSource> = {},
): RelationSource => ({
  type: more.dataType === 'object' ? 'belongsToRelation' : 'manyToManyRelation',
  dataType: 'list',
  datasourceId: 'shop',
  fieldId,
  tableId,
  source,
  ...more,
});

export const count = (source: Source): Source => ({ type: 'count', dataType: 'number', source });

export const bind = (
  id: string,
  source: Binding['source'],
  more: Partial<Binding> = {},
): Binding => ({
  type: 'binding',
  id,
  bindingType: 'libraryProp',
  source,
  ...more,
});

// ── What evaluation reads ─────────────────────────────────────────────────────────────────────────

interface Situation {
  /** Who is signed in; nobody by default. */
  userId?: RecordId;
  params?: RouteParams;
  /** The record of the list row that evaluation takes place in. */
  row?: StoredRecord;
}

/** A store with answers of the shop's service, and the getters of a screen over it. */
export function createSituation({ userId, params = {}, row: record }: Situation = {}) {
  const middleware = applyMiddleware(thunk, promise);
  const store = createStore(combineReducers(reducers), middleware) as unknown as AppStore;
  let requests = 0;
  if (userId) store.dispatch(setAuthToken('shop', `.${encodeURI(JSON.stringify({ userId }))}.`));

  const getters: Omit<EvaluationContext, 'state'> = {
    getApp: () => ({ id: 'app', datasources: { shop } }) as unknown as AppDefinition,
    getDatasources: () => ({ shop }),
    getParams: () => params,
    getSubject: () => [],
    getBinding: () => record ?? null,
    getBindingsList: () => (record ? [record.id] : []),
    getAssetURL: (asset) => `assets/${String(asset)}`,
    getFileUploadsBaseURL: () => 'http://files',
    getImageUploadsBaseURL: () => 'http://images',
  };
  return {
    store,
    getters,
    getContext: (): EvaluationContext => ({ ...getters, state: store.getState() }),
    /**
     * Stores an answer of the service. With a binding, or the request for it, it is that binding's
     * list, or a page of it.
     */
    receive(tableId: string, rows: object[], list?: string | Dependency, offset?: number) {
      const request = typeof list === 'string' ? { bindingId: [list] } : list;
      store.dispatch({
        type: 'FETCH_COLLECTION_FULFILLED',
        payload: { data: rows },
        meta: {
          datasourceId: 'shop',
          datasource: shop,
          tableId,
          bindingId: [],
          columnFilter: '',
          routeParams: params,
          offset,
          ...request,
          request: ++requests,
        },
      });
    },
  };
}
