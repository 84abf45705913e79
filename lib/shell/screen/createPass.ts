import type { RuntimeGetters } from '../../data/context';
import type { Dependency } from '../../data/dependencies/getDependencies';
import { showAlert } from '../../data/services/alert';
import { setCurrentLocation } from '../../data/services/location';
import { sentryTracingInterceptor, trace } from '../../data/services/tracing';
import type { ScreenDefinition } from '../../types';
import { getQuery, getScreenDependencies } from './getScreenDependencies';
import { needsLocation } from './needsLocation';
import { waitForAll } from './waitForAll';

function tellUnreadable(error: unknown) {
  console.error('ERROR FETCHING DEPENDENCIES:', error);
  showAlert({
    title: 'Failed to load dependencies',
    message:
      'Try checking your authentication configuration and make sure your user is properly authenticated before reaching this page.',
    buttons: [{ text: 'OK' }],
  });
}

/** Those of the requests that differ from all before. */
function getChanged(before: Dependency[], now: Dependency[]): Dependency[] {
  const queries = new Map(before.flatMap((old) => old.bindingId.map((id) => [id, getQuery(old)])));
  return now.filter((request) => queries.get(request.bindingId[0] ?? '') !== getQuery(request));
}

/**
 * Gives the function that runs a pass: it fetches all that a screen reads, in the order in which it
 * is needed, and fails when the service is out of reach.
 */
export function createPass(
  screen: ScreenDefinition,
  runtime: RuntimeGetters,
  fetch: (dependency: Dependency) => Promise<void>,
) {
  const { id: appId, Organization } = runtime.getApp();
  const traceData = { appId, componentId: screen.id, organizationId: Organization?.id ?? '' };
  const usesLocation = needsLocation(screen);

  const fetchLocation = () =>
    runtime.getStore().dispatch(setCurrentLocation(runtime.getBaseURL(), appId, true));

  const fetchAll = sentryTracingInterceptor(async (dependencies: Dependency[]) => {
    await waitForAll(dependencies.filter(({ fetchFirst }) => fetchFirst).map(fetch));
    const rest = dependencies.filter(({ fetchFirst }) => !fetchFirst);
    await waitForAll([
      // Rows read single records, such as the user's: when those come first, rows are drawn once.
      ...rest.filter(({ id }) => id !== null).map(fetch),
      ...rest.filter(({ id }) => id === null).map(fetch),
      // Why there is no location stands in the store.
      usesLocation && fetchLocation().catch(() => undefined),
    ]);
  }, 'fetchDependencies');

  const derive = sentryTracingInterceptor(getScreenDependencies, 'getDependencies');

  return (task: string, signal: AbortSignal): Promise<void> =>
    trace(task, traceData, async () => {
      const dependencies = derive(screen, runtime, tellUnreadable);
      await fetchAll(dependencies);
      // Filters and sorts may rest on records that only the first fetches brought.
      if (!signal.aborted)
        await fetchAll(getChanged(dependencies, getScreenDependencies(screen, runtime)));
    });
}
