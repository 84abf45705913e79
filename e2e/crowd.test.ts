import assert from 'node:assert/strict';
import type { ScreenKey } from '../app/screens/ids';
import { logInToShop } from './testing/accounts';
import { addCrowd, MIA } from './testing/addCrowd';
import { journey } from './testing/journey';

/** In bytes. A page of twenty posts with their authors stays well below it. */
const LARGEST_ANSWER = 60_000;

/** Screens, each with something that it shows once its lists are there, and what is searched for. */
const visits: [ScreenKey, string, search?: string][] = [
  ['sns', 'Look 101.'],
  ['feed', 'Look 101.'],
  ['followingFeed', 'Look 101.'],
  ['socialFeed', 'Look 101.'],
  ['myPosts', 'Look 102.'],
  ['postList', 'You blocked this user.'],
  ['myProfile', '1,008'],
  ['myProfile2', '1,008'],
  ['othersProfile', '1008'],
  ['discover', 'Jonas Berg'],
  ['followersList', 'fan2'],
  ['followingList', 'fan2'],
  ['searchUser', 'fan2', 'fan'],
  ['postSearch', 'Look 101.', 'look'],
];

journey('among 3,000 posts and 1,000 followers a screen fetches a page', async (phone, shop) => {
  const { page } = phone;
  await addCrowd(shop, 1000, 3000);
  await logInToShop(phone, shop.account);

  let answers: { address: URL; size: Promise<number> }[] = [];
  page.on('response', (answer) => {
    if (!answer.url().includes('/tables/')) return;
    const size = answer.body().then(({ length }) => length);
    answers.push({ address: new URL(answer.url()), size: size.catch(() => 0) });
  });

  async function fetchesOnePage(screen: ScreenKey, text: string) {
    answers = [];
    await phone.open(screen);
    await phone.see(text);
    await page.waitForLoadState('networkidle');
    const further = answers.filter(({ address }) => Number(address.searchParams.get('offset')));
    assert.deepEqual(further, []);
  }
  // The results of a search that nobody has begun are hidden, and the end of the page is not theirs.
  await fetchesOnePage('searchUser', 'Find people by their name');

  for (const [screen, text, search] of visits) {
    answers = [];
    await phone.open(screen, { users: MIA });
    if (search) await page.getByPlaceholder(/^Search/).fill(search);
    await phone.see(text);
    await page.waitForLoadState('networkidle');
    const largest = Math.max(...(await Promise.all(answers.map(({ size }) => size))));
    console.log(`${screen}: ${answers.length} answers, the largest of ${largest} bytes`);
    assert.ok(largest < LARGEST_ANSWER, `${screen} fetched ${largest} bytes at once`);
  }

  await fetchesOnePage('feed', 'Look 101.');
  await phone.seek('Look 125.');
});
