/*
 * Builds both licence screens from one function, so they differ only in their key and in the
 * questions under the text. Agreeing first stores `agreedToLicence` on the user and then opens the
 * home screen; the log-in reads that field to decide whether to ask. Going back stores nothing, so
 * the question returns at the next log-in there. The newsletter toggle is bound to its own field,
 * and agreeing neither needs nor changes it.
 */
import { back, go, set, update } from '../../builder/actions';
import { button, iconToggle, markdown } from '../../builder/library';
import { at, group, inset, label, stack, wide, type Part } from '../../builder/parts';
import { screen } from '../../builder/screen';
import { centred } from '../../builder/theme';
import { me } from '../../builder/values';
import { users } from '../../definition/tables/users';
import type { ScreenKey } from '../ids';
import { backBar } from '../shared/bars';
import { textLink } from '../shared/texts';
import { licence } from './licence';

/** The licence, to be accepted. More questions may stand under it. */
const agreement = (key: ScreenKey, questions: Part[]) =>
  screen(key, {
    header: [backBar('Terms of Service')],
    body: stack(88, 16, [
      markdown('licence', inset(2000), licence),
      ...questions,
      button(
        'agree',
        inset(48),
        'I Agree',
        [update(me(users), set(users.agreedToLicence, true)), go('home', 'modal')],
        { upperCase: false },
      ),
      textLink('back', inset(44), 'Go back', back(), centred),
    ]),
  });

/** Comes after signing up. */
export const eulaAgreement = agreement('eulaAgreement', []);

/**
 * Used twice, as the visible text and as the toggle's accessibility label, since the icon itself
 * has no words. One constant keeps the two alike.
 */
const CONSENT =
  'I agree to receive news about future products, trends and promotions sent to my inbox.';

/** Comes after a log-in, as long as the licence has not been accepted. */
export const eulaAgreement2 = agreement('eulaAgreement2', [
  group('newsletter', wide(60), [
    iconToggle('subscribe', at(6, 0, 48, 48), me(users.subscribedToNewsletter), {
      activeIcon: 'check-box',
      inactiveIcon: 'check-box-outline-blank',
      activeColor: '@primary',
      toggleSize: 26,
      accessibilityLabel: CONSENT,
    }),
    label('text', at(58, 4, 316, 56), CONSENT, { fontSize: 14 }),
  ]),
]);
