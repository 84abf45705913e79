import { selectors } from '../../platformConstants';
import type { Source } from '../../types';
import { getRecordId, isRecordId } from '../model/getRecordId';
import { selectorResolvers } from '../bindings/selectorResolvers';
import {
  getList,
  getRootList,
  getRootListId,
  getRowList,
  isAggregate,
  isPlainRelation,
} from '../model/sources';
import { hasPages } from '../model/tables';
import type { EvaluationContext } from '../context';
import { getExternalCollectionBindings } from '../bindings/externalCollections';
import { getDependencyKey, requestList, requestRecord, type Dependency } from './createRequest';
import { getChains, getPath, type Chain } from './getChains';

/** Related records that come along with the rows of a list, or their number. */
interface Inclusion {
  list: string;
  path: string[];
  isCount: boolean;
}

/** The ids of lists that rows call by another one. */
type ListNames = Readonly<Record<string, string>>;

/** The larger of two limits; null stands for none. */
const evaluateLimit = (a: number | null, b: number | null): number | null =>
  a === null || b === null ? null : Math.max(a, b);

const join = <T>(a: T[], b: T[]): T[] => [...new Set([...a, ...b])];

const getIncludes = (path: string[]): string[] => (path.length > 0 ? [path.join('.')] : []);

const merge = (a: Dependency, b: Dependency): Dependency => ({
  ...a,
  bindingId: join(a.bindingId, b.bindingId),
  includes: join(a.includes, b.includes),
  limit: evaluateLimit(a.limit, b.limit),
  apiParams: { ...a.apiParams, ...b.apiParams },
  listenForChanges: a.listenForChanges || b.listenForChanges,
  paginate: a.paginate || b.paginate,
});

/** The id of a record that was held or is gone: what has been deleted or hidden may come back. */
function getRootId(root: Source, context: EvaluationContext): unknown {
  if (root.type === 'param') return context.getParams()[root.paramId];
  if (root.type !== 'data' || !root.selector) return undefined;
  return root.selector.type === selectors.LIST_ITEM
    ? getRecordId(context.getBinding(root.selector.listObjectId))
    : selectorResolvers[root.selector.type](root, context);
}

/** The record that a chain starts from, where there is one to be fetched. */
function getStart(root: Source, context: EvaluationContext) {
  if ((root.type !== 'data' && root.type !== 'param') || root.dataType !== 'object') return null;
  const id = getRootId(root, context);
  const selector = root.type === 'data' ? root.selector?.type : undefined;
  return isRecordId(id) ? { ...root, id, selector } : null;
}

/** The request that a chain needs for itself, if any. */
function getRequest(source: Source, context: EvaluationContext): Dependency | null {
  const { root, path } = getPath(source);
  const list = getList(source);
  if (list === root) return requestList(list, null, context);
  const rootList = getRootList(source);
  if (rootList) return { ...requestList(rootList, null, context), includes: getIncludes(path) };
  const start = getStart(root, context);
  if (!start) return null;
  if (list) return requestList(list, [start.tableId, start.id, ...path].join('.'), context);

  // The picked record of a select, and one just created, are there already.
  const { SELECT_VALUE, CREATED_OBJECT, CURRENT_USER } = selectors;
  const isHeld = start.selector === SELECT_VALUE || start.selector === CREATED_OBJECT;
  if (isHeld && path.length === 0) return null;
  return {
    ...requestRecord(start, start.id, context),
    includes: getIncludes(path),
    isCurrentUser: start.selector === CURRENT_USER,
  };
}

/** One broken binding must not keep the others from their records. */
function tryRequest({ source, binding }: Chain, context: EvaluationContext): Dependency | null {
  try {
    return getRequest(source, context);
  } catch (error) {
    console.warn('SKIPPING ERRONEOUS DEPENDENCY', error, JSON.stringify(binding ?? source));
    return null;
  }
}

/**
 * What hangs on a record comes with that record, what hangs on a row or on a table's list with that
 * list; every other list has a request of its own.
 */
function mergeRequests(
  chains: Chain[],
  context: EvaluationContext,
  listNames: ListNames,
): Dependency[] {
  const requests = new Map<string, Dependency>();
  const listKeys = new Map<string, string>();
  const innerLists = new Map<string, Inclusion>();
  const inclusions: Inclusion[] = [];

  for (const chain of chains) {
    const { source, binding, testedList } = chain;
    const rowList = getRowList(source);
    if (rowList !== undefined && (testedList || !context.getBinding(rowList))) {
      const { path } = getPath(source);
      const isCount =
        source.type === 'count' && isPlainRelation(source.source) && path.length === 1;
      const inclusion = { list: testedList ?? rowList, path, isCount };
      inclusions.push(inclusion);
      if (binding && getList(source)) innerLists.set(binding.id, inclusion);
      continue;
    }

    const request = tryRequest(chain, context);
    if (!request) continue;
    const rootList = getRootList(source);
    // The pages of a table are its own: it shares its request with no other list.
    const pagedBy = !rootList && hasPages(request, context) ? chain.pagedBy : undefined;
    const key = pagedBy ?? getDependencyKey(request, isAggregate(source) && !rootList);
    const id = binding && rootList ? getRootListId(binding.id, rootList) : binding?.id;
    const { listenForChanges = false, paginate = false } = binding?.options ?? {};
    const own = {
      ...request,
      bindingId: [id ?? key],
      listenForChanges,
      // What is fetched from elsewhere knows no pages: it comes in one piece.
      paginate: paginate && !request.isExternalCollection && !pagedBy,
      ...(pagedBy && { pagedBy }),
    };
    const held = requests.get(key);
    requests.set(key, held ? merge(held, own) : own);
    if (!binding || !id) continue;
    listKeys.set(id, key);
    if (rootList)
      innerLists.set(binding.id, { list: id, path: getPath(source).path, isCount: false });
  }

  function include({ list, path, isCount }: Inclusion): void {
    const listId = listNames[list] ?? list;
    const inner = innerLists.get(listId);
    if (inner) {
      include({ list: inner.list, path: [...inner.path, ...path], isCount: false });
      return;
    }
    const request = requests.get(listKeys.get(listId) ?? '');
    const [first] = path;
    if (!request || first === undefined) return;
    if (isCount) request.counts = join(request.counts, [first]);
    else request.includes = join(request.includes, [path.join('.')]);
  }
  inclusions.forEach(include);

  return [...requests.values()];
}

/** The requests for chains of sources, each after those that its address rests on. */
export function getDependenciesSub(
  chains: Chain[],
  context: EvaluationContext,
  listNames: ListNames = {},
): Dependency[] {
  return mergeRequests(chains, context, listNames).flatMap((request) => [
    ...getExternalRequests(request, context),
    request,
  ]);
}

/** What the address and the keys of an external collection rest on, which may be one of its records. */
function getExternalRequests(request: Dependency, context: EvaluationContext): Dependency[] {
  if (!request.isExternalCollection) return [];
  const datasource = context.getDatasources()[request.datasourceId];
  const bindings = getExternalCollectionBindings({ datasource, tableId: request.tableId });
  return mergeRequests(getChains(Object.values(bindings ?? {})), context, {}).map((first) => ({
    ...first,
    fetchFirst: true,
  }));
}
