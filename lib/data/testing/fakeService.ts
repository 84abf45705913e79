import { AxiosError, AxiosHeaders, type AxiosAdapter, type AxiosResponse } from 'axios';
import { http } from '../protocol/request';

/** The base address of every service in tests. */
export const BASE_URL = 'http://service';

/** A request as the service got it. */
export interface FakeRequest {
  /** Method and path, such as "GET /databases/shop/tables/products". */
  route: string;
  query: URLSearchParams;
  body: unknown;
  token: string | undefined;
  /** Names a creation that may be sent again. */
  key: string | undefined;
}

/** An answer with an error status. */
export class Refusal {
  constructor(
    public status: number,
    public data?: unknown,
  ) {}
}

/** Gives the body of an answer, at once or later, or a refusal. */
type Answer = (request: FakeRequest) => unknown;

/**
 * Puts a service in the place of the network. It answers by a table of routes, and everything else
 * with 404. While it is `offline` nothing is answered.
 */
export function fakeService(routes: Record<string, Answer>) {
  const service = { routes, requests: [] as FakeRequest[], offline: false };

  const adapter: AxiosAdapter = async (config) => {
    const url = new URL(http.getUri(config));
    const request: FakeRequest = {
      route: `${config.method?.toUpperCase()} ${url.href.split('?')[0]?.replace(BASE_URL, '')}`,
      query: url.searchParams,
      body: typeof config.data === 'string' ? JSON.parse(config.data) : config.data,
      token: config.headers.get('Authorization')?.toString().replace('Bearer ', ''),
      key: config.headers.get('Idempotency-Key')?.toString(),
    };
    if (service.offline) throw new AxiosError('Network Error', 'ERR_NETWORK', config);
    service.requests.push(request);

    const answer = service.routes[request.route] ?? (() => new Refusal(404, 'Not found'));
    const data = await answer(request);
    const { status } = data instanceof Refusal ? data : { status: 200 };
    const isPage = data instanceof Refusal && /^</.test(String(data.data));
    const headers = new AxiosHeaders({ 'content-type': isPage ? 'text/html' : 'application/json' });
    const response: AxiosResponse = { data, status, statusText: '', headers, config };
    if (!(data instanceof Refusal)) return response;
    response.data = data.data;
    throw new AxiosError(
      `Status ${status}: ${request.route}`,
      'ERR_BAD_REQUEST',
      config,
      undefined,
      response,
    );
  };
  http.defaults.adapter = adapter;
  return service;
}
