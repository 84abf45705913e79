/*
 * Checks the cart through the screen and the stored order lines together. The tests start from a
 * cart of two lines, 54.90 and 42.90, so $97.80 is the total from which the other sums follow.
 * Lines are read before and after the taps, which shows that an action changed the intended line
 * and no other.
 */
import assert from 'node:assert/strict';
import { orderItems } from '../app/definition/tables/orders';
import { product } from '../app/definition/tables/products';
import { users } from '../app/definition/tables/users';
import { logInToShop } from './testing/accounts';
import { journey } from './testing/journey';

journey('a suggestion goes into the cart only with its size', async ({ page, ...phone }, shop) => {
  const records = await shop.recordsOf(shop.account);
  const before = await records.list(orderItems);
  await logInToShop(phone, shop.account);
  await phone.open('usersCartTab');
  await phone.see('$97.80');

  const garment = (await records.list(product)).filter(({ hasSize }) => hasSize).at(-1);
  const tile = page.getByRole('button', { name: String(garment?.name) });
  // The add button is not inside the tile but beside it, so the search starts again from the
  // tile's parent.
  await tile.locator('..').getByRole('button', { name: 'Add to cart' }).click();
  await page.getByLabel('Color').selectOption({ index: 1 });
  await phone.see('PICK A SIZE');
  // Names match loosely by default, ignoring case, so without `exact` the "Add to cart" buttons of
  // other suggestions would count too.
  assert.equal(await page.getByRole('button', { name: 'ADD TO CART', exact: true }).count(), 0);
  await page.getByLabel('Size').selectOption({ index: 1 });
  await phone.tap('ADD TO CART');

  // A garment of 50 would give "$147.80"; `toFixed` also removes the noise of adding decimals.
  await phone.see(`$${(97.8 + Number(garment?.price)).toFixed(2)}`);
  await tile.first().waitFor({ state: 'detached' });
  const [line, ...others] = await records.list(orderItems);
  // As many other lines as before means that exactly one was added, and it is expected to come
  // first.
  assert.equal(others.length, before.length);
  assert.deepEqual([line?.product, line?.amount], [garment?.id, garment?.price]);
  assert.ok(line?.size && line.sizeName);
});

journey('what has no price is not offered for sale', async (phone, shop) => {
  const records = await shop.recordsOf(shop.account);
  // Only null counts as having no price; a price of 0 would not be found here.
  const box = (await records.list(product)).find(({ price }) => price === null);
  assert.ok(box);
  await logInToShop(phone, shop.account);
  for (const screen of ['productPage', 'pickOptions'] as const) {
    await phone.open(screen, { product: box.id });
    await phone.see('This has no price yet, so it cannot be ordered.');
    await phone.miss('ADD TO CART');
  }
});

journey('a short row opens its own product, and its bin only removes', async (phone, shop) => {
  const records = await shop.recordsOf(shop.account);
  const getLines = async () => (await records.list(orderItems)).filter(({ order }) => !order);
  // One of the two products is there in another size too.
  const double = (await getLines()).find(({ price }) => price === 42.9);
  // Without its id the copy becomes a row of its own. The total rises by 42.90, from 97.80 to
  // 140.70.
  await records.create(orderItems, { ...double, id: undefined, sizeName: 'Another' });
  await logInToShop(phone, shop.account);
  await phone.open('cart4');
  await phone.see('$140.70');
  // The two removals take off 42.90 and then 54.90, which leaves 42.90. A tap on the bin that also
  // opened the product would leave the cart, and the sums would not be seen.
  await phone.tap('Remove');
  await phone.see('$97.80');
  await phone.tap('Remove');
  await phone.see('$42.90');
  await phone.miss('$97.80');

  const lines = await getLines();
  assert.equal(lines.length, 1);
  const [kept] = lines;
  await phone.page.getByText(String(kept?.name)).first().click();
  await phone.see('In your cart');
  // Opening the product page records the viewer on the product, so this shows that the row led to
  // its own product and not to a neighbour.
  const seen = (await records.list(product, product.seenBy)).find(({ id }) => id === kept?.product);
  const me = (await records.list(users)).find(({ email }) => email === shop.account.email);
  assert.ok((seen?.seenBy as unknown[]).includes(me?.id));
});

journey('the store cart adds up its open order', async (phone, shop) => {
  await logInToShop(phone, shop.account);
  await phone.open('storeCart');
  await phone.see('$37.8');
});
