import { back } from '../../builder/actions';
import { icon, qrCode } from '../../builder/library';
import { at, lower, showIf } from '../../builder/parts';
import { screen } from '../../builder/screen';
import { colors } from '../../builder/theme';
import { me } from '../../builder/values';
import { users } from '../../definition/tables/users';
import { guestCard, isSignedIn } from '../shared/guestCard';
import { nameLine } from './profileParts';

/** The user's e-mail address as a code, for somebody else's camera. */
export const myQr = screen('myQr', {
  body: [
    icon('close', at(24, 52, 48, 48), 'clear', back(), { iconSize: 31, iconColor: colors.muted }),
    lower(224, guestCard('Log in to get a code of your own.')),
    showIf(isSignedIn, qrCode('code', at(95, 224, 200, 200), me(users.email))),
    lower(448, nameLine(me(users.fullName))),
  ],
});
