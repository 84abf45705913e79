/*
 * Completes a dependency of a screen with what the running app knows, such as its datasource and
 * base URL, and dispatches it as a fetch.
 */
import type { RuntimeGetters } from '../context';
import type { Dependency } from '../dependencies/getDependencies';
import { fetch } from './data';

/** Fetches a dependency of a screen, or one page of it. */
export function fetchDependency(
  dependency: Dependency,
  runtime: RuntimeGetters,
  page: { offset?: number; limit?: number } = {},
) {
  const store = runtime.getStore();
  // The page is spread after the dependency, so its offset and limit win.
  return store.dispatch(
    fetch(runtime.getBaseURL(), {
      ...dependency,
      ...page,
      datasource: runtime.getDatasources()[dependency.datasourceId],
      componentId: runtime.getComponent().id,
      bindingIds: dependency.bindingId,
      appVersion: runtime.appVersion,
      analyticsURL: runtime.getAnalyticsURL(),
      context: { ...runtime, state: store.getState() },
    }),
  );
}
