/*
 * Builds the pieces of a post that more than one screen uses: author, likes, caption, linked
 * products, a small summary and the comments. The helpers that take a Reader work on the post of a
 * list row or on the one a screen was opened with, because the caller hands in row or route as the
 * function that does the reading. postSummary and postComments are bound to route, so they belong
 * on screens that were given a post.
 */
import { go, pass, type Tap } from '../../builder/actions';
import { equals, isMore } from '../../builder/conditions';
import { chipList } from '../../builder/libraryLists';
import { among, count, descending, listed } from '../../builder/lists';
import {
  at,
  column,
  expectIf,
  group,
  image,
  inset,
  label,
  line,
  list,
  showIf,
  wide,
  type Part,
} from '../../builder/parts';
import { icon } from '../../builder/library';
import { colors, flushRight, fonts } from '../../builder/theme';
import {
  commas,
  currency,
  formatted,
  me,
  route,
  row,
  withPlaceholder,
  type Content,
  type Read,
} from '../../builder/values';
import { images } from '../../definition/images';
import { product } from '../../definition/tables/products';
import { comments, post } from '../../definition/tables/social';
import { users } from '../../definition/tables/users';
import type { Person } from '../shared/people';
import { visitProduct } from '../shared/products';
import { note } from '../shared/texts';

/** Reads the post of a row, or that of the route. */
type Reader = typeof row;

/**
 * Follows the post's author reference into the users table, so the picture, name and username all
 * belong to the same user. The username goes into the detail slot of Person.
 */
export const authorOf = (read: Reader): Person => ({
  picture: read(post.author, users.profilePicture),
  name: read(post.author, users.fullName),
  detail: read(post.author, users.username),
});

/**
 * The record at hand is a post, so the author is passed along explicitly as the users record for
 * the profile.
 */
export const openAuthor = (read: Reader): Tap =>
  go('othersProfile', 'push', pass(users, read(post.author)));

/**
 * Both values come from the post's likedBy list: isLiked asks whether the signed-in user is in it,
 * and likes is its length. The plural word goes before the singular in the call to commas.
 */
export const likesOf = (read: Reader): { isLiked: Read; likes: Read } => ({
  isLiked: among(read(post.likedBy), me(users)),
  likes: commas(count(read(post.likedBy)), 'Likes', 'Like'),
});

/**
 * Carries no tap of its own. A caller that wants one copies the part and adds it, as the search
 * results do.
 */
export const captionOf = (read: Reader): Part =>
  label('caption', inset(42), read(post.caption), fonts.body);

/** What is worn in the picture, as chips that lead into the shop. */
export const linkedProducts = (read: Reader): Part =>
  expectIf(
    isMore(count(read(post.linkedProducts1)), 0),
    chipList('products', wide(52), {
      records: read(post.linkedProducts1),
      image: withPlaceholder(row(product.image), images.productPlaceholder),
      title: [row(product.name), '\n', currency(row(product.price))],
      onPress: visitProduct('linkedProductPage'),
    }),
  );

/** The route's post in small: its picture, with a name and the caption beside it. */
export function postSummary(size: number, name: Content): Part {
  // Leaves 16 between picture and text and ends the text at 358 whatever the size: 88 gives x 104
  // and width 254, 150 gives x 166 and width 192. The size must stay below 342, or no width is
  // left.
  const text = (y: number, height: number) => at(size + 16, y, 342 - size, height);
  return group('summary', inset(size), [
    image('picture', at(0, 0, size, size), route(post.image), {
      borderRadius: 8,
      backgroundColor: colors.surface,
    }),
    label('name', text(0, 21), name, { ...fonts.strong, maxLines: 1 }),
    label('caption', text(25, 40), route(post.caption), { ...fonts.note, maxLength: size }),
  ]);
}

/** Who has written a comment and when, over its text. */
export const commentTexts: Part[] = [
  label('name', at(0, 0, 270, 20), row(comments.author, users.fullName), {
    ...fonts.strong,
    fontSize: 14,
    maxLines: 1,
  }),
  label('date', at(278, 1, 80, 18), formatted(row(comments.createdAt), 'relativeShort'), {
    ...fonts.caption,
    ...flushRight,
  }),
  label('text', at(0, 22, 358, 17), row(comments.content), fonts.body),
];

/**
 * The offsets build on commentTexts, whose text box ends at 39, so the heart and the like count
 * start just below it. 'You' takes the slot from 278 to 358, right under the date, and shows when
 * the comment's author has the signed-in user's email.
 */
const commentRow = [
  ...commentTexts,
  icon('heart', at(0, 48, 16, 16), 'favorite-border', undefined, {
    iconSize: 15,
    iconColor: colors.muted,
  }),
  label(
    'likes',
    at(22, 47, 60, 18),
    formatted(count(row(comments.likedBy)), 'none'),
    fonts.caption,
  ),
  showIf(
    equals(row(comments.author, users.email), me(users.email)),
    label('own', at(278, 47, 80, 18), 'You', { ...fonts.caption, ...flushRight }),
  ),
];

/** The comments on the route's post, the newest first. */
export const postComments = column('comments', 12, [
  line('divider', inset(1)),
  label('title', inset(25), 'Comments', fonts.title),
  list(
    'list',
    inset(65),
    listed(route(post.comments), { sort: descending(comments.createdAt), paged: true }),
    commentRow,
    { rowMargin: 16 },
  ),
  showIf(equals(count(route(post.comments)), 0), note('none', 'No comments yet')),
]);
