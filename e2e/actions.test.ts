/*
 * Drives an app of small screens through a real browser, with one journey each for records,
 * orders, community, computed values, and the device with outside services. Within a journey the
 * steps depend on one another: each expected count or sum follows from the taps before it, so
 * moving a step changes the numbers after it. The journeys pull `page` out of the phone for what
 * needs the browser itself, and take records or accounts from the shop where they need them.
 */
import assert from 'node:assert/strict';
import { logIn, nora, signUp } from './testing/accounts';
import { find, journey } from './testing/journey';
import { product } from '../app/definition/tables/products';

journey(
  'actions change records, and what is seen follows',
  async ({ page, ...phone }) => {
    await signUp(phone);
    await phone.tap('Log out');
    // The anchors demand that nothing follows the space, so this passes only once the label has
    // lost the address of the account just signed up.
    await phone.see(/^Email: $/);
    await phone.tap('Forgot');
    await phone.see('Password Reset');
    await page.goBack();
    // Going back can finish before the old screen has left, so logging in waits until only the
    // first screen's inputs are there.
    await find(page, 'Password Reset').waitFor({ state: 'hidden' });
    await logIn(phone, nora);

    await phone.open('home');
    await phone.see('Posts: 0');
    await phone.type('Text', 'First');
    await phone.tap('Create');
    await phone.see('Posts: 1');
    // The same input serves Create and Rename. 'Second' is typed but not created, so there is
    // still one post, and Rename overwrites its caption 'First'.
    await phone.type('Text', 'Second');
    await phone.tap('Rename');
    await phone.see('Second');
    await phone.tap('Like');
    await phone.see('Likes: 1');
    await phone.tap('Unlike');
    await phone.see('Likes: 0');
    await phone.tap('Save');
    await phone.see('Something is saved');
    await phone.tap('Forget');
    // The label is shown only while more than zero posts are saved, so its going proves that the
    // link was removed again.
    await find(page, 'Something is saved').waitFor({ state: 'hidden' });
    await phone.tap('Delete');
    await phone.see('Posts: 0');
  },
  'actions',
);

journey(
  'a cart becomes an order with the lines and the sum that it has just then',
  async ({ page, ...phone }, shop) => {
    const records = await shop.recordsOf(shop.moderator);
    // Add takes the cheapest product, so 1.99 has to be the lowest price in the shop. The sums
    // below are multiples of it.
    await records.create(product, { name: 'Scarf', price: 1.99 });
    await signUp(phone);
    await phone.open('cartTab');
    await phone.tap('Add');
    await phone.see('Cart: 1 for $1.99');
    // A page of the same context shares its storage with the first one, so it adds to the same
    // user's cart without logging in.
    const otherWindow = await page.context().newPage();
    await otherWindow.goto(page.url());
    await otherWindow.getByRole('button', { name: 'Add' }).click();
    await otherWindow.getByText('Cart: 2 for $3.98').waitFor();
    await otherWindow.close();

    // This window last showed 1 line, yet the order must have 2 for $3.98: the cart is counted
    // when Checkout runs.
    await phone.tap('Checkout');
    await phone.see('Order: 2 for $3.98');
    // The order is not completed yet, so its 2 lines still count as cart lines and the next Add
    // makes 3 × 1.99 = 5.97.
    await page.goBack();
    await phone.tap('Add');
    await phone.see('Cart: 3 for $5.97');
    await phone.tap('Checkout');
    await phone.see('Order: 3 for $5.97');
    // With a factor of 0.85 the total is 5.97 × 0.85 = 5.0745, which is shown as $5.07.
    await phone.type('Coupon', 'WELCOME15');
    await phone.tap('Apply');
    await phone.see('Order: 3 for $5.07');
    await phone.tap('Place');
    // Place completes the order and goes back, and the lines of a completed order drop out of the
    // cart.
    await phone.see('Cart: 0');
    await phone.see('Coupons used: 1');
    await find(page, 'Scarf').waitFor({ state: 'hidden' });
  },
  'actions',
);

