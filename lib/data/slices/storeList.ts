import equal from 'fast-deep-equal';
import type { RecordId } from '../../types';
import type { RouteParams } from '../model/Route';
import { getTableId, serverSideAggregates } from '../model/sources';
import type { CollectionEntry, DataState, FetchMeta } from './dataState';
import { getRecordKey, readRows, type Row } from './readRows';
import { storeAnswer } from './storeAnswer';
import { storeRecords } from './storeRecords';

const NO_PARAMS: RouteParams = {};
const routeKeys = new WeakMap<RouteParams, string>();

/** The same text for equal route parameters. */
export function hashObject(params: RouteParams = NO_PARAMS): string {
  const known = routeKeys.get(params);
  if (known !== undefined) return known;
  const key = JSON.stringify(Object.entries(params).sort(([a], [b]) => (a < b ? -1 : 1)));
  routeKeys.set(params, key);
  return key;
}

/** The id of an aggregate row is the type, "_" and the id of its binding. */
const isAggregateList = (ids: readonly RecordId[]): boolean =>
  ids.length > 0 && ids.every((id) => serverSideAggregates.has(String(id).split('_')[0]));

function joinIds(held: CollectionEntry | undefined, keys: RecordId[], meta: FetchMeta) {
  if (!held) return keys;
  if (meta.offset) return [...held.ids.slice(0, meta.offset), ...keys];
  if (!meta.keepsOlder || held.columnFilter !== meta.columnFilter) return keys;
  // Behind a short page there is nothing more, whatever was held there.
  if (keys.length < (meta.limit ?? 0)) return keys;
  // A page that does not reach the records held would leave a gap before them.
  const seam = held.ids.findIndex((id) => id === keys.at(-1));
  return seam < 0 ? keys : [...new Set([...keys, ...held.ids.slice(seam)])];
}

export interface ListCut {
  bindingId: string[];
  routeParams?: RouteParams;
  length: number;
}

/** Lets go of all but the first records of the lists of some bindings. */
export function cutLists(state: DataState, { bindingId, routeParams, length }: ListCut): DataState {
  const routeKey = hashObject(routeParams);
  const collections = { ...state.collections };
  for (const id of bindingId) {
    const held = collections[id]?.[routeKey];
    if (!held) continue;
    const entry = { ...held, ids: held.ids.slice(0, length) };
    collections[id] = { ...collections[id], [routeKey]: entry };
  }
  return { ...state, collections };
}

/**
 * Stores the rows of a list answer, and their ids behind the first `offset` ones that its bindings
 * hold. An answer that comes after the one to a later request is dropped.
 */
export function storeList(state: DataState, meta: FetchMeta, rows: Row[]): DataState {
  const routeKey = hashObject(meta.routeParams);
  const { bindingId: bindingIds = [], request } = meta;
  const since = state.exchanges?.filter((exchange) => (exchange.request ?? 0) > request);
  const isOutdated = (bindingId: string) =>
    since?.some(
      ({ filled }) => filled?.routeKey === routeKey && filled.bindingIds.includes(bindingId),
    );
  const waiting = bindingIds.filter((bindingId) => !isOutdated(bindingId));
  if (bindingIds.length > 0 && waiting.length === 0) return storeAnswer(state, [], request);

  const tableId = getTableId(meta);
  const keys = rows.map((row) => getRecordKey(row, meta));
  const isAggregate = isAggregateList(keys);
  const told = readRows(rows, meta);
  const results = isAggregate ? storeRecords({}, told)[tableId] : undefined;

  const created = state.exchanges?.find((exchange) => exchange.request === request)?.created;
  const { columnFilter } = meta;
  const answer = { tableId, isAggregate, rows: results, columnFilter, created };
  let { collections } = state;
  for (const bindingId of waiting) {
    const held = collections[bindingId]?.[routeKey];
    const entry: CollectionEntry = { ...answer, ids: joinIds(held, keys, meta) };
    if (meta.offset !== undefined && !meta.isReversed) entry.isOrdered = true;
    if (!equal(entry, held)) {
      const entries = { ...collections[bindingId], [routeKey]: entry };
      collections = { ...collections, [bindingId]: entries };
    }
  }
  const filled = { bindingIds: waiting, routeKey };
  return { ...storeAnswer(state, isAggregate ? [] : told, request, filled), collections };
}
