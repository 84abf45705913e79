/*
 * Makes two thank-you screens from one template, which adds the header and the way home; they
 * differ in how the same three texts are spread over the page.
 */
import { go } from '../../builder/actions';
import { button } from '../../builder/library';
import { at, inset, label, type Part } from '../../builder/parts';
import { screen } from '../../builder/screen';
import { centred, fonts } from '../../builder/theme';
import type { ScreenKey } from '../ids';
import { backBar, homeIcon } from '../shared/bars';
import { confirmation, type ConfirmationSettings } from '../shared/confirmation';

const TITLE = 'Thank You\nfor your order!';
const PLACED = 'Order placed successfully!';
const EMAIL = 'You will receive an email confirmation with your order details.';

/**
 * The extra parts go before the HOME button, so it stays last.
 */
const thankYou = (key: ScreenKey, texts: ConfirmationSettings, ...more: Part[]) =>
  screen(key, {
    header: [backBar('Thank You', homeIcon)],
    body: confirmation(
      texts,
      ...more,
      button('home', at(75, 20, 240, 48), 'HOME', go('home', 'modal')),
    ),
  });

/**
 * `y` stands after the spread to replace the one that `inset` may give.
 */
const note = label('email', { ...inset(40, 64), y: -20 }, EMAIL, { ...fonts.note, ...centred });

/**
 * The first page has the email sentence as a part of its own, the second as its main text.
 */
export const thankYouPages = [
  thankYou('thankYouPage', { title: TITLE, text: PLACED }, note),
  thankYou('thankYouPage2', { lead: PLACED, title: TITLE, text: EMAIL }),
];
