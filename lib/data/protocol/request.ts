import axios, { type AxiosResponse } from 'axios';
import { unsafeGetToken } from './tokens';

export type Method = 'get' | 'post' | 'put' | 'delete';

/** An answer of a service; `data` is the decoded body. */
export type Answer<T = unknown> = AxiosResponse<T>;

/** Sends all requests to the platform's services. One without an answer fails after 20 seconds. */
export const http = axios.create({ timeout: 20_000 });

/**
 * Sends a request with the session of a datasource, if there is one. An answer with an error status
 * is a failure that carries it as `response`; a service that was not reached is one without.
 */
export function request<T = unknown>(
  datasourceId: string | null | undefined,
  url: string,
  method: Method = 'get',
  data?: unknown,
  headers: Record<string, string> = {},
): Promise<Answer<T>> {
  const token = unsafeGetToken(datasourceId);
  return http.request<T>({
    url,
    method,
    data,
    headers: token ? { ...headers, Authorization: `Bearer ${token}` } : headers,
  });
}
