/** Run by jest, as on Android: every screen is drawn with the records of a real demo shop. */
import { render, screen, waitFor } from '@testing-library/react-native';
import { getLinkingURL } from 'expo-linking';
import { runInThisContext } from 'node:vm';
import { StyleSheet } from 'react-native';
import { app } from '../app/index';
import { flags } from '../app/definition/flags';
import { datasourceId } from '../app/definition/tables/tableIds';
import { screens, type ScreenKey } from '../app/screens/ids';
import { libraries } from '../component-libraries';
import { http } from '../lib/data/protocol/request';
import { readTokens } from '../lib/data/protocol/storedTokens';
import { Root } from '../lib/shell/Root';
import { getDemoRoutes } from './testing/demoRoutes';
import { openShop, type Shop } from './testing/demoShop';

jest.mock('expo-linking', () => ({
  addEventListener: () => ({ remove() {} }),
  getLinkingURL: jest.fn(),
}));
jest.mock('react-native-render-html', () => jest.requireActual('react-native-render-html/src'));
jest.mock(
  'react-native-safe-area-context',
  () => jest.requireActual('react-native-safe-area-context/jest/mock').default,
);
jest.mock('../lib/data/services/pushMessaging');
jest.mock('../lib/data/protocol/storedTokens', () => ({
  ...jest.requireActual('../lib/data/protocol/storedTokens'),
  readTokens: jest.fn(),
}));

let shop: Shop;
let getParams: Awaited<ReturnType<typeof getDemoRoutes>>;
let openRequests = 0;
let refusals: string[] = [];

beforeAll(async () => {
  // The preset's `fetch` reaches nobody.
  globalThis.fetch = runInThisContext('fetch');
  shop = await openShop();
  const records = await shop.recordsOf(shop.account);
  getParams = await getDemoRoutes(records);
  jest.mocked(readTokens).mockResolvedValue({ [datasourceId]: records.token ?? '' });
  http.defaults.adapter = async (config) => {
    openRequests += 1;
    const { method, headers, data: body } = config;
    const answer = await fetch(http.getUri(config), { method, headers, body });
    const [{ status, statusText }, data] = [answer, await answer.text()];
    if (!answer.ok) refusals.push(`${status} ${config.url}`);
    openRequests -= 1;
    return { data, status, statusText, headers: Object.fromEntries(answer.headers), config };
  };
}, 180_000);

afterAll(() => shop.close());

async function open(key: ScreenKey) {
  const link = new URLSearchParams({
    screen: screens[key].id,
    params: JSON.stringify(getParams(key)),
  });
  jest.mocked(getLinkingURL).mockReturnValue(`korve://open?${link}`);
  refusals = [];
  render(
    <Root
      {...{ app, flags, libraries }}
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
  const isQuiet = () => expect((quiet = openRequests ? 0 : quiet + 1)).toBeGreaterThan(4);
  await waitFor(isQuiet, { interval: 10, timeout: 30_000 });
}

const phoneStyles = jest.requireActual(
  'react-native/Libraries/Components/View/ReactNativeStyleAttributes',
).default;
const BROWSER_VALUES = /^(fixed|sticky|block|inline.*|grid|calc\(.*|[\d.]+(px|r?em|d?v[wh]))$/;

type Drawn = ReturnType<typeof screen.toJSON> | string;

/** What only a browser takes: its own styles, and text that stands outside a `Text`. */
function findFaults(node: Drawn | Drawn[], isInText = false): string[] {
  if (!node) return [];
  if (Array.isArray(node)) return node.flatMap((child) => findFaults(child, isInText));
  if (typeof node === 'string') return isInText ? [] : [`loose text: ${node}`];
  const styles = Object.entries(StyleSheet.flatten(node.props.style) ?? {})
    .filter(([, value]) => value !== undefined)
    .filter(([name, value]) => !(name in phoneStyles) || BROWSER_VALUES.test(String(value)))
    .map((style) => style.join(': '));
  return [...styles, ...findFaults(node.children, isInText || node.type === 'Text')];
}

test.each(Object.keys(screens) as ScreenKey[])('%s', async (key) => {
  await open(key);
  expect([...refusals, ...new Set(findFaults(screen.toJSON()))]).toEqual([]);
  expect(screen.queryByText(/Screen Missing|no longer available|undefined|\bNaN\b/)).toBeNull();
  expect(screen.queryAllByText(/\S/).length + screen.queryAllByRole('button').length).not.toBe(0);
  // Lists go on drawing rows as long as they stand.
  screen.unmount();
});

test.each([
  ['myAccount', /Mia Laurent/],
  ['cartTab', /Size: /],
  ['forum', /Introduce yourself|Style advice/],
] as const)('%s has its records', async (key, text) => {
  await open(key);
  expect(screen.getAllByText(text)).not.toEqual([]);
  screen.unmount();
});
