/*
 * Lets one member report and block another, and checks on both phones and in the records what each
 * can still see and do. The two posts are written straight into the records. `sides` holds the two
 * views of the block, so the same checks run for the one who blocks and the one who is blocked. At
 * the end the block records must be as they were at the start.
 */
import assert from 'node:assert/strict';
import { conversations } from '../app/definition/tables/messages';
import { block, post, postReports } from '../app/definition/tables/social';
import { users } from '../app/definition/tables/users';
import { logInToShop } from './testing/accounts';
import { find, journey, type Phone } from './testing/journey';

const [MIA, PRIYA] = ['Mia Laurent', 'Priya Nair'];
const [MIAS_POST, PRIYAS_POST] = ['My new linen coat', 'Cheap watches, click here'];

async function report(phone: Phone, text: string) {
  await phone.tap('Options');
  await phone.tap('Report');
  await find(phone.page, "It's a spam").click();
  await phone.type('Post Report', text);
  await phone.tap('Submit');
  // The form being gone is taken as the sign that the report went out; the records are read only
  // after that.
  await phone.miss('Description...');
}

async function search(phone: Phone, name: string) {
  await phone.open('sns');
  await phone.tap('Find people');
  await phone.type('Search...', name);
}

journey('a post and its author are reported, blocked and unblocked', async (mia, shop) => {
  const [ofMia, ofPriya] = [await shop.recordsOf(shop.account), await shop.recordsOf(shop.friend)];
  const people = await ofMia.list(users, users.blocked);
  const [me, her] = [MIA, PRIYA].map((name) => people.find(({ fullName }) => fullName === name)!);
  const { image } = (await ofMia.list(post))[0]!;
  await ofMia.create(post, { caption: MIAS_POST, image, author: me?.id });
  const spam = await ofPriya.create(post, { caption: PRIYAS_POST, image, author: her?.id });
  // Kept for the end, when unblocking must have removed exactly the blocks made in between.
  const blocks = await ofMia.list(block);

  // The forum post and its author, looked at first, must not get into the reports.
  await logInToShop(mia, shop.account);
  await mia.tap('Social');
  await mia.tap('Forum');
  await mia.seek('Introduce yourself');
  await mia.see('Forum Post');
  await mia.tap('My Page');
  await mia.tap('Social');
  await mia.seek(PRIYAS_POST);
  await report(mia, 'About the post');
  await mia.tap('BACK TO SOCIAL');
  await mia.seek(PRIYAS_POST);
  await mia.tap(String(her?.username));
  await mia.see('Followers');
  await report(mia, 'About her');
  await mia.see('Explore posts');
  const reports = await (await shop.recordsOf(shop.moderator)).list(postReports);
  // The newest report comes first. The one made from the post names its author and the post, the
  // one made from the profile only the person, and neither carries over the forum post seen
  // earlier.
  assert.deepEqual(
    reports.map(({ text, user, post, forumPost }) => [text, user, post, forumPost]),
    [
      ['About her', her?.id, null, null],
      ['About the post', her?.id, spam.id, null],
    ],
  );

  await mia.tap('Chats');
  await mia.tap('New chat');
  await mia.seek(PRIYA);
  await mia.see('No messages yet');
  // The conversation's id is kept because a search no longer finds the other person after the
  // block, so the chat is then opened directly.
  const [chat] = await ofMia.list(conversations);
  await search(mia, PRIYA);
  await find(mia.page, PRIYA).click();
  await mia.tap('Options');
  await mia.tap('Block');
  await mia.see("They won't be notified that you blocked them.");
  await mia.tap('Block');
  await mia.see(MIAS_POST);
  await mia.miss(PRIYAS_POST);

  const priya = await shop.newPhone();
  await logInToShop(priya, shop.friend);
  const sides = [
    { phone: mia, own: MIAS_POST, other: her, post: PRIYAS_POST, bar: 'You blocked this user.' },
    { phone: priya, own: PRIYAS_POST, other: me, post: MIAS_POST, bar: 'You cannot reach' },
  ];
  for (const { phone, own, other, post, bar } of sides) {
    await phone.open('sns');
    await phone.see(own);
    await phone.miss(post);
    await search(phone, String(other?.fullName));
    await phone.see('Nobody found');
    await phone.open('directChat', { conversations: chat?.id, users: other?.id });
    await phone.see(bar);
    // Opening the chat by its id goes past the empty search, so the chat itself has to leave out
    // the Send button.
    assert.equal(await phone.page.getByRole('button', { name: 'Send' }).count(), 0);
  }

  // Two people who have blocked each other still find and unblock each other there.
  await priya.open('blockUser', { users: me?.id });
  await priya.tap('Block');
  await priya.see(PRIYAS_POST);
  for (const { phone, other } of sides) {
    await phone.open('myAccount');
    await phone.tap('Settings');
    await phone.tap('Blocked users');
    await find(phone.page, String(other?.username)).click();
    await phone.tap('Unblock');
    await phone.see('Blocked users');
    await phone.miss(String(other?.username));
  }
  // This needs a loop of its own: a single block hides posts in both directions, so nothing shows
  // again until both sides have unblocked.
  for (const { phone, other, post } of sides) {
    await phone.open('sns');
    await phone.see(post);
    await search(phone, String(other?.fullName));
    await phone.see(String(other?.username));
    await phone.open('directChat', { conversations: chat?.id, users: other?.id });
    await phone.type('Message...', 'Friends again?');
  }
  assert.deepEqual(await ofMia.list(block), blocks);
  const after = (await ofMia.list(users, users.blocked)).find(({ id }) => id === me?.id);
  assert.deepEqual(after?.blocked, me?.blocked);
});
