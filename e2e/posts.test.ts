/*
 * Follows posts, comments, likes and follows between the phones of one shop, and checks what a
 * guest may do without an account. The journeys act through the screens and in places read the
 * shop's records as well, since a label on a phone does not prove what the service has kept.
 * `turnOn` waits for the answer to its request, so that the change does not race with the next
 * step or with a second phone.
 */
import assert from 'node:assert/strict';
import { comments, feedPosts, post } from '../app/definition/tables/social';
import { users } from '../app/definition/tables/users';
import { logInToShop, nora } from './testing/accounts';
import { find, journey, type Phone } from './testing/journey';
import { waitForCreation } from './testing/waitForCreation';

const LOG_IN_FIRST = 'Log in or create an account to take part';

async function openSocial(phone: Phone, account: typeof nora) {
  await logInToShop(phone, account);
  await phone.tap('Social');
  await phone.see('Explore forum');
}

/** The first control of its name: in a feed, that of the newest post. */
const getFirst = ({ page }: Phone, role: 'button' | 'switch', name: string | RegExp) =>
  page.getByRole(role, { name, exact: true }).first();

/** Turns a toggle on, and waits until the service has it. */
async function turnOn(phone: Phone, name: string) {
  // The listener is in place before the click. It takes the next POST to a table as the toggle's
  // own, so no other such request should be under way.
  const saved = phone.page.waitForResponse(
    (answer) => answer.request().method() === 'POST' && answer.url().includes('/tables/'),
  );
  await getFirst(phone, 'switch', name).click();
  await saved;
}

const write = ({ page }: Phone, placeholder: string, text: string) =>
  page.getByPlaceholder(placeholder).fill(text);

journey('a post leads from its author to the cart of a friend', async (mia, shop) => {
  const caption = 'Out in the sun at last';
  await openSocial(mia, shop.account);
  await mia.tap('Create post');
  await mia.page.getByLabel('Linked Product 1').selectOption('Little Black Sundress');
  await mia.type('Caption', caption);
  // The first try lacks a photo and must be held back; the same button works once `Change Photo`
  // shows that one is chosen.
  await mia.tap('CREATE POST');
  await mia.see('This field is required.');
  await mia.choosePhoto();
  await mia.see('Change Photo');
  await mia.tap('CREATE POST');
  await mia.miss('Link product');

  const friend = await shop.newPhone();
  await openSocial(friend, shop.friend);
  await friend.seek(caption);
  await friend.see('0 likes');
  await turnOn(friend, 'Like');
  await friend.see('1 like');
  await turnOn(friend, 'Save');

  await friend.tap('Write comment');
  // An empty comment is submitted first. The records read further down hold a single comment, so
  // this tap must leave nothing behind.
  await friend.tap('Submit');
  await write(friend, 'Write Comment...', 'What a dress!');
  await friend.tap('Submit');
  await friend.see(/^You$/);
  await friend.see('What a dress!');

  await friend.tap('Options');
  await friend.see('Saved');
  await friend.tap('Hide');
  await friend.see('Undo');
  await friend.tap('Back');
  await friend.tap('Search');
  // The search text is only the end of the caption `Out in the sun at last`, so the search has to
  // match inside it.
  await write(friend, 'Search posts...', 'sun at last');
  await friend.miss('You were looking at');
  await friend.see('1 Like');
  await friend.tap('Back');
  await friend.tap('Back');
  await friend.see('Explore posts');
  await friend.miss(caption);

  // What is hidden stays among the saved posts.
  await friend.tap('My Page');
  await friend.tap('My account');
  await friend.tap('Settings');
  await friend.tap('Saved posts');
  // The saved posts are told from other buttons by the picture inside them, and the first is
  // opened.
  await friend.page
    .getByRole('button')
    .filter({ has: friend.page.locator('img') })
    .first()
    .click();
  await friend.see(caption);
  await friend.seek('Comments');
  await friend.tap('Options');
  await friend.tap('Undo');
  await friend.see('Hide');
  await friend.tap('Back');

  await friend.seek('Little Black Sundress');
  await friend.tap('ADD TO CART');
  await friend.page.getByLabel('Color').selectOption('Black');
  await friend.page.getByLabel('Size').selectOption('M');
  await friend.tap('ADD TO CART');
  await friend.tap('In your cart');
  await friend.see('Size: M');
  await friend.tap('Social');
  await friend.see(caption);

  const records = await shop.recordsOf(shop.account);
  // The list begins with the newest record, so the first one is the post just written.
  const [written] = await records.list(post);
  const answers = (await records.list(comments)).filter((comment) => comment.post === written?.id);
  assert.deepEqual(
    answers.map(({ content }) => content),
    ['What a dress!'],
  );

  await mia.seek('All posts →');
  await mia.see('What a dress!');
  await getFirst(mia, 'button', 'Delete').click();
  await mia.tap('Delete post');
  await mia.see('My Posts');
  await mia.miss(caption);
  // Comparing ids instead of counting works whatever posts were there before; with an empty list
  // the first id is undefined and differs as well.
  assert.notEqual((await records.list(post))[0]?.id, written?.id);
});

