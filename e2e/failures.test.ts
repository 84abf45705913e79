/*
 * Drives the app through a line that is down, loses answers or is slow, then through a record
 * deleted elsewhere and a session that is refused. The first two journeys open a line and switch
 * its fields between taps. The last one steps into the requests itself with page.route. Within a
 * journey each step builds on the posts, counts and typed text that the step before left behind,
 * so the steps cannot be reordered.
 */
import assert from 'node:assert/strict';
import { setTimeout as sleep } from 'node:timers/promises';
import type { Page } from 'playwright-core';
import { logIn, nora, signUp } from './testing/accounts';
import { find, journey } from './testing/journey';
import { isWrite, openLine, RECORDS } from './testing/openLine';

/**
 * Reads what stands in the last text input. The journeys compare it after a failed or slow write,
 * to prove that the shopper's words are still there.
 */
const getText = (page: Page) => page.getByPlaceholder('Text').last().inputValue();

journey(
  'without a network nothing is lost, and nothing is written twice',
  async ({ page, ...phone }, shop) => {
    const line = await openLine(page);
    const notice = find(page, /^No connection.*again/);
    await logIn(phone, shop.account);

    line.isDown = true;
    await phone.open('category');
    await notice.waitFor();
    line.isDown = false;
    await phone.see('Product 1');
    await notice.waitFor({ state: 'hidden' });

    line.isDown = true;
    // The products already fetched stay on the screen without a line. The notice comes up only
    // when scrolling asks for further ones, hence the loop.
    while (!(await notice.isVisible())) await phone.scroll(400);
    const last = await find(page, /^Product \d+$/).innerText();
    line.isDown = false;
    // If the text found was "Product 20", the split gives 20 and the list must go on with "Product
    // 21". A list that stayed stuck after the failure would never show it.
    await phone.see(`Product ${Number(last.split(' ')[1]) + 1}`);

    // The message arrives, but its answer does not. The second try is made at a later time.
    await phone.open('messages');
    const room = page.getByText(/^Room \d+: \d+$/).last();
    // "Room 3: 7" becomes the name "Room 3" and the count "7", which is still a string and is
    // converted before the sum below.
    const [name, messages] = (await room.innerText()).split(': ');
    await phone.type('Text', 'Hello');
    line.losesAnswers = true;
    await phone.tap('Send');
    await phone.see('Action Cannot Be Completed');
    assert.equal(await getText(page), 'Hello');
    line.losesAnswers = false;
    // The wait is set up before the tap, so that a quick answer cannot slip by. Reloading before
    // this answer could cut the second try short.
    const moved = page.waitForResponse((answer) => answer.request().method() === 'PUT');
    await phone.tap('Send');
    await moved;
    await page.reload();
    // From "Room 3: 7" the room must come to "Room 3: 8". A 9 would mean that the first try and
    // the second each left a message.
    assert.equal(await page.getByText(`${name}: `).innerText(), `${name}: ${Number(messages) + 1}`);

    // Changes and deletions wait, also through a restart of the app.
    await signUp(phone);
    await phone.open('home');
    // Two posts are needed: one is deleted and the other renamed while the line is down. Waiting
    // for the count keeps the second creation from starting before the first is done.
    for (const count of [1, 2]) {
      await phone.type('Text', 'First');
      await phone.tap('Create');
      await phone.see(`Posts: ${count}`);
    }
    line.isDown = true;
    await phone.tap('Delete');
    await phone.see('Your change will be saved later');
    await phone.type('Text', 'Second');
    await phone.tap('Rename');
    await phone.see('Second');
    // The reload would lose a change that is held only in memory, so it waits until the new name
    // is in the browser's storage. While the key is missing, the optional call gives undefined and
    // the wait goes on.
    await page.waitForFunction(() => localStorage.OFFLINE_WRITES?.includes('Second'));
    await page.reload();
    await notice.waitFor();
    line.isDown = false;
    await phone.see('Second');
    await phone.see('Posts: 1');
  },
  'actions',
);

