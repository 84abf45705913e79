/*
 * Builds a cart page in which each line is a bordered card, with the total and the checkout button
 * in the footer. `newestCartLines` supplies the records, and `lineCard` is the template that reads
 * its values from the current row. A guest also gets the veil with `invitation` on it, whose
 * buttons lead to login and sign-up and whose link goes back.
 */
import { back, go } from '../../builder/actions';
import { button } from '../../builder/library';
import {
  at,
  group,
  image,
  inset,
  label,
  list,
  section,
  showIf,
  stack,
  wide,
  type Part,
} from '../../builder/parts';
import { screen } from '../../builder/screen';
import { centred, colors, flushRight, fonts } from '../../builder/theme';
import { currency, formatted, row } from '../../builder/values';
import { orderItems } from '../../definition/tables/orders';
import { actionBar, backBar } from '../shared/bars';
import { newestCartLines, removeLine } from '../shared/cart';
import { emptyCart, mainButton } from '../shared/cartParts';
import { isGuest } from '../shared/guestCard';
import { colorAndSize, reducedAmount } from '../shared/orderLine';
import { textLink } from '../shared/texts';
import { totalLabel } from './totalLabel';

/**
 * Shared by the text group and by `narrow`, so both change together. The column runs from x 100 to
 * 268, which leaves 8 before the link at 276.
 */
const TEXT_WIDTH = 168;
/**
 * Returns a copy with a new width and keeps the rest of the box. The copy matters because
 * `colorAndSize` and `reducedAmount` are shared parts that other pages use at their own width.
 */
const narrow = (part: Part): Part => ({ ...part, box: { ...part.box, width: TEXT_WIDTH } });

/**
 * `narrow` runs after `stack`, so it changes the widths and leaves the positions that `stack`
 * gave.
 */
const texts = stack(0, 2, [
  label('name', wide(22), row(orderItems.name), { ...fonts.strong, maxLines: 1 }),
  label('price', wide(22), currency(row(orderItems.price)), fonts.body),
  ...colorAndSize,
  reducedAmount,
]).map(narrow);

const framed = {
  backgroundColor: '@background',
  borderColor: colors.divider,
  borderRadius: 12,
  borderStyle: 'solid',
  borderWidth: 1,
} as const;

/**
 * The height of 138 is repeated as `inset(138)` in the list, so change both together. The picture
 * takes 12 to 126 and leaves 12 below it.
 */
const lineCard = section('card', at(0, 0, 358, 138), framed, [
  image('picture', at(12, 12, 76, 114), row(orderItems.image), { borderRadius: 6 }),
  group('texts', at(100, 12, TEXT_WIDTH, 114), texts),
  textLink('remove', at(276, 0, 70, 44), 'Remove', removeLine, {
    ...flushRight,
    color: colors.error,
  }),
  label('quantity', at(276, 44, 70, 20), formatted(row(orderItems.quantity), 'none'), {
    ...fonts.note,
    ...flushRight,
  }),
]);

/**
 * The two buttons fill 20 to 173 and 185 to 338, with 12 between them and 20 at each side of the
 * 358 wide card.
 */
const invitation = section('card', at(16, 300, 358, 196), { ...framed, borderRadius: 16 }, [
  label('text', at(20, 24, 318, 44), 'Log in or create an account to access your cart', {
    ...fonts.row,
    ...centred,
  }),
  button('logIn', at(20, 84, 153, 48), 'log in', go('login', 'none')),
  button('signUp', at(185, 84, 153, 48), 'sign up', go('signUp', 'none'), { type: 'outlined' }),
  textLink('back', at(119, 140, 120, 44), 'Go back', back(), centred),
]);

/** The cart as cards. A guest finds it behind a grey veil, with the ways to an account. */
export const cart16 = screen('cart16', {
  body: [
    backBar('My Cart', { icon: 'home', action: go('home') }),
    ...stack(88, 0, [
      list('lines', inset(138), newestCartLines, [lineCard], { rowMargin: 8 }),
      emptyCart,
    ]),
  ],
  veil: [
    showIf(isGuest, section('veil', wide(844), { backgroundColor: '#7575758f' }, [invitation])),
  ],
  footer: [actionBar([totalLabel(), mainButton('Checkout', go('checkoutPage', 'float_left'))])],
});
