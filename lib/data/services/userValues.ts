import type { AppDefinition } from '../../types';
import type { RuntimeGetters } from '../context';
import { describeFailure } from '../protocol/failures';
import { http } from '../protocol/request';
import { unsafeGetToken } from '../protocol/tokens';
import { authenticateOAuth, loginUrl, type LoginAnswer } from '../slices/auth';
import { startPushMessages } from './notificationsService';

/** A value that a component library keeps for the signed-in user; null without one. */
export async function getUserValue(
  app: AppDefinition,
  baseURL: string,
  libraryName: string,
  key: string,
): Promise<unknown> {
  const token = unsafeGetToken(null, app);
  if (!token) return null;
  try {
    const headers = { Authorization: `Bearer ${token}` };
    const { data } = await http.get<Record<string, Record<string, unknown> | undefined>>(
      `${baseURL}/values`,
      { headers },
    );
    return data[libraryName]?.[key];
  } catch {
    return null;
  }
}

/** Keeps a value of a component library for the signed-in user. Without a session nothing is sent. */
export async function setUserValue(
  app: AppDefinition,
  baseURL: string,
  libraryName: string,
  key: string,
  value: unknown,
): Promise<unknown> {
  const token = unsafeGetToken(null, app);
  if (!token) return { [libraryName]: {} };
  const headers = { Authorization: `Bearer ${token}` };
  const url = `${baseURL}/values/${libraryName}/${key}`;
  return (await http.put<unknown>(url, { value }, { headers })).data;
}

/**
 * Signs in with the credentials that a library component has got elsewhere. Gives the service's
 * `retcode`, -1 for an answer without a log-in, and nothing when the request fails.
 */
export async function oauth(credentials: object, runtime: RuntimeGetters): Promise<unknown> {
  const [datasourceId = ''] = Object.keys(runtime.getDatasources());
  const url = loginUrl(runtime.getBaseURL(), datasourceId);
  try {
    const answer: LoginAnswer = await http.post(url, { oauth: true, ...credentials });
    await runtime.getStore().dispatch(authenticateOAuth(datasourceId, answer));
    if (answer.status !== 200) return -1;
    startPushMessages(runtime, datasourceId);
    return answer.data.retcode;
  } catch (failure) {
    console.warn('OAuth error!', describeFailure(failure));
    return undefined;
  }
}