journey(
  'a slow service and impatient taps',
  async ({ page, ...phone }) => {
    const line = await openLine(page);
    const hammer = (name: string) =>
      page.getByRole('button', { name }).last().click({ clickCount: 3, delay: 100 });
    await signUp(phone);
    await phone.open('home');
    await phone.type('Text', 'First');
    // Emptying the list of writes here makes the check below count only what the three clicks
    // cause.
    Object.assign(line, { delay: 3000, writes: [] });
    // The wait for the request comes first in the array, so it is listening before the clicks
    // begin. The next text is then typed while the creation is still unanswered, and the late
    // answer must not clear it.
    await Promise.all([page.waitForRequest(isWrite), hammer('Create')]);
    await phone.type('Text', 'Second');
    await phone.see('Posts: 1');
    assert.deepEqual(line.writes, ['POST']);
    assert.equal(await getText(page), 'Second');

    // The list is asked for before the deletion, and is answered in the middle of it.
    const renamed = page.waitForResponse((answer) => answer.request().method() === 'PUT');
    await phone.tap('Rename');
    await phone.see('Second');
    await renamed;
    // Answers take 3000 ms, so a list that is read again after the renaming is still on its way
    // after this second, and the deletion falls into that time.
    await sleep(1000);
    await phone.tap('Delete');
    await find(page, 'Second').waitFor({ state: 'hidden' });
    // Looks every 100 ms until the count is 0. A late list that still holds the deleted post would
    // make it reappear, and the check inside the loop would catch it.
    while (!(await find(page, 'Posts: 0').isVisible())) {
      assert.equal(await find(page, 'Second').isVisible(), false);
      await sleep(100);
    }

    // The second tap comes before the screen has learnt what the first one did.
    line.delay = 0;
    await phone.open('sns');
    await phone.tap('More');
    await phone.see('Blocks: 0');
    Object.assign(line, { delay: 1000, writes: [] });
    // Taps come about every 100 ms but answers take 1000 ms, so several taps fall before the first
    // answer. More writes may follow the fifth, which is why only the first five are compared.
    while (line.writes.length < 5) {
      await phone.tap('Block');
      await sleep(100);
    }
    // One record, and twice the link with its update.
    assert.deepEqual(line.writes.slice(0, 5), ['POST', 'POST', 'PUT', 'POST', 'PUT']);
  },
  'actions',
);

journey(
  'a record that is deleted elsewhere, and a session that ends',
  async ({ page, ...phone }) => {
    await signUp(phone);
    await phone.open('home');
    await phone.type('Text', 'First');
    await phone.tap('Create');
    await phone.see('Posts: 1');
    const change = page.waitForResponse((answer) => answer.request().method() === 'PUT');
    await phone.type('Text', 'Second');
    await phone.tap('Rename');
    const sent = (await change).request();
    const { authorization = '' } = await sent.allHeaders();
    await phone.type('Text', 'Third');
    // The app's next change to this record is held until the record has been deleted with the same
    // session, and only then goes on. The deletion uses page.request, which page.route does not
    // intercept, so it does not run into this handler.
    await page.route(sent.url(), async (route) => {
      await page.request.delete(sent.url(), { headers: { authorization } });
      await route.continue();
    });
    await phone.tap('Rename');
    await phone.see('This is no longer there');
    await phone.see('Posts: 0');
    assert.equal(await getText(page), 'Third');

    // From now on the service does not accept the session.
    await page.route(RECORDS, (route) => {
      // Only requests with the session noted above get the bad header. Others pass unchanged, as
      // those of a new login would.
      const headers = route.request().headers();
      const isOld = headers.authorization === authorization;
      return route.continue(isOld ? { headers: { ...headers, authorization: 'Bearer old' } } : {});
    });
    await phone.tap('Create');
    await phone.see('Your session has ended. Please log in again.');
    assert.equal(await getText(page), 'Third');
    await page.unroute(RECORDS);

    await logIn(phone, nora);
    // Puts another payload between the head and the signature of the stored token. The signature
    // was made for the old payload, so the two no longer belong together and the app has to end
    // the session on the next screen.
    await page.evaluate(() => {
      const key = Object.keys(localStorage).find((name) => name.startsWith('SESSION_TOKEN')) ?? '';
      const [head, , signature] = (localStorage.getItem(key) ?? '').split('.');
      localStorage.setItem(key, `${head}.${btoa('{"userId":1}')}.${signature}`);
    });
    await phone.open('welcome');
    await phone.see('Your session has ended. Please log in again.');
    await phone.see(/^Email: $/);
  },
  'actions',
);
