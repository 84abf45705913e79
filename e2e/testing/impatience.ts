import assert from 'node:assert/strict';
import { after, before, test } from 'node:test';
import { setTimeout as sleep } from 'node:timers/promises';
import { chromium, type Browser } from 'playwright-core';
import type { ScreenKey } from '../../app/screens/ids';
import { findChromium } from '../../scripts/findChromium';
import { logInToShop } from './accounts';
import { getDemoRoutes } from './demoRoutes';
import { openShop } from './demoShop';
import { openLine } from './openLine';
import { createPhone, openByLink, phoneSettings, type Phone } from './phone';
import { compareStocks, takeStock } from './takeStock';
import { watchRequests } from './watchRequests';

/** Something that people write, on a screen that lies over Home. */
export interface Errand {
  on: ScreenKey;
  /** What they enter first. */
  enter?(phone: Phone): Promise<unknown>;
  /** The controls that they tap, one right after the other. */
  taps: (string | RegExp)[];
  /** What stands on the screen to which Back leads: Home, unless they went through another one. */
  backTo?: string;
}

export const enterText = (label: string, text: string) => (phone: Phone) => phone.type(label, text);

/** Enters a text, and a picture that is still on its way when the impatient one taps. */
export const illustrate = (label: string, text: string) => async (phone: Phone) => {
  await phone.type(label, text);
  await phone.choosePhoto();
};

/** How late every answer reaches the impatient one. */
const DELAY = 600;
/** For so long nothing is asked for once everything is done. */
const QUIET = 500;
const LIMIT = 20_000;

const ANSWERS = /\/(api|uploads)\//;

/** One of two shops that begin alike, and the phone of its demo shopper. */
async function enterShop(browser: Browser) {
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

type Visit = Awaited<ReturnType<typeof enterShop>>;

function tap({ page }: Phone, name: string | RegExp) {
  const named = { name, exact: true };
  return page.getByRole('button', named).or(page.getByRole('switch', named)).last().click();
}

async function runPatiently({ phone, open, waitForQuiet }: Visit, { on, enter, taps }: Errand) {
  await open(on);
  await enter?.(phone);
  await waitForQuiet();
  for (const name of taps) {
    await tap(phone, name);
    await waitForQuiet();
  }
}

async function runHastily({ phone, open, waitForQuiet }: Visit, errand: Errand) {
  const { on, enter, taps, backTo = 'Shop by Category' } = errand;
  const { page } = phone;
  await open(on);
  const line = await openLine(page, ANSWERS);
  line.delay = DELAY;
  await enter?.(phone);
  for (const name of taps) await tap(phone, name);
  await page.goBack();
  await waitForQuiet();
  await phone.see(backTo);
  await page.unroute(ANSWERS);
}

/** What still differs between two shops when all that is on its way has had its time. */
async function waitForLikeness(...visits: [Visit, Visit]): Promise<string[]> {
  const deadline = Date.now() + LIMIT;
  for (;;) {
    const [patient = [], hasty = []] = await Promise.all(visits.map((visit) => visit.takeStock()));
    const differences = compareStocks(patient, hasty);
    if (!differences.length || Date.now() > deadline) return differences;
    await sleep(QUIET);
  }
}

/**
 * Runs each errand in two shops: in one by somebody who waits for everything, in the other with slow
 * answers and by somebody who goes back at once. In the end both shops hold the same.
 */
export function compareHaste(errands: Record<string, Errand>): void {
  let browser: Browser;
  let visits: Visit[] = [];
  const leave = () => Promise.all(visits.splice(0).map((visit) => visit.close()));

  before(async () => {
    browser = await chromium.launch({ executablePath: findChromium() });
  });
  after(async () => {
    await leave();
    await browser.close();
  });

  for (const [name, errand] of Object.entries(errands)) {
    test(name, { timeout: 120_000 }, async () => {
      if (!visits.length) visits = await Promise.all([enterShop(browser), enterShop(browser)]);
      const [patient, hasty] = visits as [Visit, Visit];
      const before = await patient.takeStock();
      try {
        await Promise.all([runPatiently(patient, errand), runHastily(hasty, errand)]);
        assert.deepEqual(await waitForLikeness(patient, hasty), []);
        assert.notDeepEqual(await patient.takeStock(), before, 'Nothing has been written');
      } catch (failure) {
        // The next errand begins in shops that are alike again.
        await leave();
        throw failure;
      }
    });
  }
}
