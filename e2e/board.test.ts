/*
 * Follows a discussion board through the eyes of a moderator and two members, each on a phone of
 * their own. The first journey writes, edits, hides and shows a reply, and checks after each stage
 * which controls a person has and whether the counts agree. It then compares the stored records
 * with what was seen. The second removes a topic while somebody is writing in it.
 */
import assert from 'node:assert/strict';
import { boardPosts, boardReplies, boardTopics } from '../app/definition/tables/board';
import { logInToShop } from './testing/accounts';
import { find, journey, type Phone } from './testing/journey';
import type { Account } from './testing/records';

/**
 * Ends by waiting for 'Announcements', so callers can look at the board at once.
 */
async function enterBoard(phone: Phone, account: Account) {
  await logInToShop(phone, account);
  await phone.tap('Social');
  await phone.page.getByText('Feed', { exact: true }).last().click();
  await find(phone.page, 'Discussion board').click();
  await phone.see('Announcements');
}

/** The controls that change something, as far as they are shown. */
const getControls = ({ page }: Phone) =>
  page
    .getByRole('button', { name: /^(Edit|Delete|Hide) (post|reply|topic)$/ })
    .evaluateAll((buttons) => buttons.map((button) => button.ariaLabel).sort());

const open = (phone: Phone, text: string) => find(phone.page, text).click();

journey(
  'on the board everybody has their own controls, and the counts agree',
  async (jonas, shop) => {
    await enterBoard(jonas, shop.moderator);
    await jonas.type('Name', 'Mending');
    await jonas.tap('SAVE');
    await jonas.see('0 Posts');

    const [mia, priya] = [await shop.newPhone(), await shop.newPhone()];
    await enterBoard(mia, shop.account);
    // The member sees topics, the moderator's new one among them, but can change none of them.
    assert.deepEqual(await getControls(mia), []);
    await open(mia, 'Mending');
    await mia.type('Enter post text...', 'Who can darn?');
    await mia.tap('Send');
    await mia.see('0 Replies');
    // The controls are read at once, without waiting, so the awaited '0 Replies' has to come
    // first. The labels are sorted, which puts Delete before Edit.
    assert.deepEqual(await getControls(mia), ['Delete post', 'Edit post']);

    await enterBoard(priya, shop.friend);
    await open(priya, 'Mending');
    await open(priya, 'Who can darn?');
    await priya.type('Enter reply text...', 'I cna.');
    await priya.tap('Send');
    await priya.see('1 Reply');
    await priya.tap('Edit reply');
    await priya.type('Text', 'I can.');
    await priya.tap('REPLY');
    await priya.miss('Edit Reply');
    await priya.see('I can.');
    // Priya has controls for her reply alone: Mia's post is on the same screen and offers her
    // none.
    assert.deepEqual(await getControls(priya), ['Delete reply', 'Edit reply']);

    await open(jonas, 'Mending');
    await open(jonas, '1 Reply');
    await jonas.see('I can.');
    // The moderator has Edit, Delete and Hide for both the post and the reply, 2 × 3 = 6.
    assert.equal((await getControls(jonas)).length, 6);
    await jonas.tap('Hide reply');
    await jonas.see('0 Replies');
    await jonas.tap('Back');
    // The count is checked on the post and again in the list of posts, as hiding must lower it in
    // both places.
    await jonas.see('0 Replies');
    await jonas.tap('Back');
    await open(jonas, 'Hidden replies');
    await jonas.see('I can.');
    await jonas.type('Search hidden replies...', 'I can.');
    // Waits until there is no second 'Show reply' button, which means the search has narrowed the
    // list to one and the tap below can hit only that reply.
    await jonas.page
      .getByRole('button', { name: 'Show reply' })
      .nth(1)
      .waitFor({ state: 'detached' });
    await jonas.tap('Show reply');
    await jonas.see('Nothing hidden was found');
    await jonas.tap('Back');

    const records = await shop.recordsOf(shop.moderator);
    // Takes the first record of each list, which the next check confirms to be the ones written
    // above.
    const [[topic], [post], [reply]] = await Promise.all([
      records.list(boardTopics),
      records.list(boardPosts),
      records.list(boardReplies),
    ]);
    // Besides the name, this checks the chain: the post points to the topic and the reply to the
    // post.
    assert.deepEqual([topic?.name, post?.topic, reply?.post], ['Mending', topic?.id, post?.id]);
    // The negation lets a hidden flag that is false and one that was never set both count as
    // visible.
    assert.deepEqual([reply?.text, reply?.isEdited, !reply?.isHidden], ['I can.', true, true]);
    // Three different ids show that each record belongs to the person who wrote it, and not to
    // whoever changed it last.
    assert.equal(new Set([topic?.creator, post?.author, reply?.author]).size, 3);

    await open(jonas, 'Mending');
    await open(jonas, '1 Reply');
    await jonas.see('I can.');
    await jonas.tap('Delete post');
    await jonas.tap('yes, delete this post');
    await jonas.see('This post is not available.');
    // The deleted post was the first in the list, so another id there, or none at all, shows that
    // it has gone.
    assert.notEqual((await records.list(boardPosts))[0]?.id, post?.id);
  },
);

journey('what was being written for a topic outlives the topic', async (mia, shop) => {
  const records = await shop.recordsOf(shop.moderator);
  const { id } = await records.create(boardTopics, { name: 'Mending' });
  await logInToShop(mia, shop.account);
  await mia.open('topicPosts2', { boardTopics: id });
  await mia.see('Mending');
  await mia.type('Enter post text...', 'How to darn a sock');
  // Removed through the records and not on Mia's phone, so her screen still offers Send for a
  // topic that no longer exists.
  await records.remove(boardTopics, id);
  await mia.tap('Send');
  await mia.see('This is no longer available');
  // The failed sending must leave the text standing, so that she does not lose what she wrote.
  await mia.see('How to darn a sock');
});
