import type { Action } from '../../types';
import { evaluateBinding } from '../bindings/evaluateBinding';
import { readsList } from '../model/sources';
import type { EvaluationContext } from '../context';
import type { Dependency } from './createRequest';
import { getDependenciesSub } from './getDependenciesSub';
import { getActionSources } from './getActionSources';
import { getChains } from './getChains';

/**
 * What to fetch just before an action runs: every list that it reads, searches, counts or sums up, since an old
 * one would be written into the database, and each record that has not arrived yet.
 */
export function getActionDependencies(action: Action, context: EvaluationContext): Dependency[] {
  const own = { ...context, isAction: true };
  const chains = getChains({ ...action.options, ...getActionSources(action) }).filter(
    ({ source, testedList }) =>
      readsList(source) ||
      source.type === 'autosave' ||
      testedList ||
      evaluateBinding(source, own) === undefined,
  );
  return getDependenciesSub(chains, own);
}
