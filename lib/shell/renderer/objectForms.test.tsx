/*
 * Draws one object at a time through ObjectRenderer and checks what reaches the screen: whether a
 * rule leaves it seen, blank or gone, where its link leads, how far a touch beside it counts, and
 * which device's form is drawn. The draw helper fills a store with one user, wraps the object in
 * the runtime and screen contexts, and hands back receive for later records and routes for the
 * navigations made. The last table skips drawing and calls resolveObject directly.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { RuntimeContext, ScreenContext, type ScreenState } from '../../context';
import { bind, createSituation, field, me } from '../../data/testing/evaluation';
import { makeRuntime } from '../../data/testing/makeRuntime';
import type { AppDefinition, Binding, ScreenObject } from '../../types';
import { ObjectRenderer } from './ObjectRenderer';
import { resolveObject } from './resolveObject';

const box = { x: 0, y: 0, width: 100, height: 20 };
/**
 * The third argument is laid over the box, so a case can change the size alone. The second is
 * spread last and replaces whole fields, such as type.
 */
const label = (text: string, more: object = {}, attributes: object = {}) =>
  ({
    id: text,
    type: 'label',
    attributes: { ...box, text, ...attributes },
    ...more,
  }) as ScreenObject;

/** Draws an object for a user who is no moderator. */
function draw(object: ScreenObject, state: Partial<ScreenState> = {}, app: object = {}) {
  const { store, receive } = createSituation({ userId: 1 });
  receive('users', [{ id: 1, moderator: false }]);
  const { runtime, routes } = makeRuntime(store, {
    getApp: () => app as AppDefinition,
    getBindings: () => ({ 'shop.orders': 5 }),
  });
  // The state of a case comes last, so it overrides the awake, responsive mobile screen that the
  // other cases share.
  const around = { isAwake: () => true, isResponsive: true, deviceType: 'mobile', ...state };
  render(
    <RuntimeContext.Provider value={runtime}>
      <ScreenContext.Provider value={around as ScreenState}>
        <ObjectRenderer object={object} />
      </ScreenContext.Provider>
    </RuntimeContext.Provider>,
  );
  return { receive, routes };
}

/**
 * Without the text, toJSON tells the two other looks apart: it is null when nothing was drawn, and
 * otherwise an empty place still takes up room.
 */
const getLook = () => (screen.queryByText('Sale') ? 'seen' : screen.toJSON() ? 'room' : 'gone');

/**
 * The rule asks for moderator to be true, while draw stores false, so it fails until another
 * record is received.
 */
const rule = (more: Partial<Binding> = {}) =>
  bind('rule', field(me, 'moderator', 'boolean'), {
    bindingType: 'visibility',
    comparator: 'true',
    ...more,
  });
const affecting = (affectLayout: boolean) => rule({ options: { affectLayout } });
const wideOnly = { deviceVisibility: { tablet: true } };

// The columns are the name, the object's own fields, its attributes, the expected look, the screen
// state and the app. A failing rule under attributes.visibility takes the room away, and as
// dataBinding it keeps the room; affectLayout turns either default round.
test.each<[string, object, object, string, Partial<ScreenState>?, object?]>([
  ['a rule', {}, { visibility: rule() }, 'gone'],
  ['a rule that leaves the layout alone', {}, { visibility: affecting(false) }, 'room'],
  ['a rule without a source', {}, { visibility: rule({ source: null }) }, 'seen'],
  ['a rule as its own binding', { dataBinding: rule() }, {}, 'room'],
  ['such a rule that affects the layout', { dataBinding: affecting(true) }, {}, 'gone'],
  ['the attribute hidden', {}, { hidden: true }, 'room'],
  ['its own hidden on a responsive screen', { hidden: true }, {}, 'seen'],
  ['its own hidden on a fixed layout', { hidden: true }, {}, 'gone', { isResponsive: false }],
  ['other devices only', {}, wideOnly, 'room'],
  [
    'other devices only, in an app laid out by device',
    {},
    wideOnly,
    'gone',
    {},
    { zoltraLayout: true },
  ],
])('an object with %s', (...[, own, attributes, look, state, app]) => {
  draw(label('Sale', own, attributes), state, app);
  expect(getLook()).toBe(look);
});

// The record changes after the first drawing, so this passes if the object itself listens to the
// store. No second render is asked for.
test('a rule that is the own binding follows the record', () => {
  const { receive } = draw(label('Sale', { dataBinding: rule() }));
  act(() => receive('users', [{ id: 1, moderator: true }]));
  expect(getLook()).toBe('seen');
});

test('a link opens its screen with the records of the rows around', () => {
  const { routes } = draw(label('Sale', { link: { target: 'sale' } }));
  fireEvent.press(screen.getByRole('button'));
  expect(routes).toEqual([{ target: 'sale', params: { 'shop.orders': 5 } }]);
});

// The reach fills a side up to 44: 24 + 10 + 10 for the icon, 40 + 2 + 2 for the height of the
// text. Sides of 170, 358 and 52 are past that already and get 0.
test.each([
  ['icon', [24, 24], [10, 10]],
  ['low text', [170, 40], [0, 2]],
  ['row of a menu', [358, 52], [0, 0]],
])('a touch beside an %s counts as far as it takes nothing from a neighbour', (_, size, reach) => {
  const [width, height] = size;
  const [x, y] = reach;
  draw(label('Sale', { link: { target: 'sale' } }, { width, height }));
  const { hitSlop } = screen.getByRole('button').props;
  expect(hitSlop).toEqual({ top: y, right: x, bottom: y, left: x });
});

test.each([
  ['tablet', false, 'Wide'],
  ['tablet', true, 'Narrow'],
  ['mobile', false, 'Narrow'],
] as const)(
  'on a %s, with a shared form %s, a variant gives "%s"',
  (deviceType, isShared, text) => {
    // The variant changes the type and brings children. Unshared, the label becomes a group around
    // "Wide"; shared, getResponsiveObject takes nothing but the layout from it, and "Narrow"
    // stays.
    const tablet = { type: 'group', children: [label('Wide')] };
    draw(label('Narrow', { tablet, shared: { tablet: isShared } }), { deviceType });
    expect(screen.getAllByText(/./).map(({ children }) => children[0])).toEqual([text]);
  },
);

test.each([
  [true, undefined, false],
  [undefined, undefined, true],
  [undefined, false, false],
])(
  'a component with resizeY %s and variableHeight %s grows: %s',
  (resizeY, variableHeight, grows) => {
    const app = { libraryComponentManifests: {} } as AppDefinition;
    const own = { type: 'libraryComponent', libraryComponentManifest: { props: [], resizeY } };
    // The key is left out rather than set to undefined, because a spread undefined would overwrite
    // the default worked out from resizeY.
    const object = label('', own, variableHeight === undefined ? {} : { variableHeight });
    expect(resolveObject(object, 'mobile', app).attributes.variableHeight).toBe(grows);
  },
);
