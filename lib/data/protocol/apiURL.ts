import { endpointTypes } from '../../platformConstants';
import type { ApiCollection, Datasource, Endpoint, RecordId } from '../../types';
import type { Method } from './request';
import { encodeURL } from './urls';

/** An endpoint of an API datasource; nothing for a table of the database. */
export function getEndpoint(
  datasource: Datasource | undefined,
  collectionId: string | undefined,
  endpointId: string | undefined,
): Endpoint | undefined {
  if (datasource?.type !== 'api' || !collectionId) return undefined;
  return datasource.collections[collectionId]?.endpoints.find(({ id }) => id === endpointId);
}

const METHODS: Record<Endpoint['type'], Method> = {
  list: 'get',
  detail: 'get',
  update: 'put',
  delete: 'delete',
};

export const getEndpointMethod = (endpoint: Endpoint): Method =>
  endpoint.method ?? METHODS[endpoint.type];

/** Joins texts with exactly one "/" at each joint. */
export const joinURL = (first = '', ...rest: string[]): string =>
  rest.reduce((url, part) => `${url.replace(/\/$/, '')}/${part.replace(/^\//, '')}`, first);

/** Fills in the segments of a path that begin with ":". No value becomes more than one segment. */
export const parametrizeURL = (path: string, params: Record<string, unknown> = {}): string =>
  path
    .split('/')
    .map((segment) =>
      segment.startsWith(':') ? encodeURL(String(params[segment.slice(1)] ?? '')) : segment,
    )
    .join('/');

/** The path of an endpoint under the address of its datasource. */
export function getEndpointURL(collection: ApiCollection, endpoint: Endpoint): string {
  if (endpoint.url) return endpoint.url;
  return `/${collection.baseURL}/${endpoint.type === endpointTypes.LIST ? '' : ':id'}`;
}

export interface ApiURLOptions {
  datasource?: Datasource;
  collectionId?: string;
  endpointId?: string;
  id?: RecordId | null;
  apiParams?: Record<string, unknown>;
}

/**
 * The address of an endpoint of an API datasource. Without an endpoint of that name, the first one for
 * a record or else for the list, if it is enabled; null when there is none.
 */
export function apiURL(options: ApiURLOptions): string | null {
  const { datasource, collectionId = '', endpointId, id, apiParams } = options;
  if (datasource?.type !== 'api') return null;
  const collection = datasource.collections[collectionId];
  const getFirst = (type: Endpoint['type']) => {
    const first = collection?.endpoints.find((endpoint) => endpoint.type === type);
    return first?.enabled ? first : undefined;
  };
  const endpoint =
    getEndpoint(datasource, collectionId, endpointId) ??
    (id ? getFirst(endpointTypes.DETAIL) : undefined) ??
    getFirst(endpointTypes.LIST);
  if (!collection || !endpoint) return null;

  const path = parametrizeURL(getEndpointURL(collection, endpoint), { id, ...apiParams });
  return joinURL(datasource.baseURL, path);
}
