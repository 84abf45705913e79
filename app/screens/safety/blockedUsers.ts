import { go } from '../../builder/actions';
import { equals } from '../../builder/conditions';
import { simpleList } from '../../builder/libraryLists';
import { count, listed } from '../../builder/lists';
import { showIf, stack, wide } from '../../builder/parts';
import { screen } from '../../builder/screen';
import { me, row, withPlaceholder } from '../../builder/values';
import { images } from '../../definition/images';
import { users } from '../../definition/tables/users';
import { backBar } from '../shared/bars';
import { emptyNotice } from '../shared/emptyNotice';
import { guestCard } from '../shared/guestCard';
import { nameOf } from '../shared/people';

/** The people whom the user has blocked; a row offers to unblock. */
export const blockedUsers = screen('blockedUsers', {
  header: [backBar('Blocked users')],
  body: stack(88, 0, [
    guestCard('Log in to see whom you have blocked.'),
    simpleList('people', wide(56), {
      records: listed(me(users.blocked), { paged: true }),
      firstLine: nameOf(row(users)),
      avatar: { image: withPlaceholder(row(users.profilePicture), images.avatarPlaceholder) },
      onPress: go('unblockUser'),
    }),
    showIf(
      equals(count(me(users.blocked)), 0),
      emptyNotice(images.emptySearch, 'Your blocked user list is empty'),
    ),
  ]),
});
