import { isTrue } from '../../builder/conditions';
import {
  at,
  column,
  group,
  inset,
  label,
  line,
  showIf,
  type Part,
  type TextStyle,
} from '../../builder/parts';
import { colors, flushRight, fonts } from '../../builder/theme';
import { currency, route, type Content, type Read } from '../../builder/values';
import { coupon, order } from '../../definition/tables/orders';
import { heading } from './texts';

/** A caption at the left, its amount or value at the right. */
export const billRow = (caption: string, value: Content, style: TextStyle = fonts.body): Part =>
  group(caption, inset(22), [
    label('caption', at(0, 0, 120, 22), caption, style),
    label('value', at(128, 0, 230, 22), value, { ...style, ...flushRight }),
  ]);

export const freeShipping: Part = billRow('Shipping Fee:', 'Free');

/** The coupon of the route's order and what it takes off, if there is one. */
export const orderCouponRows: Part[] = [
  billRow('Coupon:', route(order.coupon, coupon.name)),
  billRow('Discount:', route(order.coupon, coupon.percentOff), {
    ...fonts.body,
    color: colors.success,
  }),
].map((part) => showIf(isTrue(route(order.couponApplied)), part));

/** Rows under a heading, and the total below a line. */
export const bill = (title: string, rows: Part[], total: Read): Part =>
  column('bill', 10, [
    heading('title', title),
    ...rows,
    line('divider', inset(1)),
    billRow('Total:', currency(total), { ...fonts.strong, fontSize: 17 }),
  ]);
