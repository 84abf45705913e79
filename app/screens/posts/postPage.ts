/*
 * Builds the full page of a social post and two shorter glances at one. All three read the post
 * from the route and need it there. Shared parts such as `captionOf` and `likesOf` are handed
 * `route` here, where the lists hand them `row`, so the same parts serve both. A glance leads on
 * through `openPost`; the page leads to the comment form and, with the author passed along, to the
 * options.
 */
import { go, pass, type Tap } from '../../builder/actions';
import { equals } from '../../builder/conditions';
import { icon } from '../../builder/library';
import { all, count } from '../../builder/lists';
import {
  at,
  column,
  group,
  inset,
  keepWidth,
  label,
  list,
  lower,
  stack,
  wide,
  type Box,
  type Part,
} from '../../builder/parts';
import { screen } from '../../builder/screen';
import { flushRight, fonts } from '../../builder/theme';
import { commas, route, type Content } from '../../builder/values';
import { forumPost } from '../../definition/tables/forum';
import { post } from '../../definition/tables/social';
import { users } from '../../definition/tables/users';
import type { ScreenKey } from '../ids';
import { backBar } from '../shared/bars';
import { menuRow } from '../shared/menuRow';
import { nameOf, portrait } from '../shared/people';
import { openPost } from '../shared/posts';
import { socialTabs } from '../shared/socialTabs';
import { textLink } from '../shared/texts';
import {
  authorRow,
  isSaved,
  likeToggle,
  postPicture,
  reactions,
  ROW_END,
  saveToggle,
} from './postCard';
import {
  authorOf,
  captionOf,
  likesOf,
  linkedProducts,
  openAuthor,
  postComments,
} from './postParts';

/**
 * A list of pieces, which is why the bar spreads it and adds '\nPosts' at the end: the name stands
 * on one line and 'Posts' on the next.
 */
const name = nameOf(route(post.author));
/**
 * The default tap of `forAuthor`, and also the tap of the picture inside it.
 */
const toProfile = go('othersProfile2', 'none');

/** Draws a part once for the author, whom its taps carry along; without an author, not at all. */
const forAuthor = (name: string, box: Box, part: Part, tap: Tap = toProfile) =>
  list(
    name,
    box,
    all(users, { where: equals(users.email, ['', route(post.author, users.email)]), paged: true }),
    [part],
    {},
    tap,
  );

// A report from there is about this post, not about a forum post that was looked at before.
const toOptions = go('postOptions2', 'slide_up', {
  ...pass(users, route(post.author)),
  ...pass(forumPost, ''),
});

/**
 * Given to the bookmark for both of its states, so the filled or outlined icon tells them apart
 * and not the color.
 */
const grey = '#757575';

/**
 * From left to right the picture takes 16 to 60, the name 72 to 282, the bookmark 290 to 338, and
 * the options start at 338. The name can thus grow by 8 before it reaches the bookmark's touch
 * area.
 */
const author = group('author', wide(48), [
  keepWidth(
    forAuthor(
      'picture',
      at(16, 2, 44, 44),
      portrait('picture', at(0, 0, 44, 44), route(post.author, users.profilePicture), toProfile),
    ),
  ),
  forAuthor(
    'name',
    at(72, 2, 210, 44),
    textLink('name', at(0, 0, 210, 44), name, go('othersProfile2'), {
      ...fonts.strong,
      textDecoration: undefined,
      maxLines: 1,
    }),
  ),
  saveToggle(isSaved(route(post)), { activeColor: grey, inactiveColor: grey }, at(290, 0, 48, 48)),
  icon('options', ROW_END, 'keyboard-control', toOptions, { accessibilityLabel: 'Options' }),
]);

/**
 * Two touch areas of 48 side by side: the heart runs from 4 to 52 and the comment icon from 52 to
 * 100, where the group ends. Of `likesOf` just `isLiked` is used, as the number of likes has its
 * own label on the page.
 */
const actions = group('actions', at(0, 0, 100, 48), [
  likeToggle(likesOf(route).isLiked, { activeColor: '#ac0a0a', inactiveColor: '#666666' }),
  icon('comment', at(52, 0, 48, 48), 'messenger-outline', go('writeComment'), {
    iconColor: '#666666',
    accessibilityLabel: 'Write comment',
  }),
]);

/** A post with all that belongs to it: its author, its likes, what it shows, and its comments. */
const postPage = screen('postPage', {
  needs: [post],
  header: [backBar([...name, '\nPosts'], { icon: 'search', action: go('postSearch') })],
  body: stack(76, 12, [
    postPicture(route(post.image)),
    column('about', 0, [
      author,
      actions,
      label('likes', inset(21), commas(count(route(post.likedBy)), 'likes', 'like'), fonts.strong),
    ]),
    linkedProducts(route),
    captionOf(route),
    postComments,
  ]),
  footer: [socialTabs()],
});

/**
 * Goes into the comments row of a glance. The box ends at 328 and the text is flush right, so 7
 * and 120 end at the same place.
 */
const commentCount = label('count', at(264, 16, 64, 20), commas(count(route(post.comments))), {
  ...fonts.note,
  ...flushRight,
});

/** A look at a post from a grid of pictures. Its comments are on its page. */
const glance = (key: ScreenKey, title: Content) =>
  screen(key, {
    needs: [post],
    header: [backBar(title)],
    body: stack(80, 0, [
      authorRow({ ...authorOf(route), tap: openAuthor(route) }),
      lower(8, postPicture(route(post.image))),
      reactions({ ...likesOf(route), isSaved: isSaved(route(post)) }),
      captionOf(route),
      lower(8, menuRow('comments', 'Comments', openPost(route), commentCount)),
    ]),
  });

export const postPages = [
  postPage,
  glance('postModal', 'Post'),
  glance('profilePostPage', 'Posts'),
];
