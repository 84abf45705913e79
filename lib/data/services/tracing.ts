import { Platform } from 'react-native';
import { getAndroidDiagnosticInfo } from './getAndroidDiagnosticInfo';

type Sentry = typeof import('@sentry/react-native');

let sentry: Sentry | undefined;

/** Starts crash and trace reporting. Without an endpoint nothing is loaded, recorded or sent. */
export async function initTracing(endpoint: string | undefined): Promise<void> {
  if (!endpoint) return;
  sentry = await import('@sentry/react-native');
  sentry.init({ dsn: endpoint, tracesSampleRate: 0.2 });
}

export function reportFailure(error: unknown): void {
  sentry?.captureException(error);
}

/** Runs a task and reports how long it took and whether it succeeded. */
export function trace<T>(name: string, data: Record<string, string>, task: () => Promise<T>) {
  if (!sentry) return task();
  const attributes = { ...data, platform: Platform.OS, ...getAndroidDiagnosticInfo() };
  return sentry.startSpan({ name, op: name, attributes }, task);
}
