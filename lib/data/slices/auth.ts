import type { AppDefinition } from '../../types';
import { http, insist, openSender } from '../protocol/request';
import { readTokens, watchTokens } from '../protocol/storedTokens';
import { getPayload, type TokenPayload } from '../protocol/tokens';
import { asyncOperation, type Deferred } from './asyncOperation';
import { createUpdater } from './createUpdater';

export type UserId = TokenPayload['userId'];

export interface AuthState {
  /** Session tokens by datasource id. */
  tokens: Readonly<Record<string, string>>;
  /** The sessions of the last run are back, or there were none. */
  restartComplete: boolean;
  /** The last log-in used a temporary password, which is to be replaced. */
  userUsedTemporaryLogin: boolean;
}

/** What the selectors read of the store. */
export interface WithAuth {
  auth: AuthState;
}

const SET_AUTH_TOKEN = 'auth/setToken';
const LOAD_COMPLETE = 'auth/restored';
const SET_TEMPORARY_LOGIN_STATUS = 'auth/setTemporaryLogin';
export const LOGOUT = 'auth/logout';

/** The answer to a log-in. */
export interface LoginAnswer {
  status: number;
  data: { token?: string; temporary?: boolean; retcode?: unknown };
}

type AuthOperation =
  | { type: typeof SET_AUTH_TOKEN; datasourceId: string; token: string }
  | { type: typeof LOAD_COMPLETE; tokens: Record<string, string> }
  | { type: typeof SET_TEMPORARY_LOGIN_STATUS; value: boolean }
  | { type: typeof LOGOUT; datasourceIds: string[]; expiredUser?: UserId }
  | {
      type: 'AUTHENTICATE_FULFILLED';
      payload: { datasourceId: string; response: LoginAnswer };
    };

const initialState: AuthState = {
  tokens: {},
  restartComplete: false,
  userUsedTemporaryLogin: false,
};

/** A session without a datasource could be neither kept nor found again. */
function addToken(tokens: AuthState['tokens'], datasourceId: string, token: string) {
  if (!datasourceId) throw new Error('datasourceId cannot be blank');
  return { ...tokens, [datasourceId]: token };
}

export const authReducer = createUpdater<AuthState, AuthOperation>(initialState, {
  [SET_AUTH_TOKEN]: (state, { datasourceId, token }) => ({
    ...state,
    tokens: addToken(state.tokens, datasourceId, token),
  }),
  [LOAD_COMPLETE]: (state, { tokens }) => ({
    ...state,
    tokens: { ...tokens, ...state.tokens },
    restartComplete: true,
  }),
  [SET_TEMPORARY_LOGIN_STATUS]: (state, { value }) => ({ ...state, userUsedTemporaryLogin: value }),
  [LOGOUT]: ({ tokens }, { datasourceIds }) => ({
    ...initialState,
    tokens: Object.fromEntries(
      Object.entries(tokens).filter(([id]) => !datasourceIds.includes(id)),
    ),
    restartComplete: true,
  }),
  AUTHENTICATE_FULFILLED: (state, { payload: { datasourceId, response } }) => {
    const { token, temporary } = response.data;
    if (!token) return state;
    const tokens = addToken(state.tokens, datasourceId, token);
    return { ...state, tokens, userUsedTemporaryLogin: Boolean(temporary) };
  },
});

export const loginUrl = (baseURL: string, datasourceId: string): string =>
  `${baseURL}/databases/${datasourceId}/sessions`;

export const loginUrlExternal = (baseURL: string, datasourceId: string): string =>
  `${loginUrl(baseURL, datasourceId)}/external_login`;

type SignIn = { datasourceId: string; response: LoginAnswer };

/** The numbers of the last log-in, and of the last one that has been answered. */
const signIns = { asked: 0, answered: 0 };

/** Counts a log-in from its tap on, where the account is made first. */
export const beginSignIn = (): number => ++signIns.asked;

function signIn(datasourceId: string, send: () => Promise<LoginAnswer>, number = beginSignIn()) {
  return asyncOperation<SignIn>('AUTHENTICATE', async () => {
    const response = await send();
    // The user has given up on this one, and has logged in again since.
    const isLate = number < signIns.answered;
    signIns.answered = Math.max(number, signIns.answered);
    return { datasourceId, response: isLate ? { ...response, data: {} } : response };
  });
}

/** Signs in at a datasource; awaiting the dispatch fails when the service refuses. */
export function authenticate(baseURL: string, datasourceId: string, body: object, number?: number) {
  const send = insist(openSender(null))<LoginAnswer['data']>;
  return signIn(datasourceId, () => send(loginUrl(baseURL, datasourceId), 'post', body), number);
}

/** Signs in through the external users service. */
export const authenticateExternal = (baseURL: string, datasourceId: string, body: object) =>
  signIn(datasourceId, () => http.post(loginUrlExternal(baseURL, datasourceId), body));

/** Takes over the answer to a log-in that somebody else has sent. */
export const authenticateOAuth = (datasourceId: string, answer: LoginAnswer) =>
  signIn(datasourceId, async () => answer);

/** Brings the sessions of the last run back. Until then nobody knows whether a user is signed in. */
export const restartSession = (): Deferred<Promise<void>> => async (dispatch) => {
  dispatch({ type: LOAD_COMPLETE, tokens: await readTokens() } satisfies AuthOperation);
};

export const setAuthToken = (datasourceId: string, token: string): AuthOperation => ({
  type: SET_AUTH_TOKEN,
  datasourceId,
  token,
});

export const setTemporaryLoginStatus = (value: boolean): AuthOperation => ({
  type: SET_TEMPORARY_LOGIN_STATUS,
  value,
});

/**
 * Forgets the sessions of the given datasources, and with them every record held. What a user has
 * entered whose session has run out waits for the next log-in.
 */
export const logout = (datasourceIds: string[], expiredUser?: UserId): AuthOperation => ({
  type: LOGOUT,
  datasourceIds,
  expiredUser,
});

/** Has the log-ins and log-outs in other tabs of a browser hold here too. */
export const followSessions = (): Deferred<() => void, WithAuth> => (dispatch, getState) =>
  watchTokens((tokens) => {
    const held = getState().auth.tokens;
    const ended = Object.keys(held).filter((id) => !tokens[id]);
    if (ended.length > 0) dispatch(logout(ended));
    for (const [id, token] of Object.entries(tokens)) {
      if (token !== held[id]) dispatch(setAuthToken(id, token));
    }
  });

/** The session that an operation begins, if any. */
export function getNewSession(operation: { type: string }) {
  const begun = operation as AuthOperation;
  if (begun.type === SET_AUTH_TOKEN) return begun;
  if (begun.type !== 'AUTHENTICATE_FULFILLED') return undefined;
  const { datasourceId, response } = begun.payload;
  return { datasourceId, token: response.data.token };
}

export const getAuthToken = ({ auth }: WithAuth, datasourceId: string): string | undefined =>
  auth.tokens[datasourceId];

/** Whether a user is signed in; null while that is not known yet. */
export function getAuthenticated(
  state: WithAuth,
  datasources: AppDefinition['datasources'] | undefined,
): boolean | null {
  if (!datasources || !state.auth.restartComplete) return null;
  return Object.keys(datasources).some((id) => getPayload(getAuthToken(state, id)) !== undefined);
}
