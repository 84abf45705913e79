import type { RuntimeGetters } from '../../data/context';
import { isRecord } from '../../data/model/sources';
import { getFailureAnswer } from '../../data/protocol/failures';
import { http } from '../../data/protocol/request';
import { getCurrentLocation } from '../../data/slices/location';
import type { LocationValue } from '../../types';
import { getUserLanguageCode } from '../messages/getLocalizedText';

export interface Suggestion {
  /** Names the place in the request for its details. */
  id: string;
  primaryText: string;
  secondaryText?: string;
  /** Both texts in one. */
  label: string;
}

/** What went wrong, in words for the user. */
export interface SearchFailure {
  errorMessage: string;
}

/**
 * A UUID of version 4, which tells the service what belongs to one search. It is no secret, and
 * browsers keep their own generator from pages that do not come over https.
 */
export const createSessionToken = (): string =>
  'xxxxxxxx-xxxx-4xxx-yxxx-xxxxxxxxxxxx'.replace(/[xy]/g, (place) => {
    const digit = Math.floor(Math.random() * 16);
    return (place === 'x' ? digit : 8 + (digit % 4)).toString(16);
  });

function toFailure(failure?: unknown): SearchFailure {
  const data = getFailureAnswer(failure)?.data;
  const message = isRecord(data) ? data.message : data;
  const isTold = typeof message === 'string' && message !== '';
  return { errorMessage: isTold ? message : 'Places cannot be searched right now.' };
}

function toSuggestion({ id, primaryText, secondaryText }: Omit<Suggestion, 'label'>): Suggestion {
  const label = secondaryText ? `${primaryText} ${secondaryText}` : primaryText;
  return { id, primaryText, secondaryText, label };
}

/** The places that fit a text, near the device where its place is known. */
export async function fetchAutocompleteResults(
  { getApp, getBaseAPIURL, getStore }: RuntimeGetters,
  token: string,
  search: string,
): Promise<Suggestion[] | SearchFailure> {
  const { location } = getCurrentLocation(getStore().getState());
  try {
    const { data } = await http.get(`${getBaseAPIURL()}/proxy-api/google/${getApp().id}`, {
      params: { search, token, language: getUserLanguageCode(), ...location?.coordinates },
    });
    return Array.isArray(data) ? data.map(toSuggestion) : toFailure();
  } catch (failure) {
    return toFailure(failure);
  }
}

/** The place behind a suggestion, with all that the service tells of it. */
export async function fetchPlaceDetails(
  { getApp, getBaseAPIURL }: RuntimeGetters,
  token: string,
  placeId: string,
): Promise<{ place: LocationValue } | SearchFailure> {
  try {
    const { data } = await http.get(`${getBaseAPIURL()}/google`, {
      params: { placeId, appId: getApp().id, token, language: getUserLanguageCode() },
    });
    return isRecord(data) ? { place: data } : toFailure();
  } catch (failure) {
    return toFailure(failure);
  }
}
