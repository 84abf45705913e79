/*
 * Checks what a shop holds after a write has been stored but its answer got lost. One shop runs
 * the errand with good luck, while in the other the answer is cut off and somebody then does
 * something else, or leaves and tries again. compareShops runs both at once and expects the same
 * records in the end. Both ways of going on begin with failUnheard, which restores normal answers
 * before it returns.
 */
import assert from 'node:assert/strict';
import type { Page } from 'playwright-core';
import { checkOut } from './testing/checkout';
import { act, compareShops, findControls, runPatiently } from './testing/compareShops';
import type { Visit } from './testing/enterShop';
import { enterText, illustrate, type Errand } from './testing/errands/Errand';
import { readNotices, SECOND_TRY } from './testing/misfortune';
import { isWrite, RECORDS } from './testing/openLine';
import type { Phone } from './testing/phone';

/** Something that seems to have failed, though it has been stored. */
interface Misfortune extends Errand {
  /** How many writes are answered before the one that arrives unheard. */
  answered?: number;
}

/** With it, what somebody does in place of trying again. */
interface Misstep extends Misfortune {
  then: NonNullable<Errand['then']>;
}

/** Lets writes arrive, and only the first ones are answered. */
const loseAnswers = (page: Page, answered: number) =>
  page.route(RECORDS, async (route) => {
    // Reads pass and are not counted, since the counter is touched for writes alone. With answered
    // = 2, the first two writes go through (2, then 1, are above 0); the third finds 0 and is
    // lost, as is every later one until the route is removed.
    if (!isWrite(route.request()) || answered-- > 0) return route.continue();
    // The fetch takes the write to the server and waits for its response, so it has arrived by the
    // time the page is told that the request failed.
    await route.fetch();
    await route.abort();
  });

async function failUnheard(visit: Visit, misfortune: Misfortune, story: string[]) {
  const { page } = visit.phone;
  await visit.open(misfortune.on);
  // Answers begin to get lost after the screen has opened, so writes made while opening do not use
  // up the count.
  await loseAnswers(page, misfortune.answered ?? 0);
  await act(visit, misfortune, SECOND_TRY);
  const notices = await readNotices(page);
  // Without a notice the loss went unseen, and the rest of the errand would prove nothing about
  // failures.
  assert.notEqual(notices.length, 0, 'Nothing seems to have failed');
  story.push(...notices);
  await page.unroute(RECORDS);
}

async function changeMind(visit: Visit, misstep: Misstep, story: string[]) {
  const { on, then } = misstep;
  await failUnheard(visit, misstep, story);
  // A next step with a screen of its own is opened there, because its `on` overrides the first one
  // in the spread; steps nested deeper follow in turn. Without one, it is done on the screen as
  // the failure left it, and no notice may remain afterwards.
  if (then.on) return runPatiently(visit, { on, ...then });
  await act(visit, then);
  assert.deepEqual(await readNotices(visit.phone.page), []);
}

/**
 * The second text has no `on`, so after the lost answer it is entered without opening the screen
 * again. The patient shopper does reopen it, as runPatiently falls back to the first `on`.
 */
const write = (label: string, button: string, texts: [string, string]) => ({
  enter: enterText(label, texts[0]),
  taps: [button],
  then: { enter: enterText(label, texts[1]), taps: [button] },
});

const pick =
  (size: string) =>
  async ({ page }: Phone) => {
    // Several screens can lie on top of each other, and the last match belongs to the uppermost.
    // Index 1 is the second entry of the list.
    await page.getByLabel('Color').last().selectOption({ index: 1 });
    await page.getByLabel('Size').last().selectOption(size);
  };

const addToCart = (size: string) => ({
  on: 'pickOptions' as const,
  enter: pick(size),
  taps: ['ADD TO CART'],
});

const checkOutOn = (on: 'cartTab' | 'checkoutPage') => ({ on, taps: ['CHECKOUT'] });

const texts: [string, string] = ['Yes', 'But not today'];

compareShops<Misstep>(
  'who does something else after a lost answer',
  {
    'a chat with another person': {
      on: 'newChat',
      taps: [/Jonas/],
      answered: 3,
      then: {
        // The empty chat has to show before anything is typed, or the greeting could end up in the
        // chat with Jonas.
        async enter(phone) {
          await findControls(phone, /Hugo/).click();
          await phone.see('No messages yet');
          await phone.type('Message...', 'Hello Hugo');
        },
        taps: ['Send'],
      },
    },
    'another message': { on: 'directChat', ...write('Message...', 'Send', texts) },
    'another comment': { on: 'forumPostPage', ...write('Write Comment...', 'Send', texts) },
    'another topic post': { on: 'topicPosts2', ...write('Enter post text...', 'Send', texts) },
    'another post, after a restart': {
      on: 'newPost',
      enter: illustrate('Text', 'Red shoes today'),
      taps: ['POST'],
      then: { on: 'newPost', enter: illustrate('Text', 'Blue shoes today'), taps: ['POST'] },
    },
    'a longer report': {
      on: 'postReportDescription',
      ...write('Post Report', 'Submit', ['Spam', 'Spam again']),
    },
    'the same message, after its deletion': {
      on: 'channelChat',
      enter: enterText('Message...', 'Who has wool?'),
      taps: ['Send'],
      then: {
        // Deletes the message whose answer was lost, then sends the same words again. They have to
        // count as a new message and not as a repeat of the first, since the patient shop ends up
        // with one as well.
        async enter(phone) {
          await phone.tap('Edit message');
          await phone.tap('DELETE');
          await phone.miss('Edit Message');
          await phone.type('Message...', 'Who has wool?');
        },
        taps: ['Send'],
      },
    },
    'another first post': {
      on: 'firstPostCoupon',
      enter: illustrate('Caption', 'My first look'),
      taps: ['SHARE POST'],
      answered: 3,
      then: { enter: illustrate('Caption', 'My second look'), taps: ['SHARE POST'] },
    },
    'a dress in another size': { ...addToCart('S'), answered: 2, then: addToCart('L') },
    'the same dress, after it has been ordered': {
      ...addToCart('S'),
      answered: 2,
      then: { on: 'cartTab', enter: checkOut, taps: ['PLACE ORDER'], then: addToCart('S') },
    },
    'another check-out': {
      ...checkOutOn('cartTab'),
      then: { ...checkOutOn('checkoutPage'), then: checkOutOn('cartTab') },
    },
  },
  changeMind,
);

/**
 * Runs the whole errand a second time after leaving the screen. The patient shop runs it once, so
 * the repeat must not leave a second comment or a second dress in the cart.
 */
async function tryAgainLater(visit: Visit, misfortune: Misfortune, story: string[]) {
  await failUnheard(visit, misfortune, story);
  await visit.phone.page.goBack();
  await visit.waitForQuiet();
  await runPatiently(visit, misfortune);
}

compareShops<Misfortune>(
  'who goes to another screen after a lost answer, comes back and tries again',
  {
    'a comment': {
      on: 'forumPostPage',
      enter: enterText('Write Comment...', 'Yes'),
      taps: ['Send'],
    },
    'a dress': { ...addToCart('S'), answered: 2 },
  },
  tryAgainLater,
);
