import type { Sentry } from './loadSentry';

/** Phones have the code with them, and run it only where it is wanted. */
export const loadSentry = async (): Promise<Sentry> => require('@sentry/react-native');
