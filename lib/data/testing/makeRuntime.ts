/*
 * Builds a runtime for tests out of fixed answers, over a store that the caller supplies. Its
 * service addresses start with the base address of the fake service, so requests built from them
 * match its routes once that is installed. Whatever the caller passes in `more` is spread last and
 * replaces the default getter.
 */
import type { AppDefinition, ScreenDefinition } from '../../types';
import type { AppStore, RuntimeGetters } from '../context';
import type { Route } from '../model/Route';
import { BASE_URL } from './fakeService';
import { shop } from './shop';

/** The getters of a screen of the shop, which keeps the routes that it is sent to. */
export function makeRuntime(store: AppStore, more: Partial<RuntimeGetters> = {}) {
  // Made once per runtime, so getApp and getDatasources give the same objects on each call.
  const app = { id: 'app', name: 'Shop', components: {}, datasources: { shop } };
  const screen = { id: 'home', name: 'Home' };
  const routes: Route[] = [];
  const runtime: RuntimeGetters = {
    getBaseURL: () => BASE_URL,
    getBaseAPIURL: () => BASE_URL,
    getFileUploadsBaseURL: () => `${BASE_URL}/files`,
    getImageUploadsBaseURL: () => `${BASE_URL}/images`,
    getNotificationsURL: () => BASE_URL,
    getAnalyticsURL: () => BASE_URL,
    getAssetURL: () => '',
    getDatasources: () => app.datasources,
    getStore: () => store,
    getFlags: () => ({}),
    getApp: () => app as unknown as AppDefinition,
    getLibraryComponent: () => null,
    getTransitionStyle: () => undefined,
    getWebNotificationConfig: () => ({}),
    appVersion: '1',
    isPreviewer: false,
    disableAnalytics: true,
    // Goes nowhere: it records the route in the array returned below. If `more` brings its own
    // navigate, that array stays empty.
    navigate: (route) => void routes.push(route),
    isOpen: () => true,
    getDeviceId: () => undefined,
    getParams: () => ({}),
    getComponent: () => screen as ScreenDefinition,
    getSubject: () => [],
    getLayoutGuides: () => ({ top: 0, bottom: 0 }),
    setDirty: () => undefined,
    getBinding: () => null,
    getBindings: () => ({}),
    getBindingsList: () => [],
    ...more,
  };
  return { runtime, routes };
}
