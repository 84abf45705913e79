/*
 * Builds the signed-in user's own page in two designs. Both go through `ownPage`, which puts the
 * invitation for guests and the page itself in the same space under different conditions. Figures,
 * own posts and the tab bar are made once and shared, so a change to them shows in both designs.
 * Reads go through `me`, except in the grid of everybody's posts, where `row` is the post of the
 * cell.
 */
import { go, pass } from '../../builder/actions';
import { isEmpty } from '../../builder/conditions';
import { appBar, icon } from '../../builder/library';
import { all, count } from '../../builder/lists';
import {
  at,
  column,
  group,
  image,
  inset,
  keepShape,
  list,
  lower,
  showIf,
  type Part,
} from '../../builder/parts';
import { screen } from '../../builder/screen';
import { colors } from '../../builder/theme';
import { commas, me, row } from '../../builder/values';
import { post } from '../../definition/tables/social';
import { users } from '../../definition/tables/users';
import { tabBar } from '../shared/bars';
import { guestCard, isSignedIn } from '../shared/guestCard';
import { newestFirst, openPost } from '../shared/posts';
import { heading } from '../shared/texts';
import {
  aboutPerson,
  centredPortrait,
  circles,
  cover,
  faces,
  figures,
  nameLine,
  postsOf,
  smallLine,
} from './profileParts';

/**
 * Has two uses: the figure on the page, and the test in `ownPage` that tells a guest from a user.
 */
const postCount = count(me(users.posts));

/**
 * The posts have no tap, as they are listed further down the same page; the other two open their
 * lists.
 */
const counts = figures(
  ['Posts', commas(postCount)],
  ['Followers', commas(count(me(users.followers))), go('followersList')],
  ['Following', commas(count(me(users.following))), go('followingList')],
);

/**
 * A tap hands the signed-in user on to the post page along with the move, because this page has no
 * user in its route to pass along.
 */
const ownPosts = postsOf(me, go('postPage', 'push', pass(users, me(users))));
/**
 * Both designs count as the same tab, so `myPage` is lit in either.
 */
const footer = [tabBar({ active: 'myPage' })];

/** A guest has not even a number of posts, and is invited in place of the page. */
const ownPage = (top: number, parts: Part[]): Part[] => [
  lower(88, guestCard('Log in to see your posts and who follows you.', isEmpty(postCount))),
  lower(top, showIf(isSignedIn, column('page', 12, parts))),
];

/** The signed-in user as others see them, with the ways to their followers and their account. */
export const myProfile = screen('myProfile', {
  header: [
    appBar('appBar', {
      title: me(users.username),
      right: [
        { icon: 'qr-code', action: go('myQr', 'modal'), accessibilityLabel: 'My QR code' },
        { icon: 'settings', action: go('myAccount'), accessibilityLabel: 'My account' },
      ],
    }),
  ],
  body: ownPage(76, [cover(me), aboutPerson(me), counts, circles(me), ownPosts]),
  footer,
});

/**
 * Takes posts without any condition, so the user's own appear here a second time. Three pictures
 * of 116 fill 348 of the 358 that the list is wide, and the rest is the space between them. A
 * change to `columnCount` needs another picture size, in the list's row height as well as in the
 * image.
 */
const everybodysPosts = list(
  'allPosts',
  inset(116),
  newestFirst(all(post)),
  [
    keepShape(
      image(
        'picture',
        at(0, 0, 116, 116),
        row(post.image),
        {
          borderRadius: 3,
          backgroundColor: colors.surface,
          accessibilityLabel: 'Open post',
        },
        openPost(),
      ),
    ),
  ],
  { columnCount: 3, rowMargin: 4 },
);

/** The same without a banner, and with everybody's posts under the own ones. */
export const myProfile2 = screen('myProfile2', {
  body: [
    icon('settings', at(338, 24, 48, 48), 'settings', go('myAccount'), {
      iconSize: 26,
      iconColor: colors.muted,
      accessibilityLabel: 'My account',
    }),
    ...ownPage(72, [
      centredPortrait(me(users.profilePicture), 74),
      column('names', 2, [
        nameLine(me(users.fullName)),
        smallLine('username', me(users.username)),
        smallLine('bio', me(users.bio)),
      ]),
      counts,
      group('circles', inset(64, 12), [faces('Follows', 0, me(users.following))]),
      ownPosts,
      heading('title', 'All posts'),
      everybodysPosts,
    ]),
  ],
  footer,
});
