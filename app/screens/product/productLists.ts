/*
 * Builds the lists that accompany a product: posts that show it, suggestions and products related
 * to it. Posts and related read the product from the route and need a screen that has one.
 * Suggestions take their products and tap from the caller instead, so they also work where there
 * is no product, as under the liked products.
 */
import { go, type Tap } from '../../builder/actions';
import { holds } from '../../builder/conditions';
import { imageList } from '../../builder/libraryLists';
import { all, listed } from '../../builder/lists';
import { column, inset, type Part } from '../../builder/parts';
import { route, row, type Read } from '../../builder/values';
import { product, subcategories } from '../../definition/tables/products';
import { post } from '../../definition/tables/social';
import { facts, productRows } from '../shared/productRow';
import { newestFirst } from '../shared/posts';
import { productGrid } from '../shared/products';
import { heading } from '../shared/texts';

/**
 * A post refers to products through four separate fields, and a query for a product has to look in
 * each.
 */
const links = [
  post.linkedProducts1,
  post.linkedProducts2,
  post.linkedProducts3,
  post.linkedProducts4,
];

/**
 * Each field gets a condition in a group of its own, so a match through one link is enough. A flat
 * list would ask for the product in all four at once.
 */
const withProduct = all(post, {
  where: links.map((link) => [holds(row(link), route(product))]),
  limit: 8,
});

/** The newest posts that show the screen's product. */
export const posts = column('posts', 12, [
  heading('title', 'Posts that include this item...'),
  imageList('list', inset(200, 14), {
    items: newestFirst(withProduct),
    image: row(post.image),
    title: {
      text: row(post.caption),
      titleLineNum: 2,
      backgroundEffect: 'gradient',
      styles: { text: { fontSize: 12, fontWeight: '500', color: '@secondary' } },
    },
    onPress: go('postModal', 'modal'),
    columnCount: 3,
    emptyText: 'No posts yet',
  }),
]);

/**
 * Adds only the heading and the column; which products appear is up to the caller's query.
 */
export const suggestions = (products: Read, onPress: Tap): Part =>
  column('suggestions', 12, [
    heading('title', 'You may also like'),
    productGrid('list', { products, onPress }),
  ]);

/** The products that share a subcategory with the screen's own. */
export const related = column('related', 12, [
  heading('title', 'More like this'),
  productRows('list', {
    products: listed(route(product.subcategories, subcategories.products), { paged: true }),
    facts: [facts.rating, facts.colors],
    onPress: go('suggestedProductPage', 'none'),
  }),
]);
