/*
 * Does four writing errands twice over, with the app restarted in between, and hands this way of
 * working to `compareShops`. The first try reaches the service but the app never hears back; the
 * second taps the same controls without entering the text again.
 */
import { compareShops, findControls } from './testing/compareShops';
import type { Visit } from './testing/enterShop';
import type { Errand } from './testing/errands/Errand';
import { memberErrands } from './testing/errands/memberErrands';
import { shopperErrands } from './testing/errands/shopperErrands';
import { isWrite, RECORDS } from './testing/openLine';

/** The app is started anew before it learns that the text has arrived. The text still stands there. */
async function sendTwice({ phone, open, waitForQuiet }: Visit, { on, enter, taps }: Errand) {
  const { page } = phone;
  await open(on);
  await enter?.(phone);
  await waitForQuiet();
  const arrived = new Promise<void>((resolve) => {
    void page.route(RECORDS, async (route) => {
      if (!isWrite(route.request())) return route.continue();
      // The request is passed to the service but neither fulfilled nor continued, so the page
      // stays without an answer while `arrived` tells that the service has given one.
      await route.fetch();
      resolve();
    });
  });
  for (const name of taps) await findControls(phone, name).last().click();
  await arrived;
  await page.unroute(RECORDS);
  await phone.open();
  await open(on);
  for (const name of taps) await findControls(phone, name).last().click();
  await waitForQuiet();
}

compareShops(
  'whose app restarts while a text is on its way',
  {
    post: memberErrands['a post of the feed is written'],
    comment: memberErrands['a post is commented'],
    message: memberErrands['a message is sent with a picture'],
    question: shopperErrands['support is asked'],
  },
  sendTwice,
);
