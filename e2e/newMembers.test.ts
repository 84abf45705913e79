/*
 * Follows people who have just signed up and have nothing in the shop yet. In the first journey
 * one member finds, follows, shares and blocks another, who has a phone of his own. The second
 * opens lists that are still empty and reads what they say, and the last signs up while answers
 * are being lost.
 */
import { tables } from '../app/definition/tables';
import { introduce, nora as account, signUpToShop } from './testing/accounts';
import { find, journey } from './testing/journey';
import { openLine } from './testing/openLine';

/**
 * Nora signs up without a name being passed, so NORA has to match the one that signUpToShop gives
 * by itself; the list of followers is searched for it.
 */
const [NORA, IVO] = ['Nora Lind', 'Ivo Marek'];

journey('people who have only signed up are called by their full name', async (nora, shop) => {
  await signUpToShop(nora);
  // A second phone keeps Ivo logged in beside Nora, so the follow can be checked from his side.
  const ivo = await shop.newPhone();
  await signUpToShop(ivo, { email: 'ivo@example.com', password: 'his own secret' }, IVO);

  await nora.tap('Social');
  await nora.tap('Find people');
  // A phone's keyboard puts a space behind a suggested word.
  await nora.type('Search...', `${IVO} `);
  await nora.tap('Follow');
  await nora.see(/^Following$/i);
  await ivo.open('followersList');
  await ivo.see(NORA);

  await find(nora.page, IVO).click();
  await nora.see('No Posts Yet');
  await nora.see(IVO);
  await nora.tap('Options');
  // The permission has to be there before the profile is shared, since that writes to the
  // clipboard.
  await nora.page.context().grantPermissions(['clipboard-read', 'clipboard-write']);
  await find(nora.page, 'Share this profile').click();
  await nora.see('Copied to clipboard');
  await nora.tap('Block');
  await nora.tap('Block');
  await nora.see('Explore posts');
  await nora.open('blockedUsers');
  await nora.see(IVO);
});

journey('a newcomer is told what is still empty, and why', async (nora, shop) => {
  await signUpToShop(nora);
  // A chat that was only half begun: nobody else is in it.
  await (await shop.recordsOf(account)).create(tables.conversations, {});
  await nora.open('directChats');
  await nora.see('No conversations');
  await nora.open('topicPosts');
  await nora.see('No posts yet');
  // The two messages must differ: 'No posts yet' for a list without posts, 'No posts found' for a
  // search without a match.
  await nora.type('Search posts...', 'wool');
  await nora.see('No posts found');
  await nora.open('likedPosts');
  await nora.see('Posts you like show here');
  await nora.miss('Liked by');
});

journey('an account that was made unheard is there for another password', async (phone) => {
  const line = await openLine(phone.page);
  await phone.open('signUp');
  await introduce(phone);
  line.losesAnswers = true;
  // Only the answer is lost, so the account is made although the screen reports a failure. The
  // second try has another password and must be told that the email exists, instead of being let
  // in.
  await phone.tap('SIGN UP');
  await phone.see('Action Cannot Be Completed');
  await phone.tap('OK');
  line.losesAnswers = false;
  await phone.type('Password', 'another secret');
  await phone.tap('SIGN UP');
  await phone.see('User email already exists');
});
