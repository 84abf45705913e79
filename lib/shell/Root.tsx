import { PortalProvider } from '@gorhom/portal';
import { useState, type ComponentType } from 'react';
import { Provider } from 'react-redux';
import { SafeAreaProvider, initialWindowMetrics } from 'react-native-safe-area-context';
import { PersistGate } from 'redux-persist/integration/react';
import { RuntimeContext } from '../context';
import type { RuntimeGetters, WebNotificationConfig } from '../data/context';
import type { AssetSource } from '../data/slices/images';
import type { AppDefinition, Flags, PreviewType } from '../types';
import { initializeStore } from './initializeStore';
import { Frame } from './layout/Frame';
import { Loading } from './Loading';
import { Runner } from './Runner';

/** What the runtime is given: fixed when the app is built. */
export interface RootInputs {
  app: AppDefinition;
  baseURL: string;
  baseAPIURL: string;
  fileUploadsBaseURL: string;
  imageUploadsBaseURL: string;
  notificationsURL: string;
  analyticsURL: string;
  /** Where an image of the app is found by its file name. */
  getAssetURL(name: string, options: Record<string, unknown>): AssetSource;
  /** Library key to the library's components by name. */
  libraries: Record<string, Record<string, ComponentType<never>>>;
  appVersion: string;
  flags: Flags;
  /** No events and no usage are reported. */
  disableAnalytics?: boolean;
  isPreviewer?: boolean;
  previewType?: PreviewType;
  /** A platform's name, such as "android". */
  transitionStyle?: string;
  webNotificationConfig?: WebNotificationConfig;
}

const DEFAULT_LAYOUT_GUIDES = { top: 0, bottom: 0 };

// The one store of the run.
const { store, persistor } = initializeStore();

/** Only a screen can answer what a screen hands down. */
const outsideOfScreens = () => {
  throw new Error('This getter belongs to a screen. Use it only for objects on one.');
};

function makeGetters(inputs: RootInputs): RuntimeGetters {
  return {
    getApp: () => inputs.app,
    getStore: () => store,
    getFlags: () => inputs.flags,
    getDatasources: () => inputs.app.datasources,
    getBaseURL: () => inputs.baseURL,
    getBaseAPIURL: () => inputs.baseAPIURL,
    getFileUploadsBaseURL: () => inputs.fileUploadsBaseURL,
    getImageUploadsBaseURL: () => inputs.imageUploadsBaseURL,
    getNotificationsURL: () => inputs.notificationsURL,
    getAnalyticsURL: () => inputs.analyticsURL,
    getAssetURL: (asset, options = {}) =>
      inputs.getAssetURL(
        typeof asset === 'string' ? asset : (asset.url ?? asset.uri ?? ''),
        options,
      ),
    // Manifests tell what a component takes; the type checker can't know.
    getLibraryComponent: (library, name) =>
      (inputs.libraries[library]?.[name] ?? null) as ReturnType<
        RuntimeGetters['getLibraryComponent']
      >,
    appVersion: inputs.appVersion,
    disableAnalytics: inputs.disableAnalytics,
    isPreviewer: inputs.isPreviewer ?? false,
    previewType: inputs.previewType,
    getTransitionStyle: () => inputs.transitionStyle,
    getWebNotificationConfig: () => inputs.webNotificationConfig ?? {},
    getLayoutGuides: () => DEFAULT_LAYOUT_GUIDES,
    navigate: outsideOfScreens,
    isOpen: outsideOfScreens,
    getDeviceId: () => undefined,
    getParams: () => ({}),
    getComponent: outsideOfScreens,
    getSubject: () => [],
    setDirty: () => undefined,
    getBinding: () => null,
    getBindings: () => ({}),
    getBindingsList: () => [],
  };
}

/** The root of the runtime: restores what was saved, then runs the app. */
export function Root(inputs: RootInputs) {
  const [getters] = useState(() => makeGetters(inputs));
  return (
    <PersistGate persistor={persistor} loading={<Loading />}>
      <Provider store={store}>
        <SafeAreaProvider initialMetrics={initialWindowMetrics}>
          <RuntimeContext.Provider value={getters}>
            <Frame>
              <PortalProvider>
                <Runner />
              </PortalProvider>
            </Frame>
          </RuntimeContext.Provider>
        </SafeAreaProvider>
      </Provider>
    </PersistGate>
  );
}
