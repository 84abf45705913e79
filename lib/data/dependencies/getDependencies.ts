import type { ScreenDefinition } from '../../types';
import { getList } from '../bindings/sources';
import type { EvaluationContext } from '../context';
import type { Dependency } from './createRequest';
import { createRequests } from './createRequests';
import { getChains } from './getChains';

export type { Dependency };

/**
 * What a screen fetches, so that its bindings and actions find their records in the store. The lists
 * that an action reads are fetched when it runs.
 */
export function getDependencies(
  { dataBindings, actions }: Pick<ScreenDefinition, 'dataBindings' | 'actions'>,
  context: EvaluationContext,
): Dependency[] {
  const bindings = Object.entries(dataBindings);
  const chains = [
    ...getChains(bindings.map(([id, binding]) => ({ ...binding, id }))),
    ...getChains(actions).filter(({ source }) => !getList(source)),
  ];
  const listNames = Object.fromEntries(bindings.map(([id, binding]) => [binding.id, id]));
  return createRequests(chains, context, listNames);
}
