import { mkdirSync } from 'node:fs';
import { join } from 'node:path';
import { test } from 'node:test';
import { chromium } from 'playwright-core';
import { findChromium } from '../../scripts/findChromium';
import { openShop, type Shop } from './demoShop';
import { createPhone, phoneSettings, type Phone } from './phone';

export { find, waitUntilIdle, type Phone } from './phone';

const LIMIT = 15_000;

/** `newPhone` gives somebody else a phone. */
type Walk = (phone: Phone, shop: Shop & { newPhone(): Promise<Phone> }) => Promise<void>;

/**
 * Walks through the app in a browser, in a new demo shop. A failure leaves pictures behind.
 * `definition` names a folder of `e2e` whose screens stand in for those of the app.
 */
export function journey(name: string, walk: Walk, definition?: string): void {
  test(name, { timeout: 240_000 }, async () => {
    const shop = await openShop(definition && `e2e/${definition}`);
    const browser = await chromium.launch({ executablePath: findChromium() });
    const [phones, crashes]: [Phone[], Error[]] = [[], []];

    async function newPhone(): Promise<Phone> {
      const context = await browser.newContext(phoneSettings);
      context.setDefaultTimeout(LIMIT);
      const phone = createPhone(await context.newPage(), shop.address);
      phone.page.on('pageerror', (error) => crashes.push(error));
      phones.push(phone);
      return phone;
    }

    try {
      await walk(await newPhone(), { ...shop, newPhone });
      if (crashes[0]) throw crashes[0];
    } catch (failure) {
      mkdirSync('test-results', { recursive: true });
      for (const [index, { page }] of phones.entries()) {
        await page.screenshot({ path: join('test-results', `${name} ${index + 1}.png`) });
      }
      throw failure;
    } finally {
      await browser.close();
      await shop.close();
    }
  });
}
