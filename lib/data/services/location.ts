import { getLocales } from 'expo-localization';
import {
  Accuracy,
  getCurrentPositionAsync,
  getLastKnownPositionAsync,
  requestForegroundPermissionsAsync,
  type LocationObject,
} from 'expo-location';
import { getFailureAnswer } from '../protocol/failures';
import { http, noteChange } from '../protocol/request';
import type { Deferred } from '../slices/asyncOperation';
import {
  API_LOCATION_REJECTED,
  DEVICE_LOCATION_REJECTED,
  SET_CURRENT_LOCATION,
  type LocationFailure,
  type LocationOperation,
  type LocationState,
} from '../slices/location';

const TIME_OUT = 15_000;
const LONGEST_AGE = 10_000;

const UNAVAILABLE: LocationFailure = { code: 2, message: 'Unable to retrieve location' };

async function limitTime<T>(task: Promise<T>): Promise<T> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const timeOut = new Promise<never>((_, reject) => {
    const failure: LocationFailure = { code: 3, message: 'Timeout expired' };
    timer = setTimeout(reject, TIME_OUT, failure);
  });
  return Promise.race([task, timeOut]).finally(() => clearTimeout(timer));
}

/** Why the app may not know where the device is; nothing when it may. */
async function askPermission(): Promise<LocationFailure | undefined> {
  // Browsers fail where a page may not even ask.
  const status = await requestForegroundPermissionsAsync().then(
    (answer) => answer.status,
    () => undefined,
  );
  if (status === 'granted') return undefined;
  return status === 'denied' ? { code: 1, message: 'User denied geolocation' } : UNAVAILABLE;
}

const findPosition = async (): Promise<LocationObject> =>
  (await getLastKnownPositionAsync({ maxAge: LONGEST_AGE })) ??
  (await getCurrentPositionAsync({ accuracy: Accuracy.High }));

/**
 * Finds out where the device is and keeps the place, or the reason why there is none. Fails only when
 * the user has allowed it and it went wrong.
 */
async function getDeviceLocation(
  tell: (operation: LocationOperation) => void,
  url: string,
  appId: string,
  language: string,
): Promise<void> {
  const refusal = await askPermission();
  if (refusal) {
    tell({ type: DEVICE_LOCATION_REJECTED, failure: refusal });
    return;
  }

  let coords: LocationObject['coords'];
  try {
    ({ coords } = await limitTime(findPosition()));
  } catch (failure) {
    const { code, message } = failure as Partial<LocationFailure>;
    // The phone's own codes are texts.
    const known = typeof code === 'number' ? code : UNAVAILABLE.code;
    const reason = { code: known, message: message ?? UNAVAILABLE.message };
    tell({ type: DEVICE_LOCATION_REJECTED, failure: reason });
    throw failure;
  }

  try {
    const { latitude, longitude } = coords;
    const { data } = await http.get<LocationState['location']>(url, {
      params: { latitude, longitude, appId, language },
    });
    tell({ type: SET_CURRENT_LOCATION, location: data });
  } catch (failure) {
    const { status = 0, data } = getFailureAnswer(failure) ?? {};
    const { message = UNAVAILABLE.message } = (data ?? {}) as Partial<LocationFailure>;
    tell({ type: API_LOCATION_REJECTED, failure: { code: status, message } });
    throw failure;
  }
}

/** Has the device's place found. With `onlyIfMissing` a place that is held will do. */
export const setCurrentLocation =
  (
    baseURL: string,
    appId: string,
    onlyIfMissing: boolean,
  ): Deferred<Promise<void>, { location: LocationState }> =>
  async (dispatch, getState) => {
    if (onlyIfMissing && getState().location.location) return;
    const language = getLocales()[0]?.languageCode ?? 'en';
    await getDeviceLocation(dispatch, `${baseURL}/device-location`, appId, language);
    // Lists may be sorted by distance. A screen that has it found for itself knows.
    if (!onlyIfMissing) noteChange();
  };
