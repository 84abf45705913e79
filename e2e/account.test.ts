/*
 * Drives the shop through a browser as its users would: logging in and out, editing a profile,
 * writing to support and deleting an account. Steps are checked by the texts on the screen, and
 * several journeys also read the stored records, to show that a change went further than the page.
 * Waits for browser events are set up before the tap that causes them, as the event could
 * otherwise pass unnoticed.
 */
import assert from 'node:assert/strict';
import { tables } from '../app/definition/tables';
import { logInToShop } from './testing/accounts';
import { createGate } from './testing/createGate';
import { journey } from './testing/journey';
import { createPhone } from './testing/phone';
import { waitForCreation } from './testing/waitForCreation';

journey(
  'somebody logs out, looks around, and changes their picture',
  async ({ page, ...phone }, { account, recordsOf }) => {
    const logIn = async (password: string) => {
      await phone.type('Email', account.email);
      await phone.type('Password', password);
      await phone.tap('LOGIN');
    };
    await phone.open('welcomeLogIn');
    await logIn(account.password);
    await phone.tap('Settings');
    await phone.tap('Sign Out');
    await phone.see('Shop by Category');
    await phone.tap('Cart');
    await phone.see('Log in or create an account to fill your cart.');
    await phone.tap('Log in');

    await logIn('a guess');
    await phone.see('Wrong email or password. Please try again.');
    await phone.tap('OK');
    await logIn(account.password);

    await phone.tap('Settings');
    await phone.tap('EDIT PROFILE');
    await phone.type('Name', 'Mia L.');
    const chooser = page.waitForEvent('filechooser');
    await phone.tap('Profile Picture: Change Photo');
    const upload = page.waitForResponse(/\/uploads/);
    await (await chooser).setFiles('app/images/launcher/icon.png');
    const { url } = (await (await upload).json()) as { url: string };
    await phone.tap('Update profile');
    await phone.see('Account Settings');
    await phone.see('Mia L.');
    await page.getByLabel('Edit profile').locator(`img[src*="${url}"]`).waitFor();
    // Chats and the board show another field than the profile.
    const people = await (await recordsOf(account)).list(tables.users);
    // The list can hold other users too, so the record is picked by its email.
    const mia = people.find(({ email }) => email === account.email);
    assert.equal((mia?.avatar as { url?: string } | undefined)?.url, url);
  },
);

journey('all tabs of a browser are in the hands of one user', async (phone, shop) => {
  // A second page of the same browser context shares its cookies and storage with the first, so
  // logging in or out in one has to show in the other.
  const tab = createPhone(await phone.page.context().newPage(), shop.address);
  await logInToShop(phone, shop.account);
  await tab.open('cartTab');
  await tab.see('CHECKOUT');
  await phone.tap('Settings');
  await phone.tap('Sign Out');
  await tab.see('Log in or create an account to fill your cart.');
  await logInToShop(phone, shop.account);
  await tab.see('CHECKOUT');

  // Nothing of the first user shows while the answers for the second are on their way.
  await tab.open('directChats');
  await tab.see('Lena Vogel');
  const answers = createGate();
  // Requests that match are held back until the gate opens. The old name must therefore be gone
  // before any answer for the second user can have replaced it.
  await tab.page.route(/tables/, (route) => answers.opened.then(() => route.continue()));
  await logInToShop(phone, shop.friend);
  await tab.miss('Lena Vogel');
  answers.open();
  await tab.see('Mia Laurent');
});

journey('a guest and a shopper write to support', async ({ page, ...phone }, shop) => {
  async function write(subject: string) {
    // The message is left out at first, so the first submit has to be refused with the notice
    // about a required field. The second one goes through with an email that has no @ sign.
    await phone.seek('Contact support');
    await phone.type('Name*', 'Mia');
    await phone.type('Email*', 'mia at example.com');
    await phone.type('Subject*', subject);
    await phone.tap('SUBMIT');
    await phone.see('This field is required.');
    await phone.type('Message*', 'Where is my parcel?');
    await phone.tap('SUBMIT');
    // The emptied message field is the sign that the form has been sent.
    await page.waitForFunction(() => document.querySelector('textarea')?.value === '');
  }
  await phone.open('home');
  await phone.tap('My Page');
  // The wait for the new record starts together with the writing, and both must end before the
  // log-in that follows changes who is writing.
  await Promise.all([waitForCreation(page, tables.supportMessages.tableId), write('As a guest')]);
  await logInToShop(phone, shop.account);
  await write('As myself');

  // The guest's message must not turn up among the account's own, although the same name and email
  // were typed for both.
  const own = await (await shop.recordsOf(shop.account)).list(tables.supportMessages);
  assert.deepEqual(
    own.map(({ subject, email }) => [subject, email]),
    [
      ['As myself', 'mia at example.com'],
      ['Gift wrapping', shop.account.email],
    ],
  );
});

journey('a deleted account opens nothing any more', async ({ page, ...phone }, { account }) => {
  await logInToShop(phone, account);
  await phone.seek('Settings');
  await phone.tap('DELETE ACCOUNT');
  await phone.see('Are you sure you want to delete this account?');
  let deletions = 0;
  await page.route(/tables/, async (route) => {
    // The first deletion reaches the server, but its answer is thrown away, so the app sees a
    // failed connection after the work was done. Other requests and later deletions pass
    // untouched, as the counter rises for DELETE alone.
    if (route.request().method() !== 'DELETE' || deletions++ > 0) return route.continue();
    await route.fetch();
    return route.abort();
  });
  await phone.tap('Delete account');
  await phone.see('Already have an account?');
  // Neither direction of the history may lead back into the account: forward stays on the welcome
  // screen, and back leaves the app for the blank page.
  await page.goForward();
  await phone.see('Already have an account?');
  await page.goBack();
  assert.equal(page.url(), 'about:blank');

  await phone.open('welcomeLogIn');
  await phone.type('Email', account.email);
  await phone.type('Password', account.password);
  await phone.tap('LOGIN');
  await phone.see('Wrong email or password. Please try again.');
});

journey("the cart's log-in leads back into the shop", async (phone, shop) => {
  await phone.open('cart16');
  await phone.tap('log in');
  await phone.type('Email', shop.account.email);
  await phone.type('Password', shop.account.password);
  await phone.tap('LOGIN');
  await phone.see('Shop by Category');
  // The screen alone does not prove the log-in was recorded, so the stored user is read as well.
  const people = await (await shop.recordsOf(shop.account)).list(tables.users);
  assert.equal(people.find(({ email }) => email === shop.account.email)?.loggedIn, true);
});
