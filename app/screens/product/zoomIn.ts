import { back } from '../../builder/actions';
import { icon, imageZoom } from '../../builder/library';
import { at } from '../../builder/parts';
import { screen } from '../../builder/screen';
import { route } from '../../builder/values';
import { productImages } from '../../definition/tables/products';

/** One picture of a product, to look at closely. */
export const zoomIn = screen('zoomIn', {
  needs: [productImages],
  backgroundColor: '@primaryDark',
  statusBar: 'light',
  header: [icon('close', at(334, 44, 48, 48), 'clear', back(), { iconColor: '@secondary' })],
  backdrop: [imageZoom('image', at(0, 105, 390, 614), route(productImages.image))],
});
