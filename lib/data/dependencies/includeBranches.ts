import type { EvaluationContext } from '../context';
import { getList, getRowList, isPlainRelation } from '../model/sources';
import type { Dependency } from './createRequest';
import { getPath, type Chain } from './getChains';

/**
 * Related records that come along with others. Orders that show their lines, which show their brands,
 * have two: `{ from: 'orders', path: ['lines'], to: 'lines' }` and `{ from: 'lines', path: ['brand'] }`.
 */
export interface Branch {
  /** The id of the list that they hang on, or of the binding that a record is fetched for. */
  from: string;
  /** The relation fields that lead to them. */
  path: string[];
  /** The id of the list that they make up. */
  to?: string;
  /** Their number will do. */
  isCount?: boolean;
}

/** The ids of lists that rows call by another one. */
export type ListNames = Readonly<Record<string, string>>;

/** What a chain leads to that starts at the rows of a list. */
export function getRowBranch(
  { source, binding, testedList }: Chain,
  { getBinding }: EvaluationContext,
): Branch | null {
  const rowList = getRowList(source);
  if (rowList === undefined) return null;
  // An action knows the row that it runs in, and fetches for that record alone.
  if (!testedList && getBinding(rowList)) return null;
  return {
    from: testedList ?? rowList,
    path: getPath(source).path,
    to: getList(source) && binding?.id,
    isCount: source.type === 'count' && isPlainRelation(source.source),
  };
}

/** The service counts only what hangs on the fetched records themselves. */
const isCounted = ({ isCount, path }: Branch) => isCount && path.length === 1;

const joinPaths = (branches: Branch[]): string[] => [
  ...new Set(branches.map(({ path }) => path.join('.'))),
];

/** The requests with all that is to come along with their records. */
export function includeBranches(
  requests: Dependency[],
  branches: Branch[],
  listNames: ListNames,
): Dependency[] {
  const lists = new Map(branches.map((branch) => [branch.to, branch]));

  /** The same branch, seen from the records that have a request. */
  function trace({ from, path, isCount }: Branch): Branch {
    const id = listNames[from] ?? from;
    const list = lists.get(id);
    return list
      ? trace({ from: list.from, path: [...list.path, ...path], isCount })
      : { from: id, path, isCount };
  }

  const traced = branches.map(trace).filter(({ path }) => path.length > 0);
  return requests.map((request) => {
    const own = traced.filter(({ from }) => request.bindingId.includes(from));
    return {
      ...request,
      includes: joinPaths(own.filter((branch) => !isCounted(branch))),
      counts: joinPaths(own.filter(isCounted)),
    };
  });
}
