/*
 * Builds the search for people and the lists of who follows whom. Typed text is read by its field
 * name, and one filter applies it both to the search and to the lists with a search field. Each
 * list takes its people as a read, so the same rows serve the signed-in user, through `me`, and
 * another person, through `route`. Empty results come in two kinds, nobody there yet and nobody
 * that matches, and they have different notices.
 */
import { go, type Tap } from '../../builder/actions';
import { equals, includes, isEmpty, isMore, isNotEmpty } from '../../builder/conditions';
import { simpleList } from '../../builder/libraryLists';
import { all, count, listed } from '../../builder/lists';
import {
  at,
  column,
  inset,
  label,
  list,
  showIf,
  stack,
  wide,
  type Part,
} from '../../builder/parts';
import { screen } from '../../builder/screen';
import { centred, fonts } from '../../builder/theme';
import { commas, me, route, row, typed, withPlaceholder, type Read } from '../../builder/values';
import { images } from '../../definition/images';
import { users } from '../../definition/tables/users';
import { backBar } from '../shared/bars';
import { emptyNotice } from '../shared/emptyNotice';
import {
  feedFollows,
  followButtons,
  follows,
  isNotBlocked,
  unfollow,
  type Follows,
} from '../shared/follow';
import { guestCard, isSignedIn } from '../shared/guestCard';
import { fullNameOf, nameOf, personRow } from '../shared/people';
import { searchField } from '../shared/searchField';
import { slidingTabs, socialTabs } from '../shared/socialTabs';
import { heading } from '../shared/texts';

/**
 * Ties the field to its readers: `searchField` gets this name and `typed` looks it up, so both
 * must use the constant.
 */
const SEARCH = 'search';
const text = typed(SEARCH);

/**
 * Each inner list is one alternative, and one is enough: "ann" finds the username "joanna" as well
 * as the full name "Marianne".
 */
const matching = (people: Read): Read =>
  listed(people, { where: [[includes(users.username, text)], [includes(users.fullName, text)]] });

/**
 * Expects people who are already filtered, because it counts just what it is given.
 */
const nobody = (people: Read) =>
  showIf(equals(count(people), 0), emptyNotice(images.emptySearch, 'Nobody found'));

/** A list that is empty as yet does not look like a search that has failed. */
const nobodyYet = (people: Read, text: string) =>
  column('none', 0, [showIf(equals(count(people), 0), emptyNotice(images.emptyLikes, text))]);

/**
 * With nobody in the list, only the first notice shows. With five people and none that match, the
 * first stays hidden and the second appears. Without the outer test an empty list would show both.
 */
const nobodyIn = (people: Read, text: string): Part[] => [
  nobodyYet(people, text),
  showIf(isMore(count(people), 0), nobody(matching(people))),
];

/**
 * Shared by the three lists of people who are followed.
 */
const FOLLOWS_NOBODY = 'Not following anybody yet';

/**
 * Starts from all users except the blocked ones, so a blocked person does not turn up in a search.
 */
const found = matching(all(users, { where: isNotBlocked(row(users)) }));

/**
 * The person takes 226, the gap 8 and the buttons 124, together the full 358 of a row. The buttons
 * are 44 high and start at 10, which centres them in the height of 64.
 */
const result = [
  personRow('person', at(0, 0, 226, 64), {
    picture: row(users.profilePicture),
    name: nameOf(row(users)),
    detail: fullNameOf(row(users)),
    tap: go('othersProfile', 'none'),
  }),
  followButtons(at(234, 10, 124, 44), row(users)),
];

/** Finds people by either of their names, to follow them or to look at their page. */
const searchUser = screen('searchUser', {
  header: [backBar('Search User')],
  body: stack(84, 12, [
    searchField(SEARCH, inset(44), 'Search...'),
    showIf(isEmpty(text), emptyNotice(images.emptySearch, 'Find people by their name')),
    showIf(
      isNotEmpty(text),
      column('results', 0, [
        list(
          'list',
          inset(64),
          listed(found, { paged: true }),
          result,
          { rowMargin: 4 },
          go('othersProfile'),
        ),
        nobody(found),
      ]),
    ),
  ]),
  footer: [socialTabs(slidingTabs)],
});

