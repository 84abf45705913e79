import type { RecordId } from '../../types';
import type { RouteParams } from '../model/Route';
import { getTableId } from '../model/sources';
import type { StoredRecord } from '../model/StoredRecord';
import type { CollectionEntry, DataState, TableRecords } from './dataState';
import { hashObject } from './storeList';

interface WithData {
  data: DataState;
}

/** The records of a table as the user sees them: with the writes that are still on their way. */
export const getTableData = ({ data }: WithData, tableKey: string): TableRecords | undefined =>
  (data.ahead ?? data).tables[tableKey];

/** A record by its table and id: null when it is known to be gone, nothing when it is not held. */
export const getItemById = (
  state: WithData,
  tableKey: string,
  id: RecordId,
): StoredRecord | null | undefined => getTableData(state, tableKey)?.[id];

/** What the last fetch for a binding brought: the same record until an answer changes it. */
export const getCollectionEntry = (
  state: WithData,
  bindingId: string,
  routeParams: RouteParams,
): CollectionEntry | undefined => state.data.collections[bindingId]?.[hashObject(routeParams)];

/** The records that a binding's last fetch brought; null before the first one. */
export function getCollection(
  state: WithData,
  bindingId: string,
  routeParams: RouteParams,
): StoredRecord[] | null {
  const entry = getCollectionEntry(state, bindingId, routeParams);
  if (!entry) return null;
  const records = entry.rows ?? getTableData(state, entry.tableId);
  // A record that somebody adds pushes the last one of a page into the next page.
  return Array.from(new Set(entry.ids), (id) => records?.[id]).filter((record) => !!record);
}

export const getIsCollectionAggregate = (
  state: WithData,
  bindingId: string,
  routeParams: RouteParams,
): boolean => getCollectionEntry(state, bindingId, routeParams)?.isAggregate ?? false;

/** Whether a binding's list comes page by page, and so stays as the service has put it in order. */
export const getIsCollectionOrdered = (
  state: WithData,
  bindingId: string,
  routeParams: RouteParams,
): boolean => getCollectionEntry(state, bindingId, routeParams)?.isOrdered ?? false;

/** How many records of a binding's list are there: the next page begins behind them. */
export const getNextPageOffset = (
  state: WithData,
  bindingId: string,
  routeParams: RouteParams,
): number => getCollectionEntry(state, bindingId, routeParams)?.ids.length ?? 0;

/** A record as the store holds it now; the one given, where it is not held or is gone. */
export const getNewest = (state: WithData, record: StoredRecord): StoredRecord =>
  getItemById(state, getTableId(record._meta ?? {}), record.id) ?? record;
