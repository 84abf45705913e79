/*
 * Drives the shop in a real page through `journey`, which hands every test a phone to act with and
 * a shop to ask. What the screen shows is awaited with `see` and `miss`, while `shop.recordsOf`
 * reads or changes the stored rows behind the page's back. Rows read before an action supply the
 * expected values for the check after it. Waits for requests are set up before the tap that causes
 * them, so that a quick answer is not missed.
 */
import assert from 'node:assert/strict';
import { tables } from '../app/definition/tables';
import { logInToShop } from './testing/accounts';
import { journey } from './testing/journey';
import { isWrite, openLine } from './testing/openLine';
import { waitForCreation } from './testing/waitForCreation';

journey('what is liked on the way through the shop is found again', async (phone, shop) => {
  const { page } = phone;
  const liked: string[] = [];

  /** Likes the first product of a listing that is not liked yet, and looks at it. */
  async function likeAndOpen(title: string) {
    await phone.see(title);
    // A locator is looked up anew on each use, and this one matches unliked hearts only. After the
    // click it would point at another product, so the label is read first.
    const heart = page.getByRole('switch', { name: /^Like \$/, checked: false }).first();
    const label = (await heart.getAttribute('aria-label')) ?? '';
    // A label such as "Like $42.90 Linen Top" gives the name "Linen Top" here, and "$42.90 Linen
    // Top" as the text to tap below.
    const name = label.replace(/^Like \S+ /, '');
    await Promise.all([waitForCreation(page, tables.product.likedBy.fieldId), heart.click()]);
    liked.push(name);
    await phone.tap(label.replace('Like ', ''));
    await phone.see('ADD TO CART');
    await phone.see(name);
    await phone.tap('Home');
    await phone.see('Shop by Category');
  }

  await logInToShop(phone, shop.account);
  await phone.tap('Home');
  await phone.see('Day dresses');
  // A tap at coordinates waits for nothing by itself, so the text above has to be seen first.
  await page.touchscreen.tap(195, 230);
  await likeAndOpen('New Collection');
  await phone.see('Day dresses');
  await page.touchscreen.tap(195, 700);
  await likeAndOpen('Sleeveless Styles');
  await phone.tap('T-shirts');
  await likeAndOpen('Outerwear');

  await phone.tap('Liked products');
  await phone.see('Liked Products');
  for (const name of liked) {
    await page.getByRole('switch', { name, checked: true }).waitFor();
  }
  // A product liked twice would pass the loop above, but would leave fewer than three names in the
  // set.
  assert.equal(new Set(liked).size, 3);
});

journey('a chip of the shop opens the category of its name', async (phone) => {
  await phone.open('shopHome');
  await phone.tap('Outerwear');
  await phone.see(/Coat|Blazer/);
  await phone.page.getByRole('heading', { name: 'Outerwear' }).waitFor();
});

journey('a deleted product takes away its own pages, and no others', async (phone, shop) => {
  const records = await shop.recordsOf(shop.moderator);
  const [{ id = 0 } = {}] = await records.list(tables.product);
  await phone.open('productPage', { product: id });
  await phone.see('ADD TO CART');
  // The row goes away behind the page, which still shows the product at that moment.
  await records.remove(tables.product, id);
  await phone.tap('Home');
  await phone.see('Day dresses');
  await phone.open('reviewPage', { product: id });
  await phone.see('This is no longer available');
});

journey('a review is written once, and a follow is kept on both sides', async (phone, shop) => {
  const records = await shop.recordsOf(shop.account);
  const { users, review, orderItems } = tables;
  // A review needs a line that belongs to an order and has none yet.
  const line = (await records.list(orderItems)).find((line) => line.order && !line.reviewedBy);
  const before = (await records.list(review)).length;
  await logInToShop(phone, shop.account);

  await phone.open('writeReview', { orderItems: line?.id });
  await phone.page.getByPlaceholder('Write review...').fill('Lovely colour');
  // The review gets through, but its answer is lost.
  const way = await openLine(phone.page, `**/${review.tableId}*`);
  way.losesAnswers = true;
  await phone.tap('Submit');
  await phone.see('Action Cannot Be Completed');
  way.losesAnswers = false;
  // The first attempt has already stored the review, so this second one must end well without
  // adding a row: the count below may grow by one, not two.
  await phone.tap('Submit');
  await phone.miss('Star ratings');
  const reviews = await records.list(review);
  assert.equal(reviews.length, before + 1);
  // Takes the first row for the new one, which relies on the list starting with the newest. The
  // rating is null because no star was tapped.
  const { content, rating, product, author } = reviews[0] ?? {};
  assert.deepEqual(
    [content, rating, product, author],
    ['Lovely colour', null, line?.product, line?.user],
  );

  const getPeople = () => records.list(users, users.following, users.followers);
  const has = (ids: unknown, id: unknown) => (ids as unknown[]).includes(id);
  // Picks the last person who is neither the author nor followed by the author yet, so that the
  // tap below makes a new link.
  const stranger = (await getPeople())
    .filter(({ id, followers }) => id !== author && !has(followers, author))
    .at(-1);
  await phone.open('discover');
  await Promise.all([
    waitForCreation(phone.page, users.following.fieldId),
    phone.tap(`Follow ${stranger?.fullName}`),
  ]);
  const people = await getPeople();
  // The tap writes one field, yet both people's rows must show the link.
  assert.ok(has(people.find(({ id }) => id === author)?.following, stranger?.id));
  assert.ok(has(people.find(({ id }) => id === stranger?.id)?.followers, author));
});

journey('a double tap acts on the screen that it began on', async (phone, shop) => {
  const { page } = phone;
  const writes: string[] = [];
  await logInToShop(phone, shop.account);
  // Listening starts after the login, so only writes caused by the taps are collected.
  page.on('request', (request) => isWrite(request) && writes.push(request.url()));
  // A tap is over only when the page has dealt with it; a finger does not wait for that.
  const tapTwice = (x: number, y: number) =>
    Promise.all([
      page.touchscreen.tap(x, y),
      page.waitForTimeout(150).then(() => page.touchscreen.tap(x, y)),
    ]);

  // "Follow" comes under the finger, and then the arrow of another screen.
  await phone.open('searchUser');
  await phone.type('Search...', 'a');
  await phone.see('Amara Okafor');
  await tapTwice(200, 443);
  await phone.see('Followers');
  const { y = 0 } = (await page.getByRole('button', { name: /^follow/i }).boundingBox()) ?? {};
  // With a height of 44, the top must lie between 399 and 443: a button at 420 reaches down to 464
  // and covers the finger at 443. Without this check, the empty list of writes below could merely
  // mean that the second tap hit nothing.
  assert.ok(y < 443 && y + 44 > 443, 'a button is under the finger');
  await tapTwice(28, 28);
  await phone.see('Amara Okafor');
  assert.deepEqual(writes, []);

  // Another place is free at once.
  await page.touchscreen.tap(200, 443);
  await phone.see('Followers');
  await page.touchscreen.tap(28, 28);
  await phone.see('Amara Okafor');
});