journey('a post of the feed keeps its author and its likes through an edit', async (mia, shop) => {
  await openSocial(mia, shop.account);
  await mia.tap('Feed');
  await mia.tap('New post');
  await mia.type('Text', 'Red shoes today');
  await mia.choosePhoto();
  await mia.see('Change Photo');
  await mia.tap('POST');
  await mia.see('Social Feed');
  await mia.see('Red shoes today');

  const friend = await shop.newPhone();
  await openSocial(friend, shop.friend);
  await friend.tap('Feed');
  await friend.see('Red shoes today');
  await turnOn(friend, 'Like');
  await turnOn(friend, 'Save');
  await getFirst(friend, 'button', '0 Comments').click();
  await write(friend, 'Enter Comment', 'They suit you');
  await friend.tap('Post');
  await friend.see(/^Priya Nair\s-\s/);
  assert.equal(await friend.page.getByPlaceholder('Enter Comment').inputValue(), '');
  await friend.tap('Close');

  await getFirst(mia, 'button', 'Edit').click();
  await mia.type('Text', 'Green shoes today');
  await mia.tap('UPDATE POST');
  await mia.miss('Edit Post');
  await mia.see('Green shoes today');
  // The edit must not reset what others have added: the comment is counted here, the like is
  // checked in the records below.
  await getFirst(mia, 'button', '1 Comment').waitFor();

  const records = await shop.recordsOf(shop.account);
  const [edited] = await records.list(feedPosts, feedPosts.likedBy);
  const people = await records.list(users);
  const getId = (name: string) => people.find(({ fullName }) => fullName === name)?.id;
  assert.deepEqual(
    [edited?.author, edited?.likedBy],
    [getId('Mia Laurent'), [getId('Priya Nair')]],
  );

  for (const [view, title] of [
    ['Liked', 'Liked Posts'],
    ['Saved', 'Bookmarked Posts'],
  ] as const) {
    await friend.tap(view);
    await friend.see(title);
    await friend.see('Green shoes today');
  }
  // Turning Save off while the list of saved posts is open has to take the post out of that list.
  await getFirst(friend, 'switch', 'Save').click();
  await friend.miss('Green shoes today');
});

