import { useEffect, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useSelector } from 'react-redux';
import { RuntimeContext, useRuntime } from '../context';
import { getAuthenticated, restartSession } from '../data/slices/auth';
import type { RootState } from '../data/state';
import { AlertDialog } from './AlertDialog';
import { Loading } from './Loading';
import { Navigator } from './navigator/Navigator';
import { NotificationBanner } from './NotificationBanner';
import { Toast } from './Toast';

/** Restores the sessions, chooses the first screen, and draws what lies over all screens. */
export function Runner() {
  const runtime = useRuntime();
  const { launchComponentId, authComponentId = launchComponentId, datasources } = runtime.getApp();
  const { dispatch } = runtime.getStore();
  const authenticated = useSelector((state: RootState) => getAuthenticated(state, datasources));
  useEffect(() => void dispatch(restartSession()), [dispatch]);

  const { top, bottom } = useSafeAreaInsets();
  const context = useMemo(
    () => ({ ...runtime, getLayoutGuides: () => ({ top, bottom }) }),
    [bottom, runtime, top],
  );
  return (
    <RuntimeContext.Provider value={context}>
      <View style={styles.runner}>
        {authenticated === null ? (
          <Loading />
        ) : (
          <Navigator firstScreenId={authenticated ? launchComponentId : authComponentId} />
        )}
        <View style={styles.top}>
          <NotificationBanner layoutGuides={{ top, bottom }} />
        </View>
        <View style={[styles.bottom, { bottom: bottom + 12 }]}>
          <Toast />
        </View>
        <AlertDialog />
      </View>
    </RuntimeContext.Provider>
  );
}

const styles = StyleSheet.create({
  runner: { flex: 1 },
  top: { position: 'absolute', top: 0, left: 0, right: 0, pointerEvents: 'box-none' },
  bottom: { position: 'absolute', left: 0, right: 0, pointerEvents: 'box-none' },
});
