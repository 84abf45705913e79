/*
 * Plays the way from the cart to a placed order and compares what the screens promise with the
 * records that are stored. The first journey goes all the way at an easy pace and ends with a
 * review. The others disturb the checkout with a second window on the same cart, lost requests and
 * answers, a slow line or a refused coupon. In each of them the shopper must get one order at
 * most, for the sum that was last shown.
 */
import assert from 'node:assert/strict';
import type { Request } from 'playwright-core';
import { order, orderInformation, orderItems } from '../app/definition/tables/orders';
import { review } from '../app/definition/tables/products';
import { users } from '../app/definition/tables/users';
import type { ScreenKey } from '../app/screens/ids';
import { logInToShop, nora, signUpToShop } from './testing/accounts';
import { checkOut, getPlacedOrders, saveAddress } from './testing/checkout';
import { createGate } from './testing/createGate';
import { find, journey, type Phone } from './testing/journey';
import { isWrite, openLine, RECORDS } from './testing/openLine';

/**
 * Each screen named here is opened once the cart has been emptied by an order, and must then say
 * so and offer no way to check out. A cart screen that is not in the list is not covered by that
 * check.
 */
const carts: ScreenKey[] = [
  'cart2',
  'cart3',
  'cart4',
  'cart8',
  'cart9',
  'couponCartItems',
  'cartSummary',
  'productCart',
  'productCartOptions',
  'suggestionsCart',
  'usersCartTab',
  'checkoutPage',
  'cartTab',
];

async function openDress(phone: Phone, name: string) {
  await phone.open('category');
  await find(phone.page, 'Dresses').click();
  await phone.seek(name);
}

/**
 * The first tap on ADD TO CART brings up the choice of color and size, and the second adds the
 * dress with them. Waiting for 'In your cart' keeps the next step from starting before the dress
 * has been added.
 */
async function addDress(phone: Phone, name: string, color: string, size: string) {
  await openDress(phone, name);
  await phone.tap('ADD TO CART');
  await phone.page.getByLabel('Color').selectOption(color);
  await phone.page.getByLabel('Size').selectOption(size);
  await phone.tap('ADD TO CART');
  await phone.see('In your cart');
}

journey('two dresses are ordered once, and one is reviewed', async (phone, shop) => {
  const { page } = phone;
  await signUpToShop(phone);
  await addDress(phone, 'Little Black Sundress', 'Black', 'M');
  await addDress(phone, 'Terrace Midi Dress', 'Sage', 'S');

  await phone.tap('In your cart');
  await phone.see('$166.80');
  await phone.tap('CHECKOUT');
  await phone.tap('SAVE');
  // Counting starts at 0, so this waits until nine fields ask to be filled.
  await page.getByText('This field is required.').nth(8).waitFor();
  await saveAddress(phone);
  await phone.see(/Uppsala\sUppland\sFrance\s753 31/);
  await phone.see(/Tel.:\s0701234567/);

  // A part of a name is not enough, but small letters are: 'spring20' is taken for SPRING20. It
  // takes a fifth off, so 166.80 becomes 133.44.
  await phone.type('Coupon name', 'SPRING');
  await phone.see('No coupon has this name.');
  await phone.type('Coupon name', 'spring20');
  await phone.tap('APPLY');
  await phone.see('APPLIED');
  await phone.see('$133.44');
  // Two clicks must still give one order, which is why the list of other orders has to be empty
  // below.
  await page.getByRole('button', { name: 'PLACE ORDER' }).dblclick();
  await phone.see('Order placed successfully!');

  const records = await shop.recordsOf(nora);
  const [placed, ...others] = await getPlacedOrders(records);
  assert.ok(placed);
  assert.deepEqual(others, []);
  assert.equal(placed.total, 133.44);
  assert.deepEqual(
    placed.lines.map(({ name, colorName, sizeName, amount }) => [
      name,
      colorName,
      sizeName,
      amount,
    ]),
    [
      ['Terrace Midi Dress', 'Sage', 'S', 76.9],
      ['Little Black Sundress', 'Black', 'M', 89.9],
    ],
  );
  const [sentTo] = await records.list(orderInformation);
  assert.deepEqual(
    [sentTo?.id, sentTo?.addressLine1, sentTo?.countryName],
    [placed.information, 'Storgatan 8', 'France'],
  );
  // Placing the order changes the buyer's own record as well: the address leaves its country and
  // phone number there, the cart is emptied and the coupon is noted as used.
  const [buyer] = await records.list(users, users.cartProducts, users.usedCoupons);
  assert.deepEqual(
    [buyer?.country, buyer?.phoneNumber, buyer?.cartProducts, buyer?.usedCoupons],
    ['France', '0701234567', [], [placed.coupon]],
  );

  await phone.open('cart16');
  await phone.see('Your cart is empty');
  await phone.tap('Checkout');
  await phone.miss('My Cart');
  // A line that has been ordered still tells what it cost.
  await phone.open('orderItems');
  await find(page, 'Terrace Midi Dress').click();
  await phone.see('Without a coupon: $76.90');
  for (const cart of carts) {
    await phone.open(cart);
    await phone.see('Your cart is empty');
    await phone.miss(/^(CHECKOUT|CONTINUE)$/);
  }

  await phone.tap('My Page');
  await find(page, `Order ${placed.id}`).click();
  for (const text of ['Receipt', 'SPRING20', '$133.44', nora.email, /Size:\sM/]) {
    await phone.see(text);
  }
  await page.goBack();
  await find(page, /^Orders$/).click();
  await phone.see('My Orders');
  await phone.miss('Recent orders');
  await find(page, `Order ${placed.id}`).click();
  await page.getByRole('button', { name: 'Write a Review' }).first().click();
  await phone.type('Write review...', 'Fits like a glove.');
  await phone.choosePhoto();
  await page.getByLabel(/^4 /).last().click();
  // The order tells it before it can be fetched again.
  const isOfLines = ({ pathname }: URL) => pathname.endsWith(orderItems.tableId);
  await page.route(isOfLines, (route) => route.abort());
  await phone.tap('Submit');
  await phone.see('Review Posted');
  await page.unroute(isOfLines);
  await phone.miss('Star ratings');
  // Two dresses were ordered and one has been reviewed, so one button is left.
  assert.equal(await page.getByRole('button', { name: 'Write a Review' }).count(), 1);

  const [written] = await records.list(review);
  // The second line is the Little Black Sundress, as the comparison of the lines above has
  // settled, and the review is then looked for on that dress.
  assert.deepEqual([written?.rating, written?.product], [4, placed.lines[1]?.product]);
  await openDress(phone, 'Little Black Sundress');
  await phone.seek('Fits like a glove.');
  await page.getByRole('img', { name: 'Photo', exact: true }).last().waitFor();
});

