import { go } from '../../builder/actions';
import { field, form } from '../../builder/forms';
import { button } from '../../builder/library';
import { at } from '../../builder/parts';
import { screen } from '../../builder/screen';
import { users } from '../../definition/tables/users';
import { entryCard } from '../shared/entryCard';

/** Creates an account and signs in; the licence comes next. */
export const signUp = screen('signUp', {
  statusBar: 'light',
  backgroundColor: '@primary',
  body: entryCard('Sign Up', [
    form('form', at(24, 0, 310, 330), {
      does: 'signup',
      table: users,
      fields: [
        field(users.email, 'Email', { placeholder: 'Enter email...', required: true }),
        field(users.password, 'Password', { placeholder: 'Enter password...', required: true }),
        field(users.fullName, 'Full Name', { placeholder: 'Enter full name...', required: true }),
      ],
      submit: 'SIGN UP',
      then: go('eulaAgreement'),
    }),
    button('logIn', at(8, 0, 342, 48), 'Already have an account?', go('welcomeLogIn'), {
      type: 'text',
    }),
  ]),
});
