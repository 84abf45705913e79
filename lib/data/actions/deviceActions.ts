/*
 * Runners for what a run does with the device and its screen: sharing text, filling an input,
 * notifying other users, and asking for permissions or the location. They get the action's
 * options, its evaluated values and the run, from which they take the runtime, `dispatch` and
 * `fillIn`. Those that are awaited can fail the run; the push message and the permission request
 * go their own way.
 */
import { dataTypes } from '../../platformConstants';
import type { Source, Value } from '../../types';
import { getUploadURL } from '../bindings/getUploadURL';
import type { RuntimeGetters } from '../context';
import { describeFailure } from '../protocol/failures';
import { unsafeGetToken } from '../protocol/tokens';
import { setCurrentLocation } from '../services/location';
import { sendNotification } from '../services/notificationsService';
import { requestPermission } from '../services/pushMessaging';
import { share } from '../services/share';
import { showToast } from '../slices/toasts';
import { ActionFailure, type Runner } from './ActionRun';
import { getPlainValues } from './actionValues';

/** What a value looks like outside the app: an uploaded file is its address, a place its name. */
function getSharedText(value: unknown, source: Value, runtime: RuntimeGetters): string {
  // Null becomes an empty text, which `shareValue` drops, while 0 becomes "0" and is shared.
  if (typeof value !== 'object' || value === null) return String(value ?? '');
  const { url, fullAddress, name } = value as Record<string, unknown>;
  if (typeof url !== 'string') return String(fullAddress ?? name ?? '');
  const { dataType } = source as Partial<Source>;
  return getUploadURL(url, dataType === dataTypes.FILE ? 'file' : 'image', runtime);
}

export const shareValue: Runner<'share'> = async ({ source }, values, { runtime, dispatch }) => {
  // The value alone does not tell a file from a picture, so the source goes along for its
  // `dataType`.
  const text = source && getSharedText(values.source?.value, source, runtime);
  if (!text) return;
  // `executeAction` shows only an `ActionFailure` to the user; a bare rejection would end the run
  // without a word.
  const isCopied = await share(text).catch((failure: unknown) => {
    throw new ActionFailure(failure, 'This cannot be shared from here');
  });
  if (isCopied) dispatch(showToast('Copied to clipboard', { isGood: true }));
};

export const setInputValue: Runner<'setInputValue'> = ({ inputId }, { source }, { fillIn }) => {
  if (inputId) fillIn(inputId, source?.value);
};

export const sendPushMessage: Runner<'pushNotification'> = (
  { screenId },
  { audience, title, body, params },
  { runtime, createdObjects },
) => {
  const recipients = audience?.value;
  // A single recipient need not be a list, so only an empty list is turned away.
  if (!recipients || (Array.isArray(recipients) && recipients.length === 0)) return;
  const app = runtime.getApp();
  // A plain string is a screen of this app; an object names its own app.
  const target = typeof screenId === 'string' ? { appId: app.id, screenId } : screenId;
  const associated = app.associatedApps?.find(({ id }) => id === target.appId);
  // Later spreads win: a plain value given in `params` replaces a created record, a binding or a
  // route parameter of the same key.
  const route = {
    target: target.screenId,
    params: {
      ...runtime.getParams(),
      ...runtime.getBindings(),
      ...createdObjects,
      ...getPlainValues(params),
    },
  };
  // Not awaited: the next action starts at once, and a failed message is only logged.
  sendNotification(runtime, {
    appId: target.appId,
    appName: associated?.name ?? app.name,
    token: unsafeGetToken(null, app),
    audience: recipients,
    titleText: title?.value,
    bodyText: body?.value,
    payload: { route },
  }).catch((failure) => console.error('ERROR SENDING NOTIFICATION:', describeFailure(failure)));
};

export const askForPushMessages: Runner<'notificationPermission'> = () =>
  void requestPermission().catch(() => undefined);

export const findLocation: Runner<'locationPermission'> = async (
  _options,
  _values,
  { dispatch, runtime },
) => {
  await dispatch(setCurrentLocation(runtime.getBaseURL(), runtime.getApp().id, false));
};
