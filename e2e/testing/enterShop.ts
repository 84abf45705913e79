import type { Browser } from 'playwright-core';
import type { ScreenKey } from '../../app/screens/ids';
import { logInToShop } from './accounts';
import { getDemoRoutes } from './demoRoutes';
import { openShop } from './demoShop';
import { createPhone, openByLink, phoneSettings } from './phone';
import { takeStock } from './takeStock';
import { watchRequests } from './watchRequests';

/** For so long nothing is asked for once everything is done. */
const QUIET = 500;
const LIMIT = 20_000;

export const ANSWERS = /\/(api|uploads)\//;

/** A shop that begins like every other, and the phone of its demo shopper. */
export async function enterShop(browser: Browser) {
  const shop = await openShop();
  const records = await shop.recordsOf(shop.account);
  const moderators = await shop.recordsOf(shop.moderator);
  const getParams = await getDemoRoutes(records);
  const context = await browser.newContext(phoneSettings);
  context.setDefaultTimeout(LIMIT);
  const phone = createPhone(await context.newPage(), shop.address);
  await logInToShop(phone, shop.account);
  const waitForQuiet = watchRequests(phone.page, QUIET, ANSWERS);
  return {
    phone,
    waitForQuiet,
    // Reports are shown to moderators alone, conversations to their people.
    takeStock: async () => (await Promise.all([records, moderators].map(takeStock))).flat(),
    async open(on: ScreenKey) {
      const firstRequest = phone.page.waitForRequest(ANSWERS);
      await openByLink(phone.page, shop.address, on, getParams(on));
      await firstRequest;
      await waitForQuiet();
    },
    async close() {
      await context.close();
      await shop.close();
    },
  };
}

export type Visit = Awaited<ReturnType<typeof enterShop>>;
