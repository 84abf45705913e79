import { go } from '../../builder/actions';
import { cardList } from '../../builder/libraryLists';
import { all } from '../../builder/lists';
import { inset, stack } from '../../builder/parts';
import { screen } from '../../builder/screen';
import { row, withPlaceholder } from '../../builder/values';
import { images } from '../../definition/images';
import { users } from '../../definition/tables/users';
import { backBar, tabBar } from '../shared/bars';
import { follow, isNotBlocked } from '../shared/follow';

/** People to follow. */
export const discover = screen('discover', {
  header: [backBar('Discover')],
  body: stack(88, 0, [
    cardList('people', inset(640), {
      records: all(users, { where: isNotBlocked(row(users)), paged: true }),
      image: withPlaceholder(row(users.profilePicture), images.profilePlaceholder),
      title: row(users.fullName),
      button: { text: 'Follow', onPress: follow(row(users)) },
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
