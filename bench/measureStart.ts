import type { Page } from 'playwright-core';

/** So many times slower than this machine's processor is that of a modest phone. */
export const SLOWDOWN = 4;

/** Loads the app. Tells when Welcome shows, and how many bytes of script come over the network. */
async function load(page: Page, address: string) {
  await page.goto(address, { waitUntil: 'commit' });
  const shown = await page.waitForFunction(
    () =>
      Array.from(document.querySelectorAll('[role=button]')).some(
        (button) =>
          /^sign up$/i.test(button.textContent) &&
          button.checkVisibility({ opacityProperty: true }),
      ) && performance.now(),
  );
  await page.waitForLoadState('networkidle');
  const script = await page.evaluate(() =>
    (performance.getEntriesByType('resource') as PerformanceResourceTiming[])
      .filter(({ name }) => name.endsWith('.js'))
      .reduce((sum, { transferSize }) => sum + transferSize, 0),
  );
  return { welcome: Number(await shown.jsonValue()), script };
}

/** Visits the app twice with a slow processor, in a page that has never seen it. */
export async function measureStart(page: Page, address: string) {
  const browser = await page.context().newCDPSession(page);
  await browser.send('Emulation.setCPUThrottlingRate', { rate: SLOWDOWN });
  const first = await load(page, address);
  await page.goto('about:blank');
  return { first, second: await load(page, address) };
}
