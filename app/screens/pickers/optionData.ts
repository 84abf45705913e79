import { stack } from '../../builder/parts';
import { screen } from '../../builder/screen';
import { route } from '../../builder/values';
import { product } from '../../definition/tables/products';
import { backBar } from '../shared/bars';
import { bothSelects, pictureStrip } from './picker';

/** The pictures, colours and sizes of a product, to look at: nothing is written here. */
export const optionData = screen('optionData', {
  needs: [product],
  header: [backBar('Options')],
  body: stack(88, 16, [pictureStrip(220, route(product.images)), ...bothSelects]),
});
