/*
 * Runs the actions that call out to an API: plain endpoint calls, log-in and sign-up, and custom
 * actions on the service. The first two share one path, which looks up the datasource and the
 * endpoint, turns the action's values into plain parameters and sends the request. Log-in and
 * sign-up add the storing of a token and a message of their own on failure. Custom actions go to
 * the service's own address instead, and leave their output in the run for the actions behind
 * them.
 */
import type { EndpointCall } from '../../types';
import type { ActionValues } from '../dependencies/getSingleActionDependencies';
import { apiURL, getEndpoint, getEndpointMethod } from '../protocol/apiURL';
import { request, type Answer } from '../protocol/request';
import { setAuthToken } from '../slices/auth';
import { ActionFailure, type ActionRun, type Runner } from './ActionRun';
import { getPlainValues } from './actionValues';

/** The values of a call's parameters; one without a name is left out. */
function prepareAPIDependencies(params: ActionValues['params']) {
  const values = getPlainValues(params);
  delete values[''];
  return values;
}

/** Calls an endpoint of an API datasource with the action's parameters. */
export async function executeCallAPI(
  { datasourceId, endpoint = {} }: EndpointCall,
  { params }: ActionValues,
  { runtime }: ActionRun,
): Promise<Answer> {
  // Both lookups throw before anything is sent, so a wrong id never leads to a request.
  const datasource = runtime.getDatasources()[datasourceId];
  if (datasource?.type !== 'api') throw new Error(`Invalid datasource: ${datasourceId}`);
  const { collectionId, endpointId } = endpoint;
  const found = getEndpoint(datasource, collectionId, endpointId);
  if (!found) throw new Error('Endpoint info missing');

  const apiParams = prepareAPIDependencies(params);
  const url = apiURL({ datasource, collectionId, endpointId, apiParams });
  return request(datasourceId, url ?? '', getEndpointMethod(found), apiParams);
}

/**
 * Drops the answer, since a plain call passes nothing on to the run; log-in and sign-up use
 * `executeCallAPI` directly because they need it.
 */
export const callAPI: Runner<'callApi'> = async (options, values, run) => {
  await executeCallAPI(options, values, run);
};

/**
 * The keys serve twice: they pick the message here and the matching entry of the datasource's
 * `auth`.
 */
const FAILURES = {
  login: {
    title: 'Invalid Credentials',
    message: 'Please double-check the information you provided and try again.',
  },
  signup: {
    title: 'Error Signup Up',
    message: 'You may already have an account with the email address',
  },
};

/** Signs in or up at an API datasource, and keeps the token that its answer holds, if any. */
const executeAPILogin =
  (mode: keyof typeof FAILURES): Runner<'authenticateApi'> =>
  async (options, values, run) => {
    const { datasourceId } = options;
    const datasource = run.runtime.getDatasources()[datasourceId];
    const auth = datasource?.type === 'api' ? datasource.auth?.[mode] : undefined;
    // Thrown outside the `try`, so missing settings are not reported as wrong credentials.
    if (!auth) throw new Error('Auth not setup');
    try {
      // The endpoint comes from the datasource's settings and replaces any that the options name.
      const call = { ...options, endpoint: auth.endpoint };
      const { data } = await executeCallAPI(call, values, run);
      // The answer may be null or lack the field. Then no token is stored, and the action still
      // ends without a failure.
      const token = (data as Record<string, unknown> | null)?.[auth.tokenSource.fieldId];
      if (typeof token === 'string') run.dispatch(setAuthToken(datasourceId, token));
    } catch (failure) {
      const buttons = [{ text: 'Try Again', style: 'cancel' as const }];
      throw new ActionFailure(failure, { ...FAILURES[mode], buttons });
    }
  };

export const signInByAPI = executeAPILogin('login');
export const signUpByAPI = executeAPILogin('signup');

/** Runs a custom action on the service. Later actions of the run can read what it gives. */
export const executeAPICustomAction: Runner<'custom'> = async (
  { customActionId },
  values,
  { runtime, customActionOutputs },
) => {
  // An action that has not been given an id does nothing and lets the run go on.
  if (!customActionId) return;
  const { id: appId, datasources } = runtime.getApp();
  const url = `${runtime.getBaseURL()}/custom-actions/${customActionId}`;
  const { data } = await request<{ response?: { data?: unknown } }>(
    Object.keys(datasources)[0],
    url,
    'post',
    { appId, inputs: getPlainValues(values) },
  );
  // Kept by id, so a second call of the same custom action in a run replaces the first output. An
  // answer without a `response` leaves undefined.
  customActionOutputs[customActionId] = data.response?.data;
};
