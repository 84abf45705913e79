/*
 * Builds the five feed screens from one function. `feed` turns its settings into a card, sorts the
 * posts and stacks composer, intro, list and empty notice between the bars. The entries of `feeds`
 * differ in where the posts come from, in their words and in how the card shows pictures and
 * counts. The card reads through `row`, so it has to stand inside a list of feed posts.
 */
import { go, pass } from '../../builder/actions';
import { equals, isMore } from '../../builder/conditions';
import { all, among, count, descending, listed } from '../../builder/lists';
import {
  at,
  column,
  expectIf,
  group,
  inset,
  label,
  line,
  list,
  lower,
  section,
  showIf,
  stack,
  wide,
  type Part,
} from '../../builder/parts';
import { screen } from '../../builder/screen';
import { colors, flushRight, fonts } from '../../builder/theme';
import { commas, me, row, type Read } from '../../builder/values';
import { images } from '../../definition/images';
import type { FieldHandle } from '../../definition/tables/defineTable';
import { feedPosts } from '../../definition/tables/social';
import { users } from '../../definition/tables/users';
import type { ScreenKey } from '../ids';
import { backBar } from '../shared/bars';
import { emptyNotice } from '../shared/emptyNotice';
import { isNotBlocked } from '../shared/follow';
import { guestCard, isSignedIn, signUpFirst } from '../shared/guestCard';
import { personRow, portrait } from '../shared/people';
import { socialTabs, toHub } from '../shared/socialTabs';
import { textLink } from '../shared/texts';
import { authorRow, postPicture, reactions } from './postCard';
import { BELOW_VIEWS, viewTabs, type View } from './viewTabs';

/**
 * The widths add up to 390 (56 + 84 + 56 + 60 + 134), so a wider view has to take its room from
 * another. A feed marks its own view by repeating the `text` from here. 'Discussion board' has no
 * feed below; its tap leaves for the topics.
 */
const views: View[] = [
  { text: 'All', width: 56, tap: go('feed', 'none') },
  { text: 'Following', width: 84, tap: go('followingFeed', 'none') },
  { text: 'Liked', width: 56, tap: go('likedPosts', 'none') },
  { text: 'Saved', width: 60, tap: go('bookmarkedPosts', 'none') },
  { text: 'Discussion board', width: 134, tap: go('allTopics') },
];

/**
 * Shared by the composer and the add button in the bar, so both open the same form.
 */
const write = go('newPost', 'modal');

/**
 * Looks like a text field but is one tap area that opens the form for a new post. The field starts
 * at 52, which leaves 12 beside the picture of 40, and ends at 358.
 */
const composer = group(
  'composer',
  inset(44),
  [
    portrait('picture', at(0, 2, 40, 40), me(users.avatar)),
    section('field', at(52, 0, 306, 44), { backgroundColor: colors.surface, borderRadius: 22 }, [
      label('text', at(16, 12, 274, 20), ["What's new, ", me(users.fullName), '?'], {
        ...fonts.note,
        maxLines: 1,
      }),
    ]),
  ],
  write,
);

/**
 * Compares ids, so that the link shows on the user's own posts. `authorRow` puts it at the end of
 * the row.
 */
const editLink = showIf(
  equals(row(feedPosts.author, users.id), me(users.id)),
  textLink('edit', at(326, 2, 48, 44), 'Edit', go('editPost', 'modal'), flushRight),
);

interface CardSettings {
  /** The author's picture. */
  picture?: FieldHandle<'users'>;
  /** The numbers stand beside their icons without a word. */
  bareCounts?: boolean;
}

