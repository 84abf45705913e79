/*
 * Runs the same journey for the top bar and for the side navigation, each on its own gallery
 * screen. One listener on the page's requests feeds two tallies, the scripts loaded and the PUTs
 * sent, and the checks compare them at certain points. The steps depend on their order: the menu
 * is used and closed in several ways, then tried in a short and in a wide window, and the count of
 * writes runs on between them.
 */
import assert from 'node:assert/strict';
import type { ScreenKey } from '../app/screens/ids';
import { logInToGallery } from './testing/accounts';
import { journey } from './testing/journey';

const navigations: [name: string, screen: ScreenKey][] = [
  ['top bar', 'thankYouPage'],
  ['side navigation', 'thankYouPage2'],
];

for (const [name, screen] of navigations) {
  journey(
    `the ${name} opens, acts once and closes`,
    async ({ page, ...phone }, shop) => {
      // A set of addresses, so a script that is requested twice counts once.
      const scripts = new Set<string>();
      let writes = 0;
      page.on('request', (request) => {
        if (request.resourceType() === 'script') scripts.add(request.url());
        if (request.method() === 'PUT') writes += 1;
      });
      const menu = page.getByRole('dialog', { name: 'Menu' });
      // The screen shows several, of which the first stands in the header.
      const opener = page.getByRole('button', { name: 'Open menu' }).first();
      const closed = () => menu.waitFor({ state: 'detached' });
      const saved = () => page.waitForResponse((answer) => answer.request().method() === 'PUT');

      await logInToGallery(phone, shop);
      const atStart = scripts.size;
      await phone.open(screen);
      await opener.click();
      await menu.getByText('Mia Laurent').waitFor();
      assert.equal(scripts.size, atStart + 1, 'the library comes only when it is drawn');

      // A second item that is hit while the menu leaves does nothing.
      writes = 0;
      // The wait for the PUT begins together with the clicks, so a quick answer cannot slip past
      // it.
      await Promise.all([
        saved(),
        menu.getByRole('tab').evaluateAll((tabs) => {
          // The three clicks follow each other within one call in the page, without a pause in
          // which the test could wait for the menu to go. Only the first may save.
          for (const index of [2, 2, 3]) (tabs[index] as HTMLElement).click();
        }),
      ]);
      await closed();

      await opener.click();
      await phone.tap('Close menu');
      await closed();
      await opener.click();
      await menu.waitFor();
      await page.keyboard.press('Escape');
      await closed();
      // After Escape the focus has to be back on the button that opened the menu, so that a
      // keyboard user goes on from the same place.
      assert.equal(await page.locator(':focus').getAttribute('aria-label'), 'Open menu');
      // The count was set to 0 before the three clicks, so 1 means that neither the two extra
      // clicks nor the later openings have saved anything.
      assert.equal(writes, 1);

      // On a short screen the items scroll, and the foot stays in sight.
      await page.setViewportSize({ width: 640, height: 400 });
      await opener.click();
      // A trial click makes the checks of a real one, such as that the button is visible and not
      // covered, but does not press it, so the menu stays open.
      await menu.getByRole('button', { name: 'New post' }).click({ trial: true });
      await phone.tap('App bars');
      await phone.see('Title and two icons');
      await closed();
      await page.goBack();
      await phone.see('A wider window');

      await page.setViewportSize({ width: 1280, height: 800 });
      await opener.waitFor({ state: 'detached' });
      await Promise.all([saved(), phone.tap('Save')]);
      // Goes from 1 to 2 with this one save, so the visit to the app bars and the way back have
      // written nothing.
      assert.equal(writes, 2);
    },
    'gallery',
  );
}
