/*
 * Builds the account page out of declared parts: the constants describe the photo, the name block
 * and the details, and the screen stacks them between the guest card and the menu. The details
 * stand behind isSignedIn. Signing out runs two steps in order, logOut first and then the move to
 * home.
 */
import { back, go, logOut } from '../../builder/actions';
import { isNotEmpty } from '../../builder/conditions';
import { appBar, button, icon } from '../../builder/library';
import {
  at,
  column,
  expectIf,
  group,
  image,
  inset,
  label,
  lower,
  showIf,
  stack,
} from '../../builder/parts';
import { screen } from '../../builder/screen';
import { centred, colors, fonts } from '../../builder/theme';
import { me, withPlaceholder, type Read } from '../../builder/values';
import { images } from '../../definition/images';
import { users } from '../../definition/tables/users';
import { guestCard, isSignedIn } from '../shared/guestCard';
import { menuRow } from '../shared/menuRow';
import { nameOf } from '../shared/people';
import { heading } from '../shared/texts';

/**
 * The photo and the name block share this tap, which passes 'none'; the EDIT PROFILE button opens
 * the same screen without that argument.
 */
const edit = go('editProfile', 'none');

const photo = withPlaceholder(me(users.profilePicture), images.avatarPlaceholder);
/**
 * A radius of 100 is more than half of the 156 side, so the square picture is drawn as a circle.
 */
const picture = image('photo', at(0, 0, 156, 156), photo, {
  borderRadius: 100,
  backgroundColor: colors.surface,
});

/**
 * The first label is 30 high and the second starts at 30 and is 22 high, which gives the 52 of the
 * group. Change the three numbers together.
 */
const names = group(
  'names',
  inset(52),
  [
    label('username', at(0, 0, 358, 30), nameOf(me(users)), { ...fonts.amount, ...centred }),
    label('email', at(0, 30, 358, 22), me(users.email), { ...fonts.body, ...centred }),
  ],
  edit,
);

/**
 * The caption also serves as the name of the column. Leaving maxLines out sets no line limit, as
 * the bio does.
 */
const detail = (caption: string, value: Read, maxLines?: 1) =>
  column(caption, 2, [
    label('caption', inset(18), caption, fonts.caption),
    label('value', inset(22), value, { ...fonts.row, maxLines }),
  ]);

/**
 * Only the user name row disappears when its value is empty; the other rows keep their caption.
 */
const details = column('details', 12, [
  detail('Full name:', me(users.fullName), 1),
  showIf(isNotEmpty(me(users.username)), detail('Username:', me(users.username), 1)),
  detail('Email:', me(users.email), 1),
  detail('Bio:', me(users.bio)),
]);

/** The signed-in user's account page: profile, saved posts, blocked users, and the way out. */
export const settings = screen('settings', {
  body: [
    appBar('appBar', { logo: images.logoDark }),
    icon('back', at(4, 76, 48, 48), 'arrow-back', back(), { iconColor: '@primary' }),
    ...stack(86, 12, [
      label('title', inset(28, 64), 'Account Settings', { ...fonts.heading, ...centred }),
      guestCard('Log in to see your account.'),
      group('picture', at(117, 12, 156, 156), [picture], edit, 'Edit profile'),
      names,
      lower(12, heading('account', 'Account')),
      expectIf(isSignedIn, details),
      lower(12, button('edit', inset(48), 'EDIT PROFILE', go('editProfile'))),
      column('menu', 0, [
        menuRow('savedPosts', 'Saved posts', go('savedPosts')),
        menuRow('blockedUsers', 'Blocked users', go('blockedUsers')),
      ]),
      lower(12, button('signOut', inset(48), 'Sign Out', [logOut(), go('home', 'modal')])),
      button('delete', inset(48), 'DELETE ACCOUNT', go('deleteAccount', 'modal'), {
        type: 'text',
        primaryColor: colors.muted,
      }),
    ]),
  ],
});
