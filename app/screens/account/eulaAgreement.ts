import { back, go, set, update } from '../../builder/actions';
import { button, markdown } from '../../builder/library';
import { inset, label, stack } from '../../builder/parts';
import { screen } from '../../builder/screen';
import { me } from '../../builder/values';
import { users } from '../../definition/tables/users';
import { backBar } from '../shared/bars';
import { licence } from './licence';

/** The licence, to be accepted after signing up. */
export const eulaAgreement = screen('eulaAgreement', {
  header: [backBar('Terms of Service')],
  body: stack(92, 24, [
    markdown('licence', inset(2000), licence),
    button(
      'agree',
      inset(48),
      'I Agree',
      [update(me(users), set(users.agreedToLicence, true)), go('home', 'modal')],
      { upperCase: false },
    ),
    label('back', inset(20), 'Go back', { fontSize: 14, textAlignment: 'center' }, back()),
  ]),
});
