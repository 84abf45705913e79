/*
 * Tries components on the gallery's pages with touches: buttons on cards, a carousel, a star
 * rating, a picture zoomed by two fingers and a list to choose from. Single taps are left to
 * Playwright, while drag sends raw touch events, because several fingers have to move together.
 * Where a tap should save something, the wait for the PUT is set up before the tap, so that a
 * quick answer is not missed.
 */
import assert from 'node:assert/strict';
import type { Page } from 'playwright-core';
import { enterGallery } from './testing/accounts';
import { find, journey } from './testing/journey';

type Finger = [x: number, y: number];

/** Sets fingers on the screen, moves each to its end, and lifts them. */
async function drag(page: Page, ...fingers: [from: Finger, to: Finger][]): Promise<void> {
  const input = await page.context().newCDPSession(page);
  // Sends eleven events: step 0 sets the fingers down at their start and step 10 has them at their
  // end. A finger that goes from 320 to 60 moves 26 at a time, so its first move is to 294.
  for (let step = 0; step <= 10; step += 1) {
    const touchPoints = fingers.map(([[x, y], [endX, endY]]) => ({
      x: x + ((endX - x) * step) / 10,
      y: y + ((endY - y) * step) / 10,
    }));
    await input.send('Input.dispatchTouchEvent', {
      type: step ? 'touchMove' : 'touchStart',
      touchPoints,
    });
  }
  // The list of points is empty because no finger is left on the screen.
  await input.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
}

journey(
  'the components of the libraries answer to fingers',
  async ({ page, ...phone }, shop) => {
    await enterGallery(phone, shop, 'category');
    const saved = page.waitForResponse((response) => response.request().method() === 'PUT');
    await page
      .getByRole('button', { name: /^Add to cart / })
      .first()
      .tap();
    await saved;

    // An icon on a picture keeps its tap to itself.
    await phone.open('categoryPage');
    const liked = page.waitForResponse((response) => response.request().method() === 'PUT');
    await page
      .getByRole('button', { name: /^Like / })
      .first()
      .tap();
    await liked;
    await phone.see('Rows that scroll sideways');

    await phone.open('shopHome');
    // Hovering waits until the counter is visible and stands still, which the raw touches of drag
    // would not do.
    await find(page, '1/8').hover();
    await drag(page, [
      [320, 400],
      [60, 400],
    ]);
    await phone.see('2/8');

    await phone.open('zoomIn');
    await page.getByRole('radio', { name: '4 of 5 stars' }).tap();
    await phone.see('Stars set: 4');
    const picture = page.getByRole('img', { name: 'Picture', exact: true });
    await picture.waitFor();
    // The fingers start 50 apart, at 170 and 220, and end 200 apart, at 95 and 295. That is a
    // spread of four times, enough for the check below, which asks for more than three times the
    // width of the window.
    await drag(
      page,
      [
        [170, 260],
        [95, 260],
      ],
      [
        [220, 260],
        [295, 260],
      ],
    );
    await page.waitForFunction(
      (image) => image!.getBoundingClientRect().width > 3 * innerWidth,
      await picture.elementHandle(),
    );

    await phone.open('productDescription');
    await phone.tap('View more');
    await phone.see('View less');
    await phone.tap('Select some items...');
    await phone.type('Search', 'LIN');
    await page.getByRole('checkbox', { name: 'Linen' }).tap();
    // The search in capitals still has to find Linen, so case does not count, while Party has no
    // 'LIN' in it and must be gone.
    assert.equal(await page.getByRole('checkbox', { name: 'Party' }).count(), 0);
    await page.getByRole('button', { name: 'Linen', expanded: true }).waitFor();
  },
  'gallery',
);
