import assert from 'node:assert/strict';
import { isDeepStrictEqual } from 'node:util';
import { folders, screens, type ScreenKey } from '../app/screens/ids';
import { logInToShop } from './testing/accounts';
import { getDemoRoutes } from './testing/demoRoutes';
import { journey } from './testing/journey';
import { watchLeftovers } from './testing/leftovers';
import { startTour } from './testing/startTour';

const allScreens = Object.keys(screens) as ScreenKey[];
const oneOfEachFolder = Object.values(folders).map((folder) => Object.keys(folder)[0] as ScreenKey);

/** A screen that is kept takes thousands of objects. */
const OBJECTS_PER_SCREEN = 20;

journey('two hundred screens, one after another, leave nothing behind', async (phone, shop) => {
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

  // The second visit lets go of what the log-in has left.
  await visit(['home']);
  await visit(['home']);
  const before = await getLeftovers(({ timers }) => timers.length === 0);
  assert.deepEqual(before.timers, []);

  /** Gives the number of objects in memory, once all else is as it was before. */
  async function checkLeftovers() {
    assert.deepEqual(await getLeftovers((now) => isDeepStrictEqual(now, before)), before);
    return countObjects();
  }

  const texts = await visit(allScreens);
  assert.ok(new Set(texts).size > 100, 'The screens have been drawn');
  await visit([...oneOfEachFolder, ...oneOfEachFolder]);
  const objects = await checkLeftovers();

  // Definitions and records are kept on purpose: what counts is whether further visits add to them.
  const again = [...oneOfEachFolder, ...oneOfEachFolder, ...oneOfEachFolder];
  await visit(again);
  const growth = ((await checkLeftovers()) - objects) / again.length;
  assert.ok(growth < OBJECTS_PER_SCREEN, `Each screen leaves ${Math.round(growth)} objects behind`);
});
