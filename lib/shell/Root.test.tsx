/*
 * Drives the whole app through Root with a small app definition and checks what its screens draw.
 * The pages carry a Sign that prints the component id and parameters, so one text tells which
 * screen is open and what it was given. Sign also leaves its runtime getters in a shared variable,
 * through which the tests navigate and reach the store. start() sets the clock and the phone's
 * mocks before it renders, and settle() gives a deed the time to finish. Root makes its store
 * once, when it is loaded, so the tests here share it.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { addEventListener, clearInitialURL, getLinkingURL } from 'expo-linking';
import { BackHandler, Text } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useRuntime } from '../context';
import type { RuntimeGetters } from '../data/context';
import type { Route } from '../data/model/Route';
import { startPushMessaging } from '../data/services/pushMessaging';
import { logout, setTemporaryLoginStatus } from '../data/slices/auth';
import { changeValue } from '../data/slices/formInputs';
import type { Transition } from '../types';
import { Root, type RootInputs } from './Root';

// Jest lifts these calls above the imports, so Root is already loaded with the mocks. The bare
// functions return undefined until start() gives them answers.
jest.mock('expo-linking', () => ({
  addEventListener: jest.fn(),
  clearInitialURL: jest.fn(),
  getLinkingURL: jest.fn(),
}));
// With no factory given, startPushMessaging is a mock that records its arguments; receive() takes
// onMessage from its last call.
jest.mock('../data/services/pushMessaging');
jest.mock(
  'react-native-safe-area-context',
  () => jest.requireActual('react-native-safe-area-context/jest/mock').default,
);

/**
 * The getters of whichever Sign rendered last. A test that needs those of an earlier screen has to
 * copy them before it moves on.
 */
let runtime: RuntimeGetters;
/**
 * The assignment is also the result, so Sign can store the getters and take them apart in one
 * step.
 */
const keep = (getters: RuntimeGetters) => (runtime = getters);

/** Shows the name and the parameters of its screen. */
function Sign() {
  const { getComponent, getParams } = keep(useRuntime());
  return <Text>{`${getComponent().id} ${JSON.stringify(getParams())}`}</Text>;
}

const box = { x: 0, y: 0, width: 390, height: 40 };
/**
 * The text is a string or, as in "echo", a list of strings and bindings. What is in "more" is
 * spread last and can override the rest.
 */
const label = (id: string, text: unknown, more = {}) => ({
  id,
  type: 'label',
  attributes: { ...box, text, ...more },
});

/**
 * Gives a pair of id and component for Object.fromEntries. The settings come last, so they can add
 * an overlay or required parameters.
 */
const page = (id: string, objects: object[] = [], settings = {}) => {
  // The two names lead to the Sign that start() passes as libraries.test.Sign, and to its entry in
  // the app's manifests.
  const attributes = { ...box, libraryName: 'test', componentName: 'Sign' };
  const body = [{ id: `${id} sign`, type: 'libraryComponent', attributes }, ...objects];
  return [
    id,
    { id, ...box, layout: { body, fixed: [] }, dataBindings: {}, actions: {}, ...settings },
  ];
};

/**
 * The first screen differs with the session: "home" when signed in, "welcome" when not. The tests
 * that start without a link expect "welcome".
 */
const app = {
  datasources: {},
  launchComponentId: 'home',
  authComponentId: 'welcome',
  libraryComponentManifests: { test: { Sign: { props: [] } } },
  components: Object.fromEntries([
    ...['home', 'welcome', 'cart', 'product'].map((id) => page(id)),
    page('note', [
      {
        id: 'field',
        type: 'input',
        attributes: { ...box, placeholder: 'Note', defaultValue: 'Dear' },
      },
      label('echo', [
        'Typed: ',
        { type: 'binding', source: { type: 'input', dataType: 'text', objectId: 'field' } },
      ]),
      label('cut', 'A long story', { maxLength: 6 }),
      label('never', 'Hidden', { hidden: true }),
      label('elsewhere', 'Elsewhere', {
        deviceVisibility: { mobile: false, tablet: false, desktop: true },
      }),
    ]),
    page('sheet', [], { overlay: 'sheet' }),
    page('order', [], { requiredParams: ['shop.orders'] }),
  ]),
};

