import { executeAction } from '../../data/actions/executeAction';
import { getRecord } from '../../data/bindings/getRecord';
import { readTableKey } from '../../data/bindings/selectorResolvers';
import type { RuntimeGetters } from '../../data/context';
import { fetchDependency } from '../../data/dependencies/fetchDependency';
import type { Dependency } from '../../data/dependencies/getDependencies';
import { countChanges } from '../../data/protocol/request';
import { sentryTracingInterceptor } from '../../data/services/tracing';
import type { ScreenDefinition } from '../../types';
import { createHandOver } from './createHandOver';
import { createPages } from './createPages';
import { createPass } from './createPass';
import { getScreenDependencies, isComplete } from './getScreenDependencies';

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

const POLL_INTERVAL = 10_000;
const RETRY_INTERVAL = 5_000;

const hasFailed = (task: Promise<unknown>): Promise<boolean> =>
  task.then(
    () => false,
    () => true,
  );

const isGone = ({ requiredParams = [] }: ScreenDefinition, runtime: RuntimeGetters): boolean => {
  const context = { state: runtime.getStore().getState() };
  const params = runtime.getParams();
  return requiredParams.some((key) => getRecord(readTableKey(key), params[key], context) === null);
};

async function runOnVisit(screen: ScreenDefinition, runtime: RuntimeGetters): Promise<void> {
  const group = screen.onVisit && screen.componentActions?.[screen.onVisit.actionId];
  if (!group) return;
  const run = sentryTracingInterceptor(executeAction, 'executeAction');
  await run(group, runtime, { screen: true });
}

/**
 * The data of one drawn screen. It comes in passes: each fetches all that the screen reads, and takes
 * over from the one before. After a pass the on-visit action runs, and live lists are fetched again
 * every few seconds (polling). What does not get through is tried again by a new pass.
 */
export function createScreenData(
  screen: ScreenDefinition,
  runtime: RuntimeGetters,
  onChange: (change: Partial<ScreenDataState>) => void,
) {
  const { handOver, takeOverRequest } = createHandOver();
  const pages = createPages(screen, runtime);
  const runPass = createPass(screen, runtime, fetch);
  /** Ends the latest pass, with the timers that it has left. */
  let pass: AbortController | undefined;
  /** The changes that its answers know of. */
  let changesBefore = 0;
  /** A screen that has arrived at the top is visited once, after the first pass that gets through. */
  let place: 'beneath' | 'arrived' | 'visited' = 'beneath';
  /** The user has reached the end of a list, and the next page did not come. */
  let isShort = false;

  const isOnTop = () => place !== 'beneath';

  async function fetch(dependency: Dependency): Promise<void> {
    if (dependency.pagedBy) handOver(dependency.pagedBy, dependency);
    else if (dependency.paginate) await pages.fetchAgain(dependency);
    else await fetchDependency(dependency, runtime);
  }

  async function load(task = 'Screen::setup'): Promise<void> {
    pass?.abort();
    pass = new AbortController();
    changesBefore = countChanges();
    const { signal } = pass;
    const failed = await hasFailed(runPass(task, signal));
    if (signal.aborted) return;
    if (!failed && isOnTop()) poll();
    onChange({ loaded: true, failed, gone: isGone(screen, runtime) });
    if (failed) return tryLater();
    if (isShort) {
      isShort = false;
      void checkPagination();
    }
    if (place === 'arrived') await visit();
  }

  async function visit(): Promise<void> {
    place = 'visited';
    await runOnVisit(screen, runtime);
    await fetchChanges('Screen::handleRefresh');
  }

  /** Fetches everything anew, unless nothing has changed since it was asked for. */
  async function fetchChanges(task?: string): Promise<void> {
    if (isOnTop() && countChanges() > changesBefore) await load(task);
  }

  function poll(): void {
    const live = getScreenDependencies(screen, runtime).filter((list) => list.listenForChanges);
    for (const list of live) {
      const fetchAgain = () => void fetch(list).catch(() => undefined);
      endWithPass(setInterval(fetchAgain, POLL_INTERVAL));
    }
  }

  function tryLater(): void {
    endWithPass(setTimeout(() => void load(), RETRY_INTERVAL));
  }

  function endWithPass(timer: ReturnType<typeof setTimeout>): void {
    pass?.signal.addEventListener('abort', () => clearTimeout(timer));
  }

  /** Loads the next page of each list that has one, and is shown. */
  async function checkPagination(): Promise<void> {
    const next = pages.getNext();
    if (next.length === 0) return;
    onChange({ loading: true });
    const failed = await hasFailed(pages.fetchNext(next));
    if (failed && !isShort && isOnTop()) tryLater();
    isShort = failed;
    if (failed) onChange({ failed });
    onChange({ loading: false });
  }

  return {
    checkPagination,
    takeOverRequest,
    fetchChanges,
    isComplete: () => isComplete(screen, runtime),
    /** Fetches everything anew; the screen on top is then visited. A covered one is loaded once. */
    setup(topScreen: boolean): void {
      if (topScreen && !isOnTop()) place = 'arrived';
      if (topScreen || !pass) void load();
    },
    /** The screen has left the top, or is gone. */
    leave(): void {
      pass?.abort();
      place = 'beneath';
    },
    async refresh(): Promise<void> {
      onChange({ refreshing: true });
      await load('Screen::handleRefresh');
      onChange({ refreshing: false });
    },
    close: pages.close,
  };
}
