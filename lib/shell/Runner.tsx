/*
 * Chooses between Loading and the Navigator by the state of the sessions, and passes the layout
 * guides down. It takes the getters from the context around it and provides a copy in which only
 * getLayoutGuides differs, so the screens get the device's insets. Two session actions are
 * dispatched on mounting, and Loading stays until getAuthenticated gives something other than
 * null.
 */
import { useEffect, useMemo } from 'react';
import { StatusBar, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useSelector } from 'react-redux';
import { RuntimeContext, useRuntime } from '../context';
import { followSessions, getAuthenticated, restartSession } from '../data/slices/auth';
import type { RootState } from '../data/state';
import { AlertDialog } from './AlertDialog';
import { getLayoutGuides } from './getLayoutGuides';
import { Loading } from './Loading';
import { Navigator } from './navigator/Navigator';
import { NotificationBanner } from './NotificationBanner';

/** Restores the sessions, chooses the first screen, and draws what lies over all screens. */
export function Runner() {
  const runtime = useRuntime();
  // An app without a screen for signing in starts at its launch screen either way.
  const { launchComponentId, authComponentId = launchComponentId, datasources } = runtime.getApp();
  const { dispatch } = runtime.getStore();
  const authenticated = useSelector((state: RootState) => getAuthenticated(state, datasources));
  useEffect(() => void dispatch(restartSession()), [dispatch]);
  // What dispatch returns here becomes the effect's clean-up; above, void drops the result.
  useEffect(() => dispatch(followSessions()), [dispatch]);

  const { top, bottom } = getLayoutGuides(useSafeAreaInsets(), runtime.previewType);
  // Depends on the two numbers, not on the object that holds them, so equal insets keep the same
  // context and spare its readers a render.
  const context = useMemo(
    () => ({ ...runtime, getLayoutGuides: () => ({ top, bottom }) }),
    [bottom, runtime, top],
  );
  return (
    <RuntimeContext.Provider value={context}>
      <View style={styles.runner}>
        {/* For the runtime's own screens, which are light. The app's screens set theirs. */}
        <StatusBar barStyle="dark-content" />
        {authenticated === null ? (
          <Loading />
        ) : (
          <Navigator initialComponentId={authenticated ? launchComponentId : authComponentId} />
        )}
        <View style={styles.top}>
          <NotificationBanner layoutGuides={{ top, bottom }} />
        </View>
        <AlertDialog />
      </View>
    </RuntimeContext.Provider>
  );
}

const styles = StyleSheet.create({
  runner: { flex: 1 },
  top: { position: 'absolute', top: 0, left: 0, right: 0, pointerEvents: 'box-none' },
});
