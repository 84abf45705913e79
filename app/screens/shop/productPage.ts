/*
 * Builds the page of one product from parts that read the route's record. The parts are made once,
 * while the module loads, and productScreen puts the same ones into five screens that differ only
 * in their key, so a change to a part shows in all five. The pictures stand outside the stack,
 * which starts at 536: their height of 520 plus a gap of 16. A new height for the slider therefore
 * needs a new start for the stack. A tap on a suggestion leads to 'suggestedProductPage', which is
 * one of the five again.
 */
import { back, go, share } from '../../builder/actions';
import { differs, equals, holds, isMore, isNotEmpty } from '../../builder/conditions';
import { appBar, icon, imageSlider, starRating } from '../../builder/library';
import { avatarList, chipList, imageList } from '../../builder/libraryLists';
import { all, ascending, average, count, descending, listed } from '../../builder/lists';
import {
  at,
  group,
  inset,
  label,
  line,
  list,
  section,
  showIf,
  stack,
  wide,
  type Part,
} from '../../builder/parts';
import { screen } from '../../builder/screen';
import type { ScreenKey } from '../ids';
import {
  commas,
  currency,
  divided,
  formatted,
  now,
  rounded,
  route,
  row,
  times,
} from '../../builder/values';
import {
  product,
  productColors,
  productImages,
  review,
  sizes,
} from '../../definition/tables/products';
import { post } from '../../definition/tables/social';
import { buyBar } from '../shared/buyBar';
import { productGrid } from '../shared/products';
import { heading, note } from '../shared/texts';

/**
 * The exact average fills the stars; only the number beside them is rounded.
 */
const averageRating = average(route(product.reviews), review.rating);
/**
 * Keeps one decimal by rounding the tenfold value: 4.26 becomes 42.6, then 43, then 4.3.
 */
const roundedRating = divided(rounded(times(averageRating, 10)), 10);
/**
 * Counts from the start of today, so the result depends on the date alone and not on the hour at
 * which the page is opened.
 */
const inDays = (offset: number) => now({ offset, startOfDay: true });

