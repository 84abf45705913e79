import { objectTypes, selectors } from '../../platformConstants';
import type { DataSource, ScreenDefinition } from '../../types';
import { readTableKey } from '../bindings/selectorResolvers';
import { readsList } from '../model/sources';
import type { EvaluationContext } from '../context';
import type { Dependency } from './createRequest';
import { getDependenciesSub } from './getDependenciesSub';
import { getChains, type Chain } from './getChains';

export type { Dependency };

type Bound = Pick<ScreenDefinition, 'dataBindings' | 'actions'> &
  Partial<Pick<ScreenDefinition, 'objects' | 'requiredParams'>>;

interface ScreenChains {
  chains: Chain[];
  /** The ids of lists that rows call by that of the binding. */
  listNames: Record<string, string>;
}

/** The record that a route parameter names. */
const getRouteRecord = (paramId: string): DataSource => ({
  type: 'data',
  dataType: 'object',
  ...readTableKey(paramId),
  selector: { type: selectors.ROUTE_PARAM },
});

function findChains(screen: Bound): ScreenChains {
  const { dataBindings, actions, objects = [], requiredParams = [] } = screen;
  const tables = objects.filter(({ type }) => type === objectTypes.TABLE).map(({ id }) => id);
  const markTable = (chain: Chain): Chain => ({
    ...chain,
    pagedBy: tables.find((id) => id === chain.binding?.id),
  });
  const bindings = Object.entries(dataBindings);
  return {
    chains: [
      ...getChains(bindings.map(([id, binding]) => ({ ...binding, id }))).map(markTable),
      ...getChains(actions).filter(({ source }) => !readsList(source)),
      // Also where only what hangs on such a record is shown: it tells whether there is anything.
      ...getChains(requiredParams.map(getRouteRecord)),
    ],
    listNames: Object.fromEntries(bindings.map(([id, binding]) => [binding.id, id])),
  };
}

const known = new WeakMap<Bound, ScreenChains>();

/**
 * What a screen fetches, so that its bindings and actions find their records in the store. The lists
 * that an action reads are fetched when it runs.
 */
export function getDependencies(screen: Bound, context: EvaluationContext): Dependency[] {
  // A screen asks for this at every scroll near the end of a list.
  const found = known.get(screen) ?? findChains(screen);
  known.set(screen, found);
  return getDependenciesSub(found.chains, context, found.listNames);
}
