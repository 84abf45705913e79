/*
 * Builds the pages on which a single forum post is read. The parts at the top read the post from
 * the route and are shared, so the pages that use them declare forumPost in needs. Three pages
 * come from the page function, with an author row and a bar for comments; forumPostDetail has a
 * title row instead and comments that can just be read. Comments are held back until the post has
 * loaded.
 */
import { go, pass, share, type Step } from '../../builder/actions';
import { isNotEmpty } from '../../builder/conditions';
import { icon } from '../../builder/library';
import { count } from '../../builder/lists';
import {
  at,
  column,
  group,
  image,
  inset,
  keepShape,
  label,
  showIf,
  stack,
  wide,
  type Part,
} from '../../builder/parts';
import { screen } from '../../builder/screen';
import { colors, fonts } from '../../builder/theme';
import { formatted, route, type Content } from '../../builder/values';
import { forumCategories, forumPost } from '../../definition/tables/forum';
import { post } from '../../definition/tables/social';
import { users } from '../../definition/tables/users';
import type { ScreenKey } from '../ids';
import { backBar } from '../shared/bars';
import { forumLikes } from '../shared/forum';
import { portrait } from '../shared/people';
import { textLink } from '../shared/texts';
import { commentBar, comments, commentsToRead } from './comments';
import { socialTabs, slidingTabs, type Tabs } from '../shared/socialTabs';

/**
 * Hands the post's author to the next screen as its user. The profile links and the option sheets
 * all carry it.
 */
const author = pass(users, route(forumPost.author));

/**
 * Shares the post's name whatever title the bar shows.
 */
const bar = (title: Content) =>
  backBar(title, { icon: 'share', action: share(route(forumPost.name)) });

// A report from there is about this post, not about a social one that was looked at before.
const options = (sheet: ScreenKey) =>
  icon(
    'options',
    at(338, 0, 48, 48),
    'keyboard-control',
    go(sheet, 'slide_up', { ...author, ...pass(post, '') }),
    {
      accessibilityLabel: 'Options',
    },
  );

/**
 * The portrait opens the profile as a modal on each page, while the name does what the page asks.
 * The row runs from the picture at 16 to 60, the name from 72 to 334, and the options from 338.
 */
const authorRow = (byName: Step) =>
  group('author', wide(48), [
    portrait(
      'picture',
      at(16, 2, 44, 44),
      route(forumPost.author, users.profilePicture),
      go('othersProfile', 'modal', author),
    ),
    textLink('name', at(72, 2, 262, 44), route(forumPost.author, users.fullName), byName, {
      ...fonts.strong,
      textDecoration: undefined,
    }),
    options('forumPostOptions2'),
  ]);

const text = label('text', inset(44), route(forumPost.content), fonts.row);
/**
 * Reads the time field that the form for new posts fills in, shown relative to the present.
 */
const date = label(
  'date',
  inset(18),
  formatted(route(forumPost.time), 'relativeDate'),
  fonts.caption,
);
/**
 * A post may have no picture, since the form does not require one; the part is then left out. A
 * tap opens the same picture on the zoom page.
 */
const picture = showIf(
  isNotEmpty(route(forumPost.image)),
  keepShape(
    image(
      'picture',
      wide(390),
      route(forumPost.image),
      { accessibilityLabel: 'Open picture' },
      go('forumImageZoom', 'modal'),
    ),
  ),
);

const grey = { iconColor: colors.muted };
/**
 * Likes and comments as plain figures: neither icon has an action. The no-break space keeps the
 * number and its word on one line.
 */
const counts = group('counts', inset(24), [
  icon('heart', at(0, 0, 24, 24), 'favorite-border', undefined, grey),
  forumLikes(
    at(30, 3, 60, 18),
    route(forumPost.likedBy),
    (likes) => `${likes}\u00a0${likes ? 'Like' : 'Likes'}`,
  ),
  icon('bubble', at(96, 0, 24, 24), 'chat-bubble-outline', undefined, grey),
  label(
    'comments',
    at(126, 3, 232, 18),
    formatted(count(route(forumPost.comments)), 'none'),
    fonts.caption,
  ),
]);

/** The comments wait for the post: its text and its picture would push them down. */
const isThere = isNotEmpty(route(forumPost.createdAt));

/**
 * What may differ between the pages that the page function builds; a page that sets just a title
 * gets the defaults.
 */
interface PageSettings {
  /**
   * Fixed words or a read from the route, as with the category's name on forumPostPage2.
   */
  title: Content;
  /** What a tap on the author's name does. */
  byName?: Step;
  /**
   * Extra parts between the picture and the comments; left out, nothing stands there.
   */
  counts?: Part[];
  /**
   * Laid over slidingTabs, so an entry given here replaces the one with the same key and the
   * others stay.
   */
  tabs?: Tabs;
}

/** A forum post under its author, with its comments and a bar to write one. */
const page = (key: ScreenKey, { title, byName, counts = [], tabs }: PageSettings) =>
  screen(key, {
    needs: [forumPost],
    avoidKeyboard: true,
    header: [bar(title)],
    body: stack(80, 12, [
      authorRow(byName ?? go('othersProfile', 'push', author)),
      column('post', 4, [text, date]),
      picture,
      ...counts,
      showIf(isThere, comments),
    ]),
    footer: stack(0, 0, [commentBar, socialTabs({ ...slidingTabs, ...tabs })]),
  });

/** Where a report ends: the post under its title, to read. */
const forumPostDetail = screen('forumPostDetail', {
  needs: [forumPost],
  header: [bar('Forum post')],
  body: stack(80, 12, [
    column('head', 0, [
      group('title', wide(48), [
        label('name', at(16, 11, 318, 25), route(forumPost.name), fonts.title),
        options('forumPostOptions'),
      ]),
      date,
    ]),
    text,
    picture,
    showIf(isThere, commentsToRead),
  ]),
});

/**
 * The keys are what other screens navigate to: search results and a newly written post lead to
 * forumPostPage, and the report forms end at forumPostDetail. Of these pages, forumPostPage alone
 * shows the counts.
 */
export const forumPostPages = [
  page('forumPostPage', { title: 'Forum Post', counts: [counts] }),
  page('forumPostPage2', {
    title: route(forumPost.category, forumCategories.name),
    tabs: { cart: go('usersCartTab', 'none') },
  }),
  page('forumPostDetail2', { title: 'Forum post', byName: go('othersProfile', 'modal', author) }),
  forumPostDetail,
];