journey(
  'posts are hidden, people blocked, and a room moves up',
  async ({ page, ...phone }, shop) => {
    // Waits for a post whose label lacks the given text, then splits it at the spaces: 'Post 12 by
    // mia' gives the id '12' and the author 'mia'. A username with a space would be cut to its
    // first word.
    const readPost = async (other = '') => {
      const shown = page.getByText(/^Post \d+ by \w/).filter({ hasNotText: other || 'nobody' });
      const [, id, , author = ''] = (await shown.innerText()).split(' ');
      return { id, author };
    };
    await phone.open('sns');
    const newest = await readPost();
    await signUp(phone);
    await phone.open('sns');
    await phone.tap('Hide');
    // The space at the end matters: 'Post 1 ' does not rule out 'Post 12 by mia', while 'Post 1'
    // would.
    const next = await readPost(`Post ${newest.id} `);

    await phone.tap('More');
    await phone.see(`About: ${next.author}, post ${next.id}.`);
    await phone.tap('Block');
    await phone.see('Blocks: 1');
    await phone.tap('Back');
    // The result is not needed. The call passes only when a post by somebody other than the
    // blocked author is shown.
    await readPost(next.author);

    await logIn(phone, shop.account);
    await phone.open('sns');
    const { author, id } = await readPost();
    await phone.tap('More');
    await phone.see(`About: ${author}, post ${id}.`);
    await phone.tap('Block');
    await phone.see('Blocks: 1');
    await phone.tap('Person only');
    // The same screen opens again with the author kept and the post emptied, so nothing stands
    // between 'post' and the full stop.
    await phone.see(`About: ${author}, post .`);
    await phone.tap('Unblock');
    await phone.see('Blocks: 0');

    await phone.open('messages');
    const rooms = page.getByText(/^Room \d+: \d+$/);
    // 'Room 7: 4' splits into 'Room 7' and '4'. The last room is chosen because only from there is
    // a move to the top visible.
    const [room, messages] = (await rooms.last().innerText()).split(': ');
    // The row leads elsewhere, but not from its input.
    await page.getByPlaceholder('Text').last().click();
    await phone.type('Text', 'Hello');
    await phone.tap('Send');
    // Sending must both add one message and move the room up, so the first row has to read 'Room
    // 7: 5' in that example.
    await rooms
      .first()
      .filter({ hasText: `${room}: ${Number(messages) + 1}` })
      .waitFor();
  },
  'actions',
);

journey(
  'values are counted, summed up and computed',
  async ({ page, ...phone }) => {
    await phone.open('search');
    await phone.see(/^\d+ products$/);
    await phone.see('Left over: $0.00');
    // A limit above the price of any coat leaves only the cap, which also brings out the singular
    // 'product'.
    await phone.type('Price', '2000000');
    await phone.see(/^1 product$/);
    const cap = await page.getByText(/^Together: /).innerText();
    // The price is read from the screen, not written here, so the tax check holds whatever the cap
    // costs. It must be shown without thousands separators, or Number gives NaN.
    const price = Number(cap.replace('Together: $', ''));
    await phone.see(`With tax: $${(price * 1.2).toFixed(2)}`);
    await phone.see('Oat Cap');
  },
  'actions',
);

journey(
  'actions reach the device and services outside',
  async ({ page, ...phone }, shop) => {
    const context = page.context();
    // Granted beforehand, so no browser prompt holds up Locate, and the test itself may read the
    // clipboard.
    await context.grantPermissions(['geolocation', 'clipboard-read', 'clipboard-write']);
    await context.setGeolocation({ latitude: 52.52, longitude: 13.405 });
    await logIn(phone, shop.moderator);

    await phone.open('discover');
    await phone.tap('Fill');
    const text = page.getByPlaceholder('Text');
    await phone.tap('Share');
    await phone.see('Copied to clipboard');
    assert.equal(await page.evaluate(() => navigator.clipboard.readText()), 'Filled in');
    // Under plain HTTP there is no clipboard.
    const clipboard = await page.evaluateHandle(() => navigator.clipboard);
    // This has to follow the handle above. From here on `navigator.clipboard` is undefined for the
    // test as well, and the handle is what still reaches the real clipboard.
    await page.evaluate(() => Object.defineProperty(navigator, 'clipboard', { value: undefined }));
    await text.fill('Copied in the old way');
    await phone.tap('Share');
    const readText = () => clipboard.evaluate((held) => held.readText());
    // The message about copying was already shown for the first Share, so the clipboard itself is
    // polled until the new text is in it.
    while ((await readText()) !== 'Copied in the old way') await page.waitForTimeout(50);
    await phone.tap('Locate');
    await phone.see(/Here: .*Berlin/);
    // The wait starts before the tap, since a page opened earlier than that would be missed. The
    // same goes for the response and the request awaited below.
    const opened = context.waitForEvent('page');
    await phone.tap('Open');
    await (await opened).close();
    await phone.tap('Ask');
    const sent = page.waitForResponse(/notifications\/notifications/);
    await phone.tap('Notify');
    assert.equal((await sent).status(), 200);

    // The answer comes from another origin than the app, so the browser lets the app read it only
    // with the allowing header. Both API log-in and sign-up take their token from the `token`
    // field.
    await page.route('https://weather.example/reports', (route) =>
      route.fulfill({ json: { token: 'sunny' }, headers: { 'Access-Control-Allow-Origin': '*' } }),
    );
    await phone.open('search3');
    await text.fill('hello');
    const report = page.waitForRequest('https://weather.example/reports');
    await phone.tap('Call');
    assert.deepEqual((await report).postDataJSON(), { text: 'hello' });
    await phone.tap('API log-in');
    await phone.tap('API sign-up');
    await text.fill('hello');
    await phone.tap('Custom');
    // The text of an input is a value and not page text, so it is polled until the custom action's
    // upper-case result has been filled in.
    while ((await text.inputValue()) !== 'HELLO') await page.waitForTimeout(50);
  },
  'actions',
);
