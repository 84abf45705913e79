/*
 * Reports what happens in the app over two separate queues: events and the signed-in user go to
 * the analytics service, usage counts to the app's base URL. Each queue is a chain of promises, so
 * a slow report holds up those behind it but not the other queue. The exported functions build the
 * whole body when they are called and return before it is sent. With `disableAnalytics` set,
 * neither events nor usage counts are sent.
 */
import { Dimensions, Platform } from 'react-native';
import { ACTION_NAMES, actionTypes, usageTypes } from '../../platformConstants';
import type { Action, ActionType, Source } from '../../types';
import { getSourceTable } from '../model/getSourceTable';
import type { RuntimeGetters } from '../context';
import type { StoredRecord } from '../model/StoredRecord';
import { isExternalCollection } from '../model/tables';
import { describeFailure } from '../protocol/failures';
import { http } from '../protocol/request';
import { getPayload, unsafeGetToken } from '../protocol/tokens';
import { getDeviceType } from './getDeviceType';
import { isPWA } from './isPWA';

/** Sends reports to one service in the order in which they are made. Nobody waits for them. */
function createReporter(onFailure: (failure: unknown) => void) {
  // The tail of the queue, one for each reporter. Every report is chained to it and then becomes
  // the new tail.
  let last = Promise.resolve();
  return (url: string, body: object): void => {
    last = last.then(async () => {
      // The failure is caught inside the step. If it got out, `last` would stay rejected and the
      // callbacks of all later reports would be skipped.
      await http.post(url, body).catch(onFailure);
    });
  };
}

/**
 * Events and users share this queue, so a user identified before an event is also posted before
 * it. Failures are dropped silently here, while those of usage counts are logged.
 */
const sendEvent = createReporter(() => undefined);
const sendUsage = createReporter((failure) =>
  console.error('Error sending app action', describeFailure(failure)),
);

const getPlatform = (): string => {
  if (Platform.OS !== 'web') return Platform.OS;
  return isPWA() ? 'web-pwa' : 'web';
};

/** Tells the analytics service that an action has run. */
export function logEvent(action: Action, runtime: RuntimeGetters): void {
  if (runtime.disableAnalytics) return;
  const app = runtime.getApp();
  const isNavigate = action.actionType === actionTypes.NAVIGATE;
  const target = isNavigate ? app.components[action.options.target] : undefined;
  // A navigation whose target is no component of the app counts as 'Link Back'. If the target is
  // found, the action keeps its own type and the event carries the name of that screen.
  const kind = isNavigate && !target ? 'Link Back' : action.actionType;
  const { width, height } = Dimensions.get('window');
  // No datasource id is passed for the token, so the user is that of the app's first datasource,
  // and undefined when there is no readable token.
  sendEvent(`${runtime.getAnalyticsURL()}/events`, {
    appId: app.id,
    userId: getPayload(unsafeGetToken(null, app))?.userId,
    event: ACTION_NAMES[kind] ?? kind,
    metadata: {
      Screen: runtime.getComponent().name,
      'Target Screen': target?.name,
      appVersion: runtime.appVersion || undefined,
      platform: getPlatform(),
      windowSize: { width, height },
      device: getDeviceType(width),
      afterAppActions: true,
    },
  });
}

/**
 * Types without an entry give undefined, which makes `getUsageType` fall back to the plain action
 * type.
 */
const EXTERNAL_TYPES: Partial<Record<ActionType, string>> = {
  [actionTypes.CREATE_OBJECT]: usageTypes.EXTERNAL_COLLECTION_CREATE,
  [actionTypes.UPDATE_OBJECT]: usageTypes.EXTERNAL_COLLECTION_UPDATE,
  [actionTypes.DELETE_OBJECT]: usageTypes.EXTERNAL_COLLECTION_DELETE,
};

/** Writes to an external collection are counted under names of their own. */
function getUsageType({ actionType, options }: Action, runtime: RuntimeGetters): string {
  const { bindingId } = options as { bindingId?: Source };
  if (!bindingId) return actionType;
  const { datasourceId, tableId } = getSourceTable(bindingId);
  const datasource = runtime.getDatasources()[datasourceId];
  // Both false and undefined end in the fallback below. CREATE_OBJECT on an external collection
  // gives EXTERNAL_COLLECTION_CREATE, but on any other table it stays CREATE_OBJECT.
  const usageType = isExternalCollection({ datasource, tableId }) && EXTERNAL_TYPES[actionType];
  return usageType || actionType;
}

/** Counts an action in the app's usage; `screen` tells that the screen itself has started it. */
export function logAppAction(action: Action, runtime: RuntimeGetters, screen = false): void {
  if (runtime.disableAnalytics || action.actionType === actionTypes.NOTIFICATION_PERMISSION) return;
  const { id, OrganizationId } = runtime.getApp();
  // The date is taken now, not when the queue gets to the report, so a report that had to wait
  // still tells when the action was logged.
  sendUsage(`${runtime.getBaseURL()}/app-actions`, {
    actionType: getUsageType(action, runtime),
    sourceType: screen ? 'screen' : 'component',
    date: new Date().toISOString(),
    appId: id,
    orgId: OrganizationId,
  });
}

/** Tells the analytics service who is signed in. */
export function identifyUser(user: StoredRecord, runtime: RuntimeGetters): void {
  const { id: userId, email, full_name: name } = user;
  sendEvent(`${runtime.getAnalyticsURL()}/users`, {
    appId: runtime.getApp().id,
    userId,
    email,
    name,
  });
}