/**
 * What tells the placing of an order from other writes is a PUT whose body names the field
 * order.completed. The routes below use this to stop that one request, or to let it pass while
 * they stop others.
 */
const isPlacing = (request: Request) =>
  request.method() === 'PUT' && Boolean(request.postData()?.includes(order.completed.fieldId));

journey('nothing is ordered twice, empty or unseen', async (phone, shop) => {
  const { page } = phone;
  const records = await shop.recordsOf(shop.account);
  const earlier = (await getPlacedOrders(records)).length;
  // New orders come first in the list, so cutting as many from its end as there were at the start
  // leaves the new ones. With 3 earlier orders and 4 now, slice(0, -3) gives the first. The
  // account needs at least one earlier order, since slice(0, -0) is always empty.
  const getNewOrders = async () => (await getPlacedOrders(records)).slice(0, -earlier);
  const other = await shop.newPhone();
  // Both windows use the same account and so the same cart, which lets each make the other out of
  // date.
  for (const window of [phone, other]) {
    await logInToShop(window, shop.account);
    await window.tap('Cart');
    await window.see('$97.80');
  }

  // Back from each step leaves the cart as it was.
  await phone.tap('CHECKOUT');
  await phone.see('Shipping Address');
  await phone.tap('Back');
  await checkOut(phone);
  await phone.tap('Back');
  await phone.see('Shipping Address');
  await page.goBack();
  await phone.see('Saffron House Robe');
  await checkOut(phone);

  // The other window checks out too, and takes the lines into its own order.
  await checkOut(other);
  await phone.tap('PLACE ORDER');
  await phone.see('This order is empty.');
  await phone.see('Your cart has changed. Please check out again.');
  await phone.miss('PLACE ORDER');

  // This one removes a line: the total that the other shows is no longer true.
  await phone.open('cartTab');
  await phone.tap('Remove');
  await phone.miss('$97.80');
  await other.tap('PLACE ORDER');
  await other.see('Your cart has changed. Please check out again from your cart.');
  assert.deepEqual(await getNewOrders(), []);

  // The order does not get through, and is not sent later either.
  await checkOut(phone);
  // The route reads this anew for each request, so setting it to 'answer' later changes what is
  // lost without a second route.
  let losing: 'request' | 'answer' = 'request';
  await page.route(`**/${order.tableId}/**`, async (route) => {
    if (!isPlacing(route.request())) return route.fallback();
    // Fetching lets the server carry out the request, and the abort after it keeps only the answer
    // from the page. Without the fetch the order would never be placed.
    if (losing === 'answer') await route.fetch();
    return route.abort();
  });
  await phone.tap('PLACE ORDER');
  await phone.see('Action Cannot Be Completed');
  assert.deepEqual(await getNewOrders(), []);

  // It gets through, but its answer is lost: the screen finds out.
  losing = 'answer';
  await phone.tap('PLACE ORDER');
  await phone.see('This order has been placed.');
  await phone.miss('PLACE ORDER');
  await phone.tap('Back');
  await phone.tap('HOME');

  // The other window's order has lost its line, and its cart is empty.
  await other.tap('PLACE ORDER');
  await other.see('This order is empty.');
  await other.open('cartTab');
  await other.see('Your cart is empty');
  // One line was removed from the cart of 97.80, which leaves the robe at 54.90. A second entry
  // here would mean that the repeated tap had placed the order again.
  assert.deepEqual(
    (await getNewOrders()).map(({ total, lines }) => [total, lines.map(({ name }) => name)]),
    [[54.9, ['Saffron House Robe']]],
  );
});

