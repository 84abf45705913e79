import equal from 'fast-deep-equal';
import type { LocationValue } from '../../types';
import { postFile } from '../protocol/postFile';
import type { Answer } from '../protocol/request';
import { asyncOperation, type Deferred } from './asyncOperation';
import { LOGOUT, type UserId, type WithAuth } from './auth';
import { createUpdater } from './createUpdater';

/** What is on its way into an input, as its value: an upload, or the details of a picked place. */
export interface PendingUpload {
  _pending: true;
  /** The local address of a picked picture. */
  preview?: string;
  filename?: string;
  /** The value that comes back when nothing arrives. */
  before: unknown;
}

type Received<T = unknown> = { value: { request: Pick<Answer<T>, 'data'> } };

/** How the uploads end. By then their inputs may be gone. */
const uploads = new WeakMap<PendingUpload, Promise<Received>>();

export interface FormInputsState {
  /** Values by form input key. */
  values: Readonly<Record<string, unknown>>;
  /** The latest defaults of the inputs, also where the user has given them another value. */
  defaults: Readonly<Record<string, unknown>>;
  /** Inputs whose values stay in memory, such as passwords. */
  secrets: Readonly<Record<string, true>>;
  /** Whose they are, after a session that has run out. */
  leftBy?: UserId;
}

interface WithInputs {
  formInputs: FormInputsState;
}

type Upload = 'UPLOAD_IMAGE' | 'UPLOAD_FILE' | 'PICK_PLACE';

interface UploadMeta {
  key: string;
  pending: PendingUpload;
}

type FormInputsOperation =
  | { type: 'formInputs/change'; values: Record<string, unknown>; secret: boolean }
  | { type: 'formInputs/setDefault'; key: string; value: unknown; isFirst: boolean }
  | { type: 'formInputs/reset'; keys: readonly string[] }
  | { type: typeof LOGOUT; expiredUser?: UserId }
  | { type: `${Upload}_PENDING` | `${Upload}_REJECTED`; meta: UploadMeta }
  | { type: `${Upload}_FULFILLED`; meta: UploadMeta; payload: Received['value'] };

const omit = <T>(record: Readonly<Record<string, T>>, keys: readonly string[]): Record<string, T> =>
  Object.fromEntries(Object.entries(record).filter(([key]) => !keys.includes(key)));

const setValue = (state: FormInputsState, key: string, value: unknown): FormInputsState => ({
  ...state,
  values: { ...state.values, [key]: value },
});

const hasOwnValue = ({ values, defaults }: FormInputsState, key: string): boolean =>
  values[key] !== undefined && !(key in defaults && equal(values[key], defaults[key]));

/** What was typed over a value that has been changed since, before the screen was opened again. */
const isOutdated = ({ defaults }: FormInputsState, key: string, value: unknown): boolean =>
  key in defaults && !equal(defaults[key], value);

// An upload may have been replaced or reset before its answer: then the answer changes nothing.
const endUpload = (state: FormInputsState, { key, pending }: UploadMeta, value: unknown) =>
  state.values[key] === pending ? setValue(state, key, value) : state;

const startUpload = (state: FormInputsState, { meta }: { meta: UploadMeta }) =>
  setValue(state, meta.key, meta.pending);
const keepUpload = (
  state: FormInputsState,
  { meta, payload }: { meta: UploadMeta; payload: Received['value'] },
) => endUpload(state, meta, payload.request.data);
const dropUpload = (state: FormInputsState, { meta }: { meta: UploadMeta }) =>
  endUpload(state, meta, meta.pending.before);

const initialState: FormInputsState = { values: {}, defaults: {}, secrets: {} };

export const formInputsReducer = createUpdater<FormInputsState, FormInputsOperation>(initialState, {
  'formInputs/change': (state, { values, secret }) => {
    const keys = Object.keys(values);
    const marks = secret ? Object.fromEntries(keys.map((key) => [key, true as const])) : {};
    return {
      ...state,
      values: { ...state.values, ...values },
      secrets: { ...state.secrets, ...marks },
    };
  },
  'formInputs/setDefault': (state, { key, value, isFirst }) => {
    const keepsOwn = hasOwnValue(state, key) && !(isFirst && isOutdated(state, key, value));
    return {
      ...(keepsOwn ? state : setValue(state, key, value)),
      defaults: { ...state.defaults, [key]: value },
    };
  },
  'formInputs/reset': (state, { keys }) =>
    keys.some((key) => key in state.values)
      ? { ...state, values: omit(state.values, keys), defaults: omit(state.defaults, keys) }
      : state,
  // What was entered is its user's: the next one must not find it. One whose session has
  // run out only logs in again, and goes on.
  [LOGOUT]: (state, { expiredUser }) =>
    expiredUser === undefined ? initialState : { ...state, leftBy: expiredUser },
  UPLOAD_IMAGE_PENDING: startUpload,
  UPLOAD_FILE_PENDING: startUpload,
  PICK_PLACE_PENDING: startUpload,
  UPLOAD_IMAGE_FULFILLED: keepUpload,
  UPLOAD_FILE_FULFILLED: keepUpload,
  PICK_PLACE_FULFILLED: keepUpload,
  UPLOAD_IMAGE_REJECTED: dropUpload,
  UPLOAD_FILE_REJECTED: dropUpload,
  PICK_PLACE_REJECTED: dropUpload,
});

