/*
 * Tests the table of the gallery, and how screens cope with scripts that load late or not at all.
 * The first test computes the expected names from the shop's records and compares them with the
 * rows on display, while a route logs the requests and can make one page fail. The other two count
 * scripts or block them, and then look at what the page shows.
 */
import assert from 'node:assert/strict';
import type { Page } from 'playwright-core';
import { product } from '../app/definition/tables/products';
import { journey } from './testing/journey';

/** Waits until these names stand in the first column, and no others. */
async function seeRows(page: Page, names: string[]) {
  // The names are compared as one joined string, so a wrong order, a missing row or an extra one
  // keeps it waiting.
  await page.waitForFunction(
    (wanted) =>
      Array.from(document.querySelectorAll('[role=cell]:first-child'))
        .map((cell) => cell.textContent)
        .join() === wanted,
    names.join(),
  );
}

journey(
  'a table of 45 records is paged through, with a failing request on the way',
  async ({ page, ...phone }, shop) => {
    const names = (await (await shop.recordsOf()).list(product))
      .filter(({ id }) => id <= 45)
      .map(({ name }) => String(name))
      .sort((a, b) => (a.toLowerCase() < b.toLowerCase() ? -1 : 1));
    assert.equal(names.length, 45);
    // Pages count from 0 and hold ten names: index 3 gives names 30 to 39, and index 4 the last
    // five.
    const seePage = (index: number) => seeRows(page, names.slice(index * 10, index * 10 + 10));
    const next = page.getByRole('button', { name: 'Next page' });

    const asked: string[] = [];
    let isBroken = true;
    await page.route(`**/tables/${product.tableId}?*`, (route) => {
      const query = new URL(route.request().url()).searchParams;
      // A request without an offset asks for the start, and is noted as "0+10".
      asked.push(`${query.get('offset') ?? 0}+${query.get('limit')}`);
      return isBroken && query.get('offset') === '20'
        ? route.fulfill({ status: 500 })
        : route.continue();
    });
    await phone.open('myOrders');
    await seePage(0);
    assert.ok(await page.getByRole('button', { name: 'Previous page' }).isDisabled());
    await next.click();
    await phone.see('Some rows could not be loaded.');
    await seePage(1);
    // One click has led to the second page, yet the third has been asked for as well. That is why
    // its failure shows while rows 11 to 20 are in view.
    assert.deepEqual(asked, ['0+10', '10+10', '20+10']);

    isBroken = false;
    // Measured while the notice is on display and ten rows are shown. On the last page the notice
    // is gone and five rows are left, but the button must not have moved.
    const place = await next.boundingBox();
    for (const index of [2, 3, 4]) {
      await next.click();
      await seePage(index);
    }
    await phone.miss('Some rows could not be loaded.');
    assert.ok(await next.isDisabled());
    assert.deepEqual(await next.boundingBox(), place);

    await phone.tap('Previous page');
    await seePage(3);
    const first = page.getByRole('cell', { name: names[30] });
    const left = (await first.boundingBox())?.x;
    // Brings a column further along into view. The first cell has to keep its distance from the
    // left edge meanwhile.
    await page.getByRole('columnheader', { name: 'Added' }).scrollIntoViewIfNeeded();
    assert.equal((await first.boundingBox())?.x, left);
    await first.click();
    await phone.see(`Opened: ${names[30]}`);
    await page.goBack();
    await phone.miss('Opened: ');
    await seePage(3);

    await phone.type('Search', 'o');
    // The search began on the fourth page, but its results are expected from their start.
    await seeRows(page, names.filter((name) => /o/i.test(name)).slice(0, 10));
    await phone.type('Search', 'zzz');
    await phone.see('Nothing is called “zzz”.');
  },
  'gallery',
);

journey(
  'the scripts of the table and the location input are fetched by screens that show them',
  async ({ page, ...phone }) => {
    const scripts: string[] = [];
    // Listens before the first screen opens, so that its own script is counted too.
    page.on('request', (sent) => sent.resourceType() === 'script' && scripts.push(sent.url()));
    await phone.open('welcomeScreen');
    await phone.see('Location inputs');
    assert.equal(scripts.length, 1);
    await phone.seek('More tables');
    await phone.see('Nothing here yet');
    assert.equal(scripts.length, 2);
  },
  'gallery',
);

journey(
  'objects whose script does not come leave the rest of the page alone, and come back',
  async (phone) => {
    const { page } = phone;
    // Matches names such as "components-a1b2.js" at the end of an address, but not
    // "index-a1b2.js".
    const scripts = /[cC]omponents-\w+\.js$/;
    await page.route(scripts, (route) => route.abort());
    await phone.open('shippingAddress');
    await phone.see('This part could not be loaded.');
    await phone.see('Save this place');
    await page.unroute(scripts);
    // Nothing is tapped here: the field has to appear by itself once the script can be fetched.
    await page.getByLabel('Town').waitFor();

    await page.route(scripts, (route) => route.abort());
    await phone.open('payment3');
    await phone.see('Error rendering: ');
    await phone.see('4242 4242 4242 4242 pays');
    // The block has to go before the tap, or the new attempt would fail like the first.
    await page.unroute(scripts);
    await page.getByText('Click to reset').click();
    await page.getByLabel('Card Number').waitFor();
  },
  'gallery',
);
