/*
 * Holds at most one short message in the store, so a new one takes the place of the one before.
 * Messages come from a direct call, from the two location failures and from rejected writes, whose
 * text depends on the payload and meta of the action. No timer runs here: a message stays until an
 * action replaces or removes it.
 */
import { FAILURE_TEXT, getErrorMessage, isPostponed } from '../protocol/failures';
import { createUpdater } from './createUpdater';
import type { WriteMeta } from './dataState';
import { API_LOCATION_REJECTED } from './location';

/** A short message at the foot of the app. */
export interface Toast {
  /** When it was made, in milliseconds: tells one message from the next. */
  id: number;
  body: string;
  /** It tells what has been done, and not of a failure. */
  isGood?: boolean;
}

export interface ToastsState {
  toast: Toast | null;
}

const REMOVE_TOAST = 'toasts/remove';
export const DEVICE_LOCATION_UNAVAILABLE = 'toasts/deviceLocationUnavailable';

type ToastType = typeof DEVICE_LOCATION_UNAVAILABLE | typeof API_LOCATION_REJECTED;

/**
 * Spells out five names, three for objects and two for associations; with _REJECTED added, each
 * has its own entry in the reducer's table.
 */
type Write = `${'CREATE' | 'UPDATE' | 'DELETE'}_OBJECT` | `${'CREATE' | 'DELETE'}_ASSOCIATION`;

type FailedWrite = {
  type: `${Write}_REJECTED`;
  payload?: unknown;
  meta?: Partial<Pick<WriteMeta, 'isRepeatable' | 'isSilent'>>;
};

type ToastsOperation =
  | { type: 'toasts/show'; body: string; isGood?: boolean }
  | { type: typeof REMOVE_TOAST }
  | { type: ToastType }
  | FailedWrite;

const makeToast = (body: string, isGood = false): ToastsState => ({
  toast: { id: Date.now(), body, isGood },
});

const tellNoLocation = () => makeToast('Location Data Is Not Available');

/**
 * A silent write returns the state as it is, so an earlier message stays up. The || also puts
 * FAILURE_TEXT in place of an empty text, not just a missing one.
 */
function tellFailure(state: ToastsState, { payload, meta }: FailedWrite): ToastsState {
  if (meta?.isSilent) return state;
  return makeToast(
    isPostponed(meta, payload)
      ? 'No connection. Your change will be saved later.'
      : getErrorMessage(payload) || FAILURE_TEXT,
  );
}

export const toastsReducer = createUpdater<ToastsState, ToastsOperation>(
  { toast: null },
  {
    'toasts/show': (_, { body, isGood }) => makeToast(body, isGood),
    // With no message to remove, the same state object comes back, so a comparison by reference
    // sees no change.
    [REMOVE_TOAST]: (state) => (state.toast ? { toast: null } : state),
    [DEVICE_LOCATION_UNAVAILABLE]: tellNoLocation,
    [API_LOCATION_REJECTED]: tellNoLocation,
    CREATE_OBJECT_REJECTED: tellFailure,
    UPDATE_OBJECT_REJECTED: tellFailure,
    DELETE_OBJECT_REJECTED: tellFailure,
    CREATE_ASSOCIATION_REJECTED: tellFailure,
    DELETE_ASSOCIATION_REJECTED: tellFailure,
  },
);

export const triggerToast = (type: ToastType): ToastsOperation => ({ type });

export const showToast = (body: string, { isGood = false } = {}): ToastsOperation => ({
  type: 'toasts/show',
  body,
  isGood,
});

export const removeToast = (): ToastsOperation => ({ type: REMOVE_TOAST });

export const getCurrentToast = ({ toasts }: { toasts: ToastsState }): Toast | null => toasts.toast;
