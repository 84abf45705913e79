/*
 * Takes a shopper from a product to the cart and through the checkout, and checks prices, coupons
 * and the address form on the way. The first journey signs up a new account, so its cart holds
 * just what it adds. The other two log in to the shop's account, which already has lines in its
 * cart. They also write order lines directly to the service, so that the app has to show changes
 * it did not make.
 */
import assert from 'node:assert/strict';
import { orderItems } from '../app/definition/tables/orders';
import { logInToShop, signUpToShop } from './testing/accounts';
import { saveAddress } from './testing/checkout';
import { find, journey, waitUntilIdle } from './testing/journey';
import { watchRequests } from './testing/watchRequests';

journey('a product goes into the cart once', async ({ page, ...phone }) => {
  await signUpToShop(phone);

  await phone.tap('Category');
  await find(page, 'Dresses').click();
  await phone.seek('Little Black Sundress');

  await phone.tap('Next picture');
  await phone.see('2/3');
  await phone.tap('Next picture');
  await phone.see('3/3');
  const third = page.getByRole('button', { name: 'Open picture 3' }).locator('img').last();
  // The part before the question mark identifies the picture. What follows may differ between the
  // small and the large view, so the locator below compares only the beginning.
  const [address] = ((await third.getAttribute('src')) ?? '').split('?');
  await phone.tap('Open picture 3');
  await page.getByRole('button', { name: 'Close' }).waitFor();
  await page.locator(`img[alt="Picture"][src^="${address}?"]`).waitFor();
  await phone.tap('Close');
  await phone.see('Little Black Sundress');

  await phone.tap('ADD TO CART');
  await page.getByLabel('Color').selectOption('Black');
  await page.getByLabel('Size').selectOption('M');
  // The double click stands for an impatient shopper and must lead to a single line in the cart.
  await page.getByRole('button', { name: 'ADD TO CART', exact: true }).last().dblclick();
  await phone.see('In your cart');

  await phone.tap('In your cart');
  await phone.see('Color: Black');
  await phone.see('Size: M');
  await phone.see('Total');
  // The price stands once at the line and once as the total. A product added twice would bring the
  // total to $179.80.
  assert.equal(await page.getByText('$89.90').filter({ visible: true }).count(), 2);

  await phone.tap('Remove');
  await phone.see('Your cart is empty');
  await page.goBack();
  await phone.see(/^Price$/);
});

journey('a line without its coupon costs the full price', async ({ page, ...phone }, shop) => {
  await logInToShop(phone, shop.account);
  // Listens before the tap, because the cart is read as soon as its screen opens. This one request
  // supplies the table's address, the session and the lines that are needed for the change below.
  const cart = page.waitForRequest((request) =>
    new RegExp(`/${orderItems.tableId}\\?.*sort=`).test(request.url()),
  );
  await phone.tap('Cart');
  await phone.see('$97.80');

  // Another of the shopper's devices has used a coupon on the dearer line.
  const asked = await cart;
  const { authorization = '' } = await asked.allHeaders();
  const lines = (await (await asked.response())?.json()) as Record<string, number>[];
  // The raw records are keyed by field id, not by name, so the line is found through the id of its
  // price field.
  const line = lines.find((record) => record[orderItems.price.fieldId] === 54.9);
  // Without its query the list's address is that of the table, and adding the id addresses one
  // record. The new amount is the price less a tenth: 54.90 - 5.49 = 49.41.
  await page.request.put(`${asked.url().split('?')[0]}/${line?.id}`, {
    headers: { authorization },
    data: {
      [orderItems.coupon.fieldId]: 1,
      [orderItems.hasCoupon.fieldId]: true,
      [orderItems.amount.fieldId]: 49.41,
    },
  });
  await phone.open('cartTab');
  await phone.see('With coupon: $49.41');
  // The other line costs 97.80 - 54.90 = 42.90, and 42.90 + 49.41 = 92.31.
  await phone.see('$92.31');

  await phone.tap('Remove coupon');
  await phone.see('$97.80');
  assert.equal(await find(page, 'With coupon').count(), 0);
});

journey('the address begins with what this checkout has asked', async (phone, shop) => {
  const { page } = phone;
  const records = await shop.recordsOf(shop.account);
  // Read before the order is placed, as a pattern for the line that is put into the cart
  // afterwards.
  const [line] = await records.list(orderItems);
  await logInToShop(phone, shop.account);
  await phone.open('cart16');
  await phone.tap('Checkout');
  await phone.type('Contact Email', 'parsels@example.com');
  await page.getByLabel('We deliver to').selectOption('Norway');
  await phone.tap('CHECKOUT');
  const picked = page.getByLabel('Country*').locator('option:checked', { hasText: 'Norway' });
  // An option inside a closed select does not count as visible, so the wait is for its presence in
  // the page.
  await picked.waitFor({ state: 'attached' });
  const email = page.getByLabel('Contact Email*');
  assert.equal(await email.inputValue(), 'parsels@example.com');

  // What has been corrected does not come back.
  const waitForQuiet = watchRequests(page, 500);
  await saveAddress(phone);
  await waitForQuiet();
  await phone.tap('Back');
  await phone.see('Shipping Address');
  await waitForQuiet();
  // An empty email and no chosen Norway mean that neither of the earlier answers was filled in a
  // second time.
  assert.deepEqual([await email.inputValue(), await picked.count()], ['', 0]);

  await saveAddress(phone);
  await phone.tap('PLACE ORDER');
  await phone.tap('HOME');
  // The undefined id replaces the one from the spread, so a new record is made instead of naming
  // the old line again.
  await records.create(orderItems, { ...line, id: undefined });
  await phone.open('checkoutPage');
  assert.equal(await page.getByLabel('Contact Email').inputValue(), '');
  await phone.open('cartTab');
  await phone.tap('CHECKOUT');
  await email.waitFor();
  // It is filled in, if at all, once all that the screen reads is there.
  await page
    .getByLabel('Country*')
    .locator('option', { hasText: 'Norway' })
    .waitFor({ state: 'attached' });
  await waitUntilIdle(page);
  assert.deepEqual([await email.inputValue(), await picked.count()], ['', 0]);
});
