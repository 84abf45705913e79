import { go } from '../../builder/actions';
import { all } from '../../builder/lists';
import { stack } from '../../builder/parts';
import { screen } from '../../builder/screen';
import { product } from '../../definition/tables/products';
import { backBar } from '../shared/bars';
import { facts, productRows } from '../shared/productRow';

/** The whole range, with ratings and colours. */
export const productGrid = screen('productGrid', {
  header: [backBar('All Products')],
  body: stack(88, 0, [
    productRows('products', {
      products: all(product, { paged: true }),
      facts: [facts.rating, facts.reviews, facts.colors],
      onPress: go('productPage'),
    }),
  ]),
});
