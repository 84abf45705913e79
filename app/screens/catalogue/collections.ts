/*
 * Shows hand-picked ranges of products under banners. One page finds its products by a phrase in
 * their description, the other by the id of a collection. Neither keeps a list of products, so
 * what appears follows from the text or id stored with each product.
 */
import { go } from '../../builder/actions';
import { equals, includes } from '../../builder/conditions';
import { all } from '../../builder/lists';
import { image, keepShape, stack, wide, type Part } from '../../builder/parts';
import { screen } from '../../builder/screen';
import { images } from '../../definition/images';
import { product } from '../../definition/tables/products';
import { backBar, tabBar } from '../shared/bars';
import { likesIcon, productGrid, visitProduct } from '../shared/products';

/**
 * The height is passed in because the banners differ: 99, 54 and 144.
 */
const banner = (name: string, height: number, picture: string): Part =>
  keepShape(image(name, wide(height), picture));

/**
 * The phrase is both the search text and the name of the grid, so two grids on one page need
 * different phrases. Rewording a product's description can take it out of the range.
 */
const describedAs = (phrase: string): Part =>
  productGrid(phrase, {
    products: all(product, { where: includes(product.description, phrase), paged: true }),
    onPress: visitProduct('productOverview'),
  });

/** The dresses and the tops of the new season. */
export const newCollection = screen('newCollection', {
  header: [backBar('New Collection')],
  body: stack(76, 16, [
    banner('dresses', 99, images.dressesBanner),
    describedAs('spring 2024 dress'),
    banner('tops', 54, images.topsBanner),
    describedAs('spring 2024 tops'),
  ]),
});

/**
 * The id is compared as text, hence the quotes. A tap here uses a plain `go`, unlike the grids
 * above, which use `visitProduct`.
 */
export const specialCollection = screen('specialCollection', {
  header: [backBar('Sleeveless Styles', likesIcon('none'))],
  body: stack(76, 16, [
    banner('banner', 144, images.sleevelessBanner),
    productGrid('products', {
      products: all(product, { where: equals(product.specialCollectionId, '5001'), paged: true }),
      onPress: go('productPage'),
    }),
  ]),
  footer: [
    tabBar({ active: 'category', cart: go('usersCartTab'), myPage: go('myProfile', 'none') }),
  ],
});
