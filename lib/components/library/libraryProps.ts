import { isRecord } from '../../data/model/sources';
import { normalizeAttributes } from '../../data/branding';
import type {
  ActionRef,
  AppDefinition,
  ComponentManifest,
  InputSource,
  LibraryObject,
  ManifestChild,
  ManifestProp,
  PropRole,
  TextAttributes,
} from '../../types';

/** One prop of a library component, with what an object stores for it. */
export interface LibraryProp {
  name: string;
  /** The child component that the prop stands in. */
  child?: string;
  type: string;
  role?: PropRole | PropRole[];
  /** The list prop whose items carry this one, each with a value for its own record. */
  list?: string;
  stored: unknown;
  styles?: TextAttributes;
  /** Where the value is kept that the user gives a prop of a form. */
  input?: InputSource;
}

type Stored = Record<string, unknown>;

export const isActionRef = (stored: unknown): stored is ActionRef =>
  isRecord(stored) && stored.type === 'actionRef';

export function hasRole({ role }: { role?: PropRole | PropRole[] }, name: PropRole): boolean {
  return Array.isArray(role) ? role.includes(name) : role === name;
}

/** The props of an object's component, in the order of its manifest. `depth` lists lie around it. */
export function getLibraryProps(
  { id, attributes }: LibraryObject,
  manifest: ComponentManifest,
  app: AppDefinition,
  depth = 0,
): LibraryProp[] {
  const { libraryName, componentName } = attributes;
  const globals: Stored = app.libraryGlobals?.[libraryName]?.[componentName] ?? {};

  // Each row keeps a value of its own: its record's id takes the place of the list.
  const lists = Array.from({ length: depth }, () => 'list');

  const describe = (
    definition: ManifestProp,
    stored: Stored,
    shared: Stored,
    owner?: ManifestChild,
  ): LibraryProp => {
    const { name, type, role, global } = definition;
    const entry = owner ?? definition;
    const key = owner ? `${id}.${owner.name}.${name}` : `${id}.${name}`;
    return {
      name,
      child: owner?.name,
      type,
      role,
      list: hasRole(entry, 'listItem') ? entry.reference : undefined,
      stored: (global ? shared : stored)[name],
      styles: normalizeStyles(definition, stored, app),
      input: hasRole(definition, 'formValue')
        ? { type: 'input', objectId: depth ? [...lists, key] : key, dataType: 'text' }
        : undefined,
    };
  };

  const getRecord = (record: Stored, name: string) => {
    const value = record[name];
    return isRecord(value) ? value : {};
  };
  return [
    ...manifest.props.map((prop) => describe(prop, attributes, globals)),
    ...(manifest.childComponents ?? []).flatMap((child) =>
      child.props.map((prop) =>
        describe(prop, getRecord(attributes, child.name), getRecord(globals, child.name), child),
      ),
    ),
  ];
}

function normalizeStyles(
  { name, styles }: ManifestProp,
  stored: Stored,
  { branding }: AppDefinition,
) {
  if (!styles) return undefined;
  const own = isRecord(stored.styles) ? stored.styles[name] : undefined;
  const merged: TextAttributes = { ...styles, ...(isRecord(own) ? own : {}) };
  return branding ? normalizeAttributes(merged, branding) : merged;
}
