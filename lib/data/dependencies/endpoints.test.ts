/*
 * Takes a binding on an API endpoint from request to value: getDependencies finds the request,
 * fetchDependency sends it to a fake service, and the same binding is evaluated again. The runtime
 * and the evaluation context share one store, through which the fetched record reaches the
 * binding.
 */
import type { ApiDatasource, ApiEndpointSource } from '../../types';
import { evaluateBinding } from '../bindings/evaluateBinding';
import { bind, createSituation, field } from '../testing/evaluation';
import { fakeService } from '../testing/fakeService';
import { makeRuntime } from '../testing/makeRuntime';
import { fetchDependency } from './fetchDependency';
import { getDependencies } from './getDependencies';

const weather: ApiDatasource = {
  type: 'api',
  baseURL: 'http://service',
  collections: {
    cities: {
      baseURL: 'cities',
      endpoints: [{ id: 'today', type: 'detail', url: '/cities/:city/today' }],
    },
  },
};

const today: ApiEndpointSource = {
  type: 'apiEndpoint',
  dataType: 'object',
  datasourceId: 'weather',
  collectionId: 'cities',
  endpointId: 'today',
  options: { params: { city: 'Rome' } },
};

test('an endpoint is asked for the one record that it gives', async () => {
  const { service, runtime, getContext } = setup();
  const sky = bind('sky', field(today, 'sky'));
  // Undefined means still to be fetched; null would mean that there is no value.
  expect(evaluateBinding(sky, getContext())).toBeUndefined();
  const requests = getDependencies({ dataBindings: { sky }, actions: {} }, getContext());
  await Promise.all(requests.map((request) => fetchDependency(request, runtime)));
  // The ':city' of the endpoint's url is filled in from the params of the source.
  expect(service.requests.map(({ route }) => route)).toEqual(['GET /cities/Rome/today']);
  expect(evaluateBinding(sky, getContext())).toBe('blue');
});

function setup() {
  const service = fakeService({ 'GET /cities/Rome/today': () => ({ id: 7, sky: 'blue' }) });
  const situation = createSituation();
  const getDatasources = () => ({ weather });
  const { runtime } = makeRuntime(situation.store, { getDatasources });
  // The context is built anew on each call, so that the last evaluation sees the state after the
  // fetch.
  return { service, runtime, getContext: () => ({ ...situation.getContext(), getDatasources }) };
}
