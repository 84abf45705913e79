import type { RuntimeGetters } from '../../data/context';
import { fetchDependency } from '../../data/dependencies/fetchDependency';
import type { Dependency } from '../../data/dependencies/getDependencies';
import { shortenList } from '../../data/slices/data';
import { getNextPageOffset } from '../../data/slices/dataSelectors';
import { LONGEST_LIST } from '../../platformConstants';
import type { ScreenDefinition } from '../../types';
import { getQuery, getScreenDependencies } from './getScreenDependencies';
import { isListHidden } from './isListHidden';
import { waitForAll } from './waitForAll';

const PAGE_SIZE = 20;

/** Pagination: the lists of a screen that load page by page, as the user scrolls. */
export function createPages(screen: ScreenDefinition, runtime: RuntimeGetters) {
  const store = runtime.getStore();
  /** For each list, the search that was last asked for, and whether it has a further page. */
  const searches = new Map<string | undefined, { query: string; goesOn: boolean }>();
  /** Where the further pages that are on their way end. */
  const pageEnds = new Map<string | undefined, number>();

  const getHeldCount = ({ bindingId }: Dependency) =>
    getNextPageOffset(store.getState(), bindingId[0] ?? '', runtime.getParams());

  const hasNext = (list: Dependency): boolean => {
    const search = searches.get(list.bindingId[0]);
    if (!search?.goesOn || search.query !== getQuery(list)) return false;
    return getHeldCount(list) < (list.limit ?? Infinity);
  };

  const isHidden = ({ bindingId }: Dependency): boolean =>
    bindingId.every((id) => isListHidden(screen, id, { ...runtime, state: store.getState() }));

  async function fetchPage(list: Dependency, offset: number, limit: number) {
    const search = searches.get(list.bindingId[0]);
    const { value } = await fetchDependency(list, runtime, { offset, limit });
    if (search) search.goesOn = Array.isArray(value.data) && value.data.length >= limit;
  }

  return {
    /** A list comes back with as many pages as the user has scrolled through. */
    fetchAgain(list: Dependency) {
      const [[key], query] = [list.bindingId, getQuery(list)];
      const before = searches.get(key);
      const isAnother = before && before.query !== query;
      if (!before || isAnother) searches.set(key, { query, goesOn: false });
      if (list.keepsOlder) return fetchPage(list, 0, PAGE_SIZE);
      // The answer replaces the whole list, and with it a page that is on its way. What is held is of
      // no use to another search.
      const length = isAnother ? 1 : Math.max(1, pageEnds.get(key) ?? 0, getHeldCount(list));
      const wanted = Math.ceil(length / PAGE_SIZE) * PAGE_SIZE;
      // The end of an answer that is as long as can be is not that of the list.
      return fetchPage(list, 0, Math.min(wanted, list.limit ?? LONGEST_LIST, LONGEST_LIST));
    },

    /** The lists that have a further page, and are shown; none while such pages are on their way. */
    getNext: (): Dependency[] =>
      pageEnds.size > 0
        ? []
        : getScreenDependencies(screen, runtime).filter((list) => hasNext(list) && !isHidden(list)),

    /** Fails when the service is out of reach. */
    async fetchNext(lists: Dependency[]): Promise<void> {
      lists.forEach((list) => pageEnds.set(list.bindingId[0], getHeldCount(list) + PAGE_SIZE));
      try {
        await waitForAll(lists.map((list) => fetchPage(list, getHeldCount(list), PAGE_SIZE)));
      } finally {
        pageEnds.clear();
      }
    },

    /** The screen is gone. One that starts at its end has no use for older pages next time. */
    close(): void {
      if (!screen.reverseScroll) return;
      const paged = getScreenDependencies(screen, runtime).filter(({ paginate }) => paginate);
      paged.forEach((list) => store.dispatch(shortenList(list, PAGE_SIZE)));
    },
  };
}
