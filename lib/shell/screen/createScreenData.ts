import { getRecord } from '../../data/bindings/getRecord';
import { readTableKey } from '../../data/bindings/selectorResolvers';
import type { RuntimeGetters } from '../../data/context';
import { executeAction } from '../../data/actions/executeAction';
import { hasDataAction } from '../../data/actions/kinds';
import { getDependencies, type Dependency } from '../../data/dependencies/getDependencies';
import { isRefused } from '../../data/protocol/failures';
import { setCurrentLocation } from '../../data/services/location';
import { showAlert } from '../../data/services/alert';
import { sentryTracingInterceptor, trace } from '../../data/services/tracing';
import { shortenList } from '../../data/slices/data';
import {
  getCollectionEntry,
  getItemById,
  getNextPageOffset,
} from '../../data/slices/dataSelectors';
import { fetchDependency } from '../../data/dependencies/fetchDependency';
import { LONGEST_LIST } from '../../platformConstants';
import type { ScreenDefinition } from '../../types';
import { createHandOver } from './createHandOver';
import { isListHidden } from './isListHidden';
import { needsLocation } from './needsLocation';

export interface ScreenDataState {
  /** The first pass of fetches has ended. */
  loaded: boolean;
  /** A further page is on its way. */
  loading: boolean;
  refreshing: boolean;
  /** The last pass did not get through; it is tried again by itself. */
  failed: boolean;
  /** A record without which the screen has nothing to show does not exist, or no longer. */
  gone: boolean;
}

const PAGE_SIZE = 20;
const POLL_INTERVAL = 10_000;
const RETRY_INTERVAL = 5_000;

/** Fails when the service is out of reach. What it turns down does not keep the rest from coming. */
const waitForAll = (requests: unknown[]) =>
  Promise.all(
    requests.map(async (request) => {
      try {
        await request;
      } catch (failure) {
        if (!isRefused(failure)) throw failure;
      }
    }),
  );

/** The same for all pages of one search. */
const getQuery = ({ filter, columnFilter, sortReference }: Dependency): string =>
  JSON.stringify([filter, columnFilter, sortReference]);

/**
 * Pages of a rising list are asked for from its end, and the device puts them in order. News of such
 * a list are all on its first page.
 */
function fromTheEnd(dependency: Dependency): Dependency {
  const { paginate, sort, listenForChanges } = dependency;
  if (!paginate || !sort || sort.startsWith('-')) return dependency;
  return { ...dependency, sort: `-${sort}`, isReversed: true, keepsOlder: listenForChanges };
}

function tellUnreadable(error: unknown) {
  console.error('ERROR FETCHING DEPENDENCIES:', error);
  showAlert({
    title: 'Failed to load dependencies',
    message:
      'Try checking your authentication configuration and make sure your user is properly authenticated before reaching this page.',
    buttons: [{ text: 'OK' }],
  });
}

/**
 * The data of one drawn screen: fetches what its bindings and actions read, polls what asks for it,
 * loads further pages, and runs the screen's on-visit action.
 */
