/*
 * Follows coupons from the claim to the placed order, first on one phone and then on three that
 * share an account. A coupon can be claimed, put on one line, taken back and used again until the
 * order is placed; after that it counts as used. Sums are checked on the screen and again in the
 * stored order. The second test lets the phones act on screens that have gone out of date, where
 * the refusal has to come at the tap.
 */
import assert from 'node:assert/strict';
import { coupon, order } from '../app/definition/tables/orders';
import { post } from '../app/definition/tables/social';
import { users } from '../app/definition/tables/users';
import { logInToShop } from './testing/accounts';
import { checkOut, getPlacedOrders } from './testing/checkout';
import { find, journey, type Phone } from './testing/journey';

async function openOffer(phone: Phone, title: string) {
  await phone.tap('My Page');
  await phone.seek('Offers');
  await find(phone.page, title).click();
}

async function goHomeWithCoupon(phone: Phone) {
  await phone.see('You have successfully claimed your coupon!');
  await phone.tap('Home');
}

/**
 * Acts on the first line that still offers the button, so its sums hold only while the first line
 * has no coupon.
 */
async function useOnFirstLine(phone: Phone, coupon: string) {
  await phone.page.getByRole('button', { name: 'Use a coupon' }).first().click();
  await find(phone.page, coupon).click();
}

journey('a coupon is claimed, used, taken back and used once', async (phone, shop) => {
  const { page } = phone;
  await logInToShop(phone, shop.account);
  await phone.tap('Home');
  await openOffer(phone, '15% OFF for our newsletter');
  await phone.tap('CLAIM MY COUPON');
  // The claim is refused until the newsletter box is checked, then the same button goes through.
  await phone.see('This field is required.');
  await page.getByRole('checkbox', { name: 'Subscribe to newsletter' }).click();
  await phone.tap('CLAIM MY COUPON');
  await goHomeWithCoupon(phone);

  await openOffer(phone, '10% OFF for your first post');
  await phone.tap('Show me');
  await phone.type('Caption', 'My first look');
  await phone.choosePhoto();
  await phone.tap('SHARE POST');
  await goHomeWithCoupon(phone);

  await phone.tap('Cart');
  await useOnFirstLine(phone, 'FIRSTPOST10');
  // 10% off 54.90 leaves 49.41, and with the other line of 42.90 the cart comes to 92.31.
  await phone.see('With coupon: $49.41');
  await phone.see('$92.31');
  await phone.tap('Remove coupon');
  await phone.see('$97.80');
  await phone.miss('With coupon');
  // Taking the coupon back must free it, or it would not be on offer here again.
  await useOnFirstLine(phone, 'FIRSTPOST10');
  await phone.see('$92.31');

  // The other line is not offered the same coupon.
  await phone.tap('Use a coupon');
  // Waits for a coupon that is on offer first; a list that is still empty would also lack
  // FIRSTPOST10.
  await phone.see('WELCOME15');
  await phone.miss('FIRSTPOST10');
  await phone.tap('Close');

  await checkOut(phone);
  await phone.see('Coupons cannot be combined.');
  await phone.see('$92.31');
  await phone.tap('PLACE ORDER');
  await phone.tap('HOME');

  const records = await shop.recordsOf(shop.account);
  const [placed] = await getPlacedOrders(records);
  assert.equal(placed?.total, 92.31);
  // The order keeps the reduced price on the line with the coupon and the full price on the other:
  // 49.41 + 42.90 = 92.31.
  assert.deepEqual(
    placed?.lines.map(({ amount, itemAmount }) => [amount, itemAmount]),
    [
      [49.41, 49.41],
      [42.9, 42.9],
    ],
  );
  const [shared] = await records.list(post);
  assert.equal(shared?.caption, 'My first look');
  assert.ok(shared?.image);

  await openOffer(phone, '10% OFF for your first post');
  await phone.tap('Show me');
  await phone.see('You have used this coupon already.');
  await phone.miss('SHARE POST');
  await phone.tap('Close');

  await phone.tap('My Page');
  await find(page, `Order ${placed?.id}`).click();
  await phone.see('With coupon: $49.41');
  await phone.see('$92.31');
  await phone.tap('Back');
  await find(page, 'Coupons used').click();
  await phone.see('FIRSTPOST10');
  await phone.see('WELCOME15');
  // A text without a box gives NaN, and every comparison with NaN is false, so a missing entry
  // fails the checks below.
  const getTop = async (text: string) => (await find(page, text).boundingBox())?.y ?? NaN;
  // Unused coupons stand above the heading and used ones below it, so the two heights tell them
  // apart.
  assert.ok((await getTop('WELCOME15')) < (await getTop('Used Coupons')));
  assert.ok((await getTop('FIRSTPOST10')) > (await getTop('Used Coupons')));

  // Nor does the next order take it by its name.
  await phone.tap('Category');
  await find(page, 'Dresses').click();
  await phone.seek('Little Black Sundress');
  await phone.tap('ADD TO CART');
  await page.getByLabel('Color').selectOption('Black');
  await page.getByLabel('Size').selectOption('M');
  await phone.tap('ADD TO CART');
  await phone.tap('In your cart');
  await checkOut(phone);
  // The name is typed by hand, past any list of coupons on offer, and must still be recognised as
  // used, with no button left to apply it.
  await phone.type('Coupon name', 'FIRSTPOST10');
  await phone.see('Already used');
  await phone.miss(/^APPLY$/);
});

