import { getTableKey } from '../data/bindings/selectorResolvers';
import type { RuntimeGetters, StoredRecord } from '../data/context';
import type { Binding, DataSource, RecordId } from '../types';

/** The list that a row belongs to: sources name it by its object's id or by its binding's. */
export interface ListReference {
  id?: string;
  dataBinding?: Binding | null;
}

/** The getters for what stands in a row of a list: there, the list's current item is the record. */
export function getRowRuntime(
  runtime: RuntimeGetters,
  list: ListReference,
  record: StoredRecord,
): RuntimeGetters {
  const names = [list.id, list.dataBinding?.id];
  const tableKey = getTableKey({ ...(list.dataBinding?.source as DataSource), ...record._meta });
  const ids: RecordId[] = [...runtime.getBindingsList(), record.id];
  return {
    ...runtime,
    getBinding: (listId) => (names.includes(listId) ? record : runtime.getBinding(listId)),
    getBindings: () => ({ ...runtime.getBindings(), [tableKey]: record.id }),
    getBindingsList: () => ids,
  };
}
