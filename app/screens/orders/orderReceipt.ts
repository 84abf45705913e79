/*
 * Shows an order as a receipt: the bill with its facts, then the lines, and a bar that leads on to
 * the order's details. Everything is read from the order in the route, and the bill and the bar
 * share one `total`, so they cannot differ.
 */
import { go } from '../../builder/actions';
import { stack } from '../../builder/parts';
import { screen } from '../../builder/screen';
import { commas, formatted, route } from '../../builder/values';
import { order } from '../../definition/tables/orders';
import { users } from '../../definition/tables/users';
import { backBar } from '../shared/bars';
import { bill, billRow, freeShipping, orderCouponRows } from '../shared/bill';
import { mainButton, totalBar } from '../shared/cartParts';
import { colorAndSize, lineList, quantity, reducedAmount } from '../shared/orderLine';

const total = route(order.total);

/**
 * `orderId` and `time` are written when the order is placed, unlike the `id` and `createdAt` that
 * the confirmation shows before that.
 */
const facts = [
  billRow('Order number:', commas(route(order.orderId))),
  billRow('Order date:', formatted(route(order.time), 'absoluteDatetime')),
  billRow('Ordered by:', route(order.buyer, users.email)),
  freeShipping,
  ...orderCouponRows,
];

/** What a placed order held, and what it cost. */
export const orderReceipt = screen('orderReceipt', {
  needs: [order],
  header: [backBar('Receipt')],
  body: stack(88, 28, [
    bill('Order Summary', facts, total),
    lineList(route(order.lines), [...colorAndSize, quantity(), reducedAmount]),
  ]),
  footer: [totalBar(total, mainButton('Review items', go('orderDetails')))],
});
