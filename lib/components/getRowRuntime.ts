import { getTableKey } from '../data/bindings/selectorResolvers';
import type { RuntimeGetters } from '../data/context';
import type { StoredRecord } from '../data/model/StoredRecord';
import { getNewest } from '../data/slices/dataSelectors';
import type { Binding, DataSource, RecordId } from '../types';

/** The list that a row belongs to: sources name it by its object's id or by its binding's. */
export interface ListReference {
  id?: string;
  dataBinding?: Binding | null;
}

/** What is fetched from elsewhere may have numbers for ids that are told as texts. */
function withNumber(record: StoredRecord): StoredRecord {
  const id = Number(record.id);
  return typeof record.id === 'string' && String(id) === record.id ? { ...record, id } : record;
}

/**
 * The getters for what stands in a row of a list: there, the list's current item is the record, as the
 * store holds it at that moment.
 */
export function getRowRuntime(
  runtime: RuntimeGetters,
  list: ListReference,
  record: StoredRecord,
): RuntimeGetters {
  const names = [list.id, list.dataBinding?.id];
  const tableKey = getTableKey({ ...(list.dataBinding?.source as DataSource), ...record._meta });
  const ids: RecordId[] = [...runtime.getBindingsList(), record.id];
  const store = runtime.getStore();
  // A record that is deleted stays as it last was, until its row has gone.
  let newest = record;
  let item = withNumber(record);
  function getItem() {
    const next = getNewest(store.getState(), newest);
    if (next !== newest) item = withNumber(next);
    newest = next;
    return item;
  }
  return {
    ...runtime,
    getBinding: (listId) => (names.includes(listId) ? getItem() : runtime.getBinding(listId)),
    getBindings: () => ({ ...runtime.getBindings(), [tableKey]: record.id }),
    getBindingsList: () => ids,
  };
}
