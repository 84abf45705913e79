/*
 * Stops the shop's service, or lets its requests fail or hang, in the middle of what a customer
 * does, and checks that the cart, the log-in and a new name come through. Each journey drives a
 * phone and controls the service through `shop.stop` and `shop.start`; finer faults come from
 * routes laid over the requests to the tables. A fault has to be in place before the request that
 * should meet it.
 */
import assert from 'node:assert/strict';
import type { Request } from 'playwright-core';
import { logInToShop } from './testing/accounts';
import { checkOut } from './testing/checkout';
import { createGate } from './testing/createGate';
import { find, journey, type Phone } from './testing/journey';

async function typeNewName(phone: Phone) {
  await phone.tap('Settings');
  await phone.tap('EDIT PROFILE');
  await phone.type('Name', 'Mia L.');
}

journey('shopping goes on after the service was away', async ({ page, ...phone }, shop) => {
  await logInToShop(phone, shop.account);
  await phone.tap('Category');
  await find(page, 'Dresses').click();
  await phone.seek('Little Black Sundress');
  await phone.tap('ADD TO CART');
  await page.getByLabel('Color').selectOption('Black');
  await page.getByLabel('Size').selectOption('M');

  await shop.stop();
  await phone.tap('ADD TO CART');
  await phone.see(/connection/i);
  await shop.start();
  await phone.tap('ADD TO CART');
  await phone.see('In your cart');
  await phone.tap('In your cart');
  await phone.see('Color: Black');
  // The tap during the outage and the one after it must leave one item in the cart, not two.
  assert.equal(await page.getByText('Color: Black').filter({ visible: true }).count(), 1);
});

journey('a log-in and a new name outlast the service', async (phone, shop) => {
  await phone.open('welcomeLogIn');
  await phone.type('Email', shop.account.email);
  await phone.type('Password', shop.account.password);
  await shop.stop();
  await phone.tap('LOGIN');
  await phone.see(/connection/i);
  await phone.tap('OK');
  await shop.start();
  await phone.tap('LOGIN');

  await typeNewName(phone);
  await shop.stop();
  await phone.tap('Update profile');
  await phone.see('No connection. Your change will be saved later.');
  await phone.see('Account Settings');
  await shop.start();

  await phone.open('myAccount');
  await phone.see('Mia L.');
});

journey(
  'a change at which the service fails stops no order, and arrives later',
  async (phone, shop) => {
    const { page } = phone;
    await logInToShop(phone, shop.account);
    await typeNewName(phone);
    await shop.stop();
    await phone.tap('Update profile');
    await phone.see('No connection. Your change will be saved later.');
    // The route is laid while the service is still away, so the saved change cannot slip through
    // between the restart and the route. Only requests that carry the new name get a 500; those of
    // the order pass.
    await page.route(/tables/, (route) =>
      route.request().postData()?.includes('Mia L.')
        ? route.fulfill({ status: 500 })
        : route.continue(),
    );
    await shop.start();

    await phone.open('cartTab');
    await checkOut(phone);
    await phone.tap('PLACE ORDER');
    await phone.see('Order placed successfully!');

    await page.unroute(/tables/);
    await phone.open('myAccount');
    await phone.see('Mia L.');
  },
);

journey('a change that hangs while its user signs out stays theirs', async (phone, shop) => {
  const { page } = phone;
  const isChange = (request: Request) =>
    request.method() === 'PUT' && !request.url().includes('validateMode');
  const end = createGate();
  await logInToShop(phone, shop.account);
  await typeNewName(phone);
  await page.route(/tables/, (route) =>
    isChange(route.request()) ? end.opened.then(() => route.abort()) : route.continue(),
  );
  // The wait is set up together with the tap, so the request cannot be missed, and the signing out
  // happens while it is still held.
  await Promise.all([page.waitForRequest(isChange), phone.tap('Update profile')]);
  await phone.tap('Back');
  await phone.tap('Sign Out');
  await phone.see('Shop by Category');
  end.open();
  // Opening the gate aborts the held request after the sign-out; the change must then turn up in
  // the browser's storage before the route is lifted.
  await page.waitForFunction(() => localStorage.OFFLINE_WRITES?.includes('Mia L.'));
  await page.unroute(/tables/);

  const changes: unknown[] = [];
  page.on('request', (request) => isChange(request) && changes.push(request.postData()));
  await logInToShop(phone, shop.friend);
  // The friend's log-in must send no change at all, or the kept one would be written in the wrong
  // session.
  assert.deepEqual(changes, []);
  await logInToShop(phone, shop.account);
  await phone.see('Mia L.');
});
