/*
 * Lets one or two phones talk in direct chats, channels and rooms, and checks what each side sees
 * as well as what is stored. A message goes out through `send`, which ends when it stands on the
 * sender's own screen; the other phone is then awaited separately. `holdBack` stretches the short
 * moments between a request and its answer, so that the state in between can be checked. Rows
 * written or removed through the records stand in for events that the open page did not cause.
 */
import assert from 'node:assert/strict';
import type { Page } from 'playwright-core';
import { tables } from '../app/definition/tables';
import { logInToShop, signUpToShop, type nora } from './testing/accounts';
import { createGate } from './testing/createGate';
import { find, journey, type Phone } from './testing/journey';
import { waitInView } from './testing/waitInView';

const MIA = 'Mia Laurent';
const FRIEND = 'Priya Nair';

/**
 * Hidden bars are left out, and of several visible ones the last is taken. On a screen where
 * nobody can write, the count of this locator is 0.
 */
const getBar = (page: Page) => page.getByLabel('Message...').filter({ visible: true }).last();

/** The pictures of messages, without their blurred previews. */
const getPictures = (page: Page) =>
  page.locator('img[alt="Picture"][src*="/images/"]').filter({ visible: true });

/** Waits until the message bar holds a text. */
const waitForBar = async (page: Page, text: string) =>
  page.waitForFunction(([bar, value]) => (bar as HTMLInputElement).value === value, [
    await getBar(page).elementHandle(),
    text,
  ] as const);

/**
 * When this returns, the bar is empty and can be filled again. It says nothing about the other
 * phone, whose callers wait for the text themselves.
 */
async function send(phone: Phone, text: string) {
  await getBar(phone.page).fill(text);
  await phone.tap('Send');
  await waitForBar(phone.page, '');
  await phone.see(text);
}

/** Requests to an address wait until the function that this gives is called. */
async function holdBack(page: Page, address: RegExp) {
  // All matching requests wait on the same promise, so opening the gate frees them together, and
  // later ones pass at once. The route must be in place before the action that sends the request.
  // `fallback` hands the request on to other handlers, where there are any.
  const { open, opened } = createGate();
  await page.route(address, (route) => opened.then(() => route.fallback()));
  return open;
}

async function openChats(phone: Phone, account: typeof nora) {
  await logInToShop(phone, account);
  await phone.tap('Social');
  await phone.tap('Chats');
  await phone.see('Conversations');
}

journey('two people write to each other, also through an outage', async (mia, shop) => {
  const friend = await shop.newPhone();
  await openChats(mia, shop.account);
  await mia.tap('New chat');
  await mia.seek(FRIEND);
  await mia.see('No messages yet');
  await send(mia, 'Are you there?');
  await mia.miss('No messages yet');

  await openChats(friend, shop.friend);
  await friend.page.getByText(MIA).first().click();
  await friend.see('Are you there?');
  await friend.choosePhoto();
  await send(friend, 'Yes, look!');
  await mia.see('Yes, look!');
  // Without an index this locator has to match exactly one element, so a picture shown twice would
  // fail here.
  await getPictures(mia.page).waitFor();
  const [own, other] = await Promise.all(
    ['Are you there?', 'Yes, look!'].map((text) => find(mia.page, text).boundingBox()),
  );
  // Compares left edges in page pixels: a message at 210 counts as standing on the right, one at
  // 16 as standing on the left.
  assert.ok(own!.x > 195 && other!.x < 40, 'Own messages stand on the right, others on the left');

  await mia.choosePhoto();
  await mia.tap('Send');
  await getPictures(mia.page).nth(1).waitFor();
  await getPictures(friend.page).nth(1).waitFor();

  await mia.page.context().setOffline(true);
  await getBar(mia.page).fill('From the');
  // Whatever Enter does while offline, the text and the cursor must stay in the bar, because the
  // typed " tunnel" has to join it into one message.
  await getBar(mia.page).press('Enter');
  await mia.page.keyboard.type(' tunnel');
  await mia.tap('Send');
  await mia.see(/connection/i);
  await mia.page.context().setOffline(false);
  await mia.tap('Send');
  await friend.see('From the tunnel');
  const records = await shop.recordsOf(shop.account);
  const stored = await records.list(tables.conversationMessages);
  // The attempts made offline must not turn up as extra rows once the connection is back.
  assert.equal(stored.filter(({ text }) => text === 'From the tunnel').length, 1);

  // The oldest message is taken back while both are looking.
  const { id = 0 } = stored.find(({ text }) => text === 'Are you there?') ?? {};
  // The row is removed through the records, so both open screens must learn of it without a tap.
  await records.remove(tables.conversationMessages, id);
  await Promise.all([mia, friend].map((phone) => phone.miss('Are you there?')));

  // Writing in an old conversation takes it to the top.
  await mia.open('directChats');
  await find(mia.page, 'Lena Vogel').click();
  await send(mia, 'Long time no see');
  await mia.tap('Back');
  // Only white space may stand between the heading and the name, so this holds only while Lena's
  // conversation is the first.
  await mia.see(/Conversations\s*Lena Vogel/);

  // After a block both can read, and neither can write.
  const getSender = (words: string) => Number(stored.find(({ text }) => text === words)?.sender);
  // `stored` was read before the oldest message was removed, so it still tells who wrote it. The
  // link runs from the writer of the first text to the writer of the second: Mia blocks her
  // friend.
  await records.link(tables.users.blocked, getSender('Are you there?'), getSender('Yes, look!'));
  await mia.page.getByText(FRIEND).first().click();
  await mia.see('You blocked this user.');
  await friend.open('directChats');
  await friend.page.getByText(MIA).first().click();
  await friend.see('You cannot reach this person.');
  await friend.see('From the tunnel');
  // `count` does not wait, so the notices on both screens have to be seen first.
  assert.deepEqual([await getBar(mia.page).count(), await getBar(friend.page).count()], [0, 0]);
});

