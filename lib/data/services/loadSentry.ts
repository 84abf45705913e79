export type Sentry = typeof import('@sentry/react-native');

/** Browsers load the reporting code only where it is wanted. */
export const loadSentry = (): Promise<Sentry> => import('@sentry/react-native');
