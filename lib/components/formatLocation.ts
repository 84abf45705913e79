import type { LocationValue } from '../types';

/** A place in words: its address, else its name. */
export const formatLocation = (place: LocationValue | null | undefined): string =>
  place?.fullAddress || place?.name || '';
