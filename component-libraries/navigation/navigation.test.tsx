/*
 * Tests the top bar and the side navigation by their labels, roles, texts and styles. The builders
 * give a working set of props, over which a test lays its own. Drawing happens inside a
 * PortalProvider, which the menus' Overlay needs, and opening adds a tap on the menu icon and the
 * time of the slide. Timers are faked, so a slide moves on only when a test advances the clock.
 */
import { PortalProvider } from '@gorhom/portal';
import { act, fireEvent, render, screen, within } from '@testing-library/react-native';
import { BackHandler, Image } from 'react-native';
import { NavigationBar, SideNav } from './components';
import { calculateAspectRatio } from './Logo';

/**
 * Shared by the items and buttons that act, so its count tells how many taps ran, not which. It is
 * cleared before each test.
 */
const action = jest.fn().mockResolvedValue(undefined);
const on = { enabled: true };
const phone = {
  _deviceType: 'mobile' as const,
  _screenWidth: 400,
  _screenHeight: 800,
  _layoutGuides: { top: 24, bottom: 16 },
};

/**
 * A test's props replace whole groups, not single fields in them. The second item is not enabled,
 * so its text must not appear.
 */
const bar = (props: object = {}) => (
  <NavigationBar
    {...{
      ...phone,
      menuItems: { defaultActiveMenuItem: 'firstMenuItem' },
      firstMenuItem: { ...on, text: 'Home' },
      secondMenuItem: { text: 'Hidden' },
      thirdMenuItem: { ...on, text: 'Shop', actions: action },
      profileImage: { ...on, mobileText: 'Mia', actions: action },
      additionalNavigation: { ...on, buttonText: 'Post', buttonActions: action, icon: 'search' },
      ...props,
    }}
  />
);

/**
 * With no onMobile given, a phone gets the size "top", so this is the bar with a drawer unless a
 * test chooses another size.
 */
const side = (props: object = {}) => (
  <SideNav
    {...{
      ...phone,
      backIcon: 'close',
      title: { ...on, text: 'KORVE' },
      menuStyle: { activeMenuItem: 'menuItem3' },
      menuItem1: { ...on, text: 'Home' },
      menuItem2: { text: 'Hidden' },
      menuItem3: { ...on, text: 'Shop', actions: action },
      bottomButton: { ...on, buttonText: 'Post', actions: action },
      profileSection: { ...on, text: 'Mia', actions: action },
      ...props,
    }}
  />
);

/**
 * The async variant lets promises settle between the timers, which an action that waits for a
 * timer needs.
 */
const pass = (time: number) => act(() => jest.advanceTimersByTimeAsync(time));
const tap = (name: string) => act(async () => fireEvent.press(screen.getByLabelText(name)));
/**
 * The dialog stays mounted while it slides out, so this is still true just after a tap that closes
 * it.
 */
const isOpen = () => Boolean(screen.queryByLabelText('Menu'));

async function draw(element: React.JSX.Element) {
  render(element, { wrapper: PortalProvider });
  await pass(0);
}

async function open(element: React.JSX.Element) {
  await draw(element);
  await tap('Open menu');
  await pass(300);
}

beforeEach(() => {
  jest.useFakeTimers();
  action.mockClear();
});

