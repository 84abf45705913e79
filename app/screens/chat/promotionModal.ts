import { back } from '../../builder/actions';
import { form, hidden } from '../../builder/forms';
import { icon } from '../../builder/library';
import { at, image, section, showIf } from '../../builder/parts';
import { screen } from '../../builder/screen';
import { me } from '../../builder/values';
import { images } from '../../definition/images';
import { users } from '../../definition/tables/users';
import { isSignedIn } from '../shared/guestCard';

const saveUser = form('form', at(0, 0, 318, 48), {
  does: me(users),
  table: users,
  fields: [],
  hiddenFields: [hidden(users.email, me(users.email)), hidden(users.fullName, me(users.fullName))],
  submit: 'UPDATE USER',
  submitColors: { backgroundColor: '@secondary', color: '@primary' },
});

/** A poster over the screen below. Its button writes the user's name and address as they are. */
export const promotionModal = screen('promotionModal', {
  overlay: 'card',
  body: [
    section('card', at(16, 0, 358, 480), { backgroundColor: '@background', borderRadius: 16 }, [
      image('poster', at(0, 0, 358, 480), images.promotionPhoto, { borderRadius: 16 }),
      image('sticker', at(16, 308, 156, 156), images.promotionSticker),
      // Before the user's record is there, the form would write empty values.
      section('button', at(20, 216, 318, 48), { variableHeight: false }, [
        showIf(isSignedIn, saveUser),
      ]),
      icon('close', at(306, 4, 48, 48), 'close', back(), { iconColor: '@secondary' }),
    ]),
  ],
});