/**
 * Read from the row, so it fits any list whose rows are users.
 */
const picture = withPlaceholder(row(users.profilePicture), images.avatarPlaceholder);
/**
 * Spread into both kinds of list below, to keep their two lines alike.
 */
const names = { firstLine: nameOf(row(users)), secondLine: fullNameOf(row(users)) };

/** The rows of some people. With `remove`, each has an icon that does it. */
const rows = (people: Read, remove?: Tap) =>
  simpleList('people', wide(432), {
    records: listed(matching(people), { paged: true }),
    ...names,
    avatar: { image: picture, onPress: go('othersProfile') },
    button: remove
      ? { icon: 'remove-circle', action: remove, accessibilityLabel: 'Unfollow' }
      : null,
    onPress: go('othersProfile'),
    dividerType: 'none',
  });

/** Spaces that no browser folds into one. */
const GAP = '\u00a0 \u00a0 \u00a0\u00a0';

/**
 * `read` settles whose counts these are, `me` or `route`, and the pair of fields settles which
 * kind of follows is counted.
 */
function countsLine(read: typeof me, { followers, following }: Follows, style = {}) {
  // Reads as one line, such as 12 Followers, a gap, 3 Following. The fixed spaces keep each number
  // beside its word.
  const counts = [
    commas(count(read(followers))),
    `\u00a0Followers${GAP}`,
    commas(count(read(following))),
    '\u00a0Following',
  ];
  // The caller's style comes last and therefore wins over the font and the weight.
  return label('counts', inset(22), counts, { ...fonts.row, fontWeight: '500', ...style });
}

const header = [backBar(nameOf(me(users)))];
/**
 * One field for several screens, under the name that `matching` reads.
 */
const field = searchField(SEARCH, inset(44), 'Search');

/**
 * Gives the contents of a screen without its key, which is added in the list at the end. Without
 * `remove` the rows have no button, as for followers. `people` goes unfiltered to the rows and to
 * the notices, which do the matching themselves.
 */
const ownList = (title: string, people: Read, notice: string, remove?: Tap) => ({
  header,
  body: stack(84, 12, [
    field,
    guestCard('Log in to see whom you follow, and who follows you.'),
    showIf(isSignedIn, countsLine(me, follows)),
    showIf(isSignedIn, heading('title', title)),
    rows(people, remove),
    ...nobodyIn(people, notice),
  ]),
  footer: [socialTabs({ ...slidingTabs, cart: go('usersCartTab') })],
});

/**
 * Lists whom the route's user follows in the feed. Feed follows are separate from the others, so
 * the counts, the rows and the unfollowing must all be given the feed's fields.
 */
const followingList2 = screen('followingList2', {
  needs: [users],
  header,
  body: stack(84, 12, [
    field,
    countsLine(route, feedFollows, centred),
    rows(route(users.feedFollowing), unfollow(row(users), feedFollows)),
    ...nobodyIn(route(users.feedFollowing), FOLLOWS_NOBODY),
  ]),
  footer: [socialTabs({ ...slidingTabs, myPageLabel: 'Profile' })],
});

/**
 * Has no search field, so the list is not filtered and the notice for an empty list is enough.
 */
const usersLink = screen('usersLink', {
  header: [backBar('Following')],
  body: stack(84, 16, [
    guestCard('Log in to see whom you follow.'),
    simpleList('people', wide(432), {
      records: listed(me(users.following), { paged: true }),
      ...names,
      avatar: { image: picture },
      button: null,
      onPress: go('usersLinkDetail', 'none'),
    }),
    nobodyYet(me(users.following), FOLLOWS_NOBODY),
  ]),
});

export const peopleLists = [
  searchUser,
  screen(
    'followingList',
    ownList('Following', me(users.following), FOLLOWS_NOBODY, unfollow(row(users))),
  ),
  followingList2,
  screen('followersList', ownList('Followers', me(users.followers), 'No followers yet')),
  usersLink,
];
