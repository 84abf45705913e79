import { go } from '../../builder/actions';
import { horizontalImageList } from '../../builder/libraryLists';
import { all, ascending, listed } from '../../builder/lists';
import { stack, wide } from '../../builder/parts';
import { screen } from '../../builder/screen';
import { route, row } from '../../builder/values';
import { categories } from '../../definition/tables/products';
import { backBar, tabBar } from '../shared/bars';
import { productGrid } from '../shared/products';

/** The products of one category, under a strip that leads to the others. */
export const categoryPage = screen('categoryPage', {
  header: [
    backBar(
      route(categories.name),
      { icon: 'search', action: go('productSearch') },
      { icon: 'shopping-cart', action: go('cart16') },
    ),
  ],
  body: stack(88, 16, [
    horizontalImageList('categories', wide(100), {
      records: all(categories, { sort: ascending(categories.sortNumber) }),
      image: row(categories.image),
      title: row(categories.name),
      size: 70,
      onPress: go('categoryProductList'),
    }),
    productGrid('products', {
      products: listed(route(categories.products), { paged: true }),
      onPress: go('cartProductPage', 'none'),
    }),
  ]),
  footer: [tabBar({ active: 'category' })],
});
