/*
 * Draws LibraryComponent in a runtime made for the test and looks at it from three sides: the
 * props that the component gets, the form values in the store, and what is on the screen. The draw
 * helper sets up the store, the app and the component for each test. The cases cover form values
 * with and without rows, failing and missing components, uploads, and a value that is saved at
 * once.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentType } from 'react';
import { Text } from 'react-native';
import { RuntimeContext } from '../../context';
import { changeValue, getValue } from '../../data/slices/formInputs';
import { bind, createSituation, field, me } from '../../data/testing/evaluation';
import { makeRuntime } from '../../data/testing/makeRuntime';
import type { AppDefinition, LibraryObject } from '../../types';
import { LibraryComponent } from './LibraryComponent';

/**
 * The attribute 'stars' has the name of the prop in the manifest below, and with the object's id
 * it makes the key 'rating.stars' in the store.
 */
const rating: LibraryObject = {
  id: 'rating',
  type: 'libraryComponent',
  attributes: {
    libraryName: 'stars',
    componentName: 'Rating',
    x: 0,
    y: 0,
    width: 100,
    height: 20,
    stars: bind('stars', field(me, 'stars', 'number')),
  },
};

const app = {
  id: 'app',
  datasources: {},
  libraryComponentManifests: {
    stars: {
      Rating: {
        displayName: 'Stars',
        props: [{ name: 'stars', type: 'number', role: 'formValue' }],
      },
    },
  },
} as unknown as AppDefinition;

/**
 * Null as the Component stands for one that no library has. The rows become the list that the
 * object is drawn in, outermost first.
 */
function draw(
  Component: ComponentType<never> | null,
  definition = app,
  object = rating,
  rows: number[] = [],
) {
  const situation = createSituation({ userId: 7 });
  // The runtime reads this variable at each call, so a test can close the screen after drawing.
  let isOpen = true;
  const { runtime } = makeRuntime(situation.store, {
    getApp: () => definition,
    getBindingsList: () => rows,
    isOpen: () => isOpen,
    getLibraryComponent: () => Component as ComponentType<Record<string, unknown>> | null,
  });
  const drawn = render(
    <RuntimeContext.Provider value={runtime}>
      <LibraryComponent
        object={object}
        bindingData={null}
        renderObject={String}
        renderChildren={String}
      />
    </RuntimeContext.Provider>,
  );
  const leave = () => {
    // The screen must be closed before the unmount: the inputs ask isOpen as they go, and would
    // keep their values if it were still true.
    isOpen = false;
    drawn.unmount();
  };
  return { ...situation, ...drawn, leave };
}

test('a form value starts from its binding, until the user sets it, and goes with the screen', () => {
  const { store, receive, leave } = draw(() => null);
  const getStars = () => getValue(store.getState(), 'rating.stars');
  // Each call brings a new record, as if the service had sent it, so the binding gives another
  // number.
  const setStars = (stars: number) => act(() => receive('users', [{ id: 7, stars }]));
  setStars(3);
  expect(getStars()).toBe(3);
  setStars(4);
  expect(getStars()).toBe(4);
  // From here on the value is the user's: the 2 that the record brings next must not replace the
  // 5.
  act(() => void store.dispatch(changeValue('rating.stars', 5)));
  setStars(2);
  expect(getStars()).toBe(5);
  leave();
  expect(getStars()).toBeUndefined();
});

test('a component that fails gives way to a box, and a tap on it draws the component again', () => {
  console.error = jest.fn();
  // Read at each drawing. It has to be false before the tap, or the component would throw again
  // and the box would stay.
  let broken = true;
  draw(() => {
    if (broken) throw new Error('no stars');
    return <Text>Three stars</Text>;
  });
  expect(console.error).toHaveBeenCalledWith('LibraryComponent Error:', new Error('no stars'));
  broken = false;
  // The box shows the displayName of the manifest, not the componentName 'Rating'.
  fireEvent.press(screen.getByText('Error rendering: Stars'));
  expect(screen.getByText('Three stars')).toBeVisible();
});

test('a component without a manifest is named, and one that no library has takes no room', () => {
  console.error = jest.fn();
  const bare = { ...app, libraryComponentManifests: {} };
  // The library has the component but the app has no manifest for it, so a box names it. In the
  // second drawing the component is missing as well, and nothing is drawn.
  draw(() => null, bare);
  expect(console.error).toHaveBeenCalledWith(
    'Manifest not found for component Rating from library stars',
  );
  expect(screen.getByText('Missing component: stars.Rating')).toBeVisible();
  draw(null, bare);
  expect(screen.toJSON()).toBeNull();
});

test.each([
  [{ url: 'a1.png' }, /\/images\/a1.png/],
  [{ _pending: true, preview: 'file:a1.png' }, /^file:a1.png/],
])('an object may carry its own manifest; the upload %j has its address', (upload, address) => {
  const props = [{ name: 'photo', type: 'image', role: 'formValue' } as const];
  // Draws nothing but records its props, so the last call shows what the component was given most
  // recently.
  const Drawn = jest.fn<null, [object]>(() => null);
  // With no manifests in the app, the props can come only from the one that the object carries.
  const bare = { ...app, libraryComponentManifests: {} };
  const { store } = draw(Drawn, bare, { ...rating, libraryComponentManifest: { props } });
  // A stored upload gets an address under /images/, while a pending one is shown from its preview
  // on the device.
  act(() => void store.dispatch(changeValue('rating.photo', upload)));
  // Besides its own props the component gets the app's id, the token, which is null here, and its
  // size from the object's width and height.
  expect(Drawn.mock.lastCall?.[0]).toMatchObject({
    photo: { value: { uri: expect.stringMatching(address) } },
    ...{ appId: 'app', authToken: null, _width: 100, _height: 20 },
  });
});

type Editable = { stars: { value: unknown; onChange(value: unknown): Promise<unknown> } };

test('in a list, a form value belongs to its row', async () => {
  const Drawn = jest.fn<null, [Editable]>(() => null);
  // The rows 3 and 8 go in front of the object's id, which gives the key '3.8.rating.stars'.
  const { store, leave } = draw(Drawn, app, { ...rating }, [3, 8]);
  await act(async () => Drawn.mock.lastCall?.[0].stars.onChange(4));
  expect(store.getState().formInputs.values).toEqual({ '3.8.rating.stars': 4 });
  expect(Drawn.mock.lastCall?.[0].stars.value).toBe(4);
  // Leaving must clear the key with the rows in it, not just 'rating.stars'.
  leave();
  expect(store.getState().formInputs.values).toEqual({});
});

test('a value that is saved at once may be a literal: it shows, and a change is only logged', async () => {
  console.warn = jest.fn();
  const props = [{ name: 'stars', type: 'boolean', role: 'autosaveInput' } as const];
  const Drawn = jest.fn<null, [Editable]>(() => null);
  // A literal in place of a binding names no record that a change could be written to.
  const attributes = { ...rating.attributes, stars: true };
  draw(
    Drawn,
    { ...app, libraryComponentManifests: {} },
    { ...rating, attributes, libraryComponentManifest: { props } },
  );
  expect(Drawn.mock.lastCall?.[0].stars.value).toBe(true);
  // The promise resolves all the same: the component is not told of a failure, and the warning is
  // the only trace.
  await Drawn.mock.lastCall?.[0].stars.onChange(false);
  expect(console.warn).toHaveBeenCalledWith('ERROR: Could not update autosave value');
});