/** Does something, and lets the screens come to rest. */
async function settle(deed: () => unknown) {
  // The deed's result is dropped and not awaited; whatever it sets going gets its time in the loop
  // below.
  await act(async () => void deed());
  // Two rounds of 400 ms, each in its own act, so that timers started by effects of the first
  // round can run in the second.
  for (let move = 0; move < 2; move += 1) await act(() => jest.advanceTimersByTimeAsync(400));
}

/** The phone's own bar covers the foot of the window. */
const keepFree = (bottom: number) =>
  jest.mocked(useSafeAreaInsets).mockReturnValue({ top: 0, bottom, left: 0, right: 0 });

/** Starts the app on a phone, and gives what the phone can do to it. */
async function start(link: string | null = null) {
  // This has to come before rendering, or the app's timers would run on the real clock, which
  // settle() does not move.
  jest.useFakeTimers();
  keepFree(0);
  // Like a phone, it keeps the link until it is told to forget it.
  const keepLink = jest.mocked(getLinkingURL).mockReturnValue(link);
  // Clearing changes the same mock that getLinkingURL reads, so a window opened later finds null,
  // unless openLink() has set another link.
  jest.mocked(clearInitialURL).mockImplementation(() => void keepLink.mockReturnValue(null));
  const links = jest.mocked(addEventListener).mockReturnValue({ remove: jest.fn() } as never);
  // The spy records the handlers and still calls through. pressBack() calls the handler that was
  // registered last.
  const backButton = jest.spyOn(BackHandler, 'addEventListener');
  // Just three inputs are given, so the getters of the others, such as getBaseURL, return
  // undefined here.
  const inputs = { app, libraries: { test: { Sign } }, flags: {} } as unknown as RootInputs;
  const draw = async () => {
    render(<Root {...inputs} />);
    // An empty deed still passes the time in which the saved state is restored and the session is
    // settled; until then Loading is drawn.
    await settle(() => undefined);
  };
  await draw();
  return {
    /** Some settings of the phone, such as a larger font, take the app's window away and open another. */
    async reopenWindow() {
      screen.unmount();
      await draw();
    },
    resizeWindow: (bottom: number) =>
      settle(() => {
        // The insets have to change before the rerender, which is what reads them.
        keepFree(bottom);
        screen.rerender(<Root {...inputs} />);
      }),
    go: (route: Route) => settle(() => runtime.navigate(route)),
    openLink: (url: string) =>
      settle(() => {
        // The link is both kept and announced, so a window that is reopened finds it again unless
        // the app has cleared it.
        keepLink.mockReturnValue(url);
        links.mock.lastCall?.[1]({ url });
      }),
    receive: (route: Route, message?: { title: string }) =>
      settle(() => jest.mocked(startPushMessaging).mock.lastCall?.[0].onMessage(route, message)),
    /** Tells whether the app took the press. */
    async pressBack() {
      // Filled inside the deed, because settle() hands nothing back. It stays undefined when no
      // handler was registered.
      let taken;
      await settle(() => (taken = backButton.mock.lastCall?.[1]()));
      return taken;
    },
  };
}

// A covered screen is hidden from queries, as it is from screen readers.
const see = (text: string) => expect(screen.getByText(text)).toBeTruthy();

test('screens inherit parameters, and the back button leads through them and then out', async () => {
  const phone = await start();
  await phone.go({ target: 'product', params: { a: 1, b: 1 } });
  // "cart" is given only b, takes a: 1 from "product" beneath it and has its own b: 2 win. The
  // parameters of "product" stay as they were.
  await phone.go({ target: 'cart', params: { b: 2 }, transition: 'TRANSITION_MODAL' });
  see('cart {"a":1,"b":2}');
  expect(await phone.pressBack()).toBe(true);
  see('product {"a":1,"b":1}');
  expect(await phone.pressBack()).toBe(true);
  see('welcome {}');
  // With false the handler declines the press, and React Native leaves it to the system, which
  // takes the user out of the app.
  expect(await phone.pressBack()).toBe(false);
});

