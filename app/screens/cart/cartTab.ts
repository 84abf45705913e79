/*
 * Shows the cart as a tab and lets the user open, discount or remove each line. Every part of
 * `cartLine` reads from the current row, and its taps write to both the order item and the
 * signed-in user, who keeps the used coupons and the products in the cart. The two records must
 * stay in step, so a change to one action list usually concerns both. `cartCount` decides between
 * the notice for an empty cart and the bar with the total.
 */
import { go, pass, remove, set, unlink, update } from '../../builder/actions';
import { isAtLeast, isEmpty, isFalse, isLess, isNotEmpty, isTrue } from '../../builder/conditions';
import { appBar, button } from '../../builder/library';
import {
  at,
  group,
  image,
  inset,
  label,
  line,
  list,
  section,
  showIf,
  stack,
  wide,
  type Part,
} from '../../builder/parts';
import { screen } from '../../builder/screen';
import { currency, formatted, me, row, times } from '../../builder/values';
import { images } from '../../definition/images';
import { orderItems } from '../../definition/tables/orders';
import { product } from '../../definition/tables/products';
import { users } from '../../definition/tables/users';
import { tabBar } from '../shared/bars';
import { cartCount, cartTotal, newestCartLines, setLineAmount } from '../shared/cart';
import { guestCard } from '../shared/guestCard';

/**
 * A reference, not a value: it is built once when the module loads and stands for the coupon of
 * whichever line is acted on.
 */
const coupon = row(orderItems.coupon);
/**
 * Used by both the picture and the name. `pass` hands the product of the tapped line to the page
 * that opens.
 */
const openProduct = go('cartProductPage', 'push', pass(product, row(orderItems.product)));
const small = { fontSize: 14, color: '#6b6762' } as const;
const link = { fontSize: 14, fontWeight: '500', color: '@primary' } as const;

/**
 * The user's record comes first because it reads the coupon from the line, and the second update
 * sets that field to null. The amount goes back to price times quantity: a price of 20 and a
 * quantity of 3 give 60. Setting `hasCoupon` to false also brings back the "Use a coupon" label.
 */
const removeCoupon = [
  update(me(users), unlink(users.usedCoupons, coupon), set(users.couponFlag, false)),
  update(
    row(orderItems),
    ...setLineAmount(times(row(orderItems.price), row(orderItems.quantity))),
    set(orderItems.hasCoupon, false),
    set(orderItems.coupon, null),
  ),
];

/** The coupon of a removed line can be used again. */
const removeLine = [
  update(
    me(users),
    unlink(users.usedCoupons, coupon),
    unlink(users.cartProducts, row(orderItems.product)),
  ),
  remove(row(orderItems)),
];

/**
 * The divider at 148 is 1 high, which gives the 149 that the list uses as its row height.
 * Positions are fixed, so a line without a colour leaves a gap at 26 and its size stays at 46. The
 * two coupon labels share one place, and opposite tests on `hasCoupon` keep them from showing
 * together.
 */
const cartLine: Part[] = [
  image('image', at(0, 0, 88, 132), row(orderItems.image), { borderRadius: 6 }, openProduct),
  group('texts', at(104, 0, 254, 132), [
    label(
      'name',
      at(0, 0, 254, 22),
      row(orderItems.name),
      { fontSize: 15, fontWeight: '500' },
      openProduct,
    ),
    showIf(
      isNotEmpty(row(orderItems.colorName)),
      label('color', at(0, 26, 254, 20), ['Color: ', row(orderItems.colorName)], small),
    ),
    showIf(
      isNotEmpty(row(orderItems.sizeName)),
      label('size', at(0, 46, 254, 20), ['Size: ', row(orderItems.sizeName)], small),
    ),
    label(
      'quantity',
      at(0, 70, 120, 22),
      ['Quantity: ', formatted(row(orderItems.quantity), 'none')],
      small,
    ),
    label('price', at(130, 70, 124, 22), currency(row(orderItems.price)), {
      fontSize: 15,
      fontWeight: '700',
      textAlignment: 'right',
    }),
    showIf(
      isFalse(row(orderItems.hasCoupon)),
      label('useCoupon', at(0, 104, 150, 24), 'Use a coupon', link, go('couponPicker', 'modal')),
    ),
    showIf(
      isTrue(row(orderItems.hasCoupon)),
      label('removeCoupon', at(0, 104, 150, 24), 'Remove coupon', link, removeCoupon),
    ),
    label(
      'remove',
      at(174, 104, 80, 24),
      'Remove',
      { ...link, textAlignment: 'right' },
      removeLine,
    ),
  ]),
  line('divider', at(0, 148, 358, 1)),
];

/**
 * The counterpart of `isAtLeast(cartCount, 1)` in the footer: a count of 0 shows the picture, text
 * and button, and a count of 1 shows the total. Keep both limits equal, or a count could show both
 * or neither.
 */
const isNothingInCart = isLess(cartCount, 1);

/** The cart: its lines with the newest first, their total, and the way to the checkout. */
export const cartTab = screen('cartTab', {
  header: [appBar('appBar', { title: 'Cart' })],
  body: stack(92, 16, [
    guestCard('Log in or create an account to fill your cart.', isEmpty(cartCount)),
    list('lines', inset(149), newestCartLines, cartLine, { rowMargin: 16 }),
    showIf(
      isNothingInCart,
      image('emptyImage', at(75, 40, 240, 240), images.emptyCart, { imageResize: 'contain' }),
    ),
    showIf(
      isNothingInCart,
      label('emptyText', inset(24), 'Your cart is empty', {
        fontSize: 18,
        fontWeight: '500',
        textAlignment: 'center',
      }),
    ),
    showIf(
      isNothingInCart,
      button('startShopping', at(75, 0, 240, 48), 'START SHOPPING', go('category', 'none')),
    ),
  ]),
  footer: [
    showIf(
      isAtLeast(cartCount, 1),
      section('checkout', wide(80), { backgroundColor: '@background' }, [
        label('caption', at(16, 16, 140, 20), 'Total', small),
        label('total', at(16, 36, 140, 28), currency(cartTotal), {
          fontSize: 20,
          fontWeight: '700',
          color: '@primary',
        }),
        button('open', at(172, 16, 202, 48), 'CHECKOUT', go('checkoutPage', 'float_left')),
      ]),
    ),
    { ...tabBar({ active: 'cart' }), box: { ...wide(56), y: 80 } },
  ],
});
