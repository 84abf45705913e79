/*
 * Builds the pages that list the products of a category or subcategory. Each reads its record from
 * the route, names that record's table in `needs`, and combines the same three pieces: a bar, a
 * strip of categories and a paged grid. The strips of `categoryPage` and `categoryProductList`
 * point at each other, so someone moving along the strip alternates between the two.
 */
import { go, type Tap } from '../../builder/actions';
import { horizontalImageList } from '../../builder/libraryLists';
import { all, ascending, listed } from '../../builder/lists';
import { stack, wide, type Part } from '../../builder/parts';
import { screen, type ScreenSettings } from '../../builder/screen';
import { route, row, type Read } from '../../builder/values';
import { categories, subcategories } from '../../definition/tables/products';
import type { ScreenKey } from '../ids';
import { backBar, tabBar } from '../shared/bars';
import { productGrid, visitProduct } from '../shared/products';

/**
 * The cart page is a parameter because the callers differ: `cart16`, `usersCartTab` and `cartTab`.
 * The search always opens `productSearch`.
 */
const listingBar = (title: Read, cart: ScreenKey): Part =>
  backBar(
    title,
    { icon: 'search', action: go('productSearch') },
    { icon: 'shopping-cart', action: go(cart) },
  );

/**
 * Without a second argument the categories come with no sort set; `categoryPage` passes them
 * sorted by `sortNumber`. The strip lists categories even on the subcategory page.
 */
const strip = (target: ScreenKey, records = all(categories)): Part =>
  horizontalImageList('categories', wide(100), {
    records,
    image: row(categories.image),
    title: row(categories.name),
    size: 70,
    onPress: go(target),
  });

/**
 * The caller decides what a tap does, since some pages record the visit and one just opens the
 * product. A category without products shows the text instead of a blank space.
 */
const grid = (products: Read, onPress: Tap): Part =>
  productGrid('products', {
    products: listed(products, { paged: true }),
    onPress,
    emptyText: 'No products yet',
  });

/** The products of one category, under a strip that leads to the others. */
export const categoryPage = screen('categoryPage', {
  needs: [categories],
  header: [listingBar(route(categories.name), 'cart16')],
  body: stack(88, 16, [
    strip('categoryProductList', all(categories, { sort: ascending(categories.sortNumber) })),
    grid(route(categories.products), go('cartProductPage', 'none')),
  ]),
  footer: [tabBar({ active: 'category' })],
});

/** The same, but it remembers which products were opened. */
const productList: ScreenSettings = {
  needs: [categories],
  header: [listingBar(route(categories.name), 'usersCartTab')],
  body: stack(88, 16, [
    strip('categoryPage'),
    grid(route(categories.products), visitProduct('productPage')),
  ]),
  footer: [
    tabBar({ active: 'category', cart: go('usersCartTab'), myPage: go('myProfile', 'none') }),
  ],
};

/**
 * Shares one settings object with `shopCategoryPage`, so an edit to `productList` changes both
 * pages.
 */
export const categoryProductList = screen('categoryProductList', productList);
/**
 * Differs from the page above in its key alone. Its strip therefore leads to `categoryPage` too.
 */
export const shopCategoryPage = screen('shopCategoryPage', productList);

/** The products of one subcategory. */
export const subcategoryPage = screen('subcategoryPage', {
  needs: [subcategories],
  header: [listingBar(route(subcategories.name), 'cartTab')],
  body: stack(88, 16, [
    strip('categoryProductList'),
    grid(route(subcategories.products), visitProduct('productPage')),
  ]),
  footer: [tabBar({ active: 'category', cart: go('usersCartTab') })],
});
