/*
 * Sends one request through the store's fetch operation, completed with what the runtime knows,
 * such as the datasource and the app version. The signed-in user's record is also passed on to
 * analytics.
 */
import { getExternalQuery } from '../bindings/externalCollections';
import type { RuntimeGetters } from '../context';
import type { StoredRecord } from '../model/StoredRecord';
import { identifyUser } from '../services/analytics';
import { fetch } from '../slices/data';
import type { Dependency } from './createRequest';

/** Fetches a dependency of a screen, or one page of it. */
export async function fetchDependency(
  dependency: Dependency,
  runtime: RuntimeGetters,
  page: { offset?: number; limit?: number } = {},
) {
  const store = runtime.getStore();
  const { datasourceId, tableId, bindingId, isCurrentUser } = dependency;
  const datasource = runtime.getDatasources()[datasourceId];
  // The page comes after the dependency, so its limit replaces the dependency's own. A rejected
  // fetch rejects here too, and nobody is identified.
  const result = await store.dispatch(
    fetch(runtime.getBaseURL(), {
      ...dependency,
      ...page,
      datasource,
      componentId: runtime.getComponent().id,
      bindingIds: bindingId,
      appVersion: runtime.appVersion,
      external: getExternalQuery({ datasource, tableId }, { ...runtime, state: store.getState() }),
    }),
  );
  if (isCurrentUser && result.value.data) identifyUser(result.value.data as StoredRecord, runtime);
  return result;
}
