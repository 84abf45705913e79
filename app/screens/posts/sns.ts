/*
 * Lays out the social hub: an app bar, a banner, three round tiles, a forum preview and a grid of
 * posts above the social tabs. Two queries feed it, one for the latest forum posts and one for the
 * posts that may be shown. The post query serves both the grid and the notice for an empty one.
 * The small builders for tiles and headings keep the sections on the same 358-wide column.
 */
import { go, type Tap } from '../../builder/actions';
import { equals, isNotEmpty } from '../../builder/conditions';
import { appBar } from '../../builder/library';
import { imageList } from '../../builder/libraryLists';
import { all, count, descending, first } from '../../builder/lists';
import {
  at,
  column,
  expectIf,
  group,
  image,
  inset,
  keepShape,
  keepWidth,
  label,
  showIf,
  stack,
  wide,
} from '../../builder/parts';
import { screen } from '../../builder/screen';
import { centred, flushRight, fonts } from '../../builder/theme';
import { row } from '../../builder/values';
import { images } from '../../definition/images';
import { forumPost } from '../../definition/tables/forum';
import { post } from '../../definition/tables/social';
import { emptyNotice } from '../shared/emptyNotice';
import { isNotBlocked } from '../shared/follow';
import { forumPostCards } from '../shared/forum';
import { guestCard, signUpFirst } from '../shared/guestCard';
import { isNotHidden, newestFirst, openPost } from '../shared/posts';
import { socialTabs } from '../shared/socialTabs';
import { heading, textLink } from '../shared/texts';
import { bookmark, isSaved } from './postCard';

/**
 * The two actions on the right are lists that run signUpFirst before the navigation. That order
 * matters, since the guest check has to come before the screen opens. Finding people has no such
 * step.
 */
const bar = appBar('appBar', {
  title: 'Social',
  left: { icon: 'person-search', action: go('searchUser'), accessibilityLabel: 'Find people' },
  right: [
    {
      icon: 'add-box',
      action: [signUpFirst(), go('createPost', 'modal')],
      accessibilityLabel: 'Create post',
    },
    {
      icon: 'chat-bubble-outline',
      action: [signUpFirst(), go('directChats')],
      accessibilityLabel: 'Chats',
    },
  ],
});

/**
 * The picture is centred by its offset, 20 + 72 + 20 = 112, and a radius of 36, half its side,
 * makes it a circle. keepWidth wraps the picture alone, so the caption is not bound by it. The
 * caption text doubles as the group's key and should differ between tiles.
 */
const tile = (caption: string, x: number, picture: string, tap: Tap) =>
  group(
    caption,
    at(x, 0, 112, 100),
    [
      keepWidth(image('picture', at(20, 0, 72, 72), picture, { borderRadius: 36 })),
      label('caption', at(0, 80, 112, 20), caption, { ...fonts.body, ...centred }),
    ],
    tap,
  );

/**
 * Each tile is 112 wide and starts 123 after the one before, which leaves gaps of 11 and ends the
 * last at 246 + 112 = 358. A fourth tile would need new offsets.
 */
const tiles = group('tiles', inset(100), [
  tile('Forum', 0, images.forumTile, go('forum', 'modal')),
  tile('Feed', 123, images.feedTile, go('feed')),
  tile('Discover', 246, images.discoverTile, go('discover', 'modal')),
]);

/**
 * The title ends at 240 and the link runs from 248 to 358, so a longer title gets no room from a
 * short link.
 */
const headingWithLink = (title: string, link: string, tap: Tap) =>
  group('heading', inset(44), [
    heading('title', title, at(0, 8, 240, 28)),
    textLink('link', at(248, 0, 110, 44), link, tap, { ...flushRight, textDecoration: undefined }),
  ]);

/**
 * The limit matches the 3 given to forumPostCards below; change the two together.
 */
const newest = all(forumPost, { sort: descending(forumPost.createdAt), limit: 3 });
/**
 * Left unsorted here: the grid applies newestFirst, while the count for the empty notice needs no
 * order. Both filters must hold, so a post drops out if its author is blocked or it is hidden.
 */
const posts = all(post, { where: [isNotBlocked(row(post.author)), isNotHidden] });

/** The community's hub: the ways to forum, feed and people, and the newest posts. */
export const sns = screen('sns', {
  header: [bar],
  body: stack(76, 16, [
    keepShape(image('banner', wide(160), images.socialBanner)),
    guestCard('Log in to post, to like and save what others wear, and to follow them.'),
    tiles,
    column('forum', 4, [
      headingWithLink('Explore forum', 'Forum →', go('forum')),
      expectIf(isNotEmpty(first(newest, forumPost.id)), forumPostCards('preview', newest, 3)),
    ]),
    column('posts', 4, [
      headingWithLink('Explore posts', 'All posts →', go('myPosts')),
      imageList('preview', inset(440, 14), {
        items: newestFirst(posts),
        image: row(post.image),
        title: { text: row(post.caption), styles: { text: { fontSize: 14 } } },
        iconButton: { ...bookmark, input: isSaved(row(post)) },
        onPress: openPost(),
      }),
      showIf(equals(count(posts), 0), emptyNotice(images.emptyPosts, 'No posts yet')),
    ]),
  ]),
  footer: [socialTabs()],
});
