import type { Locator, Page } from 'playwright-core';
import { fillInAddress } from '../e2e/testing/checkout';
import { createPhone } from '../e2e/testing/phone';

export interface Account {
  email: string;
  password: string;
}

export type ScreenTimes = Record<'opened' | 'still', number>;

/**
 * Milliseconds from the next tap until the texts of the new screen have their last place on it.
 * Places count from the screen's own corner: its transition takes a fixed time of its own. A screen
 * opens when it gets its entry in the browser's history; before that, the tap's actions run.
 */
const TIME_UNTIL_STILL = `(async () => {
  const look = () => Array.from(document.querySelectorAll('[dir=auto]'), (text) => {
    const screen = text.closest('[style*=translate]');
    if (!screen || screen.ariaHidden || !text.checkVisibility({ opacityProperty: true })) return '';
    const [own, outer] = [text, screen].map((element) => element.getBoundingClientRect());
    // Layout works in 64ths of a point; what is finer comes from the move.
    const [x, y] = [own.x - outer.x, own.y - outer.y].map((at) => Math.round(at * 64) / 64);
    return y < innerHeight && x < innerWidth ? [text.textContent, x, y].join() : '';
  }).join('');
  const tap = await new Promise((resolve) => addEventListener('pointerup', resolve, { once: true }));
  let [seen, changed, opened] = [look(), NaN, NaN];
  navigation.addEventListener('navigate', () => (opened = performance.now()), { once: true });
  while (performance.now() - (opened || tap.timeStamp) < 1500) {
    await new Promise(requestAnimationFrame);
    const now = look();
    if (now !== seen) [seen, changed] = [now, performance.now()];
  }
  return { opened: opened - tap.timeStamp, still: changed - tap.timeStamp };
})()`;

/** Walks from Welcome through the community to the checkout, and tells how long each screen takes on its first visit. */
export async function measureScreens(page: Page, account: Account) {
  const phone = createPhone(page, page.url());
  const times: Record<string, ScreenTimes> = {};
  const named = (name: string) => {
    const exactly = { name, exact: true };
    return page.getByRole('button', exactly).or(page.getByRole('tab', exactly)).last();
  };
  const showing = (text: string | RegExp) => page.getByText(text).filter({ visible: true }).first();
  const open = async (screen: string, control: Locator) => {
    await control.click({ trial: true });
    const time = page.evaluate<ScreenTimes>(TIME_UNTIL_STILL);
    await control.click();
    times[screen] = await time;
  };

  await open('Sign Up', named('Sign up'));
  await open('Log In', named('Already have an account?'));
  await phone.type('Email', account.email);
  await phone.type('Password', account.password);
  await open('My Account, with the log-in', named('LOGIN'));
  await open('Settings', named('Settings'));
  await open('Edit Profile', named('EDIT PROFILE'));
  await page.goBack();
  await page.goBack();
  await open('Terms of Use', named('Terms of use'));
  await page.goBack();
  await open('Home', named('Home'));
  await open('Search', named('Search'));
  await open('Social', named('Social'));
  await open('Feed', showing(/^Feed$/));
  await page.goBack();
  await open('Chats', named('Chats'));
  await open('Direct Chat', showing(/yesterday|ago$/));
  await page.goBack();
  await page.goBack();
  await open('My Profile', named('My Page'));
  await open('Cart', named('Cart'));
  await open('Shipping Address', named('CHECKOUT'));
  await fillInAddress(phone);
  await open('Order Confirmation, with the saving', named('SAVE'));
  await page.goBack();
  await page.goBack();
  await open('Category', named('Category'));
  await open('Category Page', showing('Dresses'));
  await open('Product Page', showing(/^\$\d/));
  await open('Zoom In', named('Open picture 1'));
  await page.goBack();
  await open('Pick Options', named('ADD TO CART'));
  return times;
}
