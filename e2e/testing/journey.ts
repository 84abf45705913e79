import { once } from 'node:events';
import { cpSync, mkdirSync, mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { test } from 'node:test';
import { chromium, type Page } from 'playwright-core';
import { screens, type ScreenKey } from '../../app/screens/ids';
import { findChromium } from '../../scripts/findChromium';
import { startServices } from '../../services/testing/startServices';

/** A phone in somebody's hand, with the app on it. */
export interface Phone {
  page: Page;
  /** Opens a screen by its link, or starts the app. */
  open(screen?: ScreenKey): Promise<void>;
  tap(name: string): Promise<void>;
  type(label: string, text: string): Promise<void>;
  /** Waits until a text stands on the screen. */
  see(text: string | RegExp): Promise<void>;
  scroll(distance: number): Promise<void>;
}

/** The services with a demo shop of their own, and an account in it. */
async function openShop(dataDir: string, definition?: string) {
  const { port, address, account, ...first } = await startServices(dataDir, { definition });
  let { service } = first;
  return {
    address,
    account,
    /** Ends as a crash does. */
    async stop() {
      if (service.kill('SIGKILL')) await once(service, 'exit');
    },
    async start() {
      ({ service } = await startServices(dataDir, { port, definition }));
    },
  };
}

type Shop = Awaited<ReturnType<typeof openShop>>;

const LIMIT = 15_000;

/** How a text is found: covered screens are hidden, and a card or a sheet comes last. */
export const find = (page: Page, text: string | RegExp) =>
  page.getByText(text).filter({ visible: true }).last();

const createPhone = (page: Page, address: string): Phone => ({
  page,
  open: async (screen) =>
    void (await page.goto(screen ? `${address}/?screen=${screens[screen].id}` : address)),
  tap(name) {
    const named = { name, exact: true };
    return page.getByRole('button', named).or(page.getByRole('tab', named)).last().click();
  },
  type: (label, text) => page.getByLabel(label, { exact: true }).last().fill(text),
  see: (text) => find(page, text).waitFor(),
  async scroll(distance) {
    await page.getByTestId('transition').waitFor({ state: 'detached' });
    await page.mouse.move(195, 422);
    await page.mouse.wheel(0, distance);
  },
});

type Walk = (phone: Phone, shop: Shop) => Promise<void>;

/**
 * Walks through the app in a browser, in a new demo shop. A failure leaves a picture behind.
 * `definition` names a folder of `e2e` whose screens stand in for those of the app.
 */
export function journey(name: string, walk: Walk, definition?: string): void {
  test(name, { timeout: 180_000 }, async () => {
    const dataDir = mkdtempSync(join(tmpdir(), 'korve-'));
    const { DEMO_SHOP } = process.env;
    if (DEMO_SHOP) cpSync(DEMO_SHOP, dataDir, { recursive: true });
    const shop = await openShop(dataDir, definition && `e2e/${definition}`);
    const browser = await chromium.launch({ executablePath: findChromium() });
    const context = await browser.newContext({
      viewport: { width: 390, height: 844 },
      hasTouch: true,
      isMobile: true,
    });
    context.setDefaultTimeout(LIMIT);
    const page = await context.newPage();
    const crashes: Error[] = [];
    page.on('pageerror', (error) => crashes.push(error));
    try {
      await walk(createPhone(page, shop.address), shop);
      if (crashes[0]) throw crashes[0];
    } catch (failure) {
      mkdirSync('test-results', { recursive: true });
      await page.screenshot({ path: join('test-results', `${name}.png`) });
      throw failure;
    } finally {
      await browser.close();
      await shop.stop();
      rmSync(dataDir, { recursive: true, force: true });
    }
  });
}
