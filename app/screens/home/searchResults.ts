import { go } from '../../builder/actions';
import { includes, isNotEmpty } from '../../builder/conditions';
import { all } from '../../builder/lists';
import { around, showIf, stack } from '../../builder/parts';
import { screen } from '../../builder/screen';
import { typedOn } from '../../builder/values';
import { product } from '../../definition/tables/products';
import { backBar } from '../shared/bars';
import { facts, productRows } from '../shared/productRow';
import { nothingFound, SEARCH } from '../shared/search';
import { note } from '../shared/texts';

const text = typedOn('search', SEARCH);

const where = [text, typedOn('productSearch', SEARCH)].flatMap((sought) =>
  [product.name, product.description, product.tagText].map((field) => [includes(field, sought)]),
);

/** What the search below finds when it also looks into descriptions; without a text, everything. */
export const searchResults = screen('searchResults', {
  header: [backBar('Search Results')],
  body: stack(88, 12, [
    showIf(isNotEmpty(text), note('sought', ['Results for "', text, '"'])),
    around('results', [
      productRows('matches', {
        products: all(product, { where, paged: true }),
        facts: [facts.rating],
        onPress: go('searchProductPage'),
      }),
      nothingFound(where, text),
    ]),
  ]),
});
