/**
 * Run by jest, as on Android: every screen is drawn with the records of a real demo shop, and laid
 * out as phones do it.
 */
import { act, render, screen, waitFor } from '@testing-library/react-native';
import { getLinkingURL } from 'expo-linking';
import { runInThisContext } from 'node:vm';
import { Dimensions, Image, StyleSheet } from 'react-native';
import { app } from '../app/index';
import { flags } from '../app/definition/flags';
import { datasourceId } from '../app/definition/tables/tableIds';
import { screens, type ScreenKey } from '../app/screens/ids';
import { libraries } from '../component-libraries';
import { http as payments } from '../component-libraries/payments/protocol';
import { http } from '../lib/data/protocol/request';
import { readTokens } from '../lib/data/protocol/storedTokens';
import { Root } from '../lib/shell/Root';
import type { AppDefinition } from '../lib/types';
import { getDemoRoutes } from './testing/demoRoutes';
import { openShop, type Shop } from './testing/demoShop';
import { findLayoutFaults } from './testing/layout/findLayoutFaults';
import type { Drawn } from './testing/layout/hosts';
import { loadLayout, type Box } from './testing/layout/layOut';
import { app as gallery } from './gallery';

// Jest lifts these mocks above the imports, so the screens load with them in place. The link that
// starts the app comes from `getLinkingURL`, which `open` sets anew for each screen.
jest.mock('expo-linking', () => ({
  addEventListener: () => ({ remove() {} }),
  clearInitialURL: () => undefined,
  getLinkingURL: jest.fn(),
}));
jest.mock('react-native-render-html', () => jest.requireActual('react-native-render-html/src'));
// The insets are overwritten with those of the system bars, so that screens are laid out with the
// room that the bars take.
jest.mock('react-native-safe-area-context', () => {
  const { default: mock } = jest.requireActual('react-native-safe-area-context/jest/mock');
  const { systemBars } = jest.requireActual('./testing/layout/systemBars');
  Object.assign(mock.initialWindowMetrics.insets, systemBars);
  return mock;
});
jest.mock('../lib/data/services/pushMessaging');
jest.mock('../lib/data/protocol/storedTokens', () => ({
  ...jest.requireActual('../lib/data/protocol/storedTokens'),
  readTokens: jest.fn(),
}));

const sizes = [
  [390, 844],
  [360, 640],
] as const;

/** What an emulator calls the computer that it runs on. */
const COMPUTER = 'http://10.0.2.2:8080';

let shop: Shop;
let getParams: Awaited<ReturnType<typeof getDemoRoutes>>;
let layOut: Awaited<ReturnType<typeof loadLayout>>;
let openRequests = 0;
let refusals: string[] = [];

beforeAll(async () => {
  // The preset's `fetch` reaches nobody.
  globalThis.fetch = runInThisContext('fetch');
  // Nor does its `getSize`.
  jest.spyOn(Image, 'getSize').mockImplementation((_, show) => void show?.(320, 240));
  layOut = await loadLayout();
  shop = await openShop();
  const records = await shop.recordsOf(shop.account);
  getParams = await getDemoRoutes(records);
  // The stored token signs the app in as the shop's account, without passing the log-in screen.
  jest.mocked(readTokens).mockResolvedValue({ [datasourceId]: records.token ?? '' });
  // Both clients go through here, so one count covers the app's data requests and the payments.
  // The emulator's address for the computer is swapped for the shop's real one. A refused answer
  // is noted for `checkScreen` and still handed on to the app.
  payments.defaults.adapter = http.defaults.adapter = async (config) => {
    openRequests += 1;
    const { method, headers, data: body } = config;
    const address = http.getUri(config).replace(COMPUTER, shop.address);
    const answer = await fetch(address, { method, headers, body });
    const [{ status, statusText }, data] = [answer, await answer.text()];
    if (!answer.ok) refusals.push(`${status} ${config.url}`);
    openRequests -= 1;
    return { data, status, statusText, headers: Object.fromEntries(answer.headers), config };
  };
}, 180_000);

afterAll(() => shop.close());

