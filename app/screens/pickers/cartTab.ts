/*
 * Builds the cart tab: a guest card, the lines and the empty notice in the body, with the checkout
 * bar and the tab bar stacked in the footer. Each line carries links that add or remove a coupon
 * or remove the line itself.
 */
import { go, pass } from '../../builder/actions';
import { isEmpty, isFalse, isTrue } from '../../builder/conditions';
import { appBar } from '../../builder/library';
import { around, at, showIf, stack } from '../../builder/parts';
import { screen } from '../../builder/screen';
import { flushRight } from '../../builder/theme';
import { row } from '../../builder/values';
import { orderItems } from '../../definition/tables/orders';
import { product } from '../../definition/tables/products';
import { tabBar } from '../shared/bars';
import { cartCount, newestCartLines, removeCoupon, removeLine } from '../shared/cart';
import { CART_INVITATION, checkoutBar, emptyCart } from '../shared/cartParts';
import { guestCard } from '../shared/guestCard';
import { colorAndSize, lineList, quantity, reducedAmount } from '../shared/orderLine';
import { textLink } from '../shared/texts';

/**
 * The row is an order line, but the target is about a product, so the line's `product` is passed
 * along explicitly.
 */
const openProduct = go('cartProductPage', 'push', pass(product, row(orderItems.product)));
const hasCoupon = row(orderItems.hasCoupon);

/**
 * Shared by "Use a coupon" and "Remove coupon", whose conditions are opposites. It ends at 150,
 * and "Remove" starts at 174, so the touch areas do not overlap.
 */
const couponLink = at(0, 0, 150, 44);
const links = around('links', [
  showIf(
    isFalse(hasCoupon),
    textLink('use', couponLink, 'Use a coupon', go('couponPicker', 'modal')),
  ),
  showIf(isTrue(hasCoupon), textLink('undo', couponLink, 'Remove coupon', removeCoupon(row))),
  textLink('remove', at(174, 0, 80, 44), 'Remove', removeLine, flushRight),
]);

/** The cart: its lines with the newest first, their total, and the way to the checkout. */
export const cartTab = screen('cartTab', {
  header: [appBar('appBar', { title: 'Cart' })],
  body: stack(88, 0, [
    guestCard(CART_INVITATION, isEmpty(cartCount)),
    lineList(newestCartLines, [...colorAndSize, quantity(), reducedAmount, links], openProduct),
    emptyCart,
  ]),
  footer: stack(0, 0, [checkoutBar(), tabBar({ active: 'cart' })]),
});