export function createScreenData(
  screen: ScreenDefinition,
  runtime: RuntimeGetters,
  onChange: (change: Partial<ScreenDataState>) => void,
) {
  const store = runtime.getStore();
  const usesLocation = needsLocation(screen);
  const { handOver, takeOverRequest } = createHandOver();
  const { id: appId, Organization } = runtime.getApp();
  const traceData = { appId, componentId: screen.id, organizationId: Organization?.id ?? '' };
  /** For each paged list, the search that was last asked for, and whether it has a further page. */
  const searches = new Map<string | undefined, { query: string; goesOn: boolean }>();
  /** Where the further pages that are on their way end. */
  const pageEnds = new Map<string | undefined, number>();
  let timers: ReturnType<typeof setInterval>[] = [];
  let currentPass = 0;
  let started = false;
  let onTop = false;
  let visited = false;
  /** The user has reached the end of a list, and the next page did not come. */
  let isShort = false;

  /** A definition that cannot be read fetches nothing, and the screen is drawn all the same. */
  function getScreenDependencies(onFailure?: (error: unknown) => void) {
    try {
      const dependencies = getDependencies(screen, { ...runtime, state: store.getState() });
      return screen.reverseScroll ? dependencies.map(fromTheEnd) : dependencies;
    } catch (error) {
      onFailure?.(error);
      return [];
    }
  }

  const isHeld = ({ id, tableId, collectionId, bindingId }: Dependency) => {
    const held =
      id === null
        ? getCollectionEntry(store.getState(), bindingId[0] ?? '', runtime.getParams())
        : getItemById(store.getState(), tableId ?? collectionId ?? '', id);
    return held !== undefined;
  };

  const getHeldCount = ({ bindingId }: Dependency) =>
    getNextPageOffset(store.getState(), bindingId[0] ?? '', runtime.getParams());

  async function fetchPage(dependency: Dependency, offset: number, limit: number) {
    const search = searches.get(dependency.bindingId[0]);
    const { value } = await fetchDependency(dependency, runtime, { offset, limit });
    if (search) search.goesOn = Array.isArray(value.data) && value.data.length >= limit;
  }

  /** A paged list comes back with as many pages as the user has scrolled through. */
  async function fetchAgain(dependency: Dependency) {
    if (dependency.pagedBy) return handOver(dependency.pagedBy, dependency);
    if (!dependency.paginate) return void (await fetchDependency(dependency, runtime));
    const [[key], query] = [dependency.bindingId, getQuery(dependency)];
    const before = searches.get(key);
    // What is held is of no use to another search: it starts anew, and goes on once it is answered.
    if (before?.query !== query) searches.set(key, { query, goesOn: false });
    const isAnother = before && before.query !== query;
    if (dependency.keepsOlder) return fetchPage(dependency, 0, PAGE_SIZE);
    // The answer replaces the whole list, and with it a page that is on its way.
    const length = isAnother ? 1 : Math.max(1, pageEnds.get(key) ?? 0, getHeldCount(dependency));
    const wanted = Math.ceil(length / PAGE_SIZE) * PAGE_SIZE;
    // The end of an answer that is as long as can be is not that of the list.
    const most = Math.min(dependency.limit ?? LONGEST_LIST, LONGEST_LIST);
    return fetchPage(dependency, 0, Math.min(wanted, most));
  }

  function teardown() {
    currentPass += 1;
    timers.forEach(clearInterval);
    timers = [];
  }

  async function fetchDependencies(dependencies: Dependency[]) {
    await waitForAll(dependencies.filter(({ fetchFirst }) => fetchFirst).map(fetchAgain));
    const rest = dependencies.filter(({ fetchFirst }) => !fetchFirst);
    await waitForAll([
      // Rows read single records, such as the user's: when those come first, rows are drawn once.
      ...rest.filter(({ id }) => id !== null).map(fetchAgain),
      ...rest.filter(({ id }) => id === null).map(fetchAgain),
      // Why there is no location stands in the store.
      usesLocation &&
        store
          .dispatch(setCurrentLocation(runtime.getBaseURL(), appId, true))
          .catch(() => undefined),
    ]);
  }

  /** Filters and sorts may rest on records that only the first fetches brought. */
  function getChanged(before: Dependency[]) {
    const known = new Map(before.flatMap((old) => old.bindingId.map((id) => [id, old])));
    return getScreenDependencies().filter((dependency) => {
      const old = known.get(dependency.bindingId[0] ?? '');
      return !old || getQuery(old) !== getQuery(dependency);
    });
  }

  const isGone = () =>
    screen.requiredParams?.some((key) => {
      const id = runtime.getParams()[key];
      return getRecord(readTableKey(key), id, { state: store.getState() }) === null;
    }) ?? false;

  function poll(dependencies: Dependency[]) {
    const live = dependencies.filter(({ listenForChanges }) => listenForChanges);
    timers.push(
      ...live.map((dependency) =>
        setInterval(() => void fetchAgain(dependency).catch(() => undefined), POLL_INTERVAL),
      ),
    );
  }

  async function fetchPass(isCurrent: () => boolean) {
    const derive = sentryTracingInterceptor(getScreenDependencies, 'getDependencies');
    const dependencies = derive(tellUnreadable);
    const fetchTraced = sentryTracingInterceptor(fetchDependencies, 'fetchDependencies');
    await fetchTraced(dependencies);
    if (isCurrent()) await fetchTraced(getChanged(dependencies));
    if (isCurrent() && onTop) poll(getScreenDependencies());
  }

  function tryLater() {
    timers.push(setTimeout(() => void load(), RETRY_INTERVAL));
  }

  /** One pass over everything that the screen reads. A later pass takes over from an earlier one. */
  async function load(task = 'Screen::setup') {
    teardown();
    const pass = currentPass;
    const isCurrent = () => pass === currentPass;
    let failed = false;
    try {
      await trace(task, traceData, () => fetchPass(isCurrent));
    } catch {
      failed = true;
    }
    if (!isCurrent()) return;
    onChange({ loaded: true, failed, gone: isGone() });
    if (failed) return tryLater();
    if (isShort) {
      isShort = false;
      void checkPagination();
    }
    if (onTop) await visit();
  }

  const isHidden = ({ bindingId }: Dependency) =>
    bindingId.every((id) => isListHidden(screen, id, { ...runtime, state: store.getState() }));

  /** Loads the next page of each list that has one, and is shown. */
  async function checkPagination() {
    if (pageEnds.size > 0) return;
    const next = getScreenDependencies().filter((list) => {
      const search = searches.get(list.bindingId[0]);
      const goesOn = search?.goesOn && search.query === getQuery(list);
      return goesOn && getHeldCount(list) < (list.limit ?? Infinity) && !isHidden(list);
    });
    if (!next.length) return;
    next.forEach((list) => pageEnds.set(list.bindingId[0], getHeldCount(list) + PAGE_SIZE));
    onChange({ loading: true });
    try {
      await waitForAll(next.map((list) => fetchPage(list, getHeldCount(list), PAGE_SIZE)));
      isShort = false;
    } catch {
      if (!isShort && onTop) tryLater();
      isShort = true;
      onChange({ failed: true });
    }
    pageEnds.clear();
    onChange({ loading: false });
  }

  /** Runs the on-visit action, once for each time that the screen comes to the top. */
  async function visit() {
    if (visited) return;
    visited = true;
    const group = screen.onVisit && screen.componentActions?.[screen.onVisit.actionId];
    if (!group) return;
    const run = sentryTracingInterceptor(executeAction, 'executeAction');
    await run(group, runtime, { screen: true });
    if (onTop && hasDataAction(group)) await load('Screen::handleRefresh');
  }

  return {
    checkPagination,
    takeOverRequest,
    /** The store has everything already, from an earlier visit or another screen. */
    isComplete: () => getScreenDependencies().every(isHeld),
    /** Fetches everything anew; the screen on top is then visited. A covered one is loaded once. */
    setup(topScreen: boolean) {
      onTop = topScreen;
      if (onTop || !started) void load();
      started = true;
    },
    /** The screen has left the top, or is gone. */
    leave() {
      teardown();
      onTop = false;
      visited = false;
    },
    /** The screen is gone. One that starts at its end has no use for older pages next time. */
    close() {
      if (!screen.reverseScroll) return;
      const paged = getScreenDependencies().filter(({ paginate }) => paginate);
      paged.forEach((list) => store.dispatch(shortenList(list, PAGE_SIZE)));
    },
    async refresh() {
      onChange({ refreshing: true });
      await load('Screen::handleRefresh');
      onChange({ refreshing: false });
    },
  };
}
