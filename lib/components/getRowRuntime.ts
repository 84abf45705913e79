import { getTableKey } from '../data/bindings/selectorResolvers';
import type { RuntimeGetters, StoredRecord } from '../data/context';
import { getNewest } from '../data/slices/dataSelectors';
import type { Binding, DataSource, RecordId } from '../types';

/** The list that a row belongs to: sources name it by its object's id or by its binding's. */
export interface ListReference {
  id?: string;
  dataBinding?: Binding | null;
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
  const getRecord = () => (newest = getNewest(store.getState(), newest));
  return {
    ...runtime,
    getBinding: (listId) => (names.includes(listId) ? getRecord() : runtime.getBinding(listId)),
    getBindings: () => ({ ...runtime.getBindings(), [tableKey]: record.id }),
    getBindingsList: () => ids,
  };
}
