/*
 * Signs users in, up and out, and turns failures into alerts. A successful sign-in of any kind
 * stores its session through a dispatched thunk and then starts push messages for that datasource.
 * A failure is rethrown as an ActionFailure with its own title, so the push messages are not
 * reached.
 */
import { actionTypes, authTypes } from '../../platformConstants';
import { FAILURE_TEXT, getErrorMessage, getFailureAnswer, isRefused } from '../protocol/failures';
import { unregisterDevice, startPushMessages } from '../services/notificationsService';
import { authenticate, authenticateExternal, beginSignIn, logout } from '../slices/auth';
import { ActionFailure, type Runner } from './ActionRun';
import { getPlainValues } from './actionValues';
import { executeCreate } from './createRecords';

/** The alert for a failure that is not the user's: what the service says, or that it is away. */
const explain = (failure: unknown) => {
  const told = getErrorMessage(failure);
  const isAway = !told && !getFailureAnswer(failure);
  return new ActionFailure(failure, {
    title: told || FAILURE_TEXT,
    ...(isAway && { message: 'Please check your connection and try again.' }),
  });
};

export const signIn: Runner<'authenticate'> = async (options, values, run) => {
  const { datasourceId, authType, errorMessage } = options;
  // The name is sent under its own type: authType 'email' gives { password, email }. Without an
  // authType the body holds the password alone.
  const name = authType && { [authType]: values[authType]?.value };
  const body = { password: values.password?.value, ...name };
  try {
    await run.dispatch(authenticate(run.runtime.getBaseURL(), datasourceId, body));
  } catch (failure) {
    // The form's own message is meant for refused credentials, so other failures leave here first.
    // For a refusal, the form's text goes before the service's, and the general text comes last.
    if (!isRefused(failure)) throw explain(failure);
    const title = errorMessage || getErrorMessage(failure);
    if (title) throw new ActionFailure(failure, { title });
    throw new ActionFailure(failure, {
      title: `Invalid ${authType === authTypes.EMAIL ? 'Email' : 'Username'} or Password`,
      message: 'Please double-check the information you provided and try again.',
    });
  }
  startPushMessages(run.runtime, datasourceId);
};

/** Creates the record of a new user, and signs in with the same values. */
export const executeSignup: Runner<'signup'> = async (options, values, run) => {
  const { datasourceId, errorMessage } = options;
  // New users go to the 'users' table, whatever tableId the options name.
  const table = { datasourceId, tableId: 'users', isSilent: true };
  // Builds a catch handler for one step, as the two steps recognise a taken address differently: a
  // refusal when the record is created, a 401 when logging in.
  const explainUnless = (isTaken: (failure: unknown) => boolean) => (failure: unknown) => {
    if (!isTaken(failure)) throw explain(failure);
    throw new ActionFailure(failure, {
      title: errorMessage || 'User email already exists',
      message: 'Log in with it, or have a new password sent to you.',
    });
  };
  // Whoever logs in while the account is made stays signed in.
  const number = beginSignIn();
  await executeCreate(table, values, run).catch(explainUnless(isRefused));
  const body = getPlainValues(values.fields);
  // An earlier try may have made the account, with another password.
  const isOtherPassword = (failure: unknown) => getFailureAnswer(failure)?.status === 401;
  // A 403 here is not about a taken address, so explain shows the service's own words.
  await run
    .dispatch(authenticate(run.runtime.getBaseURL(), datasourceId, body, number))
    .catch(explainUnless(isOtherPassword));
  startPushMessages(run.runtime, datasourceId);
};

const MODES = {
  [actionTypes.AUTHENTICATE_EXTERNAL]: 'login',
  [actionTypes.SIGNUP_EXTERNAL]: 'signup',
} as const;

const authenticateBy =
  (kind: keyof typeof MODES): Runner<typeof kind> =>
  async ({ customActionId }, values, run) => {
    const mode = MODES[kind];
    const { id: appId, datasources, externalUsers } = run.runtime.getApp();
    // The session is kept under the first datasource of the app, as the options name none.
    const [datasourceId = ''] = Object.keys(datasources);
    const { authToken, id } = externalUsers?.[mode] ?? {};
    const body = {
      inputs: getPlainValues(values),
      tokenConfig: { authToken: authToken?.formattedKey, id: id?.formattedKey },
      customActionId,
      appId,
    };
    try {
      await run.dispatch(authenticateExternal(run.runtime.getBaseURL(), datasourceId, body));
    } catch (failure) {
      // The message is looked for at data.message inside the answer's body. Without one the title
      // is 'Login Failed' or 'Signup Failed'.
      const data = getFailureAnswer(failure)?.data as { data?: { message?: string } } | undefined;
      const title = data?.data?.message ?? `${mode === 'login' ? 'Login' : 'Signup'} Failed`;
      throw new ActionFailure(failure, { title });
    }
    startPushMessages(run.runtime, datasourceId);
  };

export const signInExternally = authenticateBy(actionTypes.AUTHENTICATE_EXTERNAL);
export const signUpExternally = authenticateBy(actionTypes.SIGNUP_EXTERNAL);

export const signOut: Runner<'logout'> = (_options, _values, { runtime, dispatch }) => {
  // Has to come before the log-out, which removes the token that the unregister request bears.
  unregisterDevice(runtime);
  dispatch(logout(Object.keys(runtime.getDatasources())));
};
