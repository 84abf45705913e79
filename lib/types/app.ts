import type { ComponentManifest } from './manifests';
import type { ScreenDefinition } from './screens';
import type { Datasource } from './tables';

export interface FontSettings {
  family: string;
  category?: string;
  variants?: string[];
}

export interface Branding {
  text: string;
  fonts: { body: FontSettings; heading: FontSettings };
  primary: string;
  secondary: string;
  background: string;
}

export type PreviewType = 'web' | 'responsive' | 'mobile';

export type Flags = Readonly<Record<string, boolean | string | Record<string, unknown>>>;

/** Everything that the runtime knows of an app. Read-only for the whole run. */
export interface AppDefinition {
  id: string;
  icon: string;
  name: string;
  path: string;
  type: 'startup';
  DomainId: string | null;
  branding?: Branding;
  createdAt: string;
  published: boolean;
  updatedAt: number;
  visibility: boolean;
  datasources: Record<string, Datasource>;
  /** First screen of a signed-in user. */
  launchComponentId: string;
  /** First screen of everybody else. */
  authComponentId?: string;
  libraryComponentManifests: Record<string, Record<string, ComponentManifest>>;
  libraryGlobals?: Record<string, Record<string, Record<string, unknown>>>;
  primaryPlatform?: 'web' | 'mobile';
  /** Objects that are not drawn on a kind of device give up their room there. */
  zoltraLayout?: boolean;
  /** How the builder's previewer shows the app. */
  webSettings?: { previewType?: PreviewType };
  associatedApps?: { id: string; name: string }[];
  externalUsers?: Record<
    'login' | 'signup',
    { authToken: { formattedKey: string }; id?: { formattedKey: string } }
  >;
  Organization?: { id: string };
  OrganizationId?: string;
  components: Record<string, ScreenDefinition>;
}
