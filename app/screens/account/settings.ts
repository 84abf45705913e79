import { back, go, logOut } from '../../builder/actions';
import { appBar, button, icon } from '../../builder/library';
import { descending, listed } from '../../builder/lists';
import { at, group, image, inset, label, line, list, stack, type Part } from '../../builder/parts';
import { screen } from '../../builder/screen';
import { me, type Read } from '../../builder/values';
import { images } from '../../definition/images';
import { post } from '../../definition/tables/social';
import { users } from '../../definition/tables/users';
import { heading } from '../shared/texts';

const edit = go('editProfile', 'none');
const centred = { textAlignment: 'center' } as const;

const detail = (name: string, caption: string, value: Read, maxLines?: 1): Part =>
  group(name, inset(46), [
    label('caption', at(0, 0, 358, 20), caption, { fontSize: 13, color: '#6b6762' }),
    label('value', at(16, 22, 342, 24), value, { fontSize: 16, maxLines }),
  ]);

/** The records behind the label are fetched with the page, which shows no row for them. */
const linkRow = (
  name: string,
  text: string,
  target: 'savedPosts' | 'blockedUsers',
  records: Read,
) =>
  group(name, inset(48), [
    label('text', at(0, 12, 300, 24), text, { fontSize: 16 }, go(target)),
    list('records', at(0, 12, 358, 0), records, []),
  ]);

/** The signed-in user's account page: profile, saved posts, blocked users, and the way out. */
export const settings = screen('settings', {
  body: [
    appBar('appBar', { logo: images.bannerLogo }),
    icon('back', at(8, 84, 48, 48), 'chevron-left', back(), {
      iconSize: 41,
      iconColor: '#666666',
    }),
    ...stack(92, 12, [
      heading('title', 'Account Settings', at(64, 0, 262, 32), centred),
      group(
        'picture',
        at(117, 12, 156, 156),
        [image('photo', at(0, 0, 156, 156), me(users.profilePicture), { borderRadius: 100 })],
        edit,
        'Edit profile',
      ),
      label(
        'username',
        inset(30),
        me(users.username),
        { ...centred, fontSize: 22, fontWeight: '700' },
        edit,
      ),
      label('email', inset(22), me(users.email), { ...centred, fontSize: 15 }, edit),
      heading('account', 'Account', { ...inset(28), y: 12 }),
      detail('fullName', 'Full name:', me(users.fullName), 1),
      detail('userName', 'Username:', me(users.username), 1),
      detail('emailAddress', 'Email:', me(users.email), 1),
      detail('bio', 'Bio:', me(users.bio)),
      button('edit', { ...inset(48), y: 8 }, 'EDIT PROFILE', go('editProfile')),
      linkRow(
        'savedPosts',
        'Saved posts',
        'savedPosts',
        listed(me(users.savedPosts), { sort: descending(post.updatedAt) }),
      ),
      line('divider', inset(1)),
      linkRow('blockedUsers', 'Blocked users', 'blockedUsers', me(users.blocksMade)),
      button('signOut', { ...inset(48), y: 12 }, 'Sign Out', [logOut(), go('home', 'modal')]),
      button('delete', inset(48), 'DELETE ACCOUNT', go('deleteAccount', 'modal'), {
        type: 'text',
        primaryColor: '#757575',
      }),
    ]),
  ],
});
