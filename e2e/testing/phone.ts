import type { Page } from 'playwright-core';
import { screens, type ScreenKey } from '../../app/screens/ids';
import { images } from '../../app/definition/images';
import { tables } from '../../app/definition/tables';
import { getRouteParam } from '../../app/definition/tables/defineTable';
import type { TableKey } from '../../app/definition/tables/tableIds';

/** A phone in somebody's hand, with the app on it. */
export interface Phone {
  page: Page;
  /** Opens a screen by its link, with the ids of its records, or starts the app. */
  open(screen?: ScreenKey, records?: Partial<Record<TableKey, number>>): Promise<void>;
  tap(name: string): Promise<void>;
  type(label: string, text: string): Promise<void>;
  /** Waits until a text stands on the screen. */
  see(text: string | RegExp): Promise<void>;
  /** Waits until a text no longer stands on the screen. */
  miss(text: string | RegExp): Promise<void>;
  /** Taps what asks for a picture, and chooses one. It is on its way then, but may not have arrived. */
  choosePhoto(): Promise<void>;
  scroll(distance: number): Promise<void>;
  /** Scrolls down until a text is drawn, and taps it. */
  seek(text: string): Promise<void>;
}

export const phoneSettings = {
  viewport: { width: 390, height: 844 },
  hasTouch: true,
  isMobile: true,
};

/** How a text is found: covered screens are hidden, and a card or a sheet comes last. */
export const find = (page: Page, text: string | RegExp) =>
  page.getByText(text).filter({ visible: true }).last();

/** Waits until the page has dealt with all that has reached it. A still page may never be told so. */
export const waitUntilIdle = (page: Page) =>
  page.evaluate(() => new Promise((resolve) => requestIdleCallback(resolve, { timeout: 1000 })));

/** Opens a screen by its link, with the parameters of its route. */
export const openByLink = (page: Page, address: string, screen: ScreenKey, params: object) =>
  page.goto(
    `${address}/?${new URLSearchParams({ screen: screens[screen].id, params: JSON.stringify(params) })}`,
  );

export const createPhone = (page: Page, address: string): Phone => ({
  page,
  async open(screen, records = {}) {
    if (!screen) return void (await page.goto(address));
    const params = Object.entries(records).map(([table, id]) => [
      getRouteParam(tables[table as TableKey]),
      id,
    ]);
    await openByLink(page, address, screen, Object.fromEntries(params));
  },
  tap(name) {
    const named = { name, exact: true };
    return page.getByRole('button', named).or(page.getByRole('tab', named)).last().click();
  },
  type: (label, text) => page.getByLabel(label, { exact: true }).last().fill(text),
  see: (text) => find(page, text).waitFor(),
  miss: (text) => find(page, text).waitFor({ state: 'detached' }),
  async choosePhoto() {
    const chooser = page.waitForEvent('filechooser');
    const upload = page.waitForRequest(/\/uploads$/);
    await page
      .getByRole('button', { name: /(Choose|Change) Photo/ })
      .last()
      .click();
    await (await chooser).setFiles(`app/images/${images.socialBanner}`);
    await upload;
  },
  async seek(text) {
    // A tap that runs out of time may still have landed, so the tries only look.
    const canTap = () =>
      find(page, text)
        .click({ timeout: 500, trial: true })
        .then(
          () => true,
          () => false,
        );
    for (let step = 0; step < 40; step += 1) {
      if (await canTap()) return find(page, text).click();
      await createPhone(page, address).scroll(600);
    }
    throw new Error(`Found no "${text}".`);
  },
  async scroll(distance) {
    await page.getByTestId('transition').waitFor({ state: 'detached' });
    await page.mouse.move(195, 422);
    await page.mouse.wheel(0, distance);
  },
});
