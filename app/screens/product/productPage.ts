import { back, go, share } from '../../builder/actions';
import { differs, holds } from '../../builder/conditions';
import { appBar, icon, imageSlider } from '../../builder/library';
import { imageList } from '../../builder/libraryLists';
import { all, ascending, listed } from '../../builder/lists';
import { at, column, inset, section, stack, wide } from '../../builder/parts';
import { screen } from '../../builder/screen';
import { route, row } from '../../builder/values';
import { product, productImages } from '../../definition/tables/products';
import { post } from '../../definition/tables/social';
import type { ScreenKey } from '../ids';
import { buyBar } from '../shared/buyBar';
import { productGrid } from '../shared/products';
import { heading } from '../shared/texts';
import { productDetails } from './productDetails';

const disc = { backgroundColor: 'rgba(255, 255, 255, 0.88)', borderRadius: 22 };

/** The pictures, with the way back, the cart and the share icon over them. */
const pictures = [
  imageSlider('pictures', wide(480), {
    images: listed(route(product.images), { sort: ascending(productImages.id) }),
    image: row(productImages.image),
    action: go('zoomIn', 'none'),
    counter: true,
  }),
  appBar('appBar', {
    backgroundColor: '#04040400',
    left: { icon: 'arrow-back-ios', action: back() },
    right: [
      { icon: 'shopping-cart', action: go('cartTab', 'none') },
      { icon: 'home', action: go('home', 'none') },
    ],
  }),
  section('share', at(334, 424, 44, 44), disc, [
    icon('icon', at(0, 0, 44, 44), 'ios-share', share(route(product.name))),
  ]),
];

const links = [
  post.linkedProducts1,
  post.linkedProducts2,
  post.linkedProducts3,
  post.linkedProducts4,
];

const posts = column('posts', 12, [
  heading('title', 'Posts that include this item...'),
  imageList('list', inset(200, 14), {
    items: all(post, {
      where: links.map((link) => [holds(row(link), route(product))]),
      limit: 8,
      paged: true,
    }),
    image: row(post.image),
    onPress: go('postModal', 'modal'),
    columnCount: 3,
    emptyText: 'No posts yet',
  }),
]);

const suggestions = column('suggestions', 12, [
  heading('title', 'You may also like'),
  productGrid('list', {
    products: all(product, { where: [differs(product.name, route(product.name))], paged: true }),
    onPress: go('suggestedProductPage', 'none'),
  }),
]);

/** Everything about one product, and what goes with it. */
const productScreen = (key: ScreenKey) =>
  screen(key, {
    body: [...pictures, ...stack(496, 24, [...productDetails, posts, suggestions])],
    footer: [buyBar()],
  });

/** Each road to a product ends on a screen of its own, all with the same page. */
export const productPages = (
  [
    'productPage',
    'cartProductPage',
    'linkedProductPage',
    'suggestedProductPage',
    'searchProductPage',
  ] as const
).map(productScreen);
