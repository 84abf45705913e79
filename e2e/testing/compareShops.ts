import assert from 'node:assert/strict';
import { after, before, describe, test } from 'node:test';
import { setTimeout as sleep } from 'node:timers/promises';
import { chromium, type Browser } from 'playwright-core';
import { findChromium } from '../../scripts/findChromium';
import { enterShop, type Visit } from './enterShop';
import type { Errand } from './errands/Errand';
import type { Phone } from './phone';
import { compareStocks } from './takeStock';

/** How somebody runs an errand, and what happened to them, for those who read of a failure. */
type Run<E> = (visit: Visit, errand: E, story: string[], index: number) => Promise<void>;

const LIMIT = 20_000;

/** All that can be tapped by a name. The last one lies on top. */
export function findControls({ page }: Phone, name: string | RegExp) {
  const named = { name, exact: true };
  return page.getByRole('button', named).or(page.getByRole('switch', named));
}

/** Does something on the screen that is open, and waits for everything. */
export async function act(
  { phone, waitForQuiet }: Visit,
  { enter, taps }: Omit<Errand, 'on'>,
  quiet?: number,
) {
  await enter?.(phone);
  await waitForQuiet();
  for (const name of taps) {
    await findControls(phone, name).last().click();
    await waitForQuiet(quiet);
  }
}

export async function runPatiently(visit: Visit, { on, then, ...errand }: Errand): Promise<void> {
  await visit.open(on);
  await act(visit, errand);
  if (then) await runPatiently(visit, { on, ...then });
}

/** What still differs between two shops when all that is on its way has had its time. */
async function waitForLikeness(...visits: [Visit, Visit]): Promise<string[]> {
  const deadline = Date.now() + LIMIT;
  for (;;) {
    const [patient = [], other = []] = await Promise.all(visits.map((visit) => visit.takeStock()));
    const differences = compareStocks(patient, other);
    if (!differences.length || Date.now() > deadline) return differences;
    await sleep(500);
  }
}

/**
 * Runs each errand in two shops: in one by somebody who waits for everything and has good luck, in the
 * other by somebody else. In the end both shops hold the same.
 */
export function compareShops<E extends Errand>(
  somebody: string,
  errands: Record<string, E>,
  run: Run<E>,
): void {
  let browser: Browser;
  let visits: Visit[] = [];
  const leave = () => Promise.all(visits.splice(0).map((visit) => visit.close()));

  async function compare(errand: E, index: number) {
    if (!visits.length) visits = await Promise.all([enterShop(browser), enterShop(browser)]);
    const [patient, other] = visits as [Visit, Visit];
    const before = await patient.takeStock();
    const story: string[] = [];
    try {
      await Promise.all([runPatiently(patient, errand), run(other, errand, story, index)]);
      assert.deepEqual(await waitForLikeness(patient, other), []);
      assert.notDeepEqual(await patient.takeStock(), before, 'Nothing has been written');
    } catch (failure) {
      // The next errand begins in shops that are alike again.
      await leave();
      throw Object.assign(failure as Error, { story });
    }
  }

  describe(somebody, () => {
    before(async () => {
      browser = await chromium.launch({ executablePath: findChromium() });
    });
    after(async () => {
      await leave();
      await browser.close();
    });
    for (const [index, [name, errand]] of Object.entries(errands).entries()) {
      test(name, { timeout: 240_000 }, () => compare(errand, index));
    }
  });
}
