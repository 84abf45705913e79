import { go, type Tap } from '../../builder/actions';
import { holds } from '../../builder/conditions';
import { imageList } from '../../builder/libraryLists';
import { all, listed } from '../../builder/lists';
import { column, inset, type Part } from '../../builder/parts';
import { route, row, type Read } from '../../builder/values';
import { product, subcategories } from '../../definition/tables/products';
import { post } from '../../definition/tables/social';
import { facts, productRows } from '../shared/productRow';
import { productGrid } from '../shared/products';
import { heading } from '../shared/texts';

const links = [
  post.linkedProducts1,
  post.linkedProducts2,
  post.linkedProducts3,
  post.linkedProducts4,
];

/** The posts that show the screen's product. */
export const posts = (caption?: Read): Part =>
  column('posts', 12, [
    heading('title', 'Posts that include this item...'),
    imageList('list', inset(200, 14), {
      items: all(post, {
        where: links.map((link) => [holds(row(link), route(product))]),
        limit: 8,
        paged: true,
      }),
      image: row(post.image),
      title: caption && { text: caption },
      onPress: go('postModal', 'modal'),
      columnCount: 3,
      emptyText: 'No posts yet',
    }),
  ]);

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
