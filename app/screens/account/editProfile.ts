import { back, set, update, when } from '../../builder/actions';
import { isNotEmpty } from '../../builder/conditions';
import { field, form } from '../../builder/forms';
import { inset, stack } from '../../builder/parts';
import { screen } from '../../builder/screen';
import { centred } from '../../builder/theme';
import { me } from '../../builder/values';
import { users } from '../../definition/tables/users';
import { backBar } from '../shared/bars';
import { guestCard } from '../shared/guestCard';
import { textLink } from '../shared/texts';

/** Changes the signed-in user's name, bio and pictures. */
export const editProfile = screen('editProfile', {
  header: [backBar('Edit profile')],
  body: stack(88, 16, [
    guestCard('Log in to edit your profile.'),
    form('form', inset(900), {
      does: me(users),
      table: users,
      fields: [
        field(users.fullName, 'Name', { placeholder: 'Name', required: true }),
        field(users.username, 'Username', { placeholder: 'Username', required: true }),
        field(users.bio, 'Bio', { placeholder: 'Bio' }),
        field(users.profilePicture, 'Profile Picture', {
          placeholder: 'Enter profile picture...',
        }),
        field(users.bannerPhoto, 'Profile Banner Photo', {
          placeholder: 'Enter profile banner photo...',
        }),
      ],
      submit: 'Update profile',
      // Feed, board and chats show the avatar, which has no field of its own here.
      then: [
        when(
          isNotEmpty(me(users.profilePicture)),
          update(me(users), set(users.avatar, me(users.profilePicture))),
        ),
        back(),
      ],
    }),
    textLink('back', inset(44), 'Go back', back(), centred),
  ]),
});
