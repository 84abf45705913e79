/*
 * Builds the pages about another user, who comes from the route, while `me` is the one looking. A
 * single function lays out all of them: the banner, names, figures, follow buttons, the friends'
 * faces and the posts. Its arguments decide how the number of posts is written and which further
 * parts stand before the posts. Whether the person is blocked changes what is offered: the options
 * icon or a link to unblock.
 */
import { go, pass, share } from '../../builder/actions';
import { differs, isMore, isTrue } from '../../builder/conditions';
import { icon } from '../../builder/library';
import { simpleList } from '../../builder/libraryLists';
import { among, count, listed } from '../../builder/lists';
import { at, column, inset, showIf, stack, wide, type Part } from '../../builder/parts';
import { screen } from '../../builder/screen';
import { centred, colors } from '../../builder/theme';
import { commas, formatted, me, route, row, type Read } from '../../builder/values';
import { forumPost } from '../../definition/tables/forum';
import { chatrooms } from '../../definition/tables/messages';
import { post } from '../../definition/tables/social';
import { users } from '../../definition/tables/users';
import type { ScreenKey } from '../ids';
import { backBar } from '../shared/bars';
import { followButtons, isNotBlocked } from '../shared/follow';
import { isSignedIn } from '../shared/guestCard';
import { nameOf } from '../shared/people';
import { heading, textLink } from '../shared/texts';
import { aboutPerson, circles, cover, figures, postsOf } from './profileParts';

/**
 * The whole user rather than one field, for the tests and buttons that ask about a person.
 */
const person = route(users);
/**
 * Followers and following are written this way on each of these pages; for the posts it is the
 * caller's choice.
 */
const plain = (number: Read) => formatted(number, 'none');

// A report from there is about the person, not about a post that was looked at before.
const toOptions = go('profileReportOptions', 'push', { ...pass(post, ''), ...pass(forumPost, '') });

/**
 * Needs a signed-in user, a person other than that user, and one who is not blocked. Ids are
 * compared, since names may repeat.
 */
const options = showIf(
  [isSignedIn, differs(route(users.id), me(users.id)), isNotBlocked(person)],
  icon('options', at(338, 24, 48, 48), 'more-vert', toOptions, { accessibilityLabel: 'Options' }),
);

/**
 * Opens the question of `unblockUser` and changes nothing by itself.
 */
const unblock = showIf(
  isTrue(among(me(users.blocked), person)),
  textLink('unblock', inset(44), 'Blocked. Unblock?', go('unblockUser'), {
    ...centred,
    color: colors.error,
  }),
);

const grey = { iconSize: 25, iconColor: colors.muted };
/**
 * Placed within the cover. They end at 214, past its height of 195 and next to the name line,
 * whose side margin of 64 is just where the left icon ends, 16 + 48.
 */
const besidePicture = [
  icon('feed', at(16, 166, 48, 48), 'contacts', go('feed', 'modal'), {
    ...grey,
    accessibilityLabel: 'Feed',
  }),
  icon('share', at(326, 166, 48, 48), 'ios-share', share(nameOf(person)), grey),
];

/**
 * Made once, with the icons handed over as further parts of the cover.
 */
const top = cover(route, ...besidePicture);

/** Somebody else's page: who they are, whether the user follows them, and what they have posted. */
const profile = (key: ScreenKey, formatPosts: (count: Read) => Read, ...more: Part[]) =>
  screen(key, {
    needs: [users],
    header: [backBar(route(users.username)), options],
    body: stack(76, 12, [
      top,
      aboutPerson(route),
      figures(
        ['Posts', formatPosts(count(route(users.posts)))],
        ['Followers', plain(count(route(users.followers)))],
        ['Following', plain(count(route(users.following)))],
      ),
      followButtons(inset(44), person),
      unblock,
      circles(route),
      ...more,
      postsOf(route, go('profilePostPage', 'none')),
    ]),
  });

/**
 * These are the rooms of the user who is looking, not of the person shown. The title disappears
 * with the list when there are none, and no more than three are listed.
 */
const ownRooms = showIf(
  isMore(count(me(users.chatrooms)), 0),
  column('rooms', 0, [
    heading('title', 'Your rooms'),
    simpleList('list', wide(56), {
      records: listed(me(users.chatrooms), { limit: 3 }),
      firstLine: ['Room of ', commas(count(row(chatrooms.members)), 'people', 'person')],
      onPress: go('chatRoom'),
    }),
  ]),
);

/**
 * The key and the arguments are all that differs, and `userProfile` alone shows the rooms.
 */
export const othersProfiles = [
  profile('othersProfile', plain),
  profile('othersProfile2', commas),
  profile('userProfile', commas, ownRooms),
  profile('usersLinkDetail', commas),
];