journey('what is meant for one person never stands under another', async (mia, shop) => {
  const { page } = mia;
  await openChats(mia, shop.account);
  await find(page, 'Lena Vogel').click();
  await mia.choosePhoto();
  await getBar(page).fill('For Lena alone');
  // Leaving before the draft has been stored could lose it, so the text is awaited in the storage
  // first.
  await page.waitForFunction(() => JSON.stringify(localStorage).includes('For Lena alone'));

  await mia.open('directChats');
  await find(page, FRIEND).click();
  // The two checks below read the page at once; without this wait they could run before the
  // conversation is there.
  await getBar(page).waitFor();
  assert.equal(await getBar(page).inputValue(), '');
  assert.equal(await page.getByRole('button', { name: 'Change Photo' }).count(), 0);
  await mia.tap('Back');
  await find(page, 'Lena Vogel').click();
  await waitForBar(page, 'For Lena alone');
});

journey('a long conversation keeps the place of its reader', async (mia, shop) => {
  const { page } = mia;
  const records = await shop.recordsOf(shop.friend);
  const stored = await records.list(tables.conversationMessages);
  // Conversation and sender are copied from an existing row, so `receive` can write into that
  // conversation as the same person, without a second phone.
  const { conversation, sender } = stored.at(-1)!;
  const receive = async (text: string) => {
    await records.create(tables.conversationMessages, { text, conversation, sender });
    await mia.see(text);
  };
  await openChats(mia, shop.account);
  await find(page, FRIEND).click();
  await waitInView(find(page, 'Happy to help!'));
  // The reader is at the end here, so the view must follow the new message. Further down, with the
  // reader scrolled away, the same call must not move anything.
  await receive('One more thing');
  await waitInView(find(page, 'One more thing'));
  // A wheel that is turned while the message still slides in is lost.
  await find(page, 'One more thing').hover({ trial: true });

  // The older page is held back until the reader has stopped a little below the top.
  const letOlderCome = await holdBack(page, /offset=/);
  // Far more than the conversation is high, so the wheel ends at the top, where the older page is
  // asked for and held.
  await mia.scroll(-10_000);
  const times = page.getByText(/ago$/).filter({ visible: true });
  const oldest = await times.first().elementHandle();
  await page.waitForFunction((time) => time!.getBoundingClientRect().top > 56, oldest);
  const getPlace = async () => Math.round((await oldest!.boundingBox())!.y);
  // Scrolling down by 100 moves the content up by 100: a time at 160 must come to rest at 60, and
  // still be at 60 after older rows were put in above it.
  const place = (await getPlace()) - 100;
  await mia.scroll(100);
  await page.waitForFunction(
    ([time, top]) => Math.round(time!.getBoundingClientRect().top) === top,
    [oldest, place] as const,
  );
  const shown = await times.count();
  letOlderCome();
  // `nth` counts from zero, so with 20 times shown, `nth(20)` is the twenty-first and exists only
  // once older rows have come.
  await times.nth(shown).waitFor();
  assert.equal(await getPlace(), place);
  await receive('Hello?');
  assert.equal(await getPlace(), place);

  // What is typed while a message is on its way is the next message.
  const letMessageGo = await holdBack(page, /tables/);
  await getBar(page).pressSequentially('first');
  await mia.tap('Send');
  // Types into whatever has the focus, so the tap on Send must leave it in the bar.
  await page.keyboard.type('second');
  letMessageGo();
  // The answer to the first message must not clear what was typed since, nor bring "first" back
  // into the bar.
  await waitForBar(page, 'second');
  await waitInView(find(page, 'first'));
  assert.equal((await records.list(tables.conversationMessages))[0]?.text, 'first');
});

