import type { Tap } from '../../builder/actions';
import { expectIf, inset, type Part } from '../../builder/parts';
import { me } from '../../builder/values';
import { users } from '../../definition/tables/users';
import { isSignedIn } from '../shared/guestCard';
import { personRow } from '../shared/people';

/** The signed-in user, with a word on their part in the page. */
export const yourself = (detail: string, tap?: Tap): Part =>
  expectIf(
    isSignedIn,
    personRow('yourself', inset(48), {
      picture: me(users.avatar),
      name: me(users.fullName),
      detail,
      tap,
    }),
  );
