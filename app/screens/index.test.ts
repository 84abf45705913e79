import { libraries } from '../../component-libraries';
import { NAVIGATION_BACK } from '../../lib/platformConstants';
import type { DatabaseDatasource, ScreenDefinition } from '../../lib/types';
import { images } from '../definition/images';
import { datasourceId } from '../definition/tables/tableIds';
import { app } from '../index';
import { screens } from './ids';

const all = Object.values(app.components).filter(Boolean);
const { tables } = app.datasources[datasourceId] as DatabaseDatasource;
const fieldIds = new Set(Object.values(tables).flatMap(({ fields }) => Object.keys(fields)));
const builtInFields = [
  'id',
  'created_at',
  'updated_at',
  'email',
  'username',
  'full_name',
  'password',
];
const screenIds = new Set<string>(Object.values(screens).map(({ id }) => id));

type Node = Record<string, unknown>;

/** Every record inside a screen, however deep. */
function walk(value: unknown): Node[] {
  if (typeof value !== 'object' || value === null) return [];
  const inner = Object.values(value).flatMap(walk);
  return Array.isArray(value) ? inner : [value as Node, ...inner];
}

/** The values under a key, anywhere in a screen, that a test calls wrong. */
const findWrong = (screen: ScreenDefinition, key: string, isWrong: (value: string) => boolean) =>
  walk(screen)
    .map((node) => node[key])
    .filter((value): value is string => typeof value === 'string' && isWrong(value));

/** Inputs may be read from another screen. A filter names its list by the id of its binding. */
const ownIds = new Set(all.flatMap(walk).map(({ id }) => id));

test('objects and bindings have ids that no other screen shares', () => {
  const ids = all.flatMap((screen) => [
    ...screen.objects.map(({ id }) => id),
    ...Object.keys(screen.dataBindings).filter((id) => !screen.objects.some((o) => o.id === id)),
  ]);
  expect(ids.filter((id, index) => ids.indexOf(id) !== index)).toEqual([]);
});

describe.each(all.map((screen) => [screen.name, screen] as const))('%s', (_, screen) => {
  test('is plain data', () => {
    expect(JSON.parse(JSON.stringify(screen))).toEqual(screen);
  });

  test('names only what exists', () => {
    const isOwnPicture = (name: string) => Object.values<string>(images).includes(name);
    expect({
      screens: findWrong(screen, 'target', (id) => !screenIds.has(id) && id !== NAVIGATION_BACK),
      tables: findWrong(screen, 'tableId', (id) => !tables[id]),
      fields: findWrong(
        screen,
        'fieldId',
        (id) => !fieldIds.has(id) && !builtInFields.includes(id),
      ),
      pictures: findWrong(screen, 'placeholderImage', (name) => !isOwnPicture(name)),
      uploads: findWrong(screen, 'filename1x', (name) => !isOwnPicture(name)),
    }).toEqual({ screens: [], tables: [], fields: [], pictures: [], uploads: [] });
  });

  test('reads only inputs and lists that there are', () => {
    const isUnknown = (id: string) => !ownIds.has(id);
    const keys = ['objectId', 'selectObjectId', 'listObjectId'];
    expect(keys.flatMap((key) => findWrong(screen, key, isUnknown))).toEqual([]);
  });

  test('places library components that exist, with props that they take', () => {
    for (const { type, attributes } of screen.objects) {
      if (type !== 'libraryComponent') continue;
      const { libraryName, componentName } = attributes;
      expect(libraries[libraryName]).toHaveProperty(componentName);
      const manifest = app.libraryComponentManifests[libraryName]?.[componentName];
      const known = [...(manifest?.props ?? []), ...(manifest?.childComponents ?? [])];
      const common = ['libraryName', 'componentName', 'variableHeight', 'visibility', 'expected'];
      const props = Object.keys(attributes).filter(
        (name) => !['x', 'y', 'width', 'height', ...common].includes(name),
      );
      expect(known.map(({ name }) => name)).toEqual(expect.arrayContaining(props));
    }
  });
});