journey('somebody is found, followed, read and unfollowed', async (mia, shop) => {
  const records = await shop.recordsOf(shop.account);
  // The figures are taken before anything is changed, so that later ones can be compared with
  // them: one more after following, the same again after unfollowing.
  const people = await records.list(users, users.following, users.followers);
  const { following, id } = people.find(({ username }) => username === 'mialaurent') ?? {};
  const followed = following as number[];
  const posts = await records.list(feedPosts);
  // The newest post that the feed of followed people lacks, by somebody who is not blocked.
  const [blocked] = (await records.list(users, users.blocked)).find((one) => one.id === id)
    ?.blocked as number[];
  // Her own posts, those of the person she blocked and those of people she follows are skipped.
  // With her id 1, blocked 9 and followed 4 and 7, posts by 7, 1 and 5 would give the one by 5.
  const unseen = posts.find(({ author }) => ![id, blocked, ...followed].includes(author as number));
  const stranger = people.find((person) => person.id === unseen?.author);
  const name = String(stranger?.fullName);
  // Somebody who has blocked her is neither listed nor counted.
  const followers = people.filter(({ id }) =>
    (stranger?.followers as number[]).includes(id),
  ).length;
  // The whole text has to be the number and the caption, so a value of 3 matches `3 Followers` but
  // not `13 Followers`.
  const seeFigure = (caption: string, value: number) =>
    mia.see(new RegExp(`^${value}\\s*${caption}$`));

  await openSocial(mia, shop.account);
  await mia.tap('Find people');
  await write(mia, 'Search...', name);
  await mia.miss('Jonas Berg');
  await mia.see(name);
  // The wait stands first, so it is already listening when the tap sends the request that creates
  // the follow.
  await Promise.all([waitForCreation(mia.page, users.followers.fieldId), mia.tap('Follow')]);
  await mia.see(/^FOLLOWING$/);
  await find(mia.page, name).click();
  await seeFigure('Followers', followers + 1);

  await mia.tap('Feed');
  await mia.tap('Following');
  await mia.see('Following Feed');
  await mia.seek(name);
  await seeFigure('Followers', followers + 1);
  await mia.tap('Back');

  await mia.tap('My Page');
  await seeFigure('Following', followed.length + 1);
  await find(mia.page, /^Following$/).click();
  await write(mia, 'Search', name);
  // Until the filter has been applied, the first button may belong to somebody else. Once there is
  // no second `Unfollow` button, only the person searched for is left to be unfollowed.
  await mia.page
    .getByRole('button', { name: /^Unfollow/ })
    .nth(1)
    .waitFor({ state: 'detached' });
  await getFirst(mia, 'button', /^Unfollow/).click();
  await mia.see('Nobody found');
  await mia.see(`${followed.length} Following`);
  const after = (await records.list(users, users.followers)).find((one) => one.id === stranger?.id);
  // The followers that the service lists must be exactly those from the start.
  assert.deepEqual(after?.followers, stranger?.followers);
});

journey('a guest reads what is public, and is asked to log in to write', async (guest) => {
  // Clicking the hint away each time makes sure that the next one seen is new and not left over.
  const askedInWords = async () => {
    await find(guest.page, LOG_IN_FIRST).click();
    await guest.miss(LOG_IN_FIRST);
  };
  const sentToSignUp = async (control: string) => {
    await guest.tap(control);
    await guest.see('Already have an account?');
    await guest.tap('Back');
  };

  await guest.open('sns');
  await sentToSignUp('Create post');
  await sentToSignUp('Chats');
  await guest.seek('Sunday uniform');
  await guest.see(/^\d+ likes$/);
  await getFirst(guest, 'switch', 'Like').click();
  await askedInWords();
  // The Like that was tapped must not stay on for a guest.
  assert.equal(await guest.page.getByRole('switch', { checked: true }).count(), 0);

  await guest.tap('Write comment');
  await write(guest, 'Write Comment...', 'Lovely');
  await guest.tap('Submit');
  await askedInWords();
  assert.equal(await guest.page.getByPlaceholder('Write Comment...').inputValue(), 'Lovely');
  await guest.tap('Back');

  await guest.tap('mialaurent');
  await guest.see('Vintage finds');
  assert.equal(await getFirst(guest, 'button', 'Follow').count(), 0);
  await guest.tap('Feed');
  await guest.see('Sunday uniform');
  await getFirst(guest, 'switch', 'Save').click();
  await askedInWords();
  await sentToSignUp('New post');
  await guest.tap('Liked');
  await guest.see('Log in to see the posts that you like.');
  await guest.tap('My Page');
  await guest.see('Log in to see your posts and who follows you.');
});

journey(
  'a post names an author without a user name, also on a narrow phone',
  async (phone, shop) => {
    // Nora has to exist before records can be opened in her name, so the user is created through a
    // call without an account.
    await (await shop.recordsOf()).create(users, { ...nora, fullName: 'Nora Lind' });
    const records = await shop.recordsOf(nora);
    const [author] = await records.list(users);
    const { id } = await records.create(post, { caption: 'Hello', author: author?.id });

    await phone.page.setViewportSize({ width: 340, height: 640 });
    await phone.open('postPage', { post: id });
    await phone.see('Nora Lind');
    // `boundingBox` gives null for a control that is not visible, and a negative `x` means that it
    // has been pushed over the left edge.
    const heart = await getFirst(phone, 'switch', 'Like').boundingBox();
    assert.ok(heart && heart.x >= 0);
  },
);
