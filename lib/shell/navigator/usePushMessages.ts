/*
 * Starts push messaging when the component using the hook mounts, and connects its two callbacks
 * to the app. A registration stores the device id in a ref and reports it to the service if there
 * is a token. A message with text goes through the notification banner, one without opens its
 * route directly.
 */
import { useCallback, useEffect, useEffectEvent, useRef } from 'react';
import { useDispatch } from 'react-redux';
import { useRuntime } from '../../context';
import type { Route } from '../../data/model/Route';
import { unsafeGetToken } from '../../data/protocol/tokens';
import { registerDevice } from '../../data/services/notificationsService';
import { startPushMessaging } from '../../data/services/pushMessaging';
import { showNotification } from '../../data/slices/notificationBanner';
import { transitions } from '../../platformConstants';

/** Keeps the push token, which it gives, and opens the routes that push messages carry. */
export function usePushMessages(currentTarget: string | undefined, show: (route: Route) => void) {
  const runtime = useRuntime();
  const dispatch = useDispatch();
  const deviceId = useRef<string>(undefined);

  const keepDevice = useEffectEvent((id: string) => {
    deviceId.current = id;
    const token = unsafeGetToken(undefined, runtime.getApp());
    // A failed report is dropped, but the id set above stays available to the caller.
    if (token) void registerDevice(runtime, id, token).catch(() => undefined);
  });
  const open = useEffectEvent((route: Route) => {
    if (!route.target || route.target === currentTarget) return;
    // The spread comes last, so a transition named by the route wins over PUSH.
    show({ transition: transitions.PUSH, ...route });
  });
  const listen = useEffectEvent(() =>
    startPushMessaging({
      webConfig: runtime.getWebNotificationConfig(),
      onRegister: (id) => keepDevice(id),
      onMessage: (route, message) =>
        message ? dispatch(showNotification(message, () => open(route))) : open(route),
    }),
  );
  // What startPushMessaging returns becomes the cleanup of the effect.
  useEffect(() => listen(), []);

  return useCallback(() => deviceId.current, []);
}
