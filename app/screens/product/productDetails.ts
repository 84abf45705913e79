import { go } from '../../builder/actions';
import { differs, equals, isMore, isNotEmpty } from '../../builder/conditions';
import { icon, starRating } from '../../builder/library';
import { avatarList, chipList } from '../../builder/libraryLists';
import { ascending, average, count, descending, listed } from '../../builder/lists';
import {
  around,
  at,
  column,
  expectIf,
  inset,
  label,
  list,
  lower,
  section,
  showIf,
  wide,
  type Part,
} from '../../builder/parts';
import { cardStyle, colors, flushRight, fonts } from '../../builder/theme';
import { commas, currency, formatted, now, roundedTo, route, row } from '../../builder/values';
import { product, productColors, review, sizes } from '../../definition/tables/products';
import { users } from '../../definition/tables/users';
import { heading, note, textLink } from '../shared/texts';

const reviewCount = count(route(product.reviews));
const averageRating = average(route(product.reviews), review.rating);
const oldPrice = route(product.markdownPrice);

function inDays(offset: number) {
  const day = now({ offset, startOfDay: true });
  return [formatted(day, 'monthNameShort'), ' ', formatted(day, 'dayNumber')];
}

const prices = around('prices', [
  label('price', at(16, 0, 200, 30), currency(route(product.price)), {
    ...fonts.amount,
    fontSize: 22,
  }),
  showIf(
    isNotEmpty(oldPrice),
    label('oldPrice', at(224, 5, 150, 20), ['Was ', currency(oldPrice)], {
      ...fonts.note,
      ...flushRight,
      textDecoration: 'line-through',
    }),
  ),
]);

const rating = around('rating', [
  starRating('stars', at(16, 1, 92, 18), averageRating, 18),
  note(
    'average',
    [commas(roundedTo(1, averageRating)), ' · ', commas(reviewCount, 'reviews', 'review')],
    at(116, 0, 258, 20),
  ),
]);

const delivery = around('delivery', [
  icon('icon', at(16, 0, 20, 20), 'local-shipping', undefined, {
    iconSize: 20,
    iconColor: colors.muted,
  }),
  note('dates', ['Arrives ', ...inDays(2), ' – ', ...inDays(5)], at(44, 0, 330, 20)),
]);

const sizeList = column('sizes', 8, [
  heading('title', 'Sizes'),
  chipList('list', wide(44), {
    records: listed(route(product.sizes), { sort: ascending(sizes.id) }),
    title: row(sizes.size),
  }),
]);

const colorList = column('colors', 12, [
  heading('title', 'Colors'),
  avatarList('list', wide(88), {
    records: route(product.colors),
    image: row(productColors.icon),
    title: row(productColors.name),
    size: 52,
  }),
]);

const description = column('description', 0, [
  heading('title', 'Description'),
  lower(8, label('text', inset(63), route(product.description), { ...fonts.body, maxLength: 130 })),
  textLink('more', inset(44), 'Read more', go('productDescription', 'modal')),
]);

const reviewCard = section('review', at(0, 0, 358, 78), cardStyle, [
  starRating('stars', at(16, 16, 82, 16), row(review.rating)),
  note('rating', formatted(row(review.rating), 'none'), at(104, 14, 30, 20)),
  label('author', at(142, 14, 200, 20), row(review.author, users.fullName), {
    ...fonts.note,
    ...flushRight,
    maxLines: 1,
  }),
  label('content', at(16, 42, 326, 22), row(review.content), fonts.body),
]);

const bestFirst = listed(route(product.reviews), { sort: descending(review.rating), paged: true });

const reviews = column('reviews', 12, [
  heading('title', 'Reviews'),
  around('all', [
    showIf(equals(reviewCount, 0), note('none', 'No reviews yet')),
    list('list', inset(78), bestFirst, [reviewCard], { rowMargin: 8 }),
  ]),
]);

/** What there is to say about the product that a screen was opened with, from top to bottom. */
export const productDetails: Part[] = [
  column('summary', 8, [
    prices,
    label('name', inset(26), route(product.name), fonts.title),
    expectIf(isMore(reviewCount, 0), rating),
    delivery,
  ]),
  expectIf(differs(count(route(product.sizes)), 0), sizeList),
  expectIf(differs(count(route(product.colors)), 0), colorList),
  description,
  reviews,
];
