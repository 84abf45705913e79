/*
 * Builds the two lists of social posts, the user's own and everybody's, which lead to each other
 * through the views on top. `item` draws a post under whatever head it is given, and `postsOf`
 * repeats such a part over the posts, newest first, with a notice when there are none. `item`
 * reads through `row`, so it has to stand inside that list.
 */
import { back, go } from '../../builder/actions';
import { equals, isTrue } from '../../builder/conditions';
import { icon } from '../../builder/library';
import { all, among, count, descending, listed } from '../../builder/lists';
import {
  around,
  column,
  group,
  inset,
  line,
  list,
  lower,
  showIf,
  stack,
  wide,
  type Part,
} from '../../builder/parts';
import { screen } from '../../builder/screen';
import { me, row, type Read } from '../../builder/values';
import { images } from '../../definition/images';
import { comments, post } from '../../definition/tables/social';
import { users } from '../../definition/tables/users';
import { backBar } from '../shared/bars';
import { emptyNotice } from '../shared/emptyNotice';
import { isNotBlocked } from '../shared/follow';
import { guestCard } from '../shared/guestCard';
import { isNotHidden, newestFirst, openPost } from '../shared/posts';
import { socialTabs, toHub } from '../shared/socialTabs';
import { note } from '../shared/texts';
import { authorRow, isSaved, postPicture, reactions, ROW_END } from './postCard';
import { authorOf, captionOf, commentTexts, likesOf, openAuthor } from './postParts';
import { BELOW_VIEWS, viewTabs } from './viewTabs';

const end = group('end', wide(28), [lower(16, line('divider', wide(1)))]);

/**
 * The caption's `tap` is set after the spread, so it wins over one that `captionOf` might bring
 * along.
 */
const item = (head: Part): Part =>
  column('item', 0, [
    head,
    lower(8, postPicture(row(post.image), openPost())),
    reactions({ ...likesOf(row), isSaved: isSaved(row(post)) }),
    { ...captionOf(row), tap: openPost() },
    list(
      'comments',
      inset(51),
      listed(row(post.comments), { sort: descending(comments.updatedAt) }),
      commentTexts.map((part) => lower(12, part)),
    ),
    end,
  ]);

/**
 * The list takes its height from `content`, which is why a post has to come as one single part.
 */
const postsOf = (posts: Read, content: Part): Part[] => [
  list('posts', wide(content.box.height), newestFirst(posts), [content]),
  showIf(equals(count(posts), 0), emptyNotice(images.emptyPosts, 'No posts yet')),
];

/**
 * 'Everyone' opens `postList` and 'Mine' goes back from it, so the pair relies on `postList`
 * having been opened from `myPosts`.
 */
const views = (shown: string) =>
  viewTabs(
    [
      { text: 'Mine', width: 195, tap: back() },
      { text: 'Everyone', width: 195, tap: go('postList', 'none') },
    ],
    shown,
  );

/**
 * Removes nothing itself: the screen it opens shows the post once more and offers the removal.
 */
const deleteIcon = icon('delete', ROW_END, 'delete-outline', go('postDeleteOption', 'slide_up'), {
  accessibilityLabel: 'Delete',
});

/** The user's own posts, each with its comments and the way to delete it. */
export const myPosts = screen('myPosts', {
  header: [backBar('My Posts'), views('Mine')],
  body: stack(BELOW_VIEWS, 0, [
    guestCard('Log in to see your own posts here.'),
    ...postsOf(me(users.posts), item(authorRow(authorOf(row), deleteIcon))),
  ]),
  footer: [socialTabs(toHub)],
});

/**
 * The two conditions exclude each other, so a post gets either the full item or the one line.
 * Posts by blocked people stay in the query, which filters by `isNotHidden`, and so they still
 * count: 3 of them show 3 lines and not the empty notice.
 */
const unlessBlocked = around('post', [
  showIf(
    isNotBlocked(row(post.author)),
    item(authorRow({ ...authorOf(row), tap: openAuthor(row) })),
  ),
  showIf(
    isTrue(among(me(users.blocked), row(post.author))),
    column('blocked', 0, [lower(4, note('text', 'You blocked this user.')), end]),
  ),
]);

/** Everybody's posts. One line stands for a post by somebody whom the user has blocked. */
export const postList = screen('postList', {
  header: [backBar('All Posts'), views('Everyone')],
  body: stack(BELOW_VIEWS, 0, postsOf(all(post, { where: isNotHidden }), unlessBlocked)),
  footer: [socialTabs(toHub)],
});
