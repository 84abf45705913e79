/*
 * Builds two gallery pages, one of buttons and one of icons, toggles and an action button. Nearly
 * all of them run the common save action; those without an action are there to show how an idle
 * control looks.
 */
import { actionButton, button, icon, iconToggle } from '../../app/builder/library';
import { at, group, inset } from '../../app/builder/parts';
import { me } from '../../app/builder/values';
import { users } from '../../app/definition/tables/users';
import { caption, longText, page, save } from './page';

/**
 * The pair fills the same width as a single button: 171 + 16 + 171 = 358, so the second begins at
 * 187. The long label there and the empty one at the end show how a button copes with text that
 * does not fit or is missing.
 */
const buttons = page('home', 'Buttons', [
  caption('Contained, outlined, text'),
  button('contained', inset(48), 'Save', save),
  button('outlined', inset(48), 'Outlined', save, { type: 'outlined' }),
  button('text', inset(48), 'Text', save, { type: 'text' }),
  caption('With an icon, in small letters, without an action'),
  button('withIcon', inset(48), 'Add to cart', save, { icon: 'add' }),
  button('small', inset(44), 'Follow', save, { upperCase: false, primaryColor: '#bb0000' }),
  button('idle', inset(44), 'Applied'),
  caption('Beside each other, long, empty'),
  group('pair', inset(44), [
    button('left', at(0, 0, 171, 44), 'Cancel', save, { type: 'outlined' }),
    button('right', at(187, 0, 171, 44), longText, save, { icon: 'delete-forever' }),
  ]),
  button('empty', inset(44), '', save, { type: 'outlined' }),
]);

/**
 * Every icon has a box of 48 whatever its size, and the boxes start 72 apart, which leaves gaps of
 * 24. The fourth, of size 41, begins at 216. The toggles are bound to fields of the logged-in user
 * instead of the save action.
 */
const icons = page('home2', 'Icons', [
  caption('Sizes, each with an action'),
  group(
    'sizes',
    inset(48),
    [15, 24, 32, 41].map((iconSize, index) =>
      icon(`icon${iconSize}`, at(index * 72, 0, 48, 48), 'favorite-border', save, { iconSize }),
    ),
  ),
  caption('Without an action, with a name that does not exist, coloured'),
  group('others', inset(48), [
    icon('star', at(0, 0, 48, 48), 'star'),
    icon('unknown', at(72, 0, 48, 48), 'no-such-icon', save),
    icon('red', at(144, 0, 48, 48), 'delete-outline', save, { iconColor: '#bb0000' }),
  ]),
  caption('Toggles'),
  group('toggles', inset(48), [
    iconToggle('newsletter', at(0, 0, 48, 48), me(users.subscribedToNewsletter), {
      accessibilityLabel: 'Newsletter',
    }),
    iconToggle('box', at(72, 0, 48, 48), me(users.couponFlag), {
      activeIcon: 'check-box',
      inactiveIcon: 'check-box-outline-blank',
      activeColor: '@text',
      toggleSize: 27,
    }),
  ]),
  caption('Action button'),
  actionButton('write', at(16, 0, 56, 56), 'border-color', save),
]);

export const controls = [buttons, icons];
