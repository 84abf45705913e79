import { label, stack } from '../../builder/parts';
import { fonts } from '../../builder/theme';
import { route } from '../../builder/values';
import { product } from '../../definition/tables/products';
import { card, inCard } from '../shared/overlays';

/** The whole description of a product, on a card. */
export const productDescription = card('productDescription', {
  needs: [product],
  title: 'Description',
  parts: stack(16, 0, [label('text', inCard(250), route(product.description), fonts.body)]),
});
