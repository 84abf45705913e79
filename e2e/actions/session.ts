/*
 * Builds the screen for signing up, logging in, logging out and resetting a password, all from the
 * same two inputs. The label at the top shows the current user's email, so it tells whether
 * somebody is logged in.
 */
import { logOut, resetPassword, set, type Step } from '../../app/builder/actions';
import { button } from '../../app/builder/library';
import { inset, input, label, stack } from '../../app/builder/parts';
import { screen } from '../../app/builder/screen';
import { me, typed } from '../../app/builder/values';
import { datasourceId } from '../../app/definition/tables/tableIds';
import { users } from '../../app/definition/tables/users';
import { actionTypes } from '../../lib/platformConstants';

const [email, password] = [typed('email'), typed('password')];

/**
 * Creates the account as a row of the users table, with the email and password as fields. The full
 * name is fixed, as the screen has no input for it.
 */
const signUp: Step = {
  step: actionTypes.SIGNUP,
  options: {
    datasourceId,
    tableId: users.tableId,
    fields: [
      set(users.email, email),
      set(users.password, password),
      set(users.fullName, 'Nora Lind'),
    ],
  },
};

/**
 * Here the email and password are options of the step itself and not fields of a record.
 */
const logIn: Step = {
  step: actionTypes.AUTHENTICATE,
  options: { datasourceId, authType: 'email', email, password },
};

export const session = screen('welcome', {
  body: stack(40, 12, [
    label('user', inset(24), ['Email: ', me(users.email)]),
    input('email', inset(48), { placeholder: 'Email' }),
    input('password', inset(48), { placeholder: 'Password' }),
    button('signUp', inset(48), 'Sign up', signUp),
    button('logIn', inset(48), 'Log in', logIn),
    button('logOut', inset(48), 'Log out', logOut()),
    button('forgot', inset(48), 'Forgot', resetPassword()),
  ]),
});
