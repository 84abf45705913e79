/*
 * Shows the reviews of the route's product as cards, best rating first, in a short form and in a
 * full one, and gives the totals a screen of its own. Both forms pass their parts to one function,
 * which sizes the card and adds the title, the empty note and the paged list. The constants here
 * are made before any product is open: they describe what to read, with `route` standing for the
 * open product and `row` for the review of the card.
 */
import { equals, isNotEmpty } from '../../builder/conditions';
import { starRating } from '../../builder/library';
import { average, count, descending, listed, sum } from '../../builder/lists';
import {
  around,
  at,
  column,
  getEnd,
  image,
  inset,
  keepWidth,
  label,
  list,
  lower,
  section,
  showIf,
  stack,
  type Part,
} from '../../builder/parts';
import { screen } from '../../builder/screen';
import { cardStyle, flushRight, fonts } from '../../builder/theme';
import { commas, formatted, route, row } from '../../builder/values';
import { product, review } from '../../definition/tables/products';
import { users } from '../../definition/tables/users';
import { backBar } from '../shared/bars';
import { personRow } from '../shared/people';
import { heading, note } from '../shared/texts';

/**
 * Also decides below whether the note about missing reviews appears.
 */
export const reviewCount = count(route(product.reviews));
export const averageRating = average(route(product.reviews), review.rating);

/**
 * Sorted by rating alone, so nothing here settles the order of reviews with equal stars.
 */
const bestFirst = listed(route(product.reviews), { sort: descending(review.rating), paged: true });

/**
 * Guards the stars in both kinds of card, for a review that was saved without a rating.
 */
const isRated = isNotEmpty(row(review.rating));

/**
 * Placed at the top, 0, because each card moves it: the short one lowers it by 74, the full one
 * stacks it. A review without a picture shows nothing here.
 */
const photo = showIf(
  isNotEmpty(row(review.image)),
  keepWidth(
    image('photo', at(16, 0, 96, 96), row(review.image), {
      borderRadius: 8,
      accessibilityLabel: 'Photo',
    }),
  ),
);

/**
 * Takes the parts of one card, placed from the card's own top left corner, and repeats them for
 * each review.
 */
function reviewList(parts: Part[]): Part {
  // The height follows the parts: if the lowest ends at 170, the card is 184 high, and the rows of
  // the list take the same height from `card.box`.
  const card = section('review', at(0, 0, 358, getEnd(parts) + 14), cardStyle, parts);
  // The note and the list share one place, since the list has no rows when the note shows.
  return column('reviews', 12, [
    heading('title', 'Reviews'),
    around('all', [
      showIf(equals(reviewCount, 0), note('none', 'No reviews yet')),
      list('list', inset(card.box.height), bestFirst, [card], { rowMargin: 8 }),
    ]),
  ]);
}

/**
 * The first line holds the stars up to 98, the number from 104 and the author from 142 to 342,
 * which leaves 16 free at the right of the 358 wide card.
 */
export const reviews = reviewList([
  showIf(isRated, starRating('stars', at(16, 16, 82, 16), row(review.rating))),
  note('rating', formatted(row(review.rating), 'none'), at(104, 14, 30, 20)),
  label('author', at(142, 14, 200, 20), row(review.author, users.fullName), {
    ...fonts.note,
    ...flushRight,
    maxLines: 1,
  }),
  label('content', at(16, 42, 326, 22), row(review.content), fonts.body),
  lower(74, photo),
]);

/**
 * Goes from the review to its author and adds up the ratings of all that author's reviews,
 * whatever the product: ratings of 5 and 3 make 8.
 */
const starsGiven = sum(row(review.author, users.reviews), review.rating);

/** With their titles, and more about who wrote them. */
export const fullReviews = reviewList(
  stack(12, 6, [
    personRow('author', at(16, 0, 326, 44), {
      picture: row(review.author, users.profilePicture),
      name: row(review.author, users.fullName),
      detail: commas(starsGiven, 'stars given in all', 'star given in all'),
    }),
    showIf(isRated, starRating('stars', at(16, 0, 82, 16), row(review.rating))),
    showIf(
      isNotEmpty(row(review.title)),
      label('title', at(16, 0, 326, 22), row(review.title), fonts.strong),
    ),
    label('content', at(16, 0, 326, 22), row(review.content), fonts.body),
    photo,
  ]),
);

/**
 * Ratings of 5, 4 and 3 give 12, which the label sets between brackets.
 */
const ratingSum = commas(sum(route(product.reviews), review.rating));
const reviewedAverage = average(route(review.product, product.reviews), review.rating);

/** The stars that a product has been given: their sum, and their average. */
export const reviewPage = screen('reviewPage', {
  needs: [product],
  header: [backBar('Reviews')],
  body: [
    label('sum', at(16, 108, 132, 25), ['(', ratingSum, ')'], { ...fonts.title, ...flushRight }),
    starRating('stars', at(160, 109, 120, 22), reviewedAverage, 22),
  ],
});
