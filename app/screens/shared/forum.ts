/*
 * Draws forum posts as cards in a list. One card is built as a template from reads of the row, and
 * the list repeats it for each post, so nothing in it may depend on a particular post while the
 * screen is built.
 */
import { go } from '../../builder/actions';
import { isEmpty, isNotEmpty } from '../../builder/conditions';
import { count } from '../../builder/lists';
import {
  at,
  group,
  image,
  label,
  list,
  section,
  showIf,
  inset,
  type Box,
  type Part,
} from '../../builder/parts';
import { cardStyle, fonts } from '../../builder/theme';
import { commas, row, type Read } from '../../builder/values';
import { forumPost } from '../../definition/tables/forum';

/** A forum post remembers one person who likes it, so the number is 1 or 0. */
export const forumLikes = (box: Box, likedBy: Read, getText: (likes: 0 | 1) => string): Part =>
  group('likes', box, [
    showIf(
      isNotEmpty(likedBy),
      label('one', at(0, 0, box.width, box.height), getText(1), fonts.caption),
    ),
    showIf(
      isEmpty(likedBy),
      label('none', at(0, 0, box.width, box.height), getText(0), fonts.caption),
    ),
  ]);

/**
 * Serves both as the condition and as the source, so a post without an image gets no picture.
 */
const picture = row(forumPost.image);

/**
 * The height of 88 is tied to `forumPostCards`: with the row margin of 8 a card takes 96, and the
 * last margin is dropped, so three expected posts get 96 * 3 - 8 = 280.
 */
const card = section('card', at(0, 0, 358, 88), cardStyle, [
  group('texts', at(16, 20, 254, 56), [
    label('title', at(0, 0, 254, 22), row(forumPost.name), {
      ...fonts.strong,
      fontSize: 16,
      fontWeight: '500',
    }),
    forumLikes(at(0, 30, 68, 18), row(forumPost.likedBy), (likes) => `(${likes}) Likes`),
    label(
      'comments',
      at(72, 30, 182, 18),
      ['(', commas(count(row(forumPost.comments))), ') Comments'],
      fonts.caption,
    ),
  ]),
  showIf(isNotEmpty(picture), image('picture', at(282, 12, 64, 64), picture, { borderRadius: 8 })),
]);

/** Forum posts as cards that open them. Where so many are expected, they have their room. */
export const forumPostCards = (name: string, posts: Read, expected = 1): Part =>
  list(name, inset(96 * expected - 8), posts, [card], { rowMargin: 8 }, go('forumPostPage'));