test('a link replaces the stack, at the start and later', async () => {
  // The parameters are percent-encoded JSON, {"id":5}, but the screen gets the text "5" and not
  // the number.
  const phone = await start('korve://open?screen=product&params=%7B%22id%22%3A5%7D');
  see('product {"id":"5"}');
  // prevScreen puts "home" beneath "cart", and "#top" does not become part of a name. The next
  // link names no screen and changes nothing.
  await phone.openLink('korve://open?screen=cart&prevScreen=home#top');
  await phone.openLink('korve://open?nothing=here');
  see('cart {}');
  await phone.pressBack();
  see('home {}');
  // "home" is the bottom of the stack: the "product" of the first link is gone.
  expect(await phone.pressBack()).toBe(false);
});

// The second row opens another link while the app runs. After either kind the app has to clear the
// link, or the reopened window would show "product" or "cart" again.
test.each([null, 'korve://open?screen=cart'])('a link opens once (then %s)', async (next) => {
  const phone = await start('korve://open?screen=product');
  if (next) await phone.openLink(next);
  await phone.reopenWindow();
  see('welcome {}');
});

test('a window of another size listens on for push messages', async () => {
  const phone = await start();
  // Forgets the registration made at the start, so that only a renewed one counts. The new inset
  // gives Runner a new context, which must not restart the messaging.
  jest.mocked(startPushMessaging).mockClear();
  await phone.resizeWindow(24);
  expect(startPushMessaging).not.toHaveBeenCalled();
});

// The last two names are found on any plain object through its prototype, so looking up a screen
// has to accept the app's own keys alone.
test.each(['nowhere', 'constructor', '__proto__'])('there is no screen "%s"', async (name) => {
  const phone = await start(`korve://open?screen=${name}`);
  see('Screen Missing');
  await phone.pressBack();
  see('welcome {}');
});

test('a route without a target starts the app over', async () => {
  const phone = await start('korve://open?screen=cart');
  await phone.go({});
  see('welcome {}');
  expect(await phone.pressBack()).toBe(false);
});

test('a push message opens its screen when it is tapped, unless that is open', async () => {
  const phone = await start();
  // A message with a title only shows a banner; the screen changes when that is tapped.
  await phone.receive({ target: 'cart', transition: 'NEW' as Transition }, { title: 'Sale' });
  see('welcome {}');
  await settle(() => fireEvent.press(screen.getByText('Sale')));
  // Without a title the route would open at once. As "cart" is open already, it keeps its empty
  // parameters and is not stacked twice: one press leads back to "welcome".
  await phone.receive({ target: 'cart', params: { a: 1 } });
  see('cart {}');
  await phone.pressBack();
  see('welcome {}');
});

test('a temporary password is to be replaced after the next move, once', async () => {
  const phone = await start();
  await settle(() => runtime.getStore().dispatch(setTemporaryLoginStatus(true)));
  // The first move brings up the password screen. The later one to "cart" does not, although no
  // new password was set in between.
  await phone.go({ target: 'home' });
  see('Create New Password');
  await phone.pressBack();
  await phone.go({ target: 'cart' });
  see('cart {}');
});

test('a screen that the user has left leads them nowhere, and takes no screen away', async () => {
  const phone = await start();
  await phone.go({ target: 'product' });
  // Copied now, because the next Sign to render replaces the shared variable.
  const left = runtime;
  await phone.pressBack();
  await settle(() => left.navigate({ target: 'cart' }));
  see('welcome {}');
  const covered = runtime;
  await phone.go({ target: 'sheet' });
  // "welcome" lies under the sheet and asks to go back. The request is dropped, or it would close
  // a sheet that is not its own.
  await settle(() => covered.navigate({ target: 'navigation.back' }));
  see('sheet {}');
  // Open means being on the stack, not on top: "product" has left it, while the covered "welcome"
  // still counts.
  expect([left, covered, runtime].map(({ isOpen }) => isOpen())).toEqual([false, true, true]);
});

/**
 * Finds covered screens too, which see() does not. False therefore means that the text is not
 * rendered at all.
 */
const isDrawn = (text: string) =>
  screen.queryByText(text, { includeHiddenElements: true }) !== null;

