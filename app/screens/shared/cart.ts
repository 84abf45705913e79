import {
  create,
  go,
  link,
  remove,
  set,
  update,
  when,
  type Step,
  type TransitionName,
  type Write,
} from '../../builder/actions';
import { isAtLeast, isFalse } from '../../builder/conditions';
import { count, descending, listed, sum } from '../../builder/lists';
import {
  cents,
  me,
  now,
  picked,
  route,
  row,
  times,
  type Operand,
  type Read,
} from '../../builder/values';
import { order, orderItems } from '../../definition/tables/orders';
import { product, productColors, sizes } from '../../definition/tables/products';
import { users } from '../../definition/tables/users';

/** A line is in the cart while it belongs to no placed order. */
const inCart = [isFalse(orderItems.ordered), isFalse(row(orderItems.order, order.completed))];

export const cartLines: Read = listed(me(users.lines), { where: inCart });

export const newestCartLines: Read = listed(cartLines, { sort: descending(orderItems.createdAt) });

export const cartTotal: Read = sum(cartLines, orderItems.amount);
export const cartCount: Read = count(cartLines);

/** What a line costs stands in two fields: some totals add up the one, some the other. */
export const setLineAmount = (amount: Operand): Write[] => [
  set(orderItems.amount, cents(amount)),
  set(orderItems.itemAmount, cents(amount)),
];

interface Picks {
  /** The names of the selects on the screen. */
  color: string;
  size: string;
}

/** Puts the product that the screen shows into the cart, as it was picked. */
export const addToCart = ({ color, size }: Picks): Step[] => [
  update(me(users), link(users.cartProducts, route(product))),
  create(
    orderItems,
    set(orderItems.user, me(users)),
    set(orderItems.product, route(product)),
    set(orderItems.name, route(product.name)),
    set(orderItems.image, route(product.image)),
    set(orderItems.price, route(product.price)),
    set(orderItems.quantity, 1),
    set(orderItems.colorName, picked(color, productColors.name)),
    set(orderItems.color, picked(color, productColors)),
    set(orderItems.sizeName, picked(size, sizes.size)),
    set(orderItems.size, picked(size, sizes)),
    set(orderItems.ordered, false),
    ...setLineAmount(times(route(product.price), 1)),
  ),
];

/** The line of the row, or the one that the screen was opened with. */
type Line = typeof row;

export const fullPrice = (line: Line): Read =>
  times(line(orderItems.price), line(orderItems.quantity));

/** The line costs its full price again, and its coupon can be used once more. */
export const removeCoupon = (line: Line): Step =>
  update(
    line(orderItems),
    ...setLineAmount(fullPrice(line)),
    set(orderItems.hasCoupon, false),
    set(orderItems.coupon, null),
  );

/** Takes the line of the row out of the cart; its coupon can be used again. */
export const removeLine: Step = remove(row(orderItems));

/**
 * Opens an order with the lines of the cart. They stay in the cart until it is placed. A cart that has
 * been ordered elsewhere by now gives none, and the next screen says so.
 */
export const checkOut = (transition: TransitionName = 'push'): Step[] => [
  when(
    isAtLeast(cartCount, 1),
    create(
      order,
      set(order.buyer, me(users)),
      set(order.orderedBy, me(users)),
      set(order.completed, false),
      set(order.time, now()),
      set(order.lines, cartLines),
      set(order.total, cents(cartTotal)),
    ),
  ),
  go('shippingAddress', transition),
];
