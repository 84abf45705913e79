import { go, when, type Step } from '../../builder/actions';
import { isEmpty, isNotEmpty } from '../../builder/conditions';
import { button } from '../../builder/library';
import { at, inset, label, section, showIf, type Part } from '../../builder/parts';
import { cardStyle, centred, fonts } from '../../builder/theme';
import { me, type Test } from '../../builder/values';
import { users } from '../../definition/tables/users';

export const isGuest: Test = isEmpty(me(users.email));
export const isSignedIn: Test = isNotEmpty(me(users.email));

/** Sends guests to the sign-up, which also leads to the log-in; what follows is for signed-in users. */
export const signUpFirst = (): Step => when(isGuest, go('signUp'));

/** Invites people without an account, and says what it is good for here. */
export const guestCard = (text: string, condition: Test = isGuest): Part =>
  showIf(
    condition,
    section('guestCard', inset(156), cardStyle, [
      label('text', at(20, 20, 318, 44), text, { ...fonts.body, ...centred }),
      button('logIn', at(20, 84, 153, 48), 'Log in', go('welcomeLogIn')),
      button('signUp', at(185, 84, 153, 48), 'Sign up', go('signUp'), { type: 'outlined' }),
    ]),
  );
