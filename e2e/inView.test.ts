/*
 * Checks on rendered screens that the user can see what matters at that moment. The first journey
 * causes a refused form and two new replies, and after each waits until the field or the reply is
 * in view. The second holds back the forum posts and compares where a text stands before and after
 * they arrive. Both take their posts from the account's own records, so the routes open on posts
 * that exist.
 */
import assert from 'node:assert/strict';
import { setTimeout } from 'node:timers/promises';
import { boardPosts, boardReplies } from '../app/definition/tables/board';
import { forumComments, forumPost } from '../app/definition/tables/forum';
import { logInToShop } from './testing/accounts';
import { find, journey } from './testing/journey';
import { waitInView } from './testing/waitInView';

journey('what the user is led to is in view', async (phone, shop) => {
  const { page } = phone;
  await page.setViewportSize({ width: 360, height: 640 });
  await phone.open();
  await phone.tap('continue as a guest');
  await page.getByRole('switch').first().click();
  await phone.see('Log in or create an account to take part');
  await page.goBack();
  // Until the transition is detached the screens are still changing, and the click below has only
  // one second to succeed.
  await page.getByTestId('transition').waitFor({ state: 'detached' });
  // The notice is still there, and takes no tap that is meant for a button.
  await page.getByRole('button', { name: 'Already have an account?' }).click({ timeout: 1000 });

  await logInToShop(phone, shop.account);
  await phone.open('editProfile');
  const username = page.getByLabel('Username');
  // The saved name is filled in once it has loaded. If the field were cleared earlier, that name
  // could still arrive and the form would not be refused.
  while (!(await username.inputValue())) await page.waitForTimeout(50);
  await username.fill('');
  // Moves down the form, away from the field, so that the app itself has to bring it back when the
  // update is refused.
  await phone.scroll(2000);
  await phone.tap('Update profile');
  await phone.see('This field is required.');
  await waitInView(username);

  const records = await shop.recordsOf(shop.account);
  const [withPicture] = (await records.list(forumPost)).filter(({ image }) => image);
  await phone.open('forumPostPage', { forumPost: withPicture?.id });
  await phone.see(String(withPicture?.content));
  await phone.type('Write Comment...', 'Lovely boots.');
  await phone.tap('Send');
  await waitInView(find(page, 'Lovely boots.'));

  const [thread] = await records.list(boardPosts);
  // Twenty-five replies are more than a screen 640 high can show at once, so the new one is not in
  // view merely because everything fits.
  for (let number = 1; number <= 25; number += 1) {
    await records.create(boardReplies, { text: `Reply ${number}`, post: thread?.id });
  }
  await phone.open('postDetail', { boardPosts: thread?.id });
  await phone.see('Reply 1');
  await phone.type('Enter reply text...', 'The last word.');
  await phone.tap('Send');
  await waitInView(find(page, 'The last word.'));
});

journey('what is in view stays there while the rest arrives', async (phone, shop) => {
  const { page } = phone;
  const records = await shop.recordsOf(shop.account);
  const [withPicture] = (await records.list(forumPost)).filter(({ image }) => image);
  await records.create(forumComments, { content: 'Lovely boots.', post: withPicture?.id });
  // Holds each request for the posts' table for two seconds, which leaves time to measure the rest
  // of the screen before the posts are there.
  await page.route(`**/tables/${forumPost.tableId}**`, async (request) => {
    await setTimeout(2000);
    await request.continue();
  });
  const standsStill = async (text: string, late: string | RegExp) => {
    // Gives the y of the text's box, its distance from the top of the window, and not how tall it
    // is. Equal values before and after mean that nothing above has pushed the text.
    const getHeight = async () => (await find(page, text).boundingBox())?.y;
    await phone.see(text);
    const before = await getHeight();
    await phone.see(late);
    assert.equal(await getHeight(), before);
  };

  await phone.open('sns');
  await standsStill('Explore posts', /\) Comments$/);
  await phone.open('forumPostPage', { forumPost: withPicture?.id });
  await standsStill('Lovely boots.', String(withPicture?.content));
});