journey('what another phone has used or ordered is told at the tap', async (phone, shop) => {
  const records = await shop.recordsOf(shop.account);
  const [me] = (await records.list(users)).filter(({ email }) => email === shop.account.email);
  const coupons = await records.list(coupon);
  const getId = (name: string) => coupons.find((held) => held.name === name)?.id ?? 0;
  // Gives the account both coupons through the records, before any phone logs in, so the claim
  // screens are not needed.
  for (const name of ['FIRSTPOST10', 'WELCOME15'])
    await records.link(users.coupons, me?.id ?? 0, getId(name));

  const [second, third] = [await shop.newPhone(), await shop.newPhone()];
  // All three load the cart while it is unchanged. What one phone does later is therefore news to
  // the others.
  for (const each of [phone, second, third]) {
    await logInToShop(each, shop.account);
    await each.tap('Cart');
    await each.see('$97.80');
  }
  // The list must be open before the second phone uses FIRSTPOST10; only then does this phone
  // still offer a coupon that is already taken.
  await phone.page.getByRole('button', { name: 'Use a coupon' }).first().click();
  await phone.see('WELCOME15');
  // Takes the last line, which leaves the first one free for the other phone's coupon.
  await second.page.getByRole('button', { name: 'Use a coupon' }).last().click();
  await find(second.page, 'FIRSTPOST10').click();
  await second.see('With coupon');

  await find(phone.page, 'FIRSTPOST10').click();
  await phone.see('You have used this coupon already, on another item or order.');
  await phone.miss('FIRSTPOST10');
  await find(phone.page, 'WELCOME15').click();
  // 15% off 54.90 is 46.665, shown as 46.67.
  await phone.see('With coupon: $46.67');
  await checkOut(phone);
  await phone.tap('PLACE ORDER');
  await phone.see('Order placed successfully!');

  // This phone still shows the cart from before the order. The tap must be refused, and the cart
  // must then turn out empty.
  await second.tap('Remove coupon');
  await second.see('This order has been placed and can no longer be changed.');
  await second.see('Your cart is empty');
  // The third phone has not acted since it loaded the cart, so its way to the checkout leads to an
  // order that is no longer open.
  await third.tap('CHECKOUT');
  await third.see('This is no longer available');
  await third.tap('Go back');
  await third.see('Your cart is empty');

  // Both coupons must be marked as used, although two different phones put them on the lines of
  // the order.
  const [owner] = (await records.list(users, users.usedCoupons)).filter(({ id }) => id === me?.id);
  for (const name of ['FIRSTPOST10', 'WELCOME15'])
    assert.ok((owner?.usedCoupons as number[]).includes(getId(name)));
  // The refused taps must not have left a new open order behind.
  assert.ok((await records.list(order)).every(({ completed }) => completed));
});
