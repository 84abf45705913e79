import { go } from '../../builder/actions';
import { includes } from '../../builder/conditions';
import { all } from '../../builder/lists';
import { around, stack } from '../../builder/parts';
import { screen } from '../../builder/screen';
import { typedOn } from '../../builder/values';
import { product } from '../../definition/tables/products';
import { facts, productRows } from '../shared/productRow';
import { nothingFound, SEARCH, searchRow, searchText } from '../shared/search';

const where = [product.name, product.description, product.tagText].map((field) => [
  includes(field, searchText),
]);

/**
 * Also looks into descriptions. It takes the text into a field of its own: the search below forgets
 * it as soon as a product is opened from here.
 */
export const searchResults = screen('searchResults', {
  body: stack(24, 12, [
    searchRow(undefined, typedOn('search', SEARCH)),
    around('results', [
      productRows('matches', {
        products: all(product, { where, paged: true }),
        facts: [facts.rating],
        onPress: go('searchProductPage'),
      }),
      nothingFound(where),
    ]),
  ]),
});
