import { shallowEqual } from 'react-redux';
import { getObjectBinding } from '../../data/bindings/getObjectBinding';
import type { RuntimeGetters } from '../../data/context';
import { fetchDependency } from '../../data/dependencies/fetchDependency';
import type { Dependency } from '../../data/dependencies/getDependencies';
import { getList } from '../../data/model/sources';
import { isRefused } from '../../data/protocol/failures';
import { getNextPageOffset } from '../../data/slices/dataSelectors';
import { LONGEST_LIST } from '../../platformConstants';
import type { TableObject } from '../../types';

export interface Paging {
  /** The page that the user has asked for, from 0. Its rows may still be on their way. */
  page: number;
  /** The service may have records behind those that are held. */
  goesOn: boolean;
  /** The last request did not get through. */
  failed: boolean;
}

const RETRY_INTERVAL = 5_000;

const getQuery = ({ filter, columnFilter, apiFilter, sortReference }: Dependency): string =>
  JSON.stringify([filter, columnFilter, apiFilter, sortReference]);

/**
 * Keeps the records of a table in the store, up to the page after the one that is asked for. Pages are
 * fetched one after the other, so that none lands in the place of another.
 */
export function createPager(
  table: Pick<TableObject, 'id' | 'dataBinding'>,
  pageSize: number,
  runtime: RuntimeGetters & { isAwake(): boolean },
) {
  const { getState } = runtime.getStore();
  const mostRows = Number(getList(table.dataBinding?.source)?.options?.limit) || Infinity;
  let paging: Paging = { page: 0, goesOn: false, failed: false };
  let tell: (() => void) | undefined;
  let request: Dependency | undefined;
  /** What is held has to be fetched anew before anything is added to it. */
  let isStale = false;
  /** Names the run of fetches under way. One that has lost its name ends with its next answer. */
  let running: symbol | undefined;
  let retry: ReturnType<typeof setTimeout> | undefined;

  function change(part: Partial<Paging>) {
    if (shallowEqual({ ...paging, ...part }, paging)) return;
    paging = { ...paging, ...part };
    tell?.();
  }

  // The device may leave out records that the service has sent.
  function countRows(): number {
    const rows = getObjectBinding(table, { ...runtime, state: getState() });
    return Array.isArray(rows) ? rows.length : 0;
  }

  function getNextRange() {
    const held = getNextPageOffset(getState(), table.id, runtime.getParams());
    const wanted = (paging.page + 2) * pageSize;
    // One answer replaces all pages, as far as they fit into it, so that no row goes and comes back.
    const heldPages = Math.ceil(held / pageSize) * pageSize;
    const [offset, length] = isStale ? [0, Math.min(heldPages, wanted)] : [held, wanted - held];
    return { offset, limit: Math.min(Math.max(length, pageSize), LONGEST_LIST) };
  }

  const isShort = () => paging.goesOn && countRows() < (paging.page + 2) * pageSize;

  async function fetchPages() {
    if (!request || running) return;
    const run = (running = Symbol());
    clearTimeout(retry);
    try {
      while (isStale || isShort()) {
        const range = getNextRange();
        const { data } = (await fetchDependency(request, runtime, range)).value;
        if (run !== running) return;
        isStale = false;
        const isFull = Array.isArray(data) && data.length >= range.limit;
        change({ goesOn: isFull && countRows() < mostRows, failed: false });
      }
    } catch (failure) {
      if (run !== running) return;
      change({ failed: true });
      // A covered screen hands over its requests again when it comes back.
      const tryAgain = () => runtime.isAwake() && void fetchPages();
      if (!isRefused(failure)) retry = setTimeout(tryAgain, RETRY_INTERVAL);
    }
    running = undefined;
  }

  return {
    get: () => paging,
    subscribe(listener: () => void) {
      tell = listener;
      return () => (tell = undefined);
    },
    /** Fetches everything anew, whatever is on its way. */
    refresh(next: Dependency) {
      if (!request || getQuery(request) !== getQuery(next)) change({ goesOn: true });
      [request, isStale, running] = [next, true, undefined];
      void fetchPages();
    },
    goTo(page: number) {
      change({ page });
      void fetchPages();
    },
    /** For another search, whose request is still to come. */
    goToFirstPage: () => change({ page: 0 }),
    /** There are no more pages: the one that is asked for gives way, if it lies behind this one. */
    endAt: (lastPage: number) => change({ page: Math.min(paging.page, lastPage) }),
    stop() {
      clearTimeout(retry);
      [request, running] = [undefined, undefined];
    },
  };
}
