import { go } from '../../app/builder/actions';
import { inset, label } from '../../app/builder/parts';
import { compileOnDemand } from '../../app/builder/screen';
import { createApp } from '../../app/definition/app';
import { bars } from './bars';
import { controls } from './controls';
import { forms } from './forms';
import { grids } from './grids';
import { rowLists } from './lists';
import { media } from './media';
import { navigation } from './navigation';
import { objects, reusablePart } from './objects';
import { page } from './page';
import { payments } from './payments';
import { places, withHomes } from './places';
import { rows } from './strips';
import { tables } from './tables';

const pages = [
  ...controls,
  ...bars,
  ...navigation,
  ...grids,
  ...rowLists,
  ...rows,
  ...media,
  ...forms,
  ...places,
  ...tables,
  ...objects,
  ...payments,
];

const contents = page(
  'welcomeScreen',
  'Components',
  pages.map(({ key, title }) => label(title, inset(28), title, { fontSize: 18 }, go(key))),
);

const screens = [reusablePart, contents.screen, ...pages.map(({ screen }) => screen)];

/** Every component in its states, drawn with the records of the demo shop. */
export const app = {
  ...withHomes(createApp(compileOnDemand(screens))),
  launchComponentId: contents.screen.id,
  authComponentId: contents.screen.id,
  // It fills a wide window, so that the forms for tablets and desktops can be seen.
  primaryPlatform: 'web' as const,
};
