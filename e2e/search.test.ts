/*
 * Plays out searches in which answers arrive in the wrong order, and trips from the results to a
 * product and back. The first test holds one request at a gate, so it decides itself when the
 * outdated answer comes in. The second moves between Home, search and product pages, and compares
 * the text in the field after each return from a product.
 */
import assert from 'node:assert/strict';
import { createGate } from './testing/createGate';
import { find, journey, waitUntilIdle } from './testing/journey';

journey('a search shows what was typed last', async ({ page, ...phone }) => {
  // The answer to the first letter comes after the one to the whole word.
  const isEarly = ({ searchParams }: URL) =>
    atob(searchParams.get('column_filter') ?? '').includes('"d"');
  const earlyAnswer = createGate();
  // The quotes in the pattern matter: a filter with "dress" in it does not contain "d" in quotes,
  // so the request for the whole word passes while the one for the first letter waits.
  await page.route(isEarly, async (route) => {
    await earlyAnswer.opened;
    await route.continue();
  });

  await phone.open('search');
  const field = page.getByPlaceholder('Search...');
  const early = page.waitForRequest((request) => isEarly(new URL(request.url())));
  await field.pressSequentially('d');
  // The rest is typed once the request for "d" has left. Typed in one go, that letter might not be
  // asked for by itself.
  await early;
  await field.pressSequentially('ress');
  // This one is not on the first page of what a "d" finds.
  await phone.see('Orchard Floral Dress');
  // The wait begins before the gate opens, or a quick answer could go by unnoticed.
  const lateAnswer = page.waitForResponse((response) => isEarly(new URL(response.url())));
  earlyAnswer.open();
  await (await lateAnswer).finished();
  await waitUntilIdle(page);
  assert.equal(await find(page, 'Orchard Floral Dress').count(), 1);

  await find(page, 'Little Black Sundress').click();
  await phone.see('$89.90');
  await page.goBack();
  await phone.see('Little Black Sundress');
  assert.equal(await field.inputValue(), 'dress');

  // The app starts anew.
  await phone.open('search');
  await phone.see('What are you looking for?');
  assert.equal(await field.inputValue(), '');
});

journey('a search leads to a product and back to the same text', async ({ page, ...phone }) => {
  const field = page.getByPlaceholder('Search...').filter({ visible: true });
  async function visit(name: string, text: string) {
    await phone.seek(name);
    await phone.see('ADD TO CART');
    await phone.see(name);
    await phone.tap('Back');
    // The product page shows the name too, so it has to be gone before the name can prove that the
    // list is back.
    await phone.miss('ADD TO CART');
    await phone.see(name);
    assert.equal(await field.inputValue(), text);
  }

  await phone.open('home');
  await phone.tap('Search');
  await field.fill('no such thing');
  await phone.see('Nothing found for "no such thing"');
  await field.fill('little black');
  await visit('Little Black Sundress', 'little black');

  // Only the description of the coat speaks of this.
  await field.fill('as long as its sleeves');
  await phone.see('Nothing found for "as long as its sleeves"');
  // Typing alone does not find the coat, but this tap does.
  await phone.tap('Search');
  await visit('The Endlessly Versatile', 'as long as its sleeves');
  await field.fill('mystery');
  await phone.see('Mystery Box');
  await phone.miss('The Endlessly Versatile');

  await phone.tap('Back');
  await phone.tap('Summer');
  await visit('Riviera Sun Hat', 'Summer');
  await phone.tap('Party');
  await phone.miss('Riviera Sun Hat');
  await visit('Velvet Evening Clutch', 'Party');
});