function feedCard({ picture = users.avatar, bareCounts }: CardSettings): Part {
  // The plural goes before the singular: for 'Like', a count of 3 reads '3 Likes' and a count of 1
  // reads '1 Like'. With `bareCounts` just the number remains.
  const counted = (records: Read, word: string) =>
    bareCounts ? commas(count(records)) : commas(count(records), `${word}s`, word);
  // The tap passes the author along explicitly, because the row it stands in is a post and not a
  // user.
  const author = {
    picture: row(feedPosts.author, picture),
    name: row(feedPosts.author, users.fullName),
    tap: go('othersProfile', 'push', pass(users, row(feedPosts.author))),
  };
  return column('card', 0, [
    authorRow(author, editLink),
    lower(6, label('text', inset(21), row(feedPosts.text), fonts.body)),
    lower(12, postPicture(row(feedPosts.image))),
    reactions({
      isLiked: among(me(users.likedFeedPosts), row(feedPosts)),
      likes: counted(row(feedPosts.likedBy), 'Like'),
      comments: {
        text: counted(row(feedPosts.comments), 'Comment'),
        tap: go('commentsModal', 'modal'),
      },
      isSaved: among(me(users.bookmarkedFeedPosts), row(feedPosts)),
    }),
    lower(4, line('divider', wide(1))),
  ]);
}

interface FeedSettings extends CardSettings {
  title: string;
  /** The word for it among the views. */
  view: string;
  /**
   * Needs no order of its own: `feed` sorts by the date of the post, so among the liked posts the
   * time of the like plays no part.
   */
  posts: Read;
  emptyText: string;
  /** Stands over the posts. */
  intro?: Part[];
}

function feed(key: ScreenKey, settings: FeedSettings) {
  const { title, view, posts, emptyText, intro = [] } = settings;
  // The settings can go in whole, since `FeedSettings` extends `CardSettings`. The card is built
  // ahead of the list because its height also sizes the list.
  const card = feedCard(settings);
  const newestFirst = listed(posts, { sort: descending(feedPosts.createdAt), paged: true });
  return screen(key, {
    header: [
      backBar(title, {
        icon: 'add-box',
        action: [signUpFirst(), write],
        accessibilityLabel: 'New post',
      }),
      viewTabs(views, view),
    ],
    body: stack(BELOW_VIEWS, 12, [
      expectIf(isSignedIn, column('write', 12, [composer, line('divider', wide(1))])),
      ...intro,
      list('posts', wide(card.box.height), newestFirst, [card], { rowMargin: 12 }),
      showIf(equals(count(posts), 0), emptyNotice(images.emptyPosts, emptyText)),
    ]),
    footer: [socialTabs(toHub)],
  });
}

/**
 * Filters the feeds of everybody and of the followed people; the liked and saved posts come
 * straight from the user's own lists without it.
 */
const notBlocked = { where: isNotBlocked(row(feedPosts.author)) };

/**
 * The base of 'feed' and 'socialFeed', which just add a title. These two show `profilePicture`,
 * while the other feeds fall back to `avatar`.
 */
const everybody = {
  view: 'All',
  posts: all(feedPosts, notBlocked),
  picture: users.profilePicture,
  emptyText: 'No posts yet',
};

const likedBy = personRow('likedBy', inset(32), {
  picture: me(users.avatar),
  name: ['Liked by ', me(users.fullName)],
});

export const feeds = [
  feed('feed', { ...everybody, title: 'Feed' }),
  feed('socialFeed', { ...everybody, title: 'Social Feed' }),
  feed('followingFeed', {
    title: 'Following Feed',
    view: 'Following',
    posts: listed(me(users.following, users.feedPosts), notBlocked),
    emptyText: 'Follow people to see their posts here',
    intro: [guestCard('Log in to see the posts of the people you follow.')],
  }),
  feed('likedPosts', {
    title: 'Liked Posts',
    view: 'Liked',
    posts: me(users.likedFeedPosts),
    bareCounts: true,
    emptyText: 'Posts you like show here',
    intro: [
      guestCard('Log in to see the posts that you like.'),
      expectIf([isSignedIn, isMore(count(me(users.likedFeedPosts)), 0)], likedBy),
    ],
  }),
  feed('bookmarkedPosts', {
    title: 'Bookmarked Posts',
    view: 'Saved',
    posts: me(users.bookmarkedFeedPosts),
    bareCounts: true,
    emptyText: 'Posts you save show here',
    intro: [guestCard('Log in to see the posts that you have saved.')],
  }),
];
