import type { Browser, Page } from 'playwright-core';
import type { ScreenKey } from '../../app/screens/ids';
import { logInToShop } from './accounts';
import { getDemoRoutes } from './demoRoutes';
import type { Shop } from './demoShop';
import { createPhone, openByLink, phoneSettings } from './phone';
import { watchRequests } from './watchRequests';

export type Role = 'shopper' | 'moderator' | 'guest';

export interface Visit {
  role: Role;
  keys: ScreenKey[];
  viewport?: { width: number; height: number };
  locale?: string;
  /** The route holds no record. */
  bare?: boolean;
  /** Looks at a screen once it stands still. */
  look?(page: Page, key: ScreenKey): Promise<unknown>;
}

const PAGES_AT_ONCE = 3;
const QUIET = 200;

const CONTROLS = ':is(a, button, input, select, textarea, [tabindex="0"])';
/** Screen readers tell nothing of what stands inside of these. */
const CLOSED =
  ':is(button, [role="switch"], [role="checkbox"], [role="radio"], [role="tab"], [role="img"])';

const findNestedControls = (page: Page) =>
  page
    .locator(`${CLOSED} ${CONTROLS}`)
    .evaluateAll((controls) =>
      controls.map((control) => `nested ${control.outerHTML.slice(0, 120)}`),
    );

/** A price is one word, and breaks in the middle where it has no room. */
const findBrokenPrices = (page: Page) =>
  page.getByText(/^\D{1,4}\d+[.,]\d\d$/).evaluateAll((texts) =>
    texts
      .filter((text) => {
        const range = document.createRange();
        range.selectNodeContents(text);
        return range.getClientRects().length > 1;
      })
      .map((text) => `broken ${text.textContent}`),
  );

/** Notes what goes wrong on a page, and tells when none of its requests has been open for a moment. */
function watch(page: Page, faults: string[]) {
  const waitForQuiet = watchRequests(page, QUIET);
  page.on('pageerror', (error) => faults.push(error.message));
  page.on('console', (line) => line.type() === 'error' && faults.push(line.text()));
  page.on(
    'response',
    (answer) => answer.status() >= 400 && faults.push(`${answer.status()} ${answer.url()}`),
  );
  return async function waitUntilDrawn() {
    await page.locator('#root [role], #root [dir]').first().waitFor({ state: 'attached' });
    await waitForQuiet();
  };
}

/** Opens screens by their links, with records of the demo shop. Gives what is wrong with them. */
export async function openScreens(browser: Browser, shop: Shop, visit: Visit): Promise<string[]> {
  const { role, keys, viewport = phoneSettings.viewport, locale, bare, look } = visit;
  const account = { shopper: shop.account, moderator: shop.moderator, guest: undefined }[role];
  const getParams = await getDemoRoutes(await shop.recordsOf(account));
  const context = await browser.newContext({ ...phoneSettings, viewport, locale });
  if (account) {
    const page = await context.newPage();
    await logInToShop(createPhone(page, shop.address), account);
    await page.close();
  }

  const found: string[] = [];
  const waiting = [...keys];
  async function work() {
    const [page, faults] = [await context.newPage(), [] as string[]];
    const waitUntilDrawn = watch(page, faults);
    for (let key = waiting.shift(); key; key = waiting.shift()) {
      await openByLink(page, shop.address, key, bare ? {} : getParams(key));
      await waitUntilDrawn().catch((error: Error) => faults.push(error.message));
      const text = await page.locator('body').innerText();
      faults.push(...(text.match(/.*(Screen Missing|undefined|\bNaN\b|\[object).*/g) ?? []));
      faults.push(...(await findNestedControls(page)), ...(await findBrokenPrices(page)));
      await look?.(page, key);
      const told = new Set(faults.splice(0));
      found.push(...[...told].map((fault) => `${key} (${role}): ${fault}`));
    }
  }
  await Promise.all(Array.from({ length: PAGES_AT_ONCE }, work));
  await context.close();
  return found;
}
