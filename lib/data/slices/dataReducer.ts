import { getEndpoint } from '../protocol/apiURL';
import { getFailureAnswer, isPostponed, isRefused } from '../protocol/failures';
import type { Answer } from '../protocol/request';
import type { StoredRecord } from '../context';
import { LOGOUT } from './auth';
import { createUpdater } from './createUpdater';
import type { DataState, FetchMeta, WriteMeta } from './dataState';
import { storeList } from './storeList';
import { setRecord, storeRecords, type RecordOrigin, type Row } from './storeRecords';

type DataOperation =
  | { type: `FETCH_${'COLLECTION' | 'OBJECT'}_FULFILLED`; meta: FetchMeta; payload: Answer }
  | { type: `FETCH_${'COLLECTION' | 'OBJECT'}_REJECTED`; meta: FetchMeta; payload: unknown }
  | { type: 'CREATE_OBJECT_FULFILLED'; meta: RecordOrigin; payload: Answer }
  | { type: 'UPDATE_OBJECT_FULFILLED'; meta: WriteMeta; payload: Answer }
  | { type: `${'UPDATE' | 'DELETE'}_OBJECT_PENDING` | 'DELETE_OBJECT_FULFILLED'; meta: WriteMeta }
  | { type: `${'UPDATE' | 'DELETE'}_OBJECT_REJECTED`; meta: WriteMeta; payload: unknown }
  | { type: typeof LOGOUT };

const initialState: DataState = { tables: {}, collections: {}, answered: {} };

/** The rows in the body of an answer: a list, the member that holds it, or a single record. */
function getRows(body: unknown, meta: FetchMeta): Row[] {
  const path = getEndpoint(meta.datasource, meta.collectionId, meta.endpointId)?.collectionPath;
  const rows = path ? (body as Row | null)?.[path] : body;
  if (Array.isArray(rows)) return rows;
  return rows && typeof rows === 'object' ? [rows as Row] : [];
}

const storeAnswer = (
  state: DataState,
  { meta, payload }: { meta: RecordOrigin; payload: Answer },
): DataState =>
  payload.data && typeof payload.data === 'object'
    ? { ...state, tables: storeRecords(state.tables, [payload.data as Row], meta) }
    : state;

const setHeld = (
  state: DataState,
  { tableId, objectId }: WriteMeta,
  record: StoredRecord | null | undefined,
): DataState => ({ ...state, tables: setRecord(state.tables, tableId, objectId, record) });

const showWrite = (state: DataState, { meta }: { meta: WriteMeta }): DataState =>
  meta.shownObject === undefined ? state : setHeld(state, meta, meta.shownObject);

function takeBackWrite(
  state: DataState,
  { meta, payload }: { meta: WriteMeta; payload: unknown },
): DataState {
  if (isPostponed(meta, payload)) return state;
  // A later write or fetch may have replaced what this write has shown.
  const isShown = state.tables[meta.tableId]?.[meta.objectId] === meta.shownObject;
  return isShown
    ? setHeld(state, meta, getFailureAnswer(payload)?.status === 404 ? null : meta.oldObject)
    : state;
}

export const dataReducer = createUpdater<DataState, DataOperation>(initialState, {
  FETCH_COLLECTION_FULFILLED: (state, { meta, payload }) =>
    storeList(state, meta, getRows(payload.data, meta)),
  // A refused list is empty. When the service is out of reach, nobody knows: a cart may hold a lot.
  FETCH_COLLECTION_REJECTED: (state, { meta, payload }) =>
    isRefused(payload) ? storeList(state, meta, []) : state,
  FETCH_OBJECT_FULFILLED: storeAnswer,
  FETCH_OBJECT_REJECTED: (state, { meta: { tableId, id }, payload }) =>
    tableId && id && getFailureAnswer(payload)?.status === 404
      ? { ...state, tables: setRecord(state.tables, tableId, id, null) }
      : state,
  CREATE_OBJECT_FULFILLED: storeAnswer,

  UPDATE_OBJECT_PENDING: showWrite,
  UPDATE_OBJECT_FULFILLED: storeAnswer,
  UPDATE_OBJECT_REJECTED: takeBackWrite,
  DELETE_OBJECT_PENDING: showWrite,
  DELETE_OBJECT_FULFILLED: (state, { meta }) => setHeld(state, meta, null),
  DELETE_OBJECT_REJECTED: takeBackWrite,

  [LOGOUT]: () => initialState,
});
