import { at, image } from '../../builder/parts';
import { images } from '../../definition/images';
import { card } from '../shared/overlays';

/** A notice, the same for everybody: it reads nothing. */
export const cartEmpty = card('cartEmpty', {
  title: 'Your cart is empty...',
  parts: [
    image('picture', at(89, 24, 180, 176), images.emptyCartNotice, { imageResize: 'contain' }),
  ],
});
