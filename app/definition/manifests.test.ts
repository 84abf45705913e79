/*
 * Compares the manifests with the real component libraries by name, then checks the references
 * inside the manifests themselves.
 */
import { libraries } from '../../component-libraries';
import { libraryComponentManifests } from './manifests';

const listNames = (components: Record<string, Record<string, unknown>>) =>
  Object.entries(components).flatMap(([library, entries]) =>
    Object.keys(entries).map((name) => `${library}.${name}`),
  );

test('screens can place every component of the libraries, and no other', () => {
  // Both lists are sorted because declaration order carries no meaning; a name found on one side
  // only fails.
  expect(listNames(libraryComponentManifests).sort()).toEqual(listNames(libraries).sort());
});

test('what the items of a list carry names a list of the same component', () => {
  const manifests = Object.values(libraryComponentManifests).flatMap((each) => Object.values(each));
  for (const { props, childComponents = [] } of manifests) {
    const lists = props.filter(({ type }) => type === 'list').map(({ name }) => name);
    // Child groups are searched as well, since perItem can tag them just like props.
    const carried = [...props, ...childComponents].filter(({ role }) => role === 'listItem');
    for (const { reference } of carried) expect(lists).toContain(reference);
  }
});
