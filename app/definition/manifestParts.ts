import type { ManifestChild, ManifestProp, TextAttributes } from '../../lib/types';

export type Kind =
  'action' | 'boolean' | 'color' | 'icon' | 'image' | 'list' | 'number' | 'object' | 'text';
/** A component's props by name: what each holds, and more where that is not all. */
export type Props = Record<string, Kind | Omit<ManifestProp, 'name'>>;

export const props = (entries: Props): ManifestProp[] =>
  Object.entries(entries).map(([name, entry]) =>
    typeof entry === 'string' ? { name, type: entry } : { name, ...entry },
  );

/** Props that stand together under one name. */
export const child = (name: string, entries: Props): ManifestChild => ({
  name,
  props: props(entries),
});

/** Every record of the list carries these for itself. */
export const perItem = <T extends ManifestProp | ManifestChild>(list: string, entries: T[]): T[] =>
  entries.map((entry) => ({ ...entry, role: 'listItem', reference: list }));

/** A text whose style the screen may change. */
export const text = (fontSize: number, fontWeight: string, styles?: TextAttributes) => ({
  type: 'text',
  styles: { fontFamily: '@body', fontSize, fontWeight, ...styles },
});

/** What a toggle takes, also where it stands inside another component. */
export const toggle: Props = {
  // The role is one text: only then does the toggle link two records.
  input: { type: 'boolean', role: 'autosaveInput' },
  activeIcon: 'icon',
  inactiveIcon: 'icon',
  activeColor: 'color',
  inactiveColor: 'color',
  toggleSize: 'number',
  activeActions: 'action',
  inactiveActions: 'action',
  clickActions: 'action',
  accessibilityLabel: 'text',
};
