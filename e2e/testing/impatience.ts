import { compareShops, findControls } from './compareShops';
import { ANSWERS, type Visit } from './enterShop';
import type { Errand, Errands } from './errands/Errand';
import { openLine } from './openLine';

/** How late every answer reaches the impatient one. */
const DELAY = 600;

async function runHastily({ phone, open, waitForQuiet }: Visit, errand: Errand) {
  const { on, enter, taps, backTo = 'Shop by Category' } = errand;
  const { page } = phone;
  await open(on);
  const line = await openLine(page, ANSWERS);
  line.delay = DELAY;
  await enter?.(phone);
  for (const name of taps) await findControls(phone, name).last().click();
  await page.goBack();
  await waitForQuiet();
  await phone.see(backTo);
  await page.unroute(ANSWERS);
}

/** Compares with somebody who gets slow answers, and goes back at once. */
export const compareHaste = (errands: Errands): void =>
  compareShops('with slow answers, in a hurry', errands, runHastily);