describe.each([
  ['panel', bar],
  ['drawer', side],
])('the %s', (_, navigation) => {
  // The number is how often the action may run: "Home" has none, and "Close menu" only closes.
  test.each([
    ['Shop', 1],
    ['Post', 1],
    ['Mia', 1],
    ['Home', 0],
    ['Close menu', 0],
  ])('closes at a tap on "%s", and takes no other while it does', async (name, runs) => {
    await open(navigation());
    expect(screen.queryByText('Hidden')).toBeNull();
    // An icon button has no text to find, so its label is tried next.
    await act(async () => fireEvent.press(screen.queryByText(name) ?? screen.getByLabelText(name)));
    // Falls into the slide and must be ignored: after a first tap on "Shop" the count stays 1, not
    // 2.
    await tap('Shop');
    expect(isOpen()).toBe(true);
    await pass(300);
    expect(isOpen()).toBe(false);
    expect(action).toHaveBeenCalledTimes(runs);
  });

  test('stays, and takes taps, when it is opened again on its way out', async () => {
    await open(navigation());
    await tap('Close menu');
    // The icon lies outside the modal dialog, so a query finds it only when hidden elements are
    // included.
    await act(async () =>
      fireEvent.press(screen.getByLabelText('Open menu', { includeHiddenElements: true })),
    );
    // Far longer than a slide, so a close that had not been called off would have removed the menu
    // by now.
    await pass(1000);
    await tap('Shop');
    expect(action).toHaveBeenCalledTimes(1);
  });

  test('leaves when its screen is covered, and does not come back with it', async () => {
    await open(navigation());
    screen.rerender(navigation({ topScreen: false }));
    await pass(300);
    screen.rerender(navigation({ topScreen: true }));
    expect(isOpen()).toBe(false);
  });

  test('takes the back button for as long as it is open', async () => {
    const remove = jest.fn();
    const listen = jest.spyOn(BackHandler, 'addEventListener').mockReturnValue({ remove });
    await open(navigation());
    // The second argument of the last subscription is the handler. Returning true tells the
    // platform that the press has been used.
    act(() => void expect(listen.mock.lastCall?.[1]()).toBe(true));
    await pass(300);
    expect(isOpen()).toBe(false);
    expect(remove).toHaveBeenCalled();
  });
});

describe('the top bar', () => {
  test.each([
    [undefined, 100, false],
    ['tablet', 108, false],
    ['desktop', 94, true],
  ])('on %s is %i high; items in it: %s', async (_deviceType, height, hasItems) => {
    // An undefined _deviceType overwrites the "mobile" of the phone props, so the first case tests
    // a bar that knows no device type.
    await draw(bar({ _deviceType, border: true, borderWidth: 2 }));
    expect(screen.getByTestId('navigation-bar')).toHaveStyle({ height });
    expect(Boolean(screen.queryByText('Shop'))).toBe(hasItems);
    expect(Boolean(screen.queryByLabelText('Open menu'))).toBe(!hasItems);
  });

  test('keeps the chosen item when its window grows, which takes the panel away', async () => {
    await open(bar());
    expect(screen.getByRole('tab', { selected: true })).toHaveAccessibleName('Home');
    await tap('Shop');
    // The new props still name the first item as the default, so "Shop" can only stay selected if
    // the bar keeps the choice itself.
    screen.rerender(bar({ _deviceType: 'desktop' }));
    await pass(0);
    expect(isOpen()).toBe(false);
    expect(screen.getByRole('tab', { selected: true })).toHaveAccessibleName('Shop');
  });

  // An expected undefined means that no heading is drawn, because the logo takes its place.
  test.each([
    [{}, 'Short'],
    [{ universalLayout: true, mobileUseLogo: true }, 'Long'],
    [{ universalLayout: true, universalUseLogo: true }, undefined],
    [{ mobileUseLogo: true }, undefined],
    [{ mobileUseLogo: true, logo: undefined }, 'Short'],
  ])('with the title %j reads %s', async (options, text) => {
    jest.spyOn(Image, 'getSize').mockImplementation(() => undefined);
    await draw(bar({ title: { text: 'Long', mobileText: 'Short', logo: 'a.png', ...options } }));
    expect(screen.queryByRole('heading')?.props.children).toBe(text);
  });
});