test('a label is cut to its length, and hidden objects are not seen', async () => {
  await start('korve://open?screen=note');
  // Six characters of "A long story" may stay. The pattern asks for five and leaves open how the
  // cut text ends.
  expect(screen.getByText(/^A lon/).props.children).not.toContain('story');
  expect([screen.queryByText('Hidden'), isDrawn('Elsewhere')]).toEqual([null, false]);
});

test('a field that is out of sight stays on the screen, where it can get the focus', async () => {
  await start('korve://open?screen=note');
  let around = screen.getByLabelText('Note').parent;
  // On any view around the field, this setting could detach it once it is scrolled out of sight,
  // and a detached field cannot take the focus.
  for (; around; around = around.parent) expect(around.props.removeClippedSubviews).toBeFalsy();
});

test('a screen is found again where its scrolling has ended', async () => {
  const phone = await start('korve://open?screen=note');
  // fireEvent climbs from the field to the nearest ancestor that handles the event, here the
  // scrolling view.
  const scrollTo = (name: string, y: number) =>
    fireEvent(screen.getByLabelText('Note'), name, {
      nativeEvent: {
        contentOffset: { x: 0, y },
        contentSize: { width: 390, height: 2000 },
        layoutMeasurement: { width: 390, height: 700 },
      },
    });
  // A phone tells of the way only now and then.
  scrollTo('scroll', 700);
  // The place to keep is 950. Finding 700 would mean that the last scroll event had been taken for
  // the end.
  scrollTo('momentumScrollEnd', 950);
  await phone.go({ target: 'cart' });
  await phone.go({ target: 'product' });
  const places = Object.values(runtime.getStore().getState().pushTreeMap);
  expect(places).toContainEqual({ height: 2000, offset: 950 });
});

test('a covered screen stands still, and what was typed there waits until the log-out', async () => {
  const phone = await start('korve://open?screen=note');
  await settle(() => fireEvent.changeText(screen.getByLabelText('Note'), 'Dear Anna'));
  see('Typed: Dear Anna');
  await phone.go({ target: 'cart' });
  // The value changes while "note" is covered. The old text must still be drawn there; the new one
  // appears when two presses have uncovered the screen.
  await settle(() => runtime.getStore().dispatch(changeValue('field', 'Dear Ben')));
  expect(isDrawn('Typed: Dear Anna')).toBe(true);
  await phone.go({ target: 'product' });
  await phone.pressBack();
  await phone.pressBack();
  see('Typed: Dear Ben');
  await settle(() => runtime.getStore().dispatch(logout([])));
  expect(screen.queryByText(/Ben/)).toBeNull();
});

test('a screen shows through two sheets, and a tap beside one closes it', async () => {
  const phone = await start();
  await phone.go({ target: 'sheet', params: { a: 1 } });
  await phone.go({ target: 'sheet', params: { a: 2 } });
  // see() would fail here, since the sheets hide "welcome" from queries while it is still drawn.
  expect(isDrawn('welcome {}')).toBe(true);
  // getByTestId throws on two matches, so the lower sheet's area must be out of reach. The tap
  // closes the upper sheet alone.
  await settle(() => fireEvent.press(screen.getByTestId('beside')));
  see('sheet {"a":1}');
});

test('a screen without the record that it needs says so', async () => {
  // "order" requires the parameter "shop.orders", which this link lacks. Later a bare 5 is enough,
  // though the app declares no datasource.
  const phone = await start('korve://open?screen=order');
  see('This is no longer available');
  await phone.pressBack();
  await phone.go({ target: 'order', params: { 'shop.orders': 5 } });
  see('order {"shop.orders":5}');
});

test("a push message's screen has no parameters but its own", async () => {
  const phone = await start();
  await phone.go({ target: 'product', params: { a: 1 } });
  // Opened with go(), "cart" would also have inherited a: 1 from "product".
  await phone.receive({ target: 'cart', params: { b: 2 } });
  see('cart {"b":2}');
});

test('going back draws the random numbers of all screens anew', async () => {
  const phone = await start();
  await phone.go({ target: 'product' });
  const before = runtime.getStore().getState().random;
  await phone.pressBack();
  const { common, screens } = runtime.getStore().getState().random;
  // Going back must replace the common part and leave nothing under "screens".
  expect([common === before.common, screens]).toEqual([false, {}]);
});
