import type { Source, SourceType } from '../../types';
import type { EvaluationContext } from '../context';
import { getCollectionEntry, getTableData } from '../slices/dataSelectors';
import { getValue } from '../slices/formInputs';
import { evaluateBinding } from './evaluateBinding';
import { getInputKey } from './getInputKey';
import {
  getList,
  getRootList,
  getRootListId,
  getTableId,
  isBinding,
  isInRow,
  isPlainRelation,
  isRecord,
  isRelation,
  isSource,
  nameComparison,
  type ValueOf,
} from '../model/sources';

/** Gives what stays the same, by identity, until something changes that an evaluation reads. */
export type Read = (context: EvaluationContext) => unknown;

const readNothing = () => undefined;
/** What is told by the clock changes once a minute. */
export const readMinute: Read = () => Math.floor(Date.now() / 60_000);
const CLOCKS = new Set<unknown>(['dateTime', 'relativeDate', 'relativeShort']);

const readSessions = (_: Source, { state }: EvaluationContext) => state.auth.tokens;

const readRelated = (source: ValueOf<'hasManyRelation'>, context: EvaluationContext) =>
  source.dataType === 'list'
    ? getTableData(context.state, source.tableId)
    : evaluateBinding(source, context);

/** What each kind of source reads by itself; its parts are looked at on their own. */
const readers: { [T in SourceType]: (source: ValueOf<T>, context: EvaluationContext) => unknown } =
  {
    data: evaluateBinding,
    // A field behind it may read the record whose id it tells.
    param: (source, context) =>
      evaluateBinding(source.tableId ? { ...source, dataType: 'object' } : source, context),
    belongsToRelation: readRelated,
    hasManyRelation: readRelated,
    manyToManyRelation: readRelated,
    input: ({ objectId }, context) => getValue(context.state, getInputKey(objectId, context)),
    deviceLocation: (_, { state }) => state.location,
    externalUsersId: readSessions,
    externalUsersToken: readSessions,
    dateTime: readNothing,
    field: readNothing,
    apiField: readNothing,
    apiEndpoint: readNothing,
    count: readNothing,
    sum: readNothing,
    avg: readNothing,
    min: readNothing,
    max: readNothing,
    minMax: readNothing,
    autosave: readNothing,
    customAction: readNothing,
    actionArgument: readNothing,
  };

/** A binding's own list: which records it holds, and what stands in them. */
function getListReads(id: string, source: unknown): Read[] {
  const root = getRootList(source);
  const list = root ?? getList(source);
  if (!list || isInRow(list)) return [];
  const listId = root ? getRootListId(id, root) : id;
  return [
    ({ state, getParams }) => getCollectionEntry(state, listId, getParams()),
    ({ state }) => getTableData(state, getTableId(list)),
  ];
}

/** `isTested`: the node belongs to what a filter tests, for each record of its list. */
function collectReads(node: unknown, isTested = false): Read[] {
  if (Array.isArray(node)) {
    const reads = node.flatMap((part) => collectReads(part, isTested));
    return node[0] === 'random' ? [({ state }) => state.random, ...reads] : reads;
  }
  if (!isRecord(node)) return [];

  const reads: Read[] = [];
  let parts = node;
  if (isBinding(node)) reads.push(...getListReads(node.id, node.source));
  if (isBinding(node.dataBinding)) {
    reads.push(...getListReads(String(node.id), node.dataBinding.source));
  }
  if (CLOCKS.has(node.type)) reads.push(readMinute);
  if (isSource(node)) {
    const read = readers[node.type] as (source: Source, context: EvaluationContext) => unknown;
    if (isRelation(node) && ((isTested && isInRow(node)) || getRootList(node))) {
      reads.push(({ state }) => getTableData(state, node.tableId));
    } else if (read !== readNothing) {
      reads.push((context) => read(node, context));
    }
    // To count related records, or to find one among them, takes the ids that their parent holds.
    const takesIds = node.type === 'count' || node.type === 'autosave';
    if (takesIds && isPlainRelation(node.source)) parts = { ...node, source: node.source.source };
  }
  const inner = Object.entries(parts).flatMap(([name, part]) =>
    collectReads(
      name === 'comparison' ? nameComparison(part) : part,
      isTested || name === 'fieldId',
    ),
  );
  return [...reads, ...inner];
}

const known = new WeakMap<object, Read[]>();

/**
 * Everything in the store and around a component that the evaluation of a definition reads: found
 * once, by walking its sources. An object's children and actions are evaluated on their own.
 */
export function getReads(definition: unknown): Read[] {
  if (typeof definition !== 'object' || definition === null) return [];
  const reads =
    known.get(definition) ??
    collectReads(
      isRecord(definition) ? { ...definition, children: null, actions: null } : definition,
    );
  known.set(definition, reads);
  return reads;
}
