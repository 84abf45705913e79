import type { TextAttributes } from './attributes';

export type PropRole = 'listItem' | 'formValue' | 'autosaveInput';

export interface ManifestProp {
  name: string;
  displayName?: string;
  type: string;
  role?: PropRole | PropRole[];
  /** For a list item's prop: the list prop whose items carry it. */
  reference?: string;
  /** The value comes from the app's library globals. */
  global?: boolean;
  /** The prop's text style; an object stores what differs in its `styles`, under the prop's name. */
  styles?: TextAttributes;
}

export interface ManifestChild {
  name: string;
  displayName?: string;
  role?: PropRole;
  reference?: string;
  props: ManifestProp[];
}

/** Tells the runtime which props a library component takes, and what they mean. */
export interface ComponentManifest {
  displayName?: string;
  props: ManifestProp[];
  childComponents?: ManifestChild[];
  /** The component is as high as its object's box, and not as its content, unless the object says otherwise. */
  resizeY?: boolean;
  /** With these settings, fixed over a screen, the component shows the body behind it blurred. */
  blursWith?: Record<string, unknown>;
  auth?: { config: Record<string, unknown>; mapping?: Record<string, unknown> };
}
