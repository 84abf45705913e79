import { libraries } from '../../component-libraries';
import type { ScreenDefinition } from '../../lib/types';
import { images } from '../definition/images';
import { app } from '../index';

// Compiling a screen tells of the fields, lists and inputs that it names wrongly.
const all = Object.values(app.components);

type Node = Record<string, unknown>;

/** Every record inside a screen, however deep. */
function walk(value: unknown): Node[] {
  if (typeof value !== 'object' || value === null) return [];
  const inner = Object.values(value).flatMap(walk);
  return Array.isArray(value) ? inner : [value as Node, ...inner];
}

/** The names of a screen's objects that hold, under a key, a text that a test calls wrong. */
const findWrong = (screen: ScreenDefinition, key: string, isWrong: (value: string) => boolean) =>
  screen.objects
    .filter((object) =>
      walk({ ...object, children: [] }).some(
        ({ [key]: value }) => typeof value === 'string' && isWrong(value),
      ),
    )
    .map(({ name }) => name);

/** By the id of an object, its screen. */
const owners = new Map(
  all.flatMap((screen) => screen.objects.map(({ id }) => [id, screen] as const)),
);

/** What is entered there is kept for each record on its own, out of reach of other screens. */
const isAboutRecords = ({ requiredParams = [], subject = requiredParams }: ScreenDefinition) =>
  subject.length > 0;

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

  test('shows only pictures that come with the app', () => {
    const isUnknown = (name: string) => !Object.values<string>(images).includes(name);
    const keys = ['placeholderImage', 'filename1x'];
    expect(keys.flatMap((key) => findWrong(screen, key, isUnknown))).toEqual([]);
  });

  test('reads only such inputs of other screens as they have', () => {
    // The fields of forms and the values of components have their names behind the object's id.
    const getOwner = (id: string) => owners.get(id.replace(/[-.].*/, ''));
    const isOutOfReach = (id: string) => {
      const owner = getOwner(id);
      return owner && owner !== screen ? [owner, screen].some(isAboutRecords) : false;
    };
    expect(findWrong(screen, 'objectId', (id) => !getOwner(id) || isOutOfReach(id))).toEqual([]);
    expect(findWrong(screen, 'selectObjectId', isOutOfReach)).toEqual([]);
  });

  test('places library components that exist, with props that they take', () => {
    for (const { type, attributes } of screen.objects) {
      if (type !== 'libraryComponent') continue;
      const { libraryName, componentName } = attributes;
      expect(libraries[libraryName]).toHaveProperty(componentName);
      const manifest = app.libraryComponentManifests[libraryName]?.[componentName];
      const known = [...(manifest?.props ?? []), ...(manifest?.childComponents ?? [])];
      const common = [
        'libraryName',
        'componentName',
        'variableHeight',
        'visibility',
        'deviceVisibility',
        'expected',
      ];
      const props = Object.keys(attributes).filter(
        (name) => !['x', 'y', 'width', 'height', ...common].includes(name),
      );
      expect(known.map(({ name }) => name)).toEqual(expect.arrayContaining(props));
    }
  });
});
