/*
 * Builds the screen that asks for confirmation: one button goes back and changes nothing, the
 * other runs the whole chain of deletion.
 */
import { back, logOut, remove, startOver } from '../../builder/actions';
import { button } from '../../builder/library';
import { inset, label, lower, stack } from '../../builder/parts';
import { screen } from '../../builder/screen';
import { centred, colors, fonts } from '../../builder/theme';
import { me } from '../../builder/values';
import { users } from '../../definition/tables/users';
import { backBar } from '../shared/bars';

/**
 * The order matters: `me(users)` means the signed-in user, so the record has to be removed while
 * the session still exists. Logging out first would leave nobody to delete.
 */
const leaveForGood = [remove(me(users)), logOut(), startOver()];

/** Asks before the signed-in user's account is deleted. */
export const deleteAccount = screen('deleteAccount', {
  header: [backBar('Delete account')],
  body: stack(140, 12, [
    label('question', inset(50, 48), 'Are you sure you want to delete this account?', {
      ...fonts.title,
      ...centred,
    }),
    lower(20, button('back', inset(48), 'Go back', back(), { type: 'outlined' })),
    button('delete', inset(48), 'Delete account', leaveForGood, { primaryColor: colors.error }),
  ]),
});
