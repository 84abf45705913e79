/*
 * Lets two shoppers use the forum on two phones: one writes a post and comments on it, the other
 * searches for it, answers and reports it. At the end the moderator's session reads the stored
 * records, because the screens alone do not show what a report refers to.
 */
import assert from 'node:assert/strict';
import { forumComments, forumPost } from '../app/definition/tables/forum';
import { postReports } from '../app/definition/tables/social';
import { logInToShop } from './testing/accounts';
import { find, journey, type Phone } from './testing/journey';

async function enterForum(phone: Phone) {
  await phone.tap('Social');
  await find(phone.page, 'Forum →').click();
  await phone.see('Style advice');
}

journey('a forum post is written, found, answered and reported', async (mia, shop) => {
  await logInToShop(mia, shop.account);
  await enterForum(mia);
  await mia.tap('Write');
  await mia.page.getByLabel('Category*').selectOption('Care and repair');
  await mia.type('Title*', 'Moths!');
  await mia.type('Caption*', 'They have found my cardigan.');
  await mia.choosePhoto();
  await mia.see('Change Photo');
  await mia.tap('CREATE FORUM POST');
  await mia.type('Write Comment...', 'It was my best one.');
  await mia.tap('Send');
  await mia.see('Likes (0)');

  const priya = await shop.newPhone();
  await logInToShop(priya, shop.friend);
  await enterForum(priya);
  await priya.tap('Search');
  // These words stand in the middle of the caption and not in the title, so the search has to look
  // inside the caption. The missing introduction post shows that the list was really narrowed.
  await priya.type('Search post....', 'my cardig');
  await priya.miss('Introduce yourself');
  await find(priya.page, 'Moths!').click();
  // A comment of spaces must not be stored. The list of exactly two answers at the end proves it.
  await priya.type('Write Comment...', '   ');
  await priya.tap('Send');
  await priya.tap('Open picture');
  await priya.tap('Close');
  await priya.type('Write Comment...', 'Try cedar.');
  await priya.tap('Reply');
  // Replying puts the name in front of the text already typed. Sending before that would store the
  // answer without it.
  await priya.page.waitForFunction(() =>
    Array.from(document.querySelectorAll('input')).some(({ value }) => value.startsWith('@')),
  );
  await priya.tap('Send');
  await priya.see('@Mia Laurent Try cedar.');
  await priya.tap('Options');
  await priya.tap('Report');
  await find(priya.page, "It's a spam").click();
  await priya.type('Post Report', 'Moths again.');
  await priya.tap('Submit');
  await priya.page.getByText('Forum post', { exact: true }).waitFor();

  const records = await shop.recordsOf(shop.moderator);
  const [written] = await records.list(forumPost);
  assert.ok(written?.name === 'Moths!' && written.image && written.category && written.time);
  const answers = (await records.list(forumComments)).filter(({ post }) => post === written.id);
  assert.deepEqual(
    answers.map(({ content }) => content),
    ['@Mia Laurent Try cedar.', 'It was my best one.'],
  );
  const reports = await records.list(postReports);
  // The reported user is the author of the post, not the one who reports. The link to an ordinary
  // post stays null, since this report concerns a forum post.
  assert.deepEqual(
    reports.map(({ text, forumPost, user, post }) => ({ text, forumPost, user, post })),
    [{ text: 'Moths again.', forumPost: written.id, user: written.author, post: null }],
  );
});