/** Sets an input. A value once marked as secret is never saved on the device, nor a later one. */
export const changeValue = (
  key: string,
  value: unknown,
  { secret = false } = {},
): FormInputsOperation => ({ type: 'formInputs/change', values: { [key]: value }, secret });

/**
 * Gives an input a value that counts until it gets one of its own. The first default of a newly opened
 * input also replaces what was left there on top of another one.
 */
export const setDefaultValue = (
  key: string,
  value: unknown,
  { isFirst = false } = {},
): FormInputsOperation => ({ type: 'formInputs/setDefault', key, value, isFirst });

/** Takes the values of inputs away, and their defaults. */
export const resetValue = (...keys: string[]): FormInputsOperation => ({
  type: 'formInputs/reset',
  keys,
});

const receive =
  <T>(
    type: Upload,
    key: string,
    picked: Pick<PendingUpload, 'filename' | 'preview'>,
    send: (tokens: WithAuth['auth']['tokens']) => Promise<Pick<Answer<T>, 'data'>>,
  ): Deferred<Promise<Received<T>>, WithAuth & WithInputs> =>
  (dispatch, getState) => {
    const { auth, formInputs } = getState();
    const held = formInputs.values[key];
    const pending: PendingUpload = {
      _pending: true,
      ...picked,
      before: isPending(held) ? held.before : held,
    };
    const fetch = async () => ({ request: await send(auth.tokens) });
    const receiving = dispatch(asyncOperation(type, fetch, { key, pending } satisfies UploadMeta));
    uploads.set(pending, receiving);
    return receiving;
  };

/** Uploads a picture, as base64, into an input. The result tells its `url` and `size`. */
export const uploadImage = (
  baseURL: string,
  key: string,
  filename: string,
  data: string,
  preview: string,
) =>
  receive('UPLOAD_IMAGE', key, { filename, preview }, (tokens) =>
    postFile(baseURL, tokens, filename, data),
  );

/** Uploads a file, as base64, into an input. The result tells its `url` and `size`. */
export const uploadFile = (baseURL: string, key: string, filename: string, data: string) =>
  receive('UPLOAD_FILE', key, { filename }, (tokens) => postFile(baseURL, tokens, filename, data));

/** Puts a place into an input as soon as its details are there. */
export const pickPlace = (key: string, details: Promise<LocationValue>) =>
  receive('PICK_PLACE', key, {}, async () => ({ data: await details }));

export const isPending = (value: unknown): value is PendingUpload =>
  typeof value === 'object' && value !== null && '_pending' in value;

/** The file that an upload brings, or the picked place, once it has arrived. Fails with the request. */
export const getArrived = async (upload: PendingUpload): Promise<unknown> =>
  (await uploads.get(upload))?.value.request.data;

/** All values by key: the same record until one of them changes. */
export const getFormInputs = ({ formInputs }: WithInputs): FormInputsState['values'] =>
  formInputs.values;

/** The value of an input as it stands, also while an upload is on its way. */
export const getValue = (state: WithInputs, key: string): unknown => getFormInputs(state)[key];

/** Whether a session has run out, and its user has not logged in again. */
export const isLeftByUser = ({ formInputs, auth }: WithInputs & WithAuth): boolean =>
  formInputs.leftBy !== undefined && Object.keys(auth.tokens).length === 0;

/** Whether the user has given an input a value, in place of its default or of none. */
export const isChanged = ({ formInputs }: WithInputs, key: string): boolean =>
  hasOwnValue(formInputs, key);

/** The value that actions write: nothing until an upload has arrived. */
export function getFinalValue(state: WithInputs, key: string): unknown {
  const value = getValue(state, key);
  return isPending(value) ? undefined : value;
}

/** What of the inputs may be saved: no secrets, and no upload that ends with the app. */
export function getSavedInputs({ values, secrets, ...rest }: FormInputsState): FormInputsState {
  const saved = Object.entries(values)
    .filter(([key]) => !secrets[key])
    .map(([key, value]) => [key, isPending(value) ? value.before : value]);
  return { ...rest, values: Object.fromEntries(saved), secrets: {} };
}
