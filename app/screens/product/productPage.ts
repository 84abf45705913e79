/*
 * Builds the screens for a single product, all from the same frame: the pictures on top, a stack
 * of parts under them and the bar for buying at the foot. The product comes from the route, and
 * the pictures, the share text and the suggestions read it from there. The screens differ by their
 * key and by the parts they are given, so a change to the shared pictures or to the frame reaches
 * every one of them.
 */
import { back, go, share } from '../../builder/actions';
import { differs, equals } from '../../builder/conditions';
import { appBar, icon, imageSlider } from '../../builder/library';
import { all, ascending, count, listed } from '../../builder/lists';
import { at, group, image, section, showIf, stack, wide, type Part } from '../../builder/parts';
import { screen } from '../../builder/screen';
import { colors } from '../../builder/theme';
import { route, row, withPlaceholder } from '../../builder/values';
import { images } from '../../definition/images';
import { product, productImages } from '../../definition/tables/products';
import type { ScreenKey } from '../ids';
import { buyBar } from '../shared/buyBar';
import { colorList, description, overview, sizeChips, sizeList, summary } from './productDetails';
import { posts, related, suggestions } from './productLists';
import { fullReviews, reviews } from './reviews';

/**
 * The radius is half of the 44 by 44 section that wears this style, which makes it a circle.
 */
const disc = { backgroundColor: 'rgba(255, 255, 255, 0.88)', borderRadius: 22 };

/**
 * Seen when the product has no rows in its list of images: the picture kept on the product itself,
 * or the placeholder if that is missing too.
 */
const mainPicture = withPlaceholder(route(product.image), images.productPlaceholder);

/** The pictures, with the way back, the cart and the share icon over them. */
const pictures = [
  group('pictures', wide(480), [
    imageSlider('slider', wide(480), {
      images: listed(route(product.images), { sort: ascending(productImages.id) }),
      image: row(productImages.image),
      action: go('zoomIn', 'none'),
      counter: true,
    }),
    showIf(
      equals(count(route(product.images)), 0),
      image('standIn', wide(480), mainPicture, { backgroundColor: colors.surface }),
    ),
  ]),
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

/**
 * The pictures end at 480, so the stack begins at 496, 16 below them, with gaps of 24. Another
 * picture height means changing 480, the 496 here and the place of the share icon, which ends at
 * 468.
 */
const productScreen = (key: ScreenKey, parts: Part[]) =>
  screen(key, {
    needs: [product],
    body: [...pictures, ...stack(496, 24, parts)],
    footer: [buyBar()],
  });

/**
 * Leaves out the product being looked at by comparing names, not ids, so another product of the
 * same name is left out as well.
 */
const others = suggestions(
  all(product, { where: differs(product.name, route(product.name)), paged: true }),
  go('suggestedProductPage', 'none'),
);

/** Everything about one product, and what goes with it. */
const everything = [summary, sizeList, colorList, description, reviews, posts, others];

/** Each road to a product ends on a screen of its own. */
export const productPages = [
  productScreen('productPage', everything),
  productScreen('cartProductPage', everything),
  productScreen('linkedProductPage', everything),
  productScreen('suggestedProductPage', everything),
  productScreen('searchProductPage', everything),
  productScreen('tagProductPage', [
    summary,
    sizeChips,
    colorList,
    description,
    fullReviews,
    posts,
    related,
  ]),
  productScreen('productOverview', [overview, colorList, reviews, others]),
];
