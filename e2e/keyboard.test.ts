/*
 * Works the app from a keyboard in two journeys. The first goes through shop screens with Tab,
 * Enter, Space and Escape, and reads the label of what has the focus along the way. The second
 * sends half-finished words to the gallery's text fields through the browser's debugging protocol,
 * as an on-screen keyboard does, and reads what each field makes of them.
 */
import assert from 'node:assert/strict';
import { tables } from '../app/definition/tables';
import { logInToShop } from './testing/accounts';
import { journey } from './testing/journey';

journey('a keyboard reaches what a finger does, in the order of reading', async (phone, shop) => {
  const { page } = phone;
  /** Presses a key, and gives the name of what then has the focus. */
  async function press(key: string) {
    await page.keyboard.press(key);
    // Gives null where the focused element has no label, as is the case for the page's body; the
    // rounds of the focus below count on that.
    return page.evaluate(() => document.activeElement?.getAttribute('aria-label'));
  }

  const records = await shop.recordsOf(shop.account);
  const [{ id = 0 } = {}] = await records.list(tables.product);
  await logInToShop(phone, shop.account);
  await phone.open('home');
  await phone.see('Day dresses');
  assert.equal(await press('Tab'), 'Notifications');

  await phone.open('productPage', { product: id });
  await phone.see('ADD TO CART');
  // Going backwards from the start of a screen reaches its last stop, so the cart button has to
  // come last in the order.
  assert.equal(await press('Shift+Tab'), 'ADD TO CART');
  const heart = page.getByRole('switch', { checked: false }).first();
  // The name is kept before the press, because the locator above asks for an unchecked switch:
  // once this heart is checked, it would find another one.
  const name = (await heart.getAttribute('aria-label')) ?? '';
  await heart.press(' ');
  await page.getByRole('switch', { name, checked: true }).waitFor();

  // Between two rounds the focus is with the page itself.
  await page.getByRole('button', { name: 'Read more' }).press('Enter');
  await page.getByRole('button', { name: 'Close' }).waitFor();
  const stops = [await press('Tab'), await press('Tab'), await press('Tab')];
  assert.deepEqual(stops, ['Close', null, 'Close']);
  await press('Escape');
  await page.getByRole('button', { name: 'ADD TO CART' }).waitFor();

  await phone.open('messages');
  await page.getByRole('link').first().press('Enter');
  await page.getByLabel('Message...').waitFor();
});

journey(
  "a phone's keyboard composes whole words",
  async ({ page, ...phone }) => {
    const keyboard = await page.context().newCDPSession(page);
    const texts = {
      'A text': 'Red dress ',
      'A name in capitals': 'spring20',
      'A number': '1,299.50',
      'A phone number': '+33 (0)4 72 00',
      'An email address': 'anna@example.com',
    };
    await phone.open('productSearch');
    for (const [name, text] of Object.entries(texts)) {
      await page.getByLabel(name, { exact: true }).focus();
      // Lengthens the composition letter by letter with the cursor at its end, so 'spring20'
      // arrives as 's', 'sp', 'spr' and so on.
      for (let end = 1; end <= text.length; end += 1) {
        const cursor = { selectionStart: end, selectionEnd: end };
        await keyboard.send('Input.imeSetComposition', { text: text.slice(0, end), ...cursor });
      }
      // During composition the field must hold just what was typed, even the comma in '1,299.50'.
      // Rewriting the text at this point would disturb the unfinished word.
      assert.equal(await page.getByLabel(name, { exact: true }).inputValue(), text);
      await keyboard.send('Input.insertText', { text });
    }
    // Moves the focus on, so that the last of the fields has been left too before all are read. By
    // then '1,299.50' has become '1299.50', and '+33 (0)4 72 00' has lost its plus, its spaces and
    // the whole '(0)', which gives '3347200'.
    await page.getByLabel('Several lines').focus();
    const read = (name: string) => page.getByLabel(name, { exact: true }).inputValue();
    assert.deepEqual(await Promise.all(Object.keys(texts).map(read)), [
      'Red dress ',
      'spring20',
      '1299.50',
      '3347200',
      'anna@example.com',
    ]);
  },
  'gallery',
);
