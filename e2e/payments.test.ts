/*
 * Pays by card, by linked bank account and by subscription, and connects a seller, in the gallery
 * app against a demo shop. What the page says is checked against the shop's outbox, from which
 * `getCharges` reads what was really charged. `payWith` presses the button twice and waits for the
 * customer to be stored, so that a reload or a second payment afterwards can build on it.
 */
import assert from 'node:assert/strict';
import { existsSync, readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import { enterGallery } from './testing/accounts';
import type { Shop } from './testing/demoShop';
import { journey, type Phone } from './testing/journey';

const GOOD = '4242 4242 4242 4242';

async function typeCard(phone: Phone, number: string) {
  const card = { 'Card Number': number, MM: '12', YY: '99', CVV: '123' };
  for (const [label, text] of Object.entries(card)) await phone.type(label, text);
}

/** Taps, and waits until the customer has been kept for the next time. */
async function payWith(phone: Phone, button: string) {
  // The wait starts before the click, as the answer could otherwise arrive unseen. The double
  // click puts a second press right behind the first, and the lists of charges show that it costs
  // nothing.
  const kept = phone.page.waitForResponse(/\/values\/.+CustomerId$/);
  await phone.page.getByRole('button', { name: button, exact: true }).dblclick();
  await kept;
}

/** The amounts that have been charged, each with the last digits of what has paid. */
function getCharges({ dataDir }: Shop): string[] {
  const outbox = join(dataDir, 'outbox');
  // Before the first charge there may be no outbox, which counts as no charges. The files are read
  // in the order of their names.
  return (existsSync(outbox) ? readdirSync(outbox).sort() : []).map((file) => {
    const { amount, last4 } = JSON.parse(readFileSync(join(outbox, file), 'utf8'));
    // The amount is a JSON number, so $24.90 paid by the card ending in 4242 becomes `24.9 4242`.
    return `${amount} ${last4}`;
  });
}

journey(
  'a card is charged once, whatever happens on the way',
  async (phone, shop) => {
    const { page } = phone;
    const logged: string[] = [];
    page.on('console', (line) => logged.push(line.text()));
    await enterGallery(phone, shop, 'payment3');
    await typeCard(phone, '4000 0000 0000 0002');
    await phone.tap('Pay');
    await phone.see('Your card was declined.');
    assert.equal(await page.getByLabel('Card Number').inputValue(), '4000000000000002');

    await typeCard(phone, GOOD);
    // The shop receives and handles this payment, but its answer is dropped, so the app cannot
    // know whether the card was charged.
    await page.route('**/processstripepymt', (route) => route.fetch().then(() => route.abort()), {
      times: 1,
    });
    await phone.tap('Pay');
    await phone.see('you will not be charged twice');
    const stored = await page.evaluate(() => JSON.stringify([localStorage, sessionStorage]));
    // Neither the storage nor the console may hold the first eight digits of either card; the last
    // four alone would pass.
    assert.doesNotMatch([stored, ...logged].join(), /42424242|40000000/);

    // The app is closed meanwhile, and the card forgotten.
    await phone.open('payment3');
    await phone.see('you will not be charged twice');
    await payWith(phone, 'Pay');
    await phone.see('4242 charged $24.90');
    // One charge stands for three presses with the good card: the one whose answer was lost and
    // the two of the double click.
    assert.deepEqual(getCharges(shop), ['24.9 4242']);

    await page.reload();
    await phone.see(/Visa ending in ••••\s4242/);
    await payWith(phone, 'Pay');
    // After the reload a payment is a new one, so the same amount is charged again.
    assert.deepEqual(getCharges(shop), ['24.9 4242', '24.9 4242']);
  },
  'gallery',
);

journey(
  'a bank account is linked, and pays',
  async (phone, shop) => {
    const answer = (name: string) =>
      phone.page.frameLocator('iframe').getByRole('button', { name }).click();
    await enterGallery(phone, shop, 'checkoutSummary');
    await phone.tap('Connect bank account');
    await answer('Exit');
    await phone.tap('Connect bank account');
    await answer('Connect');
    await phone.see('Your Demo Bank account');
    await payWith(phone, 'Pay');
    await phone.see('6789 charged $24.90');
    assert.deepEqual(getCharges(shop), ['24.9 6789']);
    await phone.page.reload();
    await phone.tap('Change Account');
    await phone.see('Connect bank account');
  },
  'gallery',
);

journey(
  'a subscription is taken, changed and stopped',
  async (phone, shop) => {
    await enterGallery(phone, shop, 'checkoutSummary2');
    await typeCard(phone, GOOD);
    await payWith(phone, 'Start Subscription');
    await phone.see(/bill of \$39.98 .* 4242 on \d+\/\d+\/\d{4}/);
    await phone.tap('Subscription Settings');
    await typeCard(phone, '5555 5555 5555 4444');
    await payWith(phone, 'UPDATE');
    await phone.page.reload();
    await phone.see('•••• 4444');
    await phone.tap('Subscription Settings');
    await phone.tap('Stop Subscription');
    await phone.see('You have been unsubscribed.');
    await phone.tap('Back to Settings');
    await phone.see('Start Subscription');
    // The subscription has been charged once, to the first card; changing to 4444 and stopping add
    // nothing.
    assert.deepEqual(getCharges(shop), ['39.98 4242']);
  },
  'gallery',
);

journey(
  'a seller is refused, and then connected',
  async (phone, shop) => {
    async function answer(name: string) {
      // Both waits are set up before the step that ends them. The button closes its own window, so
      // the click must not wait for anything to follow in it.
      const opening = phone.page.waitForEvent('popup');
      await phone.tap('Connect with Stripe');
      const window = await opening;
      const closing = window.waitForEvent('close');
      await window.getByRole('button', { name }).click({ noWaitAfter: true });
      await closing;
    }
    await enterGallery(phone, shop, 'orderReview');
    await answer('Refuse');
    await phone.see('The connection was refused.');
    await answer('Connect');
    await phone.see('Stripe account connected!');
    await phone.page.reload();
    await phone.see(/Stored: acct_\w+/);
  },
  'gallery',
);
