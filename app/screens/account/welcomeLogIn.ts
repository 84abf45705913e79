import { go, resetPassword, when } from '../../builder/actions';
import { isFalse } from '../../builder/conditions';
import { field, form } from '../../builder/forms';
import { at, label } from '../../builder/parts';
import { screen } from '../../builder/screen';
import { me } from '../../builder/values';
import { users } from '../../definition/tables/users';
import { entryCard } from '../shared/entryCard';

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
    label(
      'forgotPassword',
      at(24, 8, 310, 24),
      'Forgot Password?',
      { fontSize: 16, color: '#6b6762', textAlignment: 'center' },
      resetPassword(),
    ),
  ]),
});
