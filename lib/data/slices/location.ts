import type { LocationValue } from '../../types';
import { createUpdater } from './createUpdater';

/** Why there is no location: the position service's code, or the status of the lookup. */
export interface LocationFailure {
  code: number;
  message: string;
}

export interface LocationState extends Partial<LocationFailure> {
  /** The place where the device was last found, with all that the service tells of it. */
  location?: LocationValue & Record<string, unknown>;
}

export const SET_CURRENT_LOCATION = 'SET_CURRENT_LOCATION';
export const DEVICE_LOCATION_REJECTED = 'SET_DEVICE_LOCATION_ERROR';
export const API_LOCATION_REJECTED = 'SET_API_LOCATION_ERROR';

export type LocationOperation =
  | { type: typeof SET_CURRENT_LOCATION; location: LocationState['location'] }
  | { type: typeof DEVICE_LOCATION_REJECTED; failure: LocationFailure }
  | { type: typeof API_LOCATION_REJECTED; failure: LocationFailure };

const setFailure = (
  state: LocationState,
  { failure: { code, message } }: { failure: LocationFailure },
): LocationState => ({ ...state, code, message });

export const locationReducer = createUpdater<LocationState, LocationOperation>(
  {},
  {
    // A success ends an earlier failure: readers take a code for the lack of a location.
    [SET_CURRENT_LOCATION]: (_, { location }) => ({ location }),
    [DEVICE_LOCATION_REJECTED]: setFailure,
    [API_LOCATION_REJECTED]: setFailure,
  },
);

export const getCurrentLocation = ({ location }: { location: LocationState }): LocationState =>
  location;
