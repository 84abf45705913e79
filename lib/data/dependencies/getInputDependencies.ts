import { selectors } from '../../platformConstants';
import type { ScreenDefinition } from '../../types';
import { getList, getRootList } from '../model/sources';
import { findSources } from './actionSources';

/**
 * The ids of the inputs and selects that a screen's lists are filtered, searched or sorted by: when
 * one of them changes, the screen fetches again.
 */
export function getInputDependencies({
  dataBindings,
}: Pick<ScreenDefinition, 'dataBindings'>): string[] {
  const lists = Object.values(dataBindings).map(
    (binding) => getList(binding?.source) ?? getRootList(binding?.source),
  );
  const inputs = findSources(lists, 'input').flatMap(({ objectId }) =>
    typeof objectId === 'string' ? objectId : [],
  );
  const selects = findSources(lists, 'data').flatMap(({ selector }) =>
    selector?.type === selectors.SELECT_VALUE ? selector.selectObjectId : [],
  );
  return [...new Set([...inputs, ...selects])];
}

/** Those of them that no action reads: all that is lost with their texts is a search. */
export function getSearchInputs(screen: Pick<ScreenDefinition, 'dataBindings' | 'actions'>) {
  const read = new Set(findSources(screen.actions, 'input').map(({ objectId }) => objectId));
  return getInputDependencies(screen).filter((id) => !read.has(id));
}
