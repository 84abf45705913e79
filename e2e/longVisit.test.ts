import assert from 'node:assert/strict';
import { screens, type ScreenKey } from '../app/screens/ids';
import { logInToShop } from './testing/accounts';
import { getDemoRoutes } from './testing/demoRoutes';
import { journey } from './testing/journey';
import { watchLeftovers } from './testing/leftovers';
import { startTour } from './testing/startTour';

const allScreens = Object.keys(screens) as ScreenKey[];

/** A leak leaves something on each of them. The browser may hold what it has drawn last, but no more. */
const TOURS = 3;

/** A screen that is kept takes thousands of objects. */
const OBJECTS_PER_SCREEN = 20;

journey('all screens, one after another, leave nothing behind', async (phone, shop) => {
  const { getLeftovers, countObjects } = await watchLeftovers(phone.page);
  const getParams = await getDemoRoutes(await shop.recordsOf(shop.account));
  await logInToShop(phone, shop.account);
  const tour = await startTour(phone.page, getParams);

  /** Ends on a page of plain text over another one, so that no other screen is drawn. */
  async function visit(keys: ScreenKey[]) {
    const texts = await tour.open(keys);
    await tour.backToStart();
    await tour.open(['privacyPolicy', 'termsOfUse']);
    return texts;
  }

  await visit(['home']);
  const { listeners } = await getLeftovers();

  let [objects, growth] = [0, 0];
  for (let count = 0; count < TOURS; count++) {
    const texts = await visit(allScreens);
    assert.ok(new Set(texts).size > 100, 'The screens have been drawn');
    const { parts, ...left } = await getLeftovers();
    assert.deepEqual(left, { timers: [], listeners });
    assert.ok(parts < TOURS, `${parts} parts of screens that were left are still held`);
    const before = objects;
    objects = await countObjects();
    growth = (objects - before) / allScreens.length;
  }
  // Definitions and records are kept on purpose: the last tour finds them all.
  assert.ok(growth < OBJECTS_PER_SCREEN, `Each screen leaves ${Math.round(growth)} objects behind`);
});
