import { go, pass } from '../../builder/actions';
import { isAtLeast, isEmpty, isFalse, isLess, isNotEmpty, isTrue } from '../../builder/conditions';
import { appBar, button } from '../../builder/library';
import {
  around,
  at,
  group,
  image,
  inset,
  label,
  line,
  list,
  lower,
  showIf,
  stack,
} from '../../builder/parts';
import { screen } from '../../builder/screen';
import { colors, flushRight, fonts } from '../../builder/theme';
import { currency, formatted, row, type Read } from '../../builder/values';
import { images } from '../../definition/images';
import { orderItems } from '../../definition/tables/orders';
import { product } from '../../definition/tables/products';
import { actionBar, tabBar } from '../shared/bars';
import { cartCount, cartTotal, newestCartLines, removeCoupon, removeLine } from '../shared/cart';
import { emptyNotice } from '../shared/emptyNotice';
import { guestCard } from '../shared/guestCard';
import { note, textLink } from '../shared/texts';

const openProduct = go('cartProductPage', 'push', pass(product, row(orderItems.product)));
const hasCoupon = row(orderItems.hasCoupon);

const pick = (caption: string, value: Read) =>
  showIf(isNotEmpty(value), note(caption, [`${caption}: `, value], at(0, 0, 254, 20)));

const name = label('name', at(0, 0, 180, 22), row(orderItems.name), fonts.strong, openProduct);
const price = label('price', at(184, 0, 70, 22), currency(row(orderItems.price)), {
  ...fonts.strong,
  ...flushRight,
});
const reduced = label(
  'reduced',
  at(0, 0, 254, 20),
  ['With coupon: ', currency(row(orderItems.amount))],
  { ...fonts.note, color: colors.success },
);

const couponLink = at(0, 0, 150, 44);
const links = around('links', [
  showIf(
    isFalse(hasCoupon),
    textLink('use', couponLink, 'Use a coupon', go('couponPicker', 'modal')),
  ),
  showIf(isTrue(hasCoupon), textLink('undo', couponLink, 'Remove coupon', removeCoupon)),
  textLink('remove', at(174, 0, 80, 44), 'Remove', removeLine, flushRight),
]);

const picture = { borderRadius: 6, accessibilityLabel: 'Open product' };
const cartLine = [
  image('picture', at(0, 0, 88, 132), row(orderItems.image), picture, openProduct),
  group(
    'texts',
    at(104, 0, 254, 150),
    stack(0, 0, [
      around('head', [name, price]),
      lower(4, pick('Color', row(orderItems.colorName))),
      pick('Size', row(orderItems.sizeName)),
      pick('Quantity', formatted(row(orderItems.quantity), 'none')),
      showIf(isTrue(hasCoupon), reduced),
      links,
    ]),
  ),
  line('divider', at(0, 166, 358, 1)),
];

const nothingInCart = emptyNotice(
  images.emptyCart,
  'Your cart is empty',
  button('startShopping', at(75, 8, 240, 48), 'START SHOPPING', go('category', 'none')),
);

const checkout = actionBar([
  note('caption', 'Total', at(16, 16, 148, 20)),
  label('total', at(16, 36, 148, 28), currency(cartTotal), fonts.amount),
  button('checkout', at(172, 16, 202, 48), 'CHECKOUT', go('checkoutPage', 'float_left')),
]);

/** The cart: its lines with the newest first, their total, and the way to the checkout. */
export const cartTab = screen('cartTab', {
  header: [appBar('appBar', { title: 'Cart' })],
  body: stack(88, 0, [
    guestCard('Log in or create an account to fill your cart.', isEmpty(cartCount)),
    list('lines', inset(167), newestCartLines, cartLine, { rowMargin: 16 }),
    showIf(isLess(cartCount, 1), nothingInCart),
  ]),
  footer: stack(0, 0, [showIf(isAtLeast(cartCount, 1), checkout), tabBar({ active: 'cart' })]),
});
