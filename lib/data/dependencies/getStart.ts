import { selectors } from '../../platformConstants';
import type { Source } from '../../types';
import { selectorResolvers } from '../bindings/selectorResolvers';
import type { EvaluationContext } from '../context';
import { getRecordId, isRecordId } from '../model/getRecordId';
import { getList, getRootList, getRootListId, isAggregate } from '../model/sources';
import { hasPages } from '../model/tables';
import {
  getDependencyKey,
  createListRequest,
  createRecordRequest,
  type Dependency,
} from './createRequest';
import { getPath, type Chain } from './getChains';
import type { Branch } from './includeBranches';

/** Also of a record that is known to be gone: what has been deleted or hidden may come back. */
function getRootId(root: Source, context: EvaluationContext): unknown {
  if (root.type === 'param') return context.getParams()[root.paramId];
  if (root.type !== 'data' || !root.selector) return undefined;
  return root.selector.type === selectors.LIST_ITEM
    ? getRecordId(context.getBinding(root.selector.listObjectId))
    : selectorResolvers[root.selector.type](root, context);
}

/** The record that a chain starts at, where there is one to be fetched. */
function getRootRecord(root: Source, context: EvaluationContext) {
  if ((root.type !== 'data' && root.type !== 'param') || root.dataType !== 'object') return null;
  const id = getRootId(root, context);
  const selector = root.type === 'data' ? root.selector?.type : undefined;
  return isRecordId(id) ? { ...root, id, selector } : null;
}

/** What has to be fetched for a chain, and the relation fields that lead on from there. */
function findStart(source: Source, context: EvaluationContext) {
  const { root, path } = getPath(source);
  const wholeTable = getList(root);
  if (wholeTable) return { request: createListRequest(wholeTable, null, context), path };

  const record = getRootRecord(root, context);
  if (!record) return null;
  const related = getList(source);
  if (related) {
    const filter = [record.tableId, record.id, ...path].join('.');
    return { request: createListRequest(related, filter, context), path: [] };
  }

  // The picked record of a select, and one just created, are there already.
  const { SELECT_VALUE, CREATED_OBJECT, CURRENT_USER } = selectors;
  const isHeld = record.selector === SELECT_VALUE || record.selector === CREATED_OBJECT;
  if (isHeld && path.length === 0) return null;
  const isCurrentUser = record.selector === CURRENT_USER;
  return { request: { ...createRecordRequest(record, record.id, context), isCurrentUser }, path };
}

/** One broken binding must not keep the others from their records. */
function tryStart({ source, binding }: Chain, context: EvaluationContext) {
  try {
    return findStart(source, context);
  } catch (error) {
    console.warn('SKIPPING ERRONEOUS DEPENDENCY', error, JSON.stringify(binding ?? source));
    return null;
  }
}

/** "The lines of all orders" start at all orders, which are kept beside the lines. */
function getStartingList({ source, binding }: Chain): Chain | undefined {
  const list = getRootList(source);
  if (!list) return undefined;
  return {
    source: list,
    binding: binding && { ...binding, id: getRootListId(binding.id, list) },
  };
}

/** The request for what a chain starts at, and what is to come along with it. */
export interface Start {
  /** Requests with the same key are sent as one. */
  key: string;
  request: Dependency;
  branch: Branch;
}

/** The request for the record or the list that a chain starts at, if it needs one. */
export function getStart(chain: Chain, context: EvaluationContext): Start | null {
  const start = tryStart(chain, context);
  if (!start) return null;
  const { request, path } = start;
  const list = getStartingList(chain);
  const { source, binding, pagedBy: table } = list ?? chain;
  const { listenForChanges = false, paginate = false } = binding?.options ?? {};
  // The pages of a table are its own: it shares its request with no other list.
  const pagedBy = hasPages(request, context) ? table : undefined;
  const key = pagedBy ?? getDependencyKey(request, isAggregate(source));
  const id = binding?.id ?? key;
  return {
    key,
    request: {
      ...request,
      bindingId: [id],
      listenForChanges,
      // What is fetched from elsewhere knows no pages: it comes in one piece.
      paginate: paginate && !request.isExternalCollection && !pagedBy,
      ...(pagedBy && { pagedBy }),
    },
    branch: { from: id, path, to: list && chain.binding?.id },
  };
}