/** The pictures, with the way back, the cart and the share icon over them. */
const pictures: Part[] = [
  imageSlider('pictures', wide(520), {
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
  section(
    'shareGround',
    at(340, 470, 34, 34),
    { backgroundColor: 'rgba(255, 255, 255, 0.88)', borderRadius: 17 },
    [
      icon('share', at(0, 0, 34, 34), 'ios-share', share(route(product.name)), {
        iconSize: 22,
        iconColor: '@primary',
      }),
    ],
  ),
];

/**
 * The field markdownPrice is shown as the amount that the price replaces: with a price of 20 and a
 * markdownPrice of 25, the small text says "instead of" 25. When that field is empty, the price
 * stands alone.
 */
const prices = group('prices', inset(32), [
  label('price', at(0, 0, 130, 32), currency(route(product.price)), {
    fontSize: 22,
    fontWeight: '700',
    color: '@primary',
  }),
  showIf(
    isNotEmpty(route(product.markdownPrice)),
    label(
      'markdown',
      at(140, 6, 218, 22),
      ['instead of ', currency(route(product.markdownPrice))],
      { fontSize: 14, color: '#6b6762' },
    ),
  ),
]);

/**
 * Shared by the rating and the reviews below, so that they agree: above 0 the stars show, and at 0
 * the note 'No reviews yet' takes their place further down.
 */
const reviewCount = count(route(product.reviews));

/**
 * Hidden without reviews, since there is nothing to take an average of.
 */
const rating = showIf(
  isMore(reviewCount, 0),
  group('rating', inset(22), [
    starRating('stars', at(0, 2, 100, 18), averageRating, 18),
    label('average', at(110, 0, 60, 22), commas(roundedRating), { fontSize: 14 }),
  ]),
);

/**
 * Kept as an array and spread into the stack, so sizes and colors are entries of their own and
 * each can be missing without the other. The height of each group is the offset of its list plus
 * the height of that list: 32 + 44 = 76 for the sizes, 34 + 76 = 110 for the colors. Change these
 * numbers together.
 */
const options: Part[] = [
  showIf(
    differs(count(route(product.sizes)), 0),
    group('sizes', wide(76), [
      heading('title', 'Sizes', inset(26)),
      chipList(
        'list',
        { ...wide(44), y: 32 },
        {
          records: listed(route(product.sizes), { sort: ascending(sizes.id) }),
          title: row(sizes.size),
        },
      ),
    ]),
  ),
  showIf(
    differs(count(route(product.colors)), 0),
    group('colors', wide(110), [
      heading('title', 'Colors', inset(26)),
      avatarList(
        'list',
        { ...wide(76), y: 34 },
        {
          records: route(product.colors),
          image: row(productColors.icon),
          title: row(productColors.name),
          size: 40,
        },
      ),
    ]),
  ),
];

/**
 * Names the month once, and takes it from the later day. On 28 March the text runs from the 30. to
 * the 2. of April, with the month's name in its short form.
 */
const delivery = note('delivery', [
  'Delivery between the ',
  formatted(inDays(2), 'dayNumber'),
  '. and the ',
  formatted(inDays(5), 'dayNumber'),
  '. of ',
  formatted(inDays(5), 'monthNameShort'),
]);

/**
 * Shows at most 140 characters. 'Read more' opens the screen 'productDescription' as a modal,
 * which reads the same field of the route's record without that limit.
 */
const description = group('description', inset(120), [
  heading('title', 'Description', at(0, 0, 358, 26)),
  label('text', at(0, 34, 358, 60), route(product.description), { fontSize: 15, maxLength: 140 }),
  label(
    'more',
    at(0, 98, 100, 22),
    'Read more',
    { fontSize: 14, fontWeight: '500', color: '@primary' },
    go('productDescription', 'modal'),
  ),
]);

/**
 * The note and the list overlap in the same area. That works because the note shows only at a
 * count of 0, when the list has no rows to draw. The group's height of 110 is the list's offset of
 * 38 plus one row of 72. The best ratings come first.
 */
const reviews = group('reviews', inset(110), [
  heading('title', 'Reviews', at(0, 0, 358, 26)),
  showIf(equals(reviewCount, 0), note('none', 'No reviews yet', at(0, 34, 358, 20))),
  list(
    'list',
    at(0, 38, 358, 72),
    listed(route(product.reviews), { sort: descending(review.rating), paged: true }),
    [
      section('review', at(0, 0, 358, 72), { backgroundColor: '#f4f2ef', borderRadius: 8 }, [
        starRating('stars', at(12, 14, 90, 16), row(review.rating)),
        label('rating', at(98, 11, 40, 20), formatted(row(review.rating), 'none'), {
          fontSize: 14,
          fontWeight: '500',
        }),
        label('content', at(12, 38, 334, 22), row(review.content), { fontSize: 14 }),
      ]),
    ],
    { rowMargin: 8 },
  ),
]);

/** A post shows here when one of its four links leads to the product. */
const linkingPosts = all(post, {
  where: [
    [holds(row(post.linkedProducts1), route(product))],
    [holds(row(post.linkedProducts2), route(product))],
    [holds(row(post.linkedProducts3), route(product))],
    [holds(row(post.linkedProducts4), route(product))],
  ],
  limit: 8,
  paged: true,
});

/** Everything about one product, and what goes with it. */
const productScreen = (key: ScreenKey) =>
  screen(key, {
    body: [
      ...pictures,
      ...stack(536, 16, [
        prices,
        label('name', inset(28), route(product.name), { fontSize: 18, fontWeight: '500' }),
        rating,
        delivery,
        ...options,
        description,
        reviews,
        line('divider', inset(1)),
        heading('postsTitle', 'Posts that include this item...'),
        imageList('posts', wide(200), {
          items: linkingPosts,
          image: row(post.image),
          onPress: go('postModal', 'modal'),
          columnCount: 3,
          emptyText: 'No posts yet',
        }),
        heading('suggestionsTitle', 'You may also like'),
        productGrid('suggestions', {
          products: all(product, {
            where: [differs(product.name, route(product.name))],
            paged: true,
          }),
          onPress: go('suggestedProductPage', 'none'),
        }),
      ]),
    ],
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
