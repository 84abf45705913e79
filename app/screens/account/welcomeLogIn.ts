import { go, resetPassword, when } from '../../builder/actions';
import { isFalse } from '../../builder/conditions';
import { field, form } from '../../builder/forms';
import { at } from '../../builder/parts';
import { screen } from '../../builder/screen';
import { centred } from '../../builder/theme';
import { me } from '../../builder/values';
import { users } from '../../definition/tables/users';
import { entryCard } from '../shared/entryCard';
import { textLink } from '../shared/texts';

/** Logs in and opens the account; who has not agreed to the licence yet is asked first. */
export const welcomeLogIn = screen('welcomeLogIn', {
  statusBar: 'light',
  backgroundColor: '@primary',
  body: entryCard('Log In', [
    form('form', at(24, 0, 310, 240), {
      does: 'login',
      table: users,
      fields: [
        field(users.email, 'Email', { placeholder: 'Enter email...', required: true }),
        field(users.password, 'Password', { placeholder: 'Enter password...', required: true }),
      ],
      submit: 'LOGIN',
      then: [
        when(isFalse(me(users.agreedToLicence)), go('eulaAgreement2', 'modal')),
        go('myAccount', 'modal'),
      ],
    }),
    textLink('forgotPassword', at(24, 0, 310, 44), 'Forgot Password?', resetPassword(), centred),
  ]),
});
