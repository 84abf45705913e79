import axios, { type AxiosResponse } from 'axios';
import { getFailureAnswer } from './failures';
import { unsafeGetToken } from './tokens';

export type Method = 'get' | 'post' | 'put' | 'delete';

/** An answer of a service; `data` is the decoded body. */
export type Answer<T = unknown> = AxiosResponse<T>;

/** Sends all requests to the platform's services. One without an answer fails after 20 seconds. */
export const http = axios.create({ timeout: 20_000 });

/**
 * Sends a request. An answer with an error status is a failure that carries it as `response`; a
 * service that was not reached is one without.
 */
export type Send = <T = unknown>(
  url: string,
  method?: Method,
  data?: unknown,
  headers?: Record<string, string>,
) => Promise<Answer<T>>;

let changes = 0;

/**
 * Counts what may have put a screen out of date: requests that may have changed something at a service,
 * or have not reached it, and what else is noted.
 */
export const countChanges = (): number => changes;

export const noteChange = (): void => void (changes += 1);

/**
 * Gives what sends requests with the session that a datasource has now, if any. What waits its turn
 * so still goes out for the user who made it, whoever is signed in by then. No screen fetches anew for
 * what is written silently.
 */
export function openSender(datasourceId: string | null | undefined, isSilent = false): Send {
  const token = unsafeGetToken(datasourceId);
  const session = token && { Authorization: `Bearer ${token}` };
  return async (url, method = 'get', data, headers) => {
    let isChange = method !== 'get' && !isSilent;
    try {
      return await http.request({ url, method, data, headers: { ...headers, ...session } });
    } catch (failure) {
      isChange ||= getFailureAnswer(failure) === undefined;
      throw failure;
    } finally {
      if (isChange) noteChange();
    }
  };
}

/** Sends a request at once, with the session of a datasource. */
export const request = <T = unknown>(
  datasourceId: string | null | undefined,
  ...rest: Parameters<Send>
): Promise<Answer<T>> => openSender(datasourceId)<T>(...rest);

/** For so long a lost connection has time to come back. */
const SECOND_TRY = 1_000;

/** Has a request that may arrive twice without harm sent once more when it gets no answer: a retry. */
export const insist =
  (send: Send): Send =>
  async (...request) => {
    try {
      return await send(...request);
    } catch (failure) {
      if (getFailureAnswer(failure)) throw failure;
      await new Promise((resolve) => setTimeout(resolve, SECOND_TRY));
      return send(...request);
    }
  };
