/*
 * Turns the table of screen keys and ids into a list of screens that are built on demand. Each
 * entry has its key and id from the start, while its `compile` loads the folder, picks the screen
 * by its key and compiles it.
 */
import { compileOnDemand, type Screen } from '../builder/screen';
import { folders, type Folder } from './ids';

/** A folder's code runs when one of its screens is first opened: the start waits for none. */
const loaders: Record<Folder, () => { screens: Screen[] }> = {
  // The `require` has to stay inside the function: an import at the top would run the folder's
  // code as soon as this module loads.
  account: () => require('./account'),
  home: () => require('./home'),
  product: () => require('./product'),
  catalogue: () => require('./catalogue'),
  cart: () => require('./cart'),
  pickers: () => require('./pickers'),
  checkout: () => require('./checkout'),
  orders: () => require('./orders'),
  coupons: () => require('./coupons'),
  posts: () => require('./posts'),
  profiles: () => require('./profiles'),
  forum: () => require('./forum'),
  board: () => require('./board'),
  postReports: () => require('./postReports'),
  forumReports: () => require('./forumReports'),
  safety: () => require('./safety'),
  chat: () => require('./chat'),
};

function find(folder: Folder, key: string): Screen {
  // Two names are enough to tell no match, one match and several apart.
  const [screen, another] = loaders[folder]().screens.filter((screen) => screen.key === key);
  if (!screen) throw new Error(`${folder}/index.ts has no screen "${key}".`);
  if (another) throw new Error(`${folder}/index.ts has two screens "${key}".`);
  return screen;
}

const standIns = Object.entries(folders).flatMap(([folder, screens]) =>
  Object.entries(screens).map(([key, { id }]) => ({
    key,
    id,
    // `Object.entries` gives its keys as plain strings, hence the cast.
    compile: () => find(folder as Folder, key).compile(),
  })),
);

/** All screens that the app has, by id. */
export const screenDefinitions = compileOnDemand(standIns);
