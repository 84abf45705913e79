/*
 * Lists other users with a button to follow and one to unfollow. Blocked users and the current
 * user are filtered out in the query, so paging runs over people who can be shown. Which button is
 * enabled depends on the current user's following list, and a tap on the card itself opens the
 * profile.
 */
import { go } from '../../builder/actions';
import { differs, isFalse } from '../../builder/conditions';
import { cardList } from '../../builder/libraryLists';
import { all, among } from '../../builder/lists';
import { inset, stack } from '../../builder/parts';
import { screen } from '../../builder/screen';
import { me, onlyIf, row, withPlaceholder } from '../../builder/values';
import { images } from '../../definition/images';
import { users } from '../../definition/tables/users';
import { backBar, tabBar } from '../shared/bars';
import { follow, isNotBlocked, unfollow } from '../shared/follow';

/**
 * True when the row's user is in that list. Follow is enabled by its opposite and Following by the
 * test itself, so the two buttons take turns.
 */
const isFollowed = among(me(users.following), row(users));

/** Other people, to follow them or no longer to. */
export const discover = screen('discover', {
  header: [backBar('Discover')],
  body: stack(88, 0, [
    cardList('people', inset(640), {
      records: all(users, {
        where: [isNotBlocked(row(users)), differs(users.id, me(users.id))],
        paged: true,
      }),
      image: withPlaceholder(row(users.profilePicture), images.profilePlaceholder),
      title: row(users.fullName),
      button: {
        text: 'Follow',
        onPress: follow(row(users)),
        enabled: onlyIf(isFalse(isFollowed), row(users.id)),
      },
      secondButton: { text: 'Following', onPress: unfollow(row(users)), enabled: isFollowed },
      onPress: go('othersProfile', 'modal'),
    }),
  ]),
  footer: [
    tabBar({
      active: 'social',
      home: go('home', 'float_right'),
      category: go('category'),
      myPage: go('myProfile', 'none'),
    }),
  ],
});
