import assert from 'node:assert/strict';
import type { Page, Request, Route } from 'playwright-core';
import { tableIds } from '../../app/definition/tables/tableIds';
import { compareShops, findControls } from './compareShops';
import type { Visit } from './enterShop';
import type { Errand, Errands } from './errands/Errand';
import { isWrite, RECORDS } from './openLine';

/** What can go wrong with a request. The service carries out only what is unanswered. */
const faults = {
  refused: (route: Route) => route.fulfill({ status: 400, json: 'Please wait a moment.' }),
  broken: (route: Route) => route.fulfill({ status: 500 }),
  cut: (route: Route) => route.abort(),
  async unanswered(route: Route) {
    await route.fetch();
    await route.abort();
  },
};
type Fault = keyof typeof faults;

/** The faults of an errand, by the number of the write that meets them. */
type Misfortune = Record<number, Fault>;

const kinds = Object.keys(faults) as Fault[];

/** The first try fails at its first write, the second at its second, and the third at its third. */
function meetThree(index: number): Misfortune {
  const pick = (step: number) => kinds[(index + step) % kinds.length] as Fault;
  return { 0: pick(0), 2: pick(1), 5: pick(2) };
}

/** The last of them meets no fault. */
const TRIES = 4;

/** The app waits for less than this before it asks again by itself. */
export const SECOND_TRY = 1200;

/** No errand writes more often. */
const MOST_WRITES = 5;

/** Names a request by its table. */
function describe(request: Request): string {
  const { pathname } = new URL(request.url());
  const table = Object.entries(tableIds).find(([, { id }]) => pathname.includes(id));
  return `${request.method()} ${table?.[0] ?? pathname}`;
}

/**
 * Lets writes fail, and tells of those that do. A creation that gets no answer gets none either when the
 * app asks for it once more by itself.
 */
async function worsenLine(page: Page, misfortune: Misfortune, story: string[]) {
  let writes = 0;
  let unheard: { key: string; fault: Fault } | undefined;
  await page.route(RECORDS, (route) => {
    const request = route.request();
    const key = request.headers()['idempotency-key'];
    const isRepetition = key !== undefined && key === unheard?.key;
    const fault = isRepetition ? unheard?.fault : isWrite(request) && misfortune[writes++];
    unheard = undefined;
    if (!fault) return route.continue();
    if (!isRepetition && key && /cut|unanswered/.test(fault)) unheard = { key, fault };
    story.push(`${describe(request)} is ${fault}`);
    return faults[fault](route);
  });
}

/** What somebody would have to enter again. Passwords may go. */
const readFields = (page: Page) =>
  page
    .locator('input:not([type=password]), textarea, select')
    .filter({ visible: true })
    .evaluateAll((fields) => fields.map((field) => (field as HTMLInputElement).value));

/** Reads what the app says, and closes it. */
export async function readNotices(page: Page): Promise<string[]> {
  const dialog = page.getByRole('alertdialog').filter({ visible: true });
  const toasts = page.getByRole('alert').filter({ visible: true });
  const texts = await dialog.or(toasts).allInnerTexts();
  if (await dialog.isVisible()) await dialog.getByRole('button').last().click();
  const toast = toasts.last();
  // It may fade by itself before the tap.
  if (await toast.isVisible()) await toast.click({ timeout: 500 }).catch(() => undefined);
  return texts;
}

/** Taps, and taps again while the app says that it has failed and the control reads as before. */
async function insist({ phone, waitForQuiet }: Visit, name: string | RegExp, story: string[]) {
  const { page } = phone;
  const readControls = () =>
    findControls(phone, name).evaluateAll((all) =>
      all.map(({ textContent, ariaChecked }) => `${textContent} ${ariaChecked}`),
    );
  for (let tries = 0; tries < TRIES; tries += 1) {
    const [entered, before] = [await readFields(page), await readControls()];
    story.push(`tap on ${name}`);
    await findControls(phone, name).last().click();
    await waitForQuiet(SECOND_TRY);
    const notices = await readNotices(page);
    story.push(...notices.map((text) => `the app says ${JSON.stringify(text)}`));
    if (!notices.length || notices.some((text) => text.includes('saved later'))) return;
    const now = await readControls();
    // The screen has moved on.
    if (!now.length) return;
    assert.deepEqual(await readFields(page), entered);
    if (now.join() !== before.join()) return;
  }
}

const runWith =
  (getMisfortune: (index: number) => Misfortune) =>
  async (visit: Visit, errand: Errand, story: string[], index: number) => {
    const { phone, open, waitForQuiet } = visit;
    await open(errand.on);
    await errand.enter?.(phone);
    await waitForQuiet();
    await worsenLine(phone.page, getMisfortune(index), story);
    for (const name of errand.taps) await insist(visit, name, story);
    await phone.page.unroute(RECORDS);
  };

/**
 * Compares with somebody whose writes fail, and who then taps again. With EVERY_FAULT set, each write
 * meets each fault alone, which takes an hour.
 */
export function compareLuck(errands: Errands): void {
  if (!process.env.EVERY_FAULT) return compareShops('with bad luck', errands, runWith(meetThree));
  for (let write = 0; write < MOST_WRITES; write += 1) {
    for (const fault of kinds) {
      const run = runWith(() => ({ [write]: fault }));
      compareShops(`when write ${write + 1} is ${fault}`, errands, run);
    }
  }
}
