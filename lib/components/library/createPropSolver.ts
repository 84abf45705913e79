import { createEvaluator } from '../../data/bindings/createEvaluator';
import { isBinding } from '../../data/bindings/sources';
import type { EvaluationGetters, StoredRecord } from '../../data/context';
import type { RootState } from '../../data/state';
import type { Binding, RecordId } from '../../types';
import { getRowRuntime } from '../getRowRuntime';
import { createCallback, type Callback, type CallbackHost } from './callbacks';
import type { LibraryProp } from './libraryProps';
import { getFixedValues, isFixed, solveBindings, type Values } from './solveBindings';

type Solver = (state: RootState, getters: EvaluationGetters) => Values;

/** Solves props again only when something that they read has changed. */
function createSolver(props: LibraryProp[], host: CallbackHost, fixed: Values): Solver {
  const callbacks = new Map<LibraryProp, Callback>();
  for (const prop of props) {
    const callback = createCallback(prop, host);
    if (callback) callbacks.set(prop, callback);
  }
  return createEvaluator(props, (_, context) => solveBindings(props, callbacks, fixed, context));
}

interface ListProps {
  list: Binding;
  /** What all items have in common. */
  fixed: Values;
  props: LibraryProp[];
}

/** Solves what one record of a list has for itself. Its callbacks act on that record. */
function createItemSolver({ list, fixed, props }: ListProps, id: RecordId, host: CallbackHost) {
  let record: StoredRecord = { id };
  const getRuntime = () => {
    const runtime = host.getRuntime();
    const { getBinding, getBindings } = getRowRuntime(runtime, { dataBinding: list }, record);
    return { ...runtime, getBinding, getBindings };
  };
  const solve = createSolver(props, { ...host, getRuntime }, { ...fixed, id });

  let outer: EvaluationGetters | undefined;
  let own: EvaluationGetters;
  return (next: StoredRecord, state: RootState, getters: EvaluationGetters): Values => {
    record = next;
    if (getters !== outer) {
      outer = getters;
      own = {
        ...getters,
        listItemId: id,
        getBinding: (listId) => (listId === list.id ? record : getters.getBinding(listId)),
      };
    }
    return solve(state, own);
  };
}

/** Makes the items of a list prop from its records. An item changes only when its own values do. */
function createListSolver(list: ListProps, host: CallbackHost) {
  let solvers = new Map<RecordId, ReturnType<typeof createItemSolver>>();
  let last: Values[] = [];
  return (records: StoredRecord[], state: RootState, getters: EvaluationGetters): Values[] => {
    const known = solvers;
    solvers = new Map();
    const items = records.map((record) => {
      const solve = known.get(record.id) ?? createItemSolver(list, record.id, host);
      solvers.set(record.id, solve);
      return solve(record, state, getters);
    });
    const isSame =
      items.length === last.length && items.every((item, index) => item === last[index]);
    return isSame ? last : (last = items);
  };
}

/**
 * Works out the props of a library component against the store, as often as it is called: it looks
 * only at what has changed, and gives the same record while nothing has.
 */
export function createPropSolver(props: LibraryProp[], host: CallbackHost): Solver {
  const split = (list?: string) => {
    const part = props.filter((prop) => prop.list === list);
    const fixed = getFixedValues(part, host.getRuntime());
    return { fixed, props: part.filter((prop) => !isFixed(prop)) };
  };
  const own = split();
  const solveOwn = createSolver(own.props, host, own.fixed);
  const names = new Set(props.map(({ list }) => list));
  const lists = own.props.flatMap(({ name, stored }) =>
    names.has(name) && isBinding(stored)
      ? [{ name, solve: createListSolver({ ...split(name), list: stored }, host) }]
      : [],
  );

  let last: { own?: Values; items: unknown[]; values: Values } = { items: [], values: {} };
  return (state, getters) => {
    const values = solveOwn(state, getters);
    const items = lists.map(({ name, solve }) => {
      const records = values[name];
      return Array.isArray(records) ? solve(records, state, getters) : undefined;
    });
    if (values !== last.own || items.some((list, index) => list !== last.items[index])) {
      const entries = lists.map(({ name }, index) => [name, items[index]]);
      last = { own: values, items, values: { ...values, ...Object.fromEntries(entries) } };
    }
    return last.values;
  };
}
