/*
 * Builds a cart and the confirmation of an order. Add creates lines at the price of the cheapest
 * product, Checkout gathers the open lines and their sum into an order, and the confirmation can
 * apply a coupon before Place completes it. Lines leave the cart only when their order is
 * completed, so going back from the confirmation shows them again.
 */
import { back, create, go, set, update, when } from '../../app/builder/actions';
import { equals, isFalse, isMore, lacks } from '../../app/builder/conditions';
import { button } from '../../app/builder/library';
import { all, ascending, first, count, listed, sum } from '../../app/builder/lists';
import { inset, input, label, list, showIf, stack, wide } from '../../app/builder/parts';
import { screen } from '../../app/builder/screen';
import {
  cents,
  commas,
  created,
  currency,
  me,
  now,
  route,
  row,
  times,
  typed,
} from '../../app/builder/values';
import { coupon, order, orderInformation, orderItems } from '../../app/definition/tables/orders';
import { users } from '../../app/definition/tables/users';
import { product } from '../../app/definition/tables/products';

/**
 * A line counts while neither it nor its order is finished. Lines of an order that was checked out
 * but not placed therefore stay in the cart, and the next checkout takes them along.
 */
const cartLines = listed(me(users.lines), {
  where: [isFalse(orderItems.ordered), isFalse(row(orderItems.order, order.completed))],
});
/**
 * Add reads both the id and the price from this one row. The quantity is 1, so price, amount and
 * item amount can all be the same figure.
 */
const cheapest = all(product, { sort: ascending(product.price), limit: 1 });
/**
 * Checkout creates an order only when this is above 0. It counts the same lines that go into the
 * order and into the sum, so the three agree.
 */
const cartCount = count(cartLines);
const cartTotal = sum(cartLines, orderItems.amount);

/** A cart whose lines and their sum go into an order. */
export const cart = screen('cartTab', {
  body: stack(40, 12, [
    label('total', inset(24), ['Cart: ', commas(cartCount), ' for ', currency(cartTotal)]),
    label('used', inset(24), ['Coupons used: ', commas(count(me(users.usedCoupons)))]),
    label('products', inset(24), ['Products: ', commas(count(me(users.cartProducts)))]),
    button('add', inset(48), 'Add', [
      create(
        orderItems,
        set(orderItems.name, 'Scarf'),
        set(orderItems.product, first(cheapest, product.id)),
        set(orderItems.quantity, 1),
        ...[orderItems.price, orderItems.amount, orderItems.itemAmount].map((field) =>
          set(field, first(cheapest, product.price)),
        ),
      ),
    ]),
    button('checkout', inset(48), 'Checkout', [
      when(
        isMore(cartCount, 0),
        create(
          order,
          set(order.completed, false),
          set(order.time, now()),
          set(order.lines, cartLines),
          set(order.total, cents(cartTotal)),
        ),
      ),
      go('orderConfirmation'),
    ]),
    list('lines', wide(24), cartLines, [label('name', inset(24), row(orderItems.name))]),
  ]),
});

const lines = route(order.lines);
/**
 * The name must match in full. Until it does, the list on the confirmation has no row and so no
 * Apply button.
 */
const named = all(coupon, { where: [equals(coupon.name, ['', typed('coupon')])] });

/**
 * Works only inside a row of the coupon list, which supplies the factor. The total is worked out
 * from the lines and not from the order's earlier total: lines of 5.97 and a factor of 0.85 give
 * 5.0745, rounded to 5.07.
 */
const apply = update(
  route(order),
  set(order.couponApplied, true),
  set(order.coupon, row(coupon)),
  set(order.total, cents(times(row(coupon.factor), sum(lines, orderItems.amount)))),
);

/**
 * An order takes one coupon, since the list disappears once `couponApplied` is set, and a coupon
 * the user has used before gets no button. In Place the address is created first because the
 * update refers to the record just created, and going back comes last, after the order is
 * completed.
 */
export const confirmation = screen('orderConfirmation', {
  body: stack(40, 12, [
    label('total', inset(24), [
      'Order: ',
      commas(count(lines)),
      ' for ',
      currency(route(order.total)),
    ]),
    input('coupon', inset(48), { placeholder: 'Coupon' }),
    showIf(
      isFalse(route(order.couponApplied)),
      list('coupons', wide(48), named, [
        showIf(
          lacks(me(users.usedCoupons), row(coupon)),
          button('apply', inset(48), 'Apply', apply),
        ),
      ]),
    ),
    button('place', inset(48), 'Place', [
      create(
        orderInformation,
        set(orderInformation.lastName, 'Berg'),
        set(orderInformation.addressLine1, '1 Harbour Road'),
        set(orderInformation.city, 'Oslo'),
        set(orderInformation.postcode, '0150'),
        set(orderInformation.countryName, 'Norway'),
      ),
      update(
        route(order),
        set(order.information, created(orderInformation)),
        set(order.completed, true),
        set(order.number, commas(route(order.id))),
      ),
      back(),
    ]),
  ]),
});
