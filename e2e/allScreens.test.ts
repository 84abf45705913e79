/*
 * Opens every screen of the app in a browser, once as a shopper with a narrow Brazilian setup and
 * once as a guest, and expects no complaints.
 */
import assert from 'node:assert/strict';
import { test } from 'node:test';
import { chromium } from 'playwright-core';
import { screens, type ScreenKey } from '../app/screens/ids';
import { findChromium } from '../scripts/findChromium';
import { openShop } from './testing/demoShop';
import { openScreens, type Visit } from './testing/openScreens';

/**
 * Object.keys gives plain strings, so the cast restores the key type.
 */
const keys = Object.keys(screens) as ScreenKey[];

const visits: Omit<Visit, 'keys'>[] = [
  // Prices are longer there than in the United States.
  { role: 'shopper', locale: 'pt-BR', viewport: { width: 360, height: 640 } },
  { role: 'guest' },
];

for (const visit of visits) {
  test(`every screen opens for a ${visit.role}`, { timeout: 1_200_000 }, async (context) => {
    const shop = await openShop();
    const browser = await chromium.launch({ executablePath: findChromium() });
    // The browser closes before the shop, so no page is left calling a shop that has gone.
    context.after(() => browser.close().then(shop.close));
    // Comparing with an empty list makes a failure print what was found.
    assert.deepEqual(await openScreens(browser, shop, { ...visit, keys }), []);
  });
}
