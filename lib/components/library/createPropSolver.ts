import { createEvaluator } from '../../data/bindings/createEvaluator';
import type { EvaluationGetters } from '../../data/context';
import type { StoredRecord } from '../../data/model/StoredRecord';
import type { RootState } from '../../data/state';
import type { RecordId } from '../../types';
import { getRowRuntime } from '../getRowRuntime';
import { createCallback, type Callback, type CallbackHost } from './callbacks';
import type { LibraryParts, ListPart, PropPart } from './getLibraryParts';
import type { LibraryProp } from './libraryProps';
import { solveBindings, type Values } from './solveBindings';

/** Solves props again only when something that they read has changed. */
function createPartSolver({ props, fixed }: PropPart, host: CallbackHost) {
  const callbacks = new Map<LibraryProp, Callback>();
  for (const prop of props) {
    const callback = createCallback(prop, host);
    if (callback) callbacks.set(prop, callback);
  }
  return createEvaluator(props, (_, context) => solveBindings(props, callbacks, fixed, context));
}

/** Solves what one record of a list has for itself. Its callbacks act on that record. */
function createItemSolver({ binding, props, fixed }: ListPart, id: RecordId, host: CallbackHost) {
  let record: StoredRecord = { id };
  const getRuntime = () => {
    const runtime = host.getRuntime();
    const { getBinding, getBindings } = getRowRuntime(runtime, { dataBinding: binding }, record);
    return { ...runtime, getBinding, getBindings };
  };
  const solve = createPartSolver({ props, fixed: { ...fixed, id } }, { ...host, getRuntime });

  let outer: EvaluationGetters | undefined;
  let own: EvaluationGetters;
  return (next: StoredRecord, state: RootState, getters: EvaluationGetters): Values => {
    record = next;
    if (getters !== outer) {
      outer = getters;
      own = {
        ...getters,
        listItemId: id,
        getBinding: (listId) => (listId === binding.id ? record : getters.getBinding(listId)),
      };
    }
    return solve(state, own);
  };
}

/** Makes the items of a list prop from its records. An item changes only when its own values do. */
function createListSolver(part: ListPart, host: CallbackHost) {
  let solvers = new Map<RecordId, ReturnType<typeof createItemSolver>>();
  let last: Values[] = [];
  return (records: unknown, state: RootState, getters: EvaluationGetters) => {
    if (!Array.isArray(records)) return undefined;
    const known = solvers;
    solvers = new Map();
    const items = records.map((record: StoredRecord) => {
      const solve = known.get(record.id) ?? createItemSolver(part, record.id, host);
      solvers.set(record.id, solve);
      return solve(record, state, getters);
    });
    const isSame = items.length === last.length && items.every((item, at) => item === last[at]);
    return isSame ? last : (last = items);
  };
}

/**
 * Works out all props of a library component against the store, as often as it is called: it looks
 * only at what has changed, and gives the same record while nothing has.
 */
export function createPropSolver({ own, lists }: LibraryParts, host: CallbackHost) {
  const solveOwn = createPartSolver(own, host);
  const solvers = lists.map((list) => ({ name: list.name, solve: createListSolver(list, host) }));
  let last: Values = {};
  let lastOwn: Values | undefined;

  return (state: RootState, getters: EvaluationGetters): Values => {
    const values = solveOwn(state, getters);
    const items = solvers.map(({ name, solve }) => [name, solve(values[name], state, getters)]);
    if (values !== lastOwn || items.some(([name, list]) => list !== last[name as string])) {
      lastOwn = values;
      last = { ...values, ...Object.fromEntries(items) };
    }
    return last;
  };
}
