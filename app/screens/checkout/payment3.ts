/*
 * Shows the cart beside the bill of the order in the route, and lets lines be deleted. The list is
 * read from the cart, but the subtotal from the order's own lines, so a listed line need not
 * belong to this order. The stored total of the order is therefore changed only for a line that
 * does. The bill and the bar at the foot both read that stored total.
 */
import { set, update, when } from '../../builder/actions';
import { equals, isFalse, isTrue } from '../../builder/conditions';
import { icon } from '../../builder/library';
import { sum } from '../../builder/lists';
import { at, lower, stack } from '../../builder/parts';
import { screen } from '../../builder/screen';
import { cents, commas, currency, minus, route, row, times, type Read } from '../../builder/values';
import { coupon, order, orderInformation, orderItems } from '../../definition/tables/orders';
import { backBar } from '../shared/bars';
import { bill, billRow, freeShipping, orderCouponRows } from '../shared/bill';
import { cartLines, removeLine } from '../shared/cart';
import { emptyCart, totalBar } from '../shared/cartParts';
import { captionedDetail, lineList, quantity, reducedAmount } from '../shared/orderLine';
import { heading } from '../shared/texts';

const total = route(order.total);
const subtotal = sum(route(order.lines), orderItems.amount);
/**
 * The subtotal still contains the row here, so the total has to be set before removeLine runs;
 * afterwards the amount could be taken off twice. With a subtotal of 50 and a row of 20 this gives
 * 30, and a coupon factor of 0.9 makes the new total 27.
 */
const withoutRow = minus(subtotal, row(orderItems.amount));
const couponApplied = route(order.couponApplied);
/**
 * Overwrites the stored total instead of lowering it, so the amount passed in must be the whole
 * new total.
 */
const setTotal = (amount: Read) => update(route(order), set(order.total, cents(amount)));

/** A line of the route's order takes its share of the total with it. */
const deleteLine = [
  ...when(equals(row(orderItems.order, order.id), route(order.id)), [
    when(isFalse(couponApplied), setTotal(withoutRow)),
    when(isTrue(couponApplied), setTotal(times(withoutRow, route(order.coupon, coupon.factor)))),
  ]),
  removeLine,
];

const details = [
  captionedDetail('Color', row(orderItems.colorName)),
  captionedDetail('Size', row(orderItems.sizeName)),
  quantity(commas(row(orderItems.quantity))),
  reducedAmount,
  icon('delete', at(210, 0, 44, 44), 'delete', deleteLine, { iconSize: 23 }),
];

const costs = [
  billRow('Contact:', route(orderInformation.contactEmail)),
  billRow('Subtotal:', currency(subtotal)),
  freeShipping,
  ...orderCouponRows,
];

/** The cart and what its order costs. Lines can be deleted here; nothing is placed. */
export const payment3 = screen('payment3', {
  needs: [order],
  header: [backBar('Payment')],
  body: stack(88, 0, [
    heading('items', 'Item(s)'),
    lower(12, lineList(cartLines, details)),
    emptyCart,
    lower(20, bill('Order Summary:', costs, total)),
  ]),
  footer: [totalBar(total)],
});
