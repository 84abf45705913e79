import { go } from '../../builder/actions';
import { at, image } from '../../builder/parts';
import { screen } from '../../builder/screen';
import { images } from '../../definition/images';

/** The logo alone, until Home slides over it. */
export const welcomeScreen = screen('welcomeScreen', {
  body: [image('logo', at(84, 317, 221, 181), images.logoDark, { imageResize: 'contain' })],
  onVisit: go('home', 'modal'),
});