async function open(key: ScreenKey, definition: AppDefinition = app) {
  const link = new URLSearchParams({
    screen: screens[key].id,
    params: JSON.stringify(getParams(key)),
    // It is drawn below the other: Home would take longer than most screens.
    prevScreen: screens.welcomeLogIn.id,
  });
  jest.mocked(getLinkingURL).mockReturnValue(`korve://open?${link}`);
  refusals = [];
  render(
    <Root
      {...{ flags, libraries }}
      app={definition}
      appVersion="1"
      baseURL={`${shop.address}/api`}
      baseAPIURL={`${shop.address}/api`}
      fileUploadsBaseURL={`${shop.address}/uploads`}
      imageUploadsBaseURL={`${shop.address}/images`}
      notificationsURL={`${shop.address}/notifications`}
      analyticsURL={`${shop.address}/analytics`}
      getAssetURL={(name) => `${shop.address}/images/${name}`}
    />,
  );
  // What one answer brings may make the screen ask for more.
  let quiet = 0;
  // Counts the checks in a row that find no open request; an open one sets the count back to 0.
  // The fifth quiet check passes, so with 10 ms between them the screen gets some 50 ms to ask for
  // more.
  const isQuiet = () => expect((quiet = openRequests ? 0 : quiet + 1)).toBeGreaterThan(4);
  await waitFor(isQuiet, { interval: 10, timeout: 30_000 });
}

/**
 * The table of style names that React Native itself knows; a name outside it counts as a fault.
 */
const phoneStyles = jest.requireActual(
  'react-native/Libraries/Components/View/ReactNativeStyleAttributes',
).default;
/**
 * Values such as `12px`, `1.5rem`, `100vh` or `calc(100% - 8px)` match; the number 12 and `50%` do
 * not.
 */
const BROWSER_VALUES = /^(fixed|sticky|block|inline.*|grid|calc\(.*|[\d.]+(px|r?em|d?v[wh]))$/;

/** What only a browser takes: its own styles, and text that stands outside a `Text`. */
function findFaults(node: Drawn | string, isInText = false): string[] {
  if (typeof node === 'string') return isInText ? [] : [`loose text: ${node}`];
  const styles = Object.entries(StyleSheet.flatten(node.props.style) ?? {})
    .filter(([, value]) => value !== undefined)
    .filter(([name, value]) => !(name in phoneStyles) || BROWSER_VALUES.test(String(value)))
    .map((style) => style.join(': '));
  // Text is allowed at any depth below a `Text`, so the flag is passed down and not cleared again.
  const isText = isInText || node.type === 'Text';
  return [...styles, ...(node.children ?? []).flatMap((child) => findFaults(child, isText))];
}

const getDrawn = () => screen.toJSON() as unknown as Drawn;

/** Tells what is drawn how large it is: some of it then fits its parts to that. */
function measure({ node, children, ...layout }: Box): void {
  // A parent is told its size before its children are, and `persist` is there for handlers that
  // call it on the event.
  node.props.onLayout?.({ nativeEvent: { layout }, persist() {} });
  children.forEach(measure);
}

async function lookAtLayout(width: number, height: number): Promise<string[]> {
  const size = { width, height };
  await act(async () => {
    const window = { ...size, scale: 3, fontScale: 1 };
    Dimensions.set({ window, screen: window });
  });
  // The layout is done twice: the first result feeds the `onLayout` handlers, which may change
  // what is drawn, and only the second is searched for faults.
  await act(async () => measure(layOut(getDrawn(), size)));
  const faults = findLayoutFaults(layOut(getDrawn(), size), size);
  return faults.map((fault) => `${width} wide: ${fault}`);
}

async function checkScreen() {
  // Rows of a list can repeat the same fault, so equal ones are reported once. The faults of all
  // sizes are gathered before the check, so that one failure shows them together.
  const faults = [...refusals, ...new Set(findFaults(getDrawn()))];
  for (const [width, height] of sizes) faults.push(...(await lookAtLayout(width, height)));
  expect(faults).toEqual([]);
}

const keys = Object.keys(screens) as ScreenKey[];

test.each(keys)('%s', async (key) => {
  await open(key);
  await checkScreen();
  expect(screen.queryByText(/Screen Missing|no longer available|undefined|\bNaN\b/)).toBeNull();
  // A screen that draws neither a text nor a button fails here, since an empty one has nothing for
  // the checks above to find.
  expect(screen.queryAllByText(/\S/).length + screen.queryAllByRole('button').length).not.toBe(0);
  // Lists go on drawing rows as long as they stand.
  screen.unmount();
});

/**
 * Only screens that the gallery has as well are opened in it.
 */
const pages = keys.filter((key) => screens[key].id in gallery.components);

test.each(pages)('%s in the gallery', async (key) => {
  // One of its samples fails, to show how that looks.
  if (key === 'productDescription') console.error = jest.fn();
  await open(key, gallery);
  await checkScreen();
  screen.unmount();
});

test.each([
  ['myAccount', /Mia Laurent/],
  ['cartTab', /Size: /],
  ['forum', /Introduce yourself|Style advice/],
] as const)('%s has its records', async (key, text) => {
  await open(key);
  // `getAllByText` already throws when nothing matches, so a screen whose records did not load
  // fails on this line.
  expect(screen.getAllByText(text)).not.toEqual([]);
  screen.unmount();
});
