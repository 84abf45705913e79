import type { RuntimeGetters } from '../../data/context';
import { getDependencies, type Dependency } from '../../data/dependencies/getDependencies';
import { getCollectionEntry, getItemById } from '../../data/slices/dataSelectors';
import type { ScreenDefinition } from '../../types';

/**
 * Pages of a rising list are asked for from its end, and the device puts them in order. News of such
 * a list are all on its first page.
 */
function fromTheEnd(dependency: Dependency): Dependency {
  const { paginate, sort, listenForChanges } = dependency;
  if (!paginate || !sort || sort.startsWith('-')) return dependency;
  return { ...dependency, sort: `-${sort}`, isReversed: true, keepsOlder: listenForChanges };
}

/**
 * What a screen fetches, as things stand. A definition that cannot be read fetches nothing, and the
 * screen is drawn all the same.
 */
export function getScreenDependencies(
  screen: ScreenDefinition,
  runtime: RuntimeGetters,
  onFailure?: (error: unknown) => void,
): Dependency[] {
  try {
    const state = runtime.getStore().getState();
    const dependencies = getDependencies(screen, { ...runtime, state });
    return screen.reverseScroll ? dependencies.map(fromTheEnd) : dependencies;
  } catch (error) {
    onFailure?.(error);
    return [];
  }
}

/** What a list is filtered and sorted by: the same for all of its pages. */
export const getQuery = ({ filter, columnFilter, sortReference }: Dependency): string =>
  JSON.stringify([filter, columnFilter, sortReference]);

/** Whether the store holds all that a screen reads, from an earlier visit or another screen. */
export function isComplete(screen: ScreenDefinition, runtime: RuntimeGetters): boolean {
  const state = runtime.getStore().getState();
  return getScreenDependencies(screen, runtime).every(
    ({ id, tableId, collectionId, bindingId: [bindingId = ''] }) => {
      const held =
        id === null
          ? getCollectionEntry(state, bindingId, runtime.getParams())
          : getItemById(state, tableId ?? collectionId ?? '', id);
      return held !== undefined;
    },
  );
}
