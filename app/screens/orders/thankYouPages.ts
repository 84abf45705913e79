import { go } from '../../builder/actions';
import { button } from '../../builder/library';
import { at, inset, label } from '../../builder/parts';
import { screen } from '../../builder/screen';
import { centred, fonts } from '../../builder/theme';
import type { ScreenKey } from '../ids';
import { backBar, homeIcon } from '../shared/bars';
import { confirmation } from '../shared/confirmation';

const EMAIL = 'You will receive an email confirmation with your order details.';

const thankYou = (key: ScreenKey) =>
  screen(key, {
    header: [backBar('Thank You', homeIcon)],
    body: confirmation(
      { title: 'Thank You\nfor your order!', text: 'Order placed successfully!' },
      label('email', { ...inset(40, 64), y: -20 }, EMAIL, { ...fonts.note, ...centred }),
      button('home', at(75, 20, 240, 48), 'HOME', go('home', 'modal')),
    ),
  });

export const thankYouPages = [thankYou('thankYouPage'), thankYou('thankYouPage2')];