journey('a channel is made, written in, searched, renamed and deleted', async (phone, shop) => {
  const { page } = phone;
  await signUpToShop(phone);
  await phone.open('directChats');
  await phone.tap('Channels');
  await phone.tap('Find a channel');
  await phone.type('Search or Add Channel', 'Knitting');
  await phone.tap('Add "Knitting"');
  await phone.see('1 member');
  await phone.see('No messages yet');
  await send(phone, 'Who has wol?');

  await phone.tap('Edit message');
  // The message was sent with a slip on purpose; the friend must later see the corrected text.
  await phone.type('Enter Text', 'Who has wool?');
  await phone.tap('Update');
  await phone.miss('Edit Message');
  await phone.tap('Edit message');
  await phone.type('Enter Text', 'Never mind');
  // "Never mind" must be dropped, which shows when the friend still reads "Who has wool?" further
  // down.
  await phone.tap('Cancel');
  await phone.miss('Edit Message');
  await phone.tap('Edit message');
  await phone.type('Enter Text', ' ');
  // A blank text is not accepted. The dialog stays open, which the tap on Cancel proves, as it
  // needs the button to be there.
  await phone.tap('Update');
  await phone.tap('Cancel');

  const friend = await shop.newPhone();
  await openChats(friend, shop.friend);
  await friend.tap('Channels');
  await friend.tap('All channels');
  await find(friend.page, '#Knitting').click();
  await friend.see('2 members');
  await friend.see('Who has wool?');
  assert.equal(await friend.page.getByRole('button', { name: 'Edit message' }).count(), 0);
  // Holds the answer for the other channel, so the moment between two channels lasts. The old
  // messages must be gone by then, without a claim that no channel is open.
  const letChannelCome = await holdBack(friend.page, /column_filter=/);
  await find(friend.page, '#Sewing circle').click();
  await friend.miss('Who has wool?');
  assert.equal(await find(friend.page, 'No channel is open').count(), 0);
  letChannelCome();
  await friend.see('Which needle for stretch fabric?');
  await find(friend.page, '#Knitting').click();
  await friend.see('2 members');
  await send(friend, 'I have merino');

  await phone.tap('Search');
  // The search opens with a message from another channel than the one this phone is in, so it
  // reaches across channels.
  await phone.see('Which needle for stretch fabric?');
  await page.getByRole('textbox', { name: 'Search' }).fill('merino');
  await phone.miss('Which needle for stretch fabric?');
  await phone.see(new RegExp(`${FRIEND} - `));
  await phone.tap('Close');
  await phone.see('2 members');

  await phone.tap('Edit channel');
  await phone.type('Enter Text', 'Wool');
  await phone.tap('Update');
  await phone.see('#Wool');
  await phone.tap('Edit channel');
  await phone.tap('DELETE CHANNEL');
  await phone.see('Good morning, everyone!');
  await phone.miss('#Wool');

  // The friend was in the channel that has just been deleted, so no channel may be open on the
  // return.
  await friend.open('channelChat');
  await friend.see('No channel is open');
});

journey('a picture goes into a room, and a notification leads to a product', async (mia, shop) => {
  const friend = await shop.newPhone();
  await openChats(friend, shop.friend);
  await friend.tap('Rooms');
  await find(friend.page, 'zarahaddad').click();
  await friend.see('Book club moves to Thursday.');

  await openChats(mia, shop.account);
  await mia.tap('Rooms');
  await mia.see('zarahaddad');
  await mia.tap('Post image');
  await mia.choosePhoto();
  await mia.see('Add a few words');
  await getBar(mia.page).fill('Our next book');
  await mia.tap('Send');
  await waitForBar(mia.page, '');
  await friend.see('Our next book');
  await getPictures(friend.page).waitFor();
  await send(friend, 'Good choice');

  await mia.tap('Back');
  // The room that was just written in must come before the other one in the list.
  await mia.see(/zarahaddad.*mateorossi/);
  await find(mia.page, 'zarahaddad').click();
  await mia.see('Good choice');

  await mia.open('home');
  await mia.tap('Notifications');
  await find(mia.page, 'New collection: spring').click();
  await mia.see('Soft colours, light fabrics');
  const notices = await (await shop.recordsOf(shop.account)).list(tables.userNotifications);
  // Of all notices only the one that was opened may be marked as read.
  assert.deepEqual(
    notices.filter(({ read }) => read).map(({ title }) => title),
    ['New collection: spring'],
  );
  await mia.seek('Fireside Scarf');
  await mia.see('ADD TO CART');
});
