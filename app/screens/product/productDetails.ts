/*
 * Supplies the blocks that describe the product in the route: prices, rating, delivery, sizes,
 * colours and description. Smaller parts are composed into two larger ones, a summary with
 * delivery dates and an overview with the full description and size chips; name and price appear
 * in both. Optional blocks carry a condition, so a product without that data leaves them out.
 */
import { go } from '../../builder/actions';
import { differs, equals, isNotEmpty, isTrue } from '../../builder/conditions';
import { icon, starRating } from '../../builder/library';
import { avatarList, chipList } from '../../builder/libraryLists';
import { ascending, count, listed } from '../../builder/lists';
import {
  around,
  at,
  column,
  expectIf,
  fitContent,
  inset,
  label,
  line,
  list,
  lower,
  section,
  showIf,
  stack,
  wide,
} from '../../builder/parts';
import { colors, flushRight, fonts } from '../../builder/theme';
import {
  commas,
  currency,
  formatted,
  now,
  roundedTo,
  route,
  row,
  type Content,
  type Test,
} from '../../builder/values';
import { product, productColors, sizes } from '../../definition/tables/products';
import { heading, note, textLink } from '../shared/texts';
import { averageRating, reviewCount } from './reviews';

/**
 * Holds the earlier price despite its name: it is struck through after 'Was', while product.price
 * stands as the current one. When it is empty, that label is left out.
 */
const oldPrice = route(product.markdownPrice);

/**
 * Returns pieces of text rather than one string, so callers spread them into a longer label. Each
 * date names its own month, which keeps a range clear across a month's end: on 28 January, offsets
 * 2 and 5 give Jan 30 and Feb 2.
 */
function inDays(offset: number) {
  const day = now({ offset, startOfDay: true });
  return [formatted(day, 'monthNameShort'), ' ', formatted(day, 'dayNumber')];
}

const name = label('name', inset(26), route(product.name), fonts.title);
const price = label('price', at(16, 0, 200, 30), currency(route(product.price)), {
  ...fonts.amount,
  fontSize: 22,
});

const prices = around('prices', [
  price,
  showIf(
    isNotEmpty(oldPrice),
    label('oldPrice', at(224, 5, 150, 20), ['Was ', currency(oldPrice)], {
      ...fonts.note,
      ...flushRight,
      textDecoration: 'line-through',
    }),
  ),
]);

/**
 * Has no check for a missing average itself; summary adds it. Put the same condition around it
 * when using it elsewhere.
 */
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

/**
 * Decides by the number of sizes and sorts by id, whereas sizeChips relies on the product's
 * hasSize flag and sorts by the numeral. The two can therefore differ in order and in when they
 * show.
 */
export const sizeList = expectIf(
  differs(count(route(product.sizes)), 0),
  column('sizes', 8, [
    heading('title', 'Sizes'),
    chipList('list', wide(44), {
      records: listed(route(product.sizes), { sort: ascending(sizes.id) }),
      title: row(sizes.size),
    }),
  ]),
);

export const colorList = expectIf(
  differs(count(route(product.colors)), 0),
  column('colors', 12, [
    heading('title', 'Colors'),
    avatarList('list', wide(88), {
      records: route(product.colors),
      image: row(productColors.icon),
      title: row(productColors.name),
      size: 52,
    }),
  ]),
);

const fullText = route(product.description);

/**
 * Shows up to 130 characters and leaves the rest to the card behind 'Read more'. The overview
 * prints the same text without that limit.
 */
export const description = expectIf(
  isNotEmpty(fullText),
  column('description', 0, [
    heading('title', 'Description'),
    lower(8, label('text', inset(63), fullText, { ...fonts.body, maxLength: 130 })),
    textLink('more', inset(44), 'Read more', go('productDescription', 'modal')),
  ]),
);

/** The first things to know about the product that a screen was opened with. */
export const summary = column('summary', 8, [
  prices,
  name,
  expectIf(isNotEmpty(averageRating), rating),
  delivery,
]);

/**
 * The margins are even, 14 + 92 + 14 = 120 across and 9 + 18 + 9 = 36 down, and the radius of 18
 * rounds the ends fully. The height must match the 36 of the list that holds the chips.
 */
const chip = (key: string, condition: Test, text: Content) =>
  showIf(
    condition,
    fitContent(
      'LEFT',
      section(key, at(0, 0, 120, 36), { backgroundColor: colors.surface, borderRadius: 18 }, [
        label('text', at(14, 9, 92, 18), text, { fontSize: 13, fontWeight: '500', maxLines: 1 }),
      ]),
    ),
  );

/**
 * Read from the list's row, so they have meaning only inside sizeChips. Its two chips test this
 * pair with opposite conditions, equals and differs, so one of them shows for each size.
 */
const [size, numeral] = [row(sizes.size), row(sizes.numeralSize)];

/** Sizes with their numbers, in the order of those. A size that is called by its number has it once. */
export const sizeChips = expectIf(
  isTrue(route(product.hasSize)),
  column('sizes', 12, [
    heading('title', 'Size'),
    list(
      'list',
      inset(36),
      listed(route(product.sizes), { sort: ascending(sizes.numeralSize) }),
      stack(0, 0, [
        chip('number', equals(numeral, size), size),
        chip('both', differs(numeral, size), [size, commas(numeral)]),
      ]),
      { horizontal: true, rowMargin: 8 },
    ),
  ]),
);

/** Price, stars, name, the whole description and the sizes in one block. */
export const overview = column('overview', 12, [
  around('head', [price, starRating('stars', at(282, 6, 92, 18), averageRating, 18)]),
  name,
  expectIf(isNotEmpty(fullText), label('description', inset(63), fullText, fonts.body)),
  lower(12, sizeChips),
  lower(12, line('divider', inset(1))),
]);
