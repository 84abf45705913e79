import { Platform } from 'react-native';
import { describeFailure } from '../protocol/failures';
import { getAndroidDiagnosticInfo } from './getAndroidDiagnosticInfo';
import { loadSentry, type Sentry } from './loadSentry';

let sentry: Sentry | undefined;

/** Starts crash and trace reporting. Without an endpoint nothing is loaded, recorded or sent. */
export async function initTracing(endpoint: string | undefined): Promise<void> {
  if (!endpoint) return;
  sentry = await loadSentry();
  sentry.init({ dsn: endpoint, tracesSampleRate: 0.2 });
}

export function reportFailure(error: unknown): void {
  sentry?.captureException(error);
}

/** The status of a span that has failed. */
const UNKNOWN_ERROR = { code: 2, message: 'unknown_error' } as const;

/** Runs a task and reports how long it took and whether it succeeded. */
export function trace<T>(
  name: string,
  data: Record<string, string | boolean>,
  task: () => Promise<T>,
): Promise<T> {
  if (!sentry) return task();
  const attributes = { ...data, platform: Platform.OS, ...getAndroidDiagnosticInfo() };
  return sentry.startSpan({ name, op: name, attributes }, async (span) => {
    try {
      const result = await task();
      span.setStatus({ code: 1, message: 'ok' });
      return result;
    } catch (failure) {
      span.setStatus(UNKNOWN_ERROR).setAttribute('error', describeFailure(failure));
      throw failure;
    }
  });
}

/** The same function, with each call reported as a step of the task that is being traced. */
export const sentryTracingInterceptor =
  <A extends unknown[], R>(step: (...args: A) => R, name: string) =>
  (...args: A): R =>
    sentry ? sentry.startSpan({ name, op: name }, () => step(...args)) : step(...args);