journey('a hurried shopper pays what the last tap promised', async (phone, shop) => {
  const { page } = phone;
  await logInToShop(phone, shop.account);
  await phone.tap('Cart');
  await page.getByRole('button', { name: 'Use a coupon' }).first().click();
  await find(page, 'SPRING20').click();
  await phone.see('With coupon');

  // Nobody waits for the answers.
  const line = await openLine(page);
  // With the line slowed down, the removed coupon, the checkout and the new coupon are still under
  // way when the next tap comes.
  line.delay = 600;
  await phone.tap('Remove coupon');
  await phone.tap('CHECKOUT');
  await saveAddress(phone);
  await phone.see('$97.80');
  await phone.type('Coupon name', 'SPRING20');
  await phone.tap('APPLY');
  await phone.tap('PLACE ORDER');
  await phone.see('Order placed successfully!');
  const [placed] = await getPlacedOrders(await shop.recordsOf(shop.account));
  // The coupon now counts for the whole order: 97.80 less a fifth is 78.24. The one that was taken
  // off a single line in the cart must not lower the sum any further.
  assert.equal(placed?.total, 78.24);
  assert.ok(placed.coupon);
});

journey('a coupon counts at once, also on a slow line', async (phone, shop) => {
  const { page } = phone;
  await logInToShop(phone, shop.account);
  await phone.tap('Cart');
  await page.getByRole('button', { name: 'Use a coupon' }).first().click();
  await phone.see('SPRING20');

  // The answer comes once the shopper has gone on.
  const answer = createGate();
  // The server stores the coupon at once, but the page hears of it only when the gate opens.
  // Requests other than PUT pass, so the screens can still load.
  await page.route(RECORDS, async (route) => {
    if (route.request().method() !== 'PUT') return route.fallback();
    const response = await route.fetch();
    await answer.opened;
    return route.fulfill({ response });
  });
  await find(page, 'SPRING20').click();
  await phone.tap('Close');
  await phone.tap('CHECKOUT');
  await phone.see('Shipping Address');
  // Opened only when the address is asked for, so the checkout has begun without the answer to the
  // coupon.
  answer.open();
  await saveAddress(phone);
  await phone.tap('PLACE ORDER');
  await phone.see('Order placed successfully!');
  const [placed] = await getPlacedOrders(await shop.recordsOf(shop.account));
  // Here the coupon belongs to one line of the cart, not to the order. The robe goes from 54.90 to
  // 43.92, and with the other line at 42.90 that makes 86.82.
  assert.equal(placed?.total, 86.82);
});

journey('an order is placed as it was shown', async (phone, shop) => {
  const { page } = phone;
  await logInToShop(phone, shop.account);
  await phone.tap('Cart');
  await checkOut(phone);
  await phone.type('Coupon name', 'SPRING20');
  await phone.see('APPLY');

  // The coupon gets no answer, and is turned down when it is sent again.
  const end = createGate();
  let tries = 0;
  await page.route(RECORDS, (route) => {
    // Reads and the placing of the order go through; only the remaining writes are counted, which
    // makes the coupon the first try.
    if (!isWrite(route.request()) || isPlacing(route.request())) return route.fallback();
    tries += 1;
    // The first try hangs until the gate opens and then fails without an answer, while each later
    // one is refused at once with status 400.
    if (tries === 1) return end.opened.then(() => route.abort());
    return route.fulfill({ status: 400, json: 'Not now.' });
  });
  await phone.tap('APPLY');
  await phone.see('$78.24');
  await phone.tap('PLACE ORDER');
  // Opened after the tap on PLACE ORDER, so the order is already asked for while the coupon has no
  // answer.
  end.open();
  await phone.see('Order placed successfully!');
  const [placed] = await getPlacedOrders(await shop.recordsOf(shop.account));
  // The order carries the $78.24 that stood on the screen at the tap, 97.80 less a fifth, although
  // no write of the coupon by itself has succeeded.
  assert.equal(placed?.total, 78.24);
});
