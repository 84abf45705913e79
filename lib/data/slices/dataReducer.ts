import type { UnknownAction } from 'redux';
import type { RecordId } from '../../types';
import { getTableId } from '../model/sources';
import { getEndpoint } from '../protocol/apiURL';
import { isGone, isPostponed, isRefused } from '../protocol/failures';
import type { Answer } from '../protocol/request';
import { LOGOUT } from './auth';
import { createUpdater } from './createUpdater';
import type { DataState, FetchMeta, Tables, WriteMeta } from './dataState';
import { readRows, type RecordOrigin, type Row, type Told } from './readRows';
import { noteRequest, storeAnswer } from './storeAnswer';
import { cutLists, storeList, type ListCut } from './storeList';

type DataOperation =
  | { type: `FETCH_${'COLLECTION' | 'OBJECT'}_PENDING`; meta: FetchMeta }
  | { type: `FETCH_${'COLLECTION' | 'OBJECT'}_FULFILLED`; meta: FetchMeta; payload: Answer }
  | { type: `FETCH_${'COLLECTION' | 'OBJECT'}_REJECTED`; meta: FetchMeta; payload: unknown }
  | { type: 'CREATE_OBJECT_FULFILLED'; meta: RecordOrigin; payload: Answer }
  | { type: 'UPDATE_OBJECT_FULFILLED'; meta: WriteMeta; payload: Answer }
  | { type: `${'UPDATE' | 'DELETE'}_OBJECT_PENDING` | 'DELETE_OBJECT_FULFILLED'; meta: WriteMeta }
  | { type: `${'UPDATE' | 'DELETE'}_OBJECT_REJECTED`; meta: WriteMeta; payload: unknown }
  | ({ type: 'data/shortenList' } & ListCut)
  | { type: typeof LOGOUT };

const initialState: DataState = { tables: {}, collections: {} };

/** The rows in the body of an answer: a list, the member that holds it, or a single record. */
function getRows(body: unknown, meta: FetchMeta): Row[] {
  const path = getEndpoint(meta.datasource, meta.collectionId, meta.endpointId)?.collectionPath;
  const rows = path ? (body as Row | null)?.[path] : body;
  if (Array.isArray(rows)) return rows;
  return rows && typeof rows === 'object' ? [rows as Row] : [];
}

/** What the answer with a single record tells. */
const readRecord = ({ meta, payload }: { meta: RecordOrigin; payload: Answer }): Told[] =>
  payload.data && typeof payload.data === 'object' ? readRows([payload.data as Row], meta) : [];

function noteCreation(
  state: DataState,
  answer: { meta: RecordOrigin; payload: Answer },
): DataState {
  const told = readRecord(answer);
  const next = storeAnswer(state, told);
  // Those that it embeds come before it.
  const { tableKey = '', id = '' } = told.at(-1) ?? {};
  return { ...next, created: next.tables[tableKey]?.[id]?._meta };
}

const tellGone = (origin: RecordOrigin, id: RecordId): Told[] => [
  { tableKey: getTableId(origin), id, fields: null, origin },
];

const openRequest = (state: DataState, { meta }: { meta: FetchMeta }): DataState =>
  noteRequest(state, meta.request);

const setWrites = (state: DataState, writes: readonly WriteMeta[]): DataState => ({
  ...state,
  ahead: writes.length > 0 ? { writes, tables: state.tables } : undefined,
});

const startWrite = (state: DataState, { meta }: { meta: WriteMeta }): DataState =>
  meta.shown === undefined ? state : setWrites(state, [...(state.ahead?.writes ?? []), meta]);

const endWrite = (state: DataState, meta: WriteMeta): DataState =>
  setWrites(state, state.ahead?.writes.filter((write) => write !== meta) ?? []);

function failWrite(
  state: DataState,
  { meta, payload }: { meta: WriteMeta; payload: unknown },
): DataState {
  if (isPostponed(meta, payload)) return state;
  const ended = endWrite(state, meta);
  return isGone(payload) ? storeAnswer(ended, tellGone(meta, meta.objectId)) : ended;
}

const update = createUpdater<DataState, DataOperation>(initialState, {
  FETCH_COLLECTION_PENDING: openRequest,
  FETCH_COLLECTION_FULFILLED: (state, { meta, payload }) =>
    storeList(state, meta, getRows(payload.data, meta)),
  // A refused list is empty. When the service is out of reach, nobody knows: a cart may hold a lot.
  FETCH_COLLECTION_REJECTED: (state, { meta, payload }) =>
    isRefused(payload) ? storeList(state, meta, []) : storeAnswer(state, [], meta.request),
  FETCH_OBJECT_PENDING: openRequest,
  // Which record an endpoint gives, only its answer tells.
  FETCH_OBJECT_FULFILLED: (state, answer) =>
    (answer.meta.id ?? null) === null
      ? storeList(state, answer.meta, getRows(answer.payload.data, answer.meta))
      : storeAnswer(state, readRecord(answer), answer.meta.request),
  FETCH_OBJECT_REJECTED: (state, { meta, payload }) =>
    storeAnswer(state, meta.id && isGone(payload) ? tellGone(meta, meta.id) : [], meta.request),
  'data/shortenList': cutLists,
  CREATE_OBJECT_FULFILLED: noteCreation,

  UPDATE_OBJECT_PENDING: startWrite,
  UPDATE_OBJECT_FULFILLED: (state, answer) =>
    endWrite(storeAnswer(state, readRecord(answer)), answer.meta),
  UPDATE_OBJECT_REJECTED: failWrite,
  DELETE_OBJECT_PENDING: startWrite,
  DELETE_OBJECT_FULFILLED: (state, { meta }) =>
    endWrite(storeAnswer(state, tellGone(meta, meta.objectId)), meta),
  DELETE_OBJECT_REJECTED: failWrite,

  // What is still asked for stays known: its answer undoes none that comes for the next user.
  [LOGOUT]: ({ exchanges }) => ({
    ...initialState,
    exchanges: exchanges?.filter(({ told }) => !told),
  }),
});

function layOver(tables: Tables, { datasourceId, tableId, objectId: id, shown }: WriteMeta) {
  const held = tables[tableId]?.[id];
  const isThere = shown && held !== null;
  const record = isThere ? { id, _meta: { datasourceId, tableId, id }, ...held, ...shown } : null;
  return { ...tables, [tableId]: { ...tables[tableId], [id]: record } };
}

/**
 * Keeps what the service has told, and lays the unanswered writes over it: optimistic updates. So no
 * answer that arrives in between undoes a write, and a refused one is taken back by leaving it out.
 */
export function dataReducer(before: DataState | undefined, operation: UnknownAction): DataState {
  const state = update(before, operation);
  const { ahead, tables } = state;
  if (!ahead || (ahead === before?.ahead && tables === before.tables)) return state;
  return { ...state, ahead: { ...ahead, tables: ahead.writes.reduce(layOver, tables) } };
}
