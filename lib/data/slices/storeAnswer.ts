import type { DataState, Exchange } from './dataState';
import type { Row, Told } from './readRows';
import { storeRecords } from './storeRecords';

export const noteRequest = (state: DataState, request: number): DataState => ({
  ...state,
  exchanges: [...(state.exchanges ?? []), { request, created: state.created }],
});

const getKey = ({ tableKey, id }: Told): string => `${tableKey} ${id}`;

/** Leaves out what later answers have told already. */
function leaveOut(told: Told[], later: Told[]): Told[] {
  const known = new Map<string, Row | null>();
  for (const record of later) {
    const key = getKey(record);
    known.set(key, record.fields && { ...known.get(key), ...record.fields });
  }
  return told.flatMap((record) => {
    const newer = known.get(getKey(record));
    if (newer === undefined) return record;
    if (!newer || !record.fields) return [];
    const rest = Object.entries(record.fields).filter(([name]) => !(name in newer));
    return { ...record, fields: Object.fromEntries(rest) };
  });
}

/**
 * Stores what an answer tells of records. One that was long on its way undoes nothing: later answers
 * are kept until every request before them has its own.
 */
export function storeAnswer(
  state: DataState,
  told: Told[],
  request?: number,
  filled?: Exchange['filled'],
): DataState {
  const { exchanges = [], tables } = state;
  const found = exchanges.findIndex((exchange) => exchange.request === request);
  const place = request === undefined || found < 0 ? exchanges.length : found;
  const after = exchanges.slice(place + 1);
  const later = after.flatMap((exchange) => exchange.told ?? []);
  const all = [...exchanges.slice(0, place), { request, told, filled }, ...after];
  const oldest = all.findIndex((exchange) => !exchange.told);
  return {
    ...state,
    tables: storeRecords(tables, later.length > 0 ? leaveOut(told, later) : told),
    exchanges: oldest < 0 ? [] : all.slice(oldest),
  };
}
