import { go, resetPassword, set, update, when, type Tap } from '../../builder/actions';
import { isFalse } from '../../builder/conditions';
import { field, form } from '../../builder/forms';
import { at } from '../../builder/parts';
import { screen } from '../../builder/screen';
import { centred } from '../../builder/theme';
import { me } from '../../builder/values';
import { images } from '../../definition/images';
import { users } from '../../definition/tables/users';
import { entryCard } from '../shared/entryCard';
import { textLink } from '../shared/texts';

const logInCard = (then: Tap) =>
  entryCard('Log In', [
    form('form', at(24, 0, 310, 240), {
      does: 'login',
      table: users,
      fields: [
        field(users.email, 'Email', { placeholder: 'Enter email...', required: true }),
        field(users.password, 'Password', { placeholder: 'Enter password...', required: true }),
      ],
      submit: 'LOGIN',
      then,
    }),
    textLink('forgotPassword', at(24, 0, 310, 44), 'Forgot Password?', resetPassword(), centred),
  ]);

/** Logs in and opens the account; who has not agreed to the licence yet is asked first. */
export const welcomeLogIn = screen('welcomeLogIn', {
  statusBar: 'light',
  backgroundColor: '@primary',
  body: logInCard([
    when(isFalse(me(users.agreedToLicence)), go('eulaAgreement2', 'modal')),
    go('myAccount', 'modal'),
  ]),
});

/** The log-in that the cart offers to a guest. It leads back into the shop. */
export const login = screen('login', {
  statusBar: 'light',
  backgroundColor: '@primaryDark',
  backgroundImage: images.signInPhoto,
  body: logInCard([update(me(users), set(users.loggedIn, true)), go('home', 'none')]),
});
