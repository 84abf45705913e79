import { getExternalCollectionBindings } from '../bindings/externalCollections';
import type { EvaluationContext } from '../context';
import type { Dependency } from './createRequest';
import { getChains, type Chain } from './getChains';
import { getRowBranch, includeBranches, type Branch, type ListNames } from './includeBranches';
import { getStart, type Start } from './getStart';

/** The larger of two limits; null stands for none. */
const evaluateLimit = (a: number | null, b: number | null): number | null =>
  a === null || b === null ? null : Math.max(a, b);

const merge = (a: Dependency, b: Dependency): Dependency => ({
  ...a,
  bindingId: [...new Set([...a.bindingId, ...b.bindingId])],
  limit: evaluateLimit(a.limit, b.limit),
  apiParams: { ...a.apiParams, ...b.apiParams },
  listenForChanges: a.listenForChanges || b.listenForChanges,
  paginate: a.paginate || b.paginate,
});

function mergeEqual(starts: Start[]): Dependency[] {
  const requests = new Map<string, Dependency>();
  for (const { key, request } of starts) {
    const held = requests.get(key);
    requests.set(key, held ? merge(held, request) : request);
  }
  return [...requests.values()];
}

/**
 * As few requests as will do:
 * 1. A chain that starts at the rows of a list needs none.
 * 2. Any other has one for the record or the list that it starts at; equal ones are sent as one.
 * 3. What a chain leads to from there comes along.
 */
function getRequests(
  chains: Chain[],
  context: EvaluationContext,
  listNames: ListNames,
): Dependency[] {
  const rowBranches: Branch[] = [];
  const starts: Start[] = [];
  for (const chain of chains) {
    const branch = getRowBranch(chain, context);
    const start = branch ? null : getStart(chain, context);
    if (branch) rowBranches.push(branch);
    if (start) starts.push(start);
  }
  const branches = [...starts.map(({ branch }) => branch), ...rowBranches];
  return includeBranches(mergeEqual(starts), branches, listNames);
}

/** What the address and the keys of an external collection rest on, which may be one of its records. */
function getExternalRequests(request: Dependency, context: EvaluationContext): Dependency[] {
  if (!request.isExternalCollection) return [];
  const datasource = context.getDatasources()[request.datasourceId];
  const bindings = getExternalCollectionBindings({ datasource, tableId: request.tableId });
  return getRequests(getChains(Object.values(bindings ?? {})), context, {}).map((first) => ({
    ...first,
    fetchFirst: true,
  }));
}

/** The requests for chains of sources, each after those that its address rests on. */
export function getDependenciesSub(
  chains: Chain[],
  context: EvaluationContext,
  listNames: ListNames = {},
): Dependency[] {
  return getRequests(chains, context, listNames).flatMap((request) => [
    ...getExternalRequests(request, context),
    request,
  ]);
}
