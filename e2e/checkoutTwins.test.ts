/*
 * Walks through checkout screens opened by link rather than by taps, and checks that they agree on
 * sums and address. Each step works on what the one before it left in the same cart, so their
 * order matters: coupon on a line, coupon on the order, a removed line, the address, and the order
 * itself. Changes are awaited as PUT answers of the table concerned before the rows are read.
 */
import assert from 'node:assert/strict';
import { order, orderInformation, orderItems } from '../app/definition/tables/orders';
import { users } from '../app/definition/tables/users';
import { screens, type ScreenKey } from '../app/screens/ids';
import { logInToShop } from './testing/accounts';
import { getPlacedOrders } from './testing/checkout';
import { getDemoRoutes } from './testing/demoRoutes';
import { journey } from './testing/journey';

journey('the checkout screens that open by link count the same money', async (phone, shop) => {
  const { page } = phone;
  const records = await shop.recordsOf(shop.account);
  const getParams = await getDemoRoutes(records);
  const open = (key: ScreenKey) => {
    // Screen and parameters travel in the address, and `goto` loads the page anew, so nothing
    // survives from the previous screen but what is stored.
    const link = { screen: screens[key].id, params: JSON.stringify(getParams(key)) };
    return page.goto(`${shop.address}/?${new URLSearchParams(link)}`);
  };
  // Has to be called before the tap; in `Promise.all` it therefore stands first.
  const written = (tableId: string) =>
    page.waitForResponse(
      (answer) => answer.request().method() === 'PUT' && answer.url().includes(tableId),
    );
  await logInToShop(phone, shop.account);

  await open('applyCoupon');
  await Promise.all([written(orderItems.tableId), phone.tap('Use coupon SPRING20')]);
  // 20% off 54.90 leaves 43.92, and removing the coupon must bring back exactly 54.90.
  assert.equal((await records.list(orderItems))[0]?.amount, 43.92);
  await Promise.all([written(orderItems.tableId), phone.tap('Remove coupon SPRING20')]);
  assert.equal((await records.list(orderItems))[0]?.amount, 54.9);

  await open('orderConfirmation2');
  await phone.type('Coupon name', 'WELCOME15');
  await Promise.all([written(order.tableId), phone.tap('APPLY')]);
  // 15% off 97.80 leaves 83.13.
  await phone.see('$83.13');

  await open('payment3');
  await phone.tap('Delete');
  await phone.miss('Saffron House Robe');
  // The line left costs 42.90, and 15% off gives 36.465, which lies halfway between two cents;
  // either rounding is accepted.
  await phone.see(/^\$36\.4[67]$/);

  await open('shippingDetails');
  await phone.see('Saved: France');
  await phone.type('City', 'Annecy');
  await phone.type('Area code', '33');
  await phone.type('Phone Number', '4500011');
  await phone.tap('Save');
  await phone.see(/Annecy,\sRhône,\s69002/);
  await phone.see(/Tel.:\s334500011/);
  // A second save changes nothing, nor does typing the same number again.
  for (const number of ['', '4500011', '']) {
    // An empty string leaves the field untouched; the number retypes it. If the area code were
    // added on every save, 334500011 would grow to 33334500011.
    await phone.tap('Back');
    if (number) await phone.type('Phone Number', number);
    await phone.tap('Save');
    await phone.see(/Tel.:\s334500011/);
  }
  const me = (await records.list(users)).find(({ email }) => email === shop.account.email);
  // The saved text keeps area code and number apart, while the order below stores them joined as
  // one number.
  assert.match(String(me?.shippingText), /Laurent,\s33,\s4500011,\s12 Rue/);
  await phone.tap('PLACE ORDER');
  await phone.see('Order placed successfully!');

  const [placed] = await getPlacedOrders(records);
  const [sentTo] = await records.list(orderInformation);
  assert.equal(placed?.lines.length, 1);
  assert.deepEqual(
    [sentTo?.id, sentTo?.lastName, sentTo?.city, sentTo?.countryName, sentTo?.phoneNumber],
    [placed?.information, 'Laurent', 'Annecy', 'France', 334500011],
  );
});
