/*
 * Builds the one object that describes the whole app: its branding, its tables under the
 * datasource id, the component manifests and the screens. The launch and sign-in ids come from the
 * screen list, not from `components`, so the record passed in must hold definitions under both.
 * That record is handed on as it is, without reading its entries, so screens behind the getters of
 * `compileOnDemand` stay uncompiled here.
 */
import type { AppDefinition, ScreenDefinition } from '../../lib/types';
import { screens } from '../screens/ids';
import { libraryComponentManifests } from './manifests';
import { getStoredTables } from './tables';
import { datasourceId, tableIds } from './tables/tableIds';

/** The name under which the root component is registered. */
export const registryName = { name: 'TovraApp', displayName: 'TovraApp' };

const branding = {
  text: '#424242',
  fonts: {
    body: { family: 'default' },
    heading: {
      family: 'Ubuntu',
      category: 'sans-serif',
      variants: ['300', 'regular', '500', '700'],
    },
  },
  primary: '#040404',
  secondary: '#ffffff',
  background: '#FFFFFF',
};

/** Joins the screens with everything else that the runtime knows of the app. */
export const createApp = (components: Record<string, ScreenDefinition>): AppDefinition => ({
  id: 'b927c0ca-89d5-4f00-9242-e09731a98165',
  icon: '99ac4d61f5d8e855fca809c73db1cc5398cbc11bc821b837e8d105ae76c06634.png',
  name: 'KORVE',
  path: 'korve',
  type: 'startup',
  DomainId: null,
  branding,
  createdAt: '2026-08-03T09:00:00.000Z',
  published: true,
  updatedAt: Date.parse('2026-08-03T09:00:00.000Z'),
  visibility: false,
  datasources: {
    [datasourceId]: {
      auth: { table: tableIds.users.id },
      type: 'plimb-backend',
      tables: getStoredTables(),
    },
  },
  launchComponentId: screens.home.id,
  authComponentId: screens.welcome.id,
  libraryComponentManifests,
  primaryPlatform: 'mobile',
  zoltraLayout: true,
  components,
});