describe('the side navigation', () => {
  // The height is 800 - 24 - marginTop: a margin of -24 gives 800, an offset of 60 gives 716. The
  // rail's top padding is 24 + 20 = 44. An unknown device counts as a desktop, and an offset that
  // is not enabled is ignored.
  test.each([
    [{ _deviceType: 'tablet' }, { width: 90, height: 800, marginTop: -24, paddingTop: 44 }],
    [
      { _deviceType: 'watch', offset: 60 },
      { width: 290, height: 800, marginTop: -24 },
    ],
    [
      { onMobile: 'medium', enableOffset: true, offset: 60 },
      { height: 716, marginTop: 60 },
    ],
    [{ onMobile: 'medium', profileSection: {} }, { paddingBottom: 16 }],
  ])('with %j ends at the foot of the screen', async (props, style) => {
    await draw(side(props));
    expect(screen.getByTestId('side-menu')).toHaveStyle(style);
  });

  test('as a rail shows no text, but names its items', async () => {
    await draw(side({ onMobile: 'small' }));
    expect(screen.queryByText(/./)).toBeNull();
    expect(screen.getByRole('tab', { selected: true })).toHaveAccessibleName('Shop');
    await tap('Shop');
    await tap('Mia');
    expect(action).toHaveBeenCalledTimes(2);
  });

  // 0.85 * 400 is 340, and 423 is where the fixed width of 360 begins.
  test.each([
    [400, 340],
    [423, 360],
  ])('on a screen of %i has a drawer of %i', async (_screenWidth, width) => {
    await open(side({ _screenWidth }));
    expect(screen.getByTestId('drawer')).toHaveStyle({ width });
  });

  test('without a title or actions, is closed only by the scrim and the items', async () => {
    const [bottomButton, profileSection] = [
      { ...on, buttonText: 'Post' },
      { ...on, text: 'Mia' },
    ];
    await open(side({ title: {}, bottomButton, profileSection }));
    // The items are tabs, and a part without actions is no button. The scrim is one, but it lies
    // outside the drawer's view.
    expect(within(screen.getByTestId('drawer')).queryAllByRole('button')).toEqual([]);
    await tap('Back to the screen');
    await pass(300);
    expect(isOpen()).toBe(false);
  });

  // An imageSize of 15 is the default: 150 * 15 / 20 rounds to 113, and 48 * 15 / 20 is 36. The
  // top bar caps 25 at 20, which gives the full 150 by 48.
  test.each([
    ['medium', undefined, { width: 113, height: 36 }],
    ['small', undefined, { width: 36, height: 36 }],
    ['top', 25, { width: 150, height: 48 }],
  ])('of size %s, without a logo, keeps its room', async (onMobile, imageSize, style) => {
    await draw(side({ onMobile, title: { ...on, type: 'image', imageSize }, profileSection: {} }));
    expect(screen.getByTestId('image-placeholder')).toHaveStyle(style);
  });

  // A rail looks for the small logo first and a panel for the medium one. An empty list has no
  // address, so the other logo is taken.
  test.each([
    ['small', { smallSideMenuLogo: ['small.png'] }, 'small.png'],
    ['small', { smallSideMenuLogo: [] }, 'wide.png'],
    ['medium', { smallSideMenuLogo: 'small.png' }, 'wide.png'],
  ])('of size %s takes of %j the logo %s', async (onMobile, logos, address) => {
    const getSize = jest.spyOn(Image, 'getSize').mockImplementation(() => undefined);
    const title = { ...on, type: 'image', mediumSideMenuLogo: { uri: 'wide.png' }, ...logos };
    await draw(side({ onMobile, title }));
    expect(getSize.mock.lastCall?.[0]).toBe(address);
  });
});

// An image of 400 x 100 is held by its height: 36 / 100 * 400 = 144, within 150. A smaller image
// is enlarged, and one without a size gets a fixed box.
test.each([
  [0, 0, { width: 150, height: 48 }],
  [400, 100, { width: 144, height: 36 }],
  [10, 10, { width: 36, height: 36 }],
])('a logo of %i x %i is fitted to %j', (width, height, fitted) => {
  expect(calculateAspectRatio({ width, height, maxWidth: 150, maxHeight: 36 })).toEqual(fitted);
});
