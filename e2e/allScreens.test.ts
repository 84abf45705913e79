import assert from 'node:assert/strict';
import { test } from 'node:test';
import { chromium } from 'playwright-core';
import { screens, type ScreenKey } from '../app/screens/ids';
import { findChromium } from '../scripts/findChromium';
import { openShop } from './testing/demoShop';
import { openScreens } from './testing/openScreens';

const keys = Object.keys(screens) as ScreenKey[];

for (const role of ['shopper', 'guest'] as const) {
  test(`every screen opens for a ${role}`, { timeout: 1_200_000 }, async (context) => {
    const shop = await openShop();
    const browser = await chromium.launch({ executablePath: findChromium() });
    context.after(() => browser.close().then(shop.close));
    assert.deepEqual(await openScreens(browser, shop, { role, keys }), []);
  });
}
